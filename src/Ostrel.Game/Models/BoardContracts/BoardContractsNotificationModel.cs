/*
 * Boils the state of the board down to two flags for a badge. Init subscribes to the change events
 * of the cycle model and the contracts model; each handler works out its own part afresh and
 * passes the flags on through DispatchChange. Changes dispatched before Init are not seen until
 * the next event.
 */
namespace Ostrel.Game.Models;

/// <summary>Why the board's button carries a badge.</summary>
public sealed class BoardContractsNotificationModel : ContextEventDispatcher
{
    private bool _hasUnconfirmedCycles;
    private bool _hasCompletedBoardContracts;
    /// <summary>
    /// The current cycle as of the last handled change, kept to tell a new round from a repeated
    /// event.
    /// </summary>
    private BoardContractCycleData? _lastCurrentCycle;

    /// <summary>A chest waits, or all that some contract asks for is in stock.</summary>
    public bool HasInfoNotification => _hasUnconfirmedCycles || _hasCompletedBoardContracts;

    /// <summary>A round has begun that the player has not seen.</summary>
    public bool HasAlertNotification => _lastCurrentCycle is { } cycle && GameContext.NotificationModel.HasNotification(cycle);

    private static bool IsFeatureEnabled => GameContext.Features.IsEnabled(Feature.BoardContracts);

    public void Init()
    {
        GameContext.BoardContractsCycle.AddEventListener(BoardContractsCycleModelEvent.Changed, OnBoardContractsCycleChanged);
        GameContext.BoardContracts.AddEventListener(BoardContractsModelEvent.Changed, OnBoardContractsChanged);
    }

    /// <summary>
    /// The remembered cycle stays, so later events for the same cycle do not bring the notification
    /// back.
    /// </summary>
    public void MarkAsSeen()
    {
        if (_lastCurrentCycle is { } cycle)
            GameContext.NotificationModel.RemoveNotification(cycle);
    }

    private void OnBoardContractsCycleChanged(BoardContractsCycleModelEvent changed)
    {
        // While the feature is off, the flags keep their last values and no event goes out.
        if (!IsFeatureEnabled)
            return;
        var cycles = GameContext.BoardContractsCycle;
        _hasUnconfirmedCycles = cycles.HasUnconfirmedCycle(GameContext.SynchronizedTime.Timestamp);
        // With cycle 7 remembered, another event for 7 creates nothing, but 8 does. Nothing
        // remembered also counts as different.
        if (cycles.CurrentCycle is { } current && current.CycleId != _lastCurrentCycle?.CycleId)
            GameContext.NotificationModel.CreateNotification(current);
        // This must come after the comparison, which would otherwise find equal ids each time.
        _lastCurrentCycle = cycles.CurrentCycle;
        DispatchChange();
    }

    private void OnBoardContractsChanged(BoardContractsModelEvent changed)
    {
        if (!IsFeatureEnabled)
            return;
        _hasCompletedBoardContracts = GameContext.BoardContracts.GetContracts().Any(static contract => contract.WantsGoods && contract.GetIsCompleted());
        DispatchChange();
    }

    private void DispatchChange() => DispatchEvent(new BoardContractsNotificationModelEvent(BoardContractsNotificationModelEvent.Changed)
    {
        HasInfoNotification = HasInfoNotification,
        HasAlertNotification = HasAlertNotification,
    });
}
