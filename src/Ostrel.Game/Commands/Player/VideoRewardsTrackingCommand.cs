/*
 * Copies the video's data into one tracking task, where Hash goes out as VideoAdId. The constants
 * name the steps that a caller can pass as action.
 */
namespace Ostrel.Game.Commands;

/// <summary>Reports a step in the showing of a video.</summary>
public sealed class VideoRewardsTrackingCommand(string action, VideoRewardData data) : BaseCommand
{
    public const string Start = "start";
    public const string Finish = "finish";
    public const string Close = "close";
    public const string Error = "error";

    protected override void Run() => Tasks.AddTask(
        new VideoRewardsTrackingTask(action) { Placement = data.Placement, VideoAdId = data.Hash, InstId = data.InstId, DefId = data.DefId });
}
