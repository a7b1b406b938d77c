/*
 * Fills and toggles a nested view that lists the rewards of a chest. It hides itself when it is
 * built, so its owner calls SetView with the rewards and later Show. Dispose takes Hide off the
 * close button again.
 */
namespace Ostrel.Game.Windows;

/// <summary>Tells what is in the chest of a quest.</summary>
public sealed class QuestsRewardTooltip : ViewPart, IDisposable
{
    private readonly NestedView _tooltipView;

    [Component] private Button btnClose = null!;
    [Component] private ListControl lstTaskRewards = null!;

    public QuestsRewardTooltip(NestedView tooltipView)
        : base(tooltipView)
    {
        _tooltipView = tooltipView;
        btnClose.OnTriggered.Add(Hide);
        Hide();
    }

    public bool IsShown => _tooltipView.Visible;

    public void SetView(IReadOnlyList<IReward> rewards)
    {
        lstTaskRewards.Show<RewardRenderer>(rewards);
        View.CurrentState = rewards.Any(static reward => reward.ObjectType == ObjectType.Ship || reward.ObjectType == ObjectType.Captain) ? "SHIP_CAPTAIN" : "GOODS";
        // The kind of reward is set first and the number second: two rewards with a ship among
        // them give "SHIP_CAPTAIN", then "2".
        View.CurrentState = $"{rewards.Count}";
    }

    public void Show() => _tooltipView.Visible = true;

    public void Hide() => _tooltipView.Visible = false;

    public void Dispose() => btnClose.OnTriggered.Remove(Hide);
}
