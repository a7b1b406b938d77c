/*
 * Reports one level of an achievement, books its rewards and confirms it last.
 */
namespace Ostrel.Game.Commands;

/// <summary>Collects the reward of an achievement's present level.</summary>
public sealed class ConfirmAchievementCommand(AchievementModel achievement, double multiplier = 1, bool videoWatched = false) : GuardedCommand
{
    /// <summary>
    /// Kept from the moment of creation: if the achievement has moved on before the command runs,
    /// IsAllowed is false and the next level isn't collected by mistake.
    /// </summary>
    private readonly int _level = achievement.Level;

    public override bool IsAllowed => achievement.Level == _level && achievement.IsCollectable(GameContext.EventsModel.PlayerStartLevel);

    protected override void Act()
    {
        var level = GameContext.EventsModel.PlayerStartLevel;
        Tasks.AddTask(new ConfirmAchievementTask { DefId = achievement.DefId, WatchedVideo = videoWatched ? 1 : null });
        // A multiplier of 2 turns an amount of 50 into 100.
        foreach (var reward in achievement.Rewards)
            Book(reward.ObjectType, reward.ObjectDefId, multiplier * reward.GetAmount(level, GameContext.PlayerFigures));
        GameContext.Achievements.ConfirmAchievement(achievement.DefId);
    }
}
