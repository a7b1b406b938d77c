namespace Ostrel.Game.Commands;

/// <summary>Raises a source that has reached its goal, or uses it up.</summary>
public sealed class UpgradeableConfirmCommand(UpgradeableModel upgradeable, int xpReward, bool watchedVideo = false) : ClaimPlaceCommand(upgradeable)
{
    protected override void Act()
    {
        Tasks.AddTask(new ConfirmUpgradeableTask { DefId = upgradeable.DefId, PlayerLevel = Player.Level, WatchedVideo = watchedVideo ? 1 : null });
        GameContext.MapModel.ConfirmLocation(upgradeable.DefId, ObjectType.Upgradeable);
        Book(ObjectType.Xp, 0, xpReward);
    }
}
