/*
 * Builds one tracking task from the action and whatever else is known, and queues it on the
 * communication stack.
 */
namespace Ostrel.Game.Commands;

/// <summary>Reports what became of the page of other firms' offers.</summary>
public sealed class OfferwallTrackingCommand(string action, VideoRewardData? data = null, string? errorCode = null)
{
    public const string Requested = "requested";
    public const string Opened = "opened";
    public const string Closed = "closed";
    public const string Failed = "failed";

    public void Execute()
    {
        var task = new OfferwallTrackingTask(action) { ErrorCode = errorCode };
        // Without data, Placement and Hash keep the task's own defaults.
        if (data is not null)
            (task.Placement, task.Hash) = (data.Placement, data.Hash);
        GameContext.CommunicationStack.AddTask(task);
    }
}
