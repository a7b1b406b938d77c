/*
 * Describes a trader where a ship swaps one good for another, and keeps what the player last chose
 * in its window. The trade belongs to the voyage, not to the marketplace, so the cargo, figures
 * and room check read it from the ship.
 */
namespace Ostrel.Game.Models;

/// <summary>Turns goods into others at a ratio.</summary>
public sealed class MarketplaceModel(MarketplaceDefinition definition) : TraderModel(definition)
{
    public override MarketplaceDefinition Definition => (MarketplaceDefinition)base.Definition;

    public override ObjectType ObjectType => ObjectType.Marketplace;

    /// <summary>With the two scroll positions it lets the window open where it was left.</summary>
    public MarketplaceOutputDefinition? SelectedOutput { get; set; }

    public int MaterialsScroll { get; set; }

    public int ProfitScroll { get; set; }

    /// <summary>
    /// The voyage must have a trade chosen; without one this throws.
    /// </summary>
    public override CargoData GoodsAboard(BaseShipData voyage) => new(voyage.MkpOutputDef!.InputId, voyage.TradeAmount);

    public override VoyageFigures? FiguresFor(ShipModel ship) => ship.MkpOutputDef is { } trade
        ? new VoyageFigures(
            Sailors,
            ship.TradeAmount,
            trade.GetInputKoef(ship.PlayerLevel, GameContext.PlayerFigures),
            trade.OutputType,
            trade.OutputId,
            trade.GetRatio(ship.PlayerLevel, GameContext.PlayerFigures))
        : null;

    /// <summary>
    /// Capacity 50 at a factor of 2 holds 100, so an amount of 120 needs extra room. Without a
    /// trade the comparison with null is false.
    /// </summary>
    protected override bool UsesExtraRoom(ShipModel ship, BaseShipData shipData) =>
        ship.Capacity * shipData.MkpOutputDef?.GetInputKoef(ship.PlayerLevel, GameContext.PlayerFigures) < shipData.TradeAmount;
}
