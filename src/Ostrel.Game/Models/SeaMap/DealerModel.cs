/*
 * Answers a trader's questions about cargo, yield and room from the trade chosen for the ship,
 * whose price is the input amount for one unit of capacity.
 */
namespace Ostrel.Game.Models;

/// <summary>Swaps goods: a ship brings one of a trade's inputs and returns with its output.</summary>
public sealed class DealerModel(DealerDefinition definition) : TraderModel(definition)
{
    public override DealerDefinition Definition => (DealerDefinition)base.Definition;

    public override ObjectType ObjectType => ObjectType.Dealer;

    public override bool GivesCommodity => true;

    public string? DealerTexture => Definition.DealerTexture;

    public string? TitleLoc => Definition.TitleLoc;

    public string? FlavourLoc => Definition.FlavourLoc;

    public DealerTradeDefinition? GetTradeByDefId(int defId) => Definition.GetTradeByDefId(defId);

    public IReadOnlyList<DealerTradeDefinition> GetAllTrades() => Definition.GetAllTrades();

    /// <summary>
    /// The voyage must have a trade. If its chosen input is not found, the trade's own InputId is
    /// used.
    /// </summary>
    public override CargoData GoodsAboard(BaseShipData voyage) =>
        new(voyage.DealerTradeDef!.GetInputById(voyage.DealerInputId)?.DefId ?? voyage.DealerTradeDef.InputId, voyage.TradeAmount);

    /// <summary>
    /// Bringing 600 at a price of 20 yields 30. No trade or a price of zero gives null, which also
    /// avoids dividing by zero.
    /// </summary>
    public override VoyageFigures? FiguresFor(ShipModel ship) =>
        ship.DealerTradeDef is { } trade && ship.GetDealerTradeInputAmount() is > 0 and var price
            ? new VoyageFigures(Sailors, ship.TradeAmount / price, OutputType: trade.OutputType, OutputId: trade.OutputId)
            : null;

    /// <summary>
    /// The cast keeps the fraction: 605 / 20 is 30.25 and exceeds a capacity of 30.
    /// </summary>
    protected override bool UsesExtraRoom(ShipModel ship, BaseShipData shipData) =>
        (double)shipData.TradeAmount / ship.GetDealerTradeInputAmount() > ship.Capacity;
}
