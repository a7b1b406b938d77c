/*
 * Turns a pushed row into a cycle, stores it and adjusts which cycle is current. Missing data, a
 * row that yields no cycle, or a cycle whose confirmation is still queued leaves the model
 * untouched.
 */
namespace Ostrel.Game.Commands;

/// <summary>Takes one cycle as the server has pushed it.</summary>
public sealed class BoardContractCycleUpdateCommand(JsonView? data) : BoardCommand
{
    private static readonly Logger Log = Logger.Of<BoardContractCycleUpdateCommand>();

    protected override void Act()
    {
        if (data is not { } row)
        {
            Log.Info("Error. No cycle update data available.");
            return;
        }
        if (BoardContractCycleFactory.CreateCycle(row, GameContext.Definitions) is not { } cycle || IsOutdated(cycle))
            return;
        Cycles.SetData([cycle]);
        if (Cycles.CurrentCycle is not { } current)
        {
            // The empty place is taken only by a cycle whose time has come.
            if (cycle.IsReadyForCurrent(Now))
                Cycles.SetCurrentCycle(cycle);
            Log.Info("Unable to update cycle. No current cycle available.");
        }
        else if (current != cycle)
        {
            Log.Info("Updated cycle ({0}) does not match the current cycle({1})", cycle.CycleId, current.CycleId);
        }
        else if (cycle.IsReadyForCollect(Now) && !cycle.IsPrestigeType)
        {
            // The cycle gives up its place once its chest is ready, while
            // BoardContractCycleCollectCommand finds it by its id. A prestige cycle stays current.
            Cycles.SetCurrentCycle(null);
        }
        // Sent even when the pushed cycle is not the current one, since the stored data has
        // changed.
        Cycles.DispatchChanged();
    }

    /// <summary>The server has not yet heard that the chest is collected. Its word would fill the chest again.</summary>
    private static bool IsOutdated(BoardContractCycleData cycle) =>
        Tasks.QueuedTasks.OfType<BoardContractCycleConfirmTask>().Any(task => task.CycleId == cycle.CycleId);
}
