namespace Ostrel.Game.Commands;

/// <summary>Takes rewards of challenges. It books none: they are shown in a chest, whose window books them.</summary>
public abstract class ChallengeClaimCommand : GuardedCommand
{
    protected static ChallengesModel Model => GameContext.Challenges;

    /// <summary>Around the end of its challenge a reward waits both at its milestone and among the late ones.</summary>
    protected static void Take(ChallengeReward reward)
    {
        Model.SetLateRewardTaken(reward);
        Model.GetChallenge(reward.ForChallengeId)?.SetRewardTaken(reward.ForMilestoneId);
        Tasks.AddTask(new ClaimMilestoneRewards(reward.ForChallengeId, reward.ForMilestoneId));
    }

    protected static List<IReward> Sum(IEnumerable<ChallengeReward> rewards)
    {
        var sum = new TreasureHuntQuestRewardSum<ChallengeReward>();
        sum.Add(rewards);
        return sum.Sum();
    }

    /// <param name="thenReopen">The challenges follow the chest, or the next reward that waits.</param>
    protected static void ShowChest(IReadOnlyList<IReward> rewards, string? nameLoc, string? texture, bool thenReopen)
    {
        var chest = new ChestRewardProvider();
        chest.SetRewards(rewards);
        chest.SetCustomNameLoc(nameLoc);
        chest.SetCustomUITexture(texture);
        GameContext.PendingRewards.HoldChest(rewards);
        var window = GameContext.UI?.Show(UIView.ChestRewardOpened, UILayerType.Popup, chest);
        if (thenReopen)
            window?.OnClosed.Add(static _ => new ChallengesOpenCommand(initialOpening: true).Execute());
    }
}
