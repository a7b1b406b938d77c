namespace Ostrel.Game.Windows;

/// <summary>Lists the rewards of a place, to the left of the chest that was clicked.</summary>
public sealed class CompetitionTooltipController
{
    private readonly NestedView _view;
    private readonly IView _window;

    /// <param name="window">The view that holds the nested one.</param>
    public CompetitionTooltipController(NestedView nestedView, IView window)
    {
        (_view, _window) = (nestedView, window);
        Hide();
    }

    public bool IsShown => _view.Visible;

    public void Show(IReadOnlyList<IReward> rewards, IBaseControl beside)
    {
        _view.CurrentState = rewards.Count == 3 ? "THREE" : RewardCount.State(rewards.Count);
        _view.Find<ListControl>("lstRewards")!.Show<CompetitionTooltipRenderer>(rewards);
        _view.Visible = true;
        var (point, root) = (beside.LocalToGlobal(new GPoint(0, beside.Height / 2)), _view.Root!);
        root.X = point.X - _window.Root!.X - root.Width;
        root.Y = point.Y - _window.Root.Y - root.Height / 2;
    }

    public void Hide() => _view.Visible = false;
}
