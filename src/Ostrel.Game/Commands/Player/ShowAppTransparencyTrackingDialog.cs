/*
 * Queues a tracking report and a save task, then asks the system. The answer arrives in
 * OnResponse, which reports it and hands it on.
 */
namespace Ostrel.Game.Commands;

/// <summary>Has the system ask whether advertisers may track the player, and tells the answer once.</summary>
public sealed class ShowAppTransparencyTrackingDialog(Action<bool> callback)
{
    private Action<bool>? _callback = callback;

    public void Execute()
    {
        new TrackAppTransparencyTrackingCommand(AppTrackingTransparencyState.Presented).Execute();
        GameContext.CommunicationStack.AddTask(new SaveAppTransparencyTrackingTaskData());
        GameContext.AppTrackingTransparencyService.Request(OnResponse);
    }

    private void OnResponse(bool allowed)
    {
        new TrackAppTransparencyTrackingCommand(allowed ? AppTrackingTransparencyState.Authorized : AppTrackingTransparencyState.Denied).Execute();
        // Cleared before it is invoked, so a second answer, even one during the callback, can't
        // reach it again.
        var waiting = _callback;
        _callback = null;
        waiting?.Invoke(allowed);
    }
}
