namespace Ostrel.Game.Commands;

/// <summary>Tells the server how the video of a barrel ended.</summary>
public sealed class ClickVideoRewardBarrelCommand(int videoRewardBarrelDefId, bool isWatched) : BaseCommand
{
    protected override void Run() =>
        Tasks.AddTask(new ConfirmVideoRewardBarrelTask { DefId = videoRewardBarrelDefId, WatchedVideo = isWatched ? 1 : 0 });
}
