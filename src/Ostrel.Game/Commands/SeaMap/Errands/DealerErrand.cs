namespace Ostrel.Game.Commands;

/// <summary>A dealer who takes several kinds of goods for each of his.</summary>
public sealed class DealerErrand(DealerModel place, bool olderFlow) : BaseDealerErrand(place, olderFlow)
{
    private DealerTradeInputDefinition? _chosen;

    /// <summary>What the chosen trade can be paid with.</summary>
    public IReadOnlyList<DealerTradeInputDefinition> Inputs => [.. InputsOf(Trade)];

    /// <summary>Until the player chooses, the first one of which he had enough when he came.</summary>
    public DealerTradeInputDefinition? Input =>
        _chosen = InputsOf(Trade).Contains(_chosen) ? _chosen : InputsOf(Trade).FirstOrDefault(IsInStock) ?? InputsOf(Trade).FirstOrDefault();

    public override DealerPrice Price => Input is { } input ? new(input.Type, input.DefId, AmountOf(input)) : default;

    /// <summary>The player has enough of one of its inputs for at least one unit.</summary>
    public static bool CanPay(DealerTradeDefinition trade) => InputsOf(trade).Any(IsInStock);

    public override void KeepChoice() => ProgramMemory.Of<Memory>().Kept = _chosen;

    /// <summary>Whoever has left for a ship pays with what he had chosen, as long as there is some.</summary>
    public override void Resume()
    {
        base.Resume();
        var memory = ProgramMemory.Of<Memory>();
        (_chosen, memory.Kept) = (memory.Kept is { } kept && IsInStock(kept) ? kept : null, null);
    }

    public void ChooseInput(int index) => _chosen = Inputs.ElementAtOrDefault(index);

    public override void Back()
    {
        base.Back();
        _chosen = null;
    }

    protected override bool CanBePaid(DealerTradeDefinition trade) => InputsOf(trade).Any();

    protected override SendShipCommand CreateSendCommand(ShipModel ship) => new DealerSendShipNewCommand(ship, Place, Trade!, Input!.Id, InputAmount, Crew);

    protected override bool IsCaptainNewUsable(ShipModel ship, CaptainNewModel captain) =>
        captain.BonusType == CaptainNewDefinition.FlatCargoBonus ? Load.Total > ship.Capacity : base.IsCaptainNewUsable(ship, captain);

    private static bool IsInStock(DealerTradeInputDefinition input) => GameContext.MaterialModel.GetAmount(input.DefId) >= AmountOf(input);

    private static int AmountOf(DealerTradeInputDefinition input) => input.GetAmount(GameContext.PlayerModel.Level, GameContext.PlayerFigures);

    // A formula may round a price down to nothing.
    private static IEnumerable<DealerTradeInputDefinition> InputsOf(DealerTradeDefinition? trade) =>
        trade?.Inputs?.Where(static input => AmountOf(input) >= 1) ?? [];

    private sealed class Memory
    {
        public DealerTradeInputDefinition? Kept { get; set; }
    }
}
