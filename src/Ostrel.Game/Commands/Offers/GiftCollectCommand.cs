/*
 * Turns the gift's reward definitions into amounts, reports them to the server, records the gift
 * as collected and then pays.
 */
namespace Ostrel.Game.Commands;

public sealed class GiftCollectCommand(GiftDefinition gift, IReadOnlyList<RewardDefinition> rewardsForLevel) : RewardCommand
{
    public override bool IsAllowed => !Player.CollectedGifts.Contains(gift.DefId);

    protected override void Act()
    {
        // Worked out once into a list, so that the amounts reported and those paid are the same.
        var rewards = rewardsForLevel
            .Select(static reward => new GeneratedRewardData(reward.ObjectType, reward.ObjectDefId, reward.GetAmount(0, GameContext.PlayerFigures)))
            .ToList();
        Tasks.AddTask(new GiftConfirmTask { DefId = gift.DefId, PlayerLevel = Player.Level, Rewards = ForTask(rewards) });
        Player.CollectGift(gift.DefId);
        // Other types are reported above but not paid here.
        PendingRewards.Pay(
            rewards.Where(static reward => reward.ObjectType == ObjectType.Material || reward.ObjectType == ObjectType.Ship), new RewardTerms(SourceType.Reward));
    }
}
