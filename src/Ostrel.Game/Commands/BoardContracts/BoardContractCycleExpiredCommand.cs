namespace Ostrel.Game.Commands;

/// <summary>The current cycle is over, or the next has begun: moves on in the calendar and tells the server.</summary>
public sealed class BoardContractCycleExpiredCommand : BoardCommand
{
    protected override void Act()
    {
        var definitions = GameContext.Definitions;
        var isOver = Cycles.CurrentCycle?.IsPast(Now) == true;
        if (isOver)
            Cycles.SetCurrentCycle(null);
        // The endless cycle makes way for one with dates, as at a login.
        if (Cycles.CurrentCycle is null or { EndTime: 0 } && Cycles.NextCycle?.IsReadyForCurrent(Now) == true)
            Cycles.SetCurrentCycle(Cycles.NextCycle);
        if (Cycles.CurrentCycle is null)
            Cycles.SetCurrentCycle(BoardContractCycleFactory.CreateCurrentCycleFromDefinition(Now, definitions));
        Cycles.SetNextCycle(BoardContractCycleFactory.CreateNextCycleFromDefinition(Now, definitions));
        var next = Cycles.NextCycle;
        // The last cycle of the calendar would stay the next for ever, and be activated at every change.
        if (next?.StartTime <= Now)
            Cycles.ClearNextCycle();
        Cycles.DispatchChanged();

        if (isOver)
            Tasks.AddTask(new BoardContractCycleUpdateTask(), triggerUpdate: true);
        else if (next is not null)
            Tasks.AddTask(new BoardContractCycleActivateTask(next.CycleId));
    }
}
