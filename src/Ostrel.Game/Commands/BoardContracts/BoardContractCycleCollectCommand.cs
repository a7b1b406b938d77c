namespace Ostrel.Game.Commands;

/// <summary>Empties a cycle's chest.</summary>
public sealed class BoardContractCycleCollectCommand(BoardContractCycleData? cycle) : BoardCommand
{
    private static readonly Logger Log = Logger.Of<BoardContractCycleCollectCommand>();

    /// <summary>The server may have sent the cycle anew while its chest was announced.</summary>
    public override bool IsAllowed => Stored is { HasRewards: true };

    private BoardContractCycleData? Stored => cycle is null ? null : Cycles.GetCycle(cycle.CycleId);

    protected override void Act()
    {
        var stored = Stored!;
        new AddRewardsCommand(stored.Rewards).Execute();
        Cycles.ConfirmCycle(stored.CycleId, Now);
        Tasks.AddTask(new BoardContractCycleConfirmTask(stored.CycleId));
        if (stored.IsPrestigeType)
            BoardContractCycleFactory.ResetCycleChests(stored);
        // A timed cycle is over with its chest. Renown goes to the endless one then, but the server says so only in its next answer.
        if (Cycles.CurrentCycle is null)
            Cycles.SetCurrentCycle(Cycles.GetOpenCycle(Now));
        Cycles.DispatchChanged();
    }

    protected override void Refuse()
    {
        if (cycle is null)
            Log.Error("Error: No contract cycle to collect");
        else
            base.Refuse();
    }
}
