/*
 * Lists the rewards of a bonus chest and picks the view's state by their number, zero included.
 */
namespace Ostrel.Game.Windows;

/// <summary>What a bonus chest holds.</summary>
public sealed class BattlepassBonusRewardTooltip(IView view) : ViewPart(view)
{
    [Component] private ListControl lstRewards = null!;

    public void Show(IReadOnlyList<IReward> rewards)
    {
        lstRewards.Show<RewardRenderer>(rewards);
        View.CurrentState = UIText.Of(rewards.Count);
    }
}
