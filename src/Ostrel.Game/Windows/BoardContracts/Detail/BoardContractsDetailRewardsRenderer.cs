namespace Ostrel.Game.Windows;

/// <summary>One thing that a contract gives.</summary>
public sealed class BoardContractsDetailRewardsRenderer : PlainRewardRow
{
    protected override string AmountOf(IReward reward) => (reward.ObjectType == ObjectType.Xp ? "+ " : "") + base.AmountOf(reward);
}
