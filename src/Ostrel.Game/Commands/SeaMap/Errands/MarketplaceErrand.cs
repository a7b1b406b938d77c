namespace Ostrel.Game.Commands;

/// <summary>A ship takes one kind of goods to market and comes home with what the chosen trade gives for them.</summary>
public sealed class MarketplaceErrand(MarketplaceModel place, bool olderFlow) : Errand<MarketplaceModel>(place, olderFlow)
{
    private MarketplaceOutputDefinition? _lastChosen;

    public MarketplaceOffer Offer { get; } = new(place);

    /// <summary>Null while none is chosen.</summary>
    public MarketplaceOutputDefinition? Trade { get; private set; }

    /// <summary>All that take the same goods as the chosen one.</summary>
    public IReadOnlyList<MarketplaceOutputDefinition> Trades => Trade is null ? [] : Offer.OutputsByMaterial[Trade.InputId];

    public override Stage Stage => Stage.Open;

    /// <summary>The market counts a ship's hold so many times.</summary>
    public int InputKoef => Trade?.GetInputKoef(Level, GameContext.PlayerFigures) ?? 0;

    public int Ratio => Trade is null ? 0 : RatioOf(Trade);

    public double Owned => Trade is null ? 0 : GameContext.MaterialModel.GetAmount(Trade.InputId);

    public override Load Load => Trade is null ? default : LoadFor(Trade);

    public override MiniFleetCostsData Costs => base.Costs with { MaterialId = MaterialId, MaterialAmount = Load.Own, MaterialBonus = Load.Bonus };

    protected override int MaterialId => Trade?.InputId ?? 0;

    private static int Level => GameContext.PlayerModel.Level;

    public static int RatioOf(MarketplaceOutputDefinition trade) => trade.GetRatio(Level, GameContext.PlayerFigures);

    /// <summary>What the chosen ship would take along if the player chose that trade.</summary>
    public Load LoadFor(MarketplaceOutputDefinition trade) => Ship is not { } ship ? default : Load.Give(
        GameContext.MaterialModel.GetAmount(trade.InputId),
        ship.Capacity,
        CaptainHelp.Of(ship, Location.ObjectType, trade.InputId, OlderFlow).Cargo,
        trade.GetInputKoef(Level, GameContext.PlayerFigures));

    /// <summary>What it gives for the chosen ship's load, or for one unit while none is chosen.</summary>
    public double ProfitOf(MarketplaceOutputDefinition trade) => (double)RatioOf(trade) * (Ship is null ? 1 : LoadFor(trade).Total);

    /// <summary>Lists the trades anew and takes up the one that the marketplace remembers.</summary>
    /// <returns>The trade that explains why that one cannot be had, if its goods are locked.</returns>
    public MarketplaceOutputDefinition? Refresh()
    {
        Offer.Refresh(kept: OlderFlow ? null : _lastChosen);
        Trade = null;
        if (Place.SelectedOutput is not { } remembered || !Offer.OutputsByMaterial.TryGetValue(remembered.InputId, out var trades))
            return null;
        if (Offer.IsLocked(remembered.InputId))
            return trades[0];
        if (trades.Contains(remembered))
            Choose(remembered);
        else if (OlderFlow)
            Choose(trades[0]);
        return null;
    }

    /// <summary>The player still gets the same kind of thing, if these goods buy it.</summary>
    /// <returns>The trade that explains why nothing was chosen, if the goods are locked.</returns>
    public MarketplaceOutputDefinition? ChooseInput(int materialId)
    {
        var trades = Offer.OutputsByMaterial[materialId];
        var trade = trades.FindLast(other => Trade is not null && other.OutputType == Trade.OutputType && other.OutputId == Trade.OutputId) ?? trades[0];
        if (Offer.IsLocked(materialId))
            return trade;
        Choose(trade);
        return null;
    }

    public void Choose(MarketplaceOutputDefinition trade) => Place.SelectedOutput = _lastChosen = Trade = trade;

    public void Forget() => Place.SelectedOutput = Trade = null;

    public void OnEventsEnded(IEnumerable<EventModel> events)
    {
        if (Place.SelectedOutput is { } remembered && Offer.EndsWithItsEvent(remembered) && events.Any(ended => ended.DefId == remembered.EventId))
            Forget();
    }

    protected override SendShipCommand CreateSendCommand(ShipModel ship) => new MarketplaceSendShipCommand(ship, Place, Trade!, Load.Total, Crew);

    protected override bool IsCaptainUsable(ShipModel ship, CaptainModel captain) =>
        captain.BonusType == CaptainDefinition.CapacityFlat ? Load.Bonus > 0 : base.IsCaptainUsable(ship, captain);

    protected override bool IsCaptainNewUsable(ShipModel ship, CaptainNewModel captain) =>
        captain.BonusType is CaptainNewDefinition.FlatCargoBonus or CaptainNewDefinition.PercBonusOnMaterial
            ? Load.Bonus > 0
            : base.IsCaptainNewUsable(ship, captain);
}
