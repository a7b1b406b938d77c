/*
 * Pays out a chest that can be opened: the rewards are multiplied, reported, paid, and then the
 * treasure is marked as collected. Report and payment share one multiplied list, so they cannot
 * differ.
 */
namespace Ostrel.Game.Commands;

/// <summary>Takes what the unlocked chest of a lost treasure holds.</summary>
public sealed class LostTreasureCollectCommand(LostTreasureModel treasure, IReadOnlyList<IReward> rewards, bool isVideoRewarded) : RewardCommand
{
    public override bool IsAllowed => treasure.CanBeOpened(Now);

    protected override void Act()
    {
        // Without a video the factor is 1 and the amounts stay as drawn.
        var multiplier = isVideoRewarded ? GameContext.VideoService.GetRewardMultiplierFor(VideoRewardPlacement.LostTreasure) : 1;
        // With a factor of 2, 50 of a material become 100, while a ship drawn with amount 3
        // becomes 2. ToList fixes the results, so they are not computed again on each use.
        var finalRewards = rewards.Select(reward => Multiply(reward, multiplier)).ToList();
        Tasks.AddTask(new LostTreasureTask(LostTreasureTask.Collect)
        {
            DefId = treasure.DefId,
            Rewards = ForTask(finalRewards),
            WatchedVideo = isVideoRewarded ? 1 : 0,
        });
        PendingRewards.Pay(finalRewards, new RewardTerms(SourceType.LostTreasure, ByAmount: true));
        GameContext.LostTreasures.Collect(treasure.DefId);
    }

    /// <summary>A ship or a captain counts as one, whatever amount was drawn.</summary>
    private static GeneratedRewardData Multiply(IReward reward, double multiplier) => new(
        reward.ObjectType,
        reward.DefId,
        reward.ObjectType == ObjectType.Ship || reward.ObjectType == ObjectType.Captain ? multiplier : reward.Amount * multiplier);
}
