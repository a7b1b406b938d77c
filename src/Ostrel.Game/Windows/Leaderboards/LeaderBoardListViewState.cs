/*
 * Lists the players and shows one tooltip with rewards beside the chest that was clicked. A row
 * sends itself through _controlSignal to OnControlSignal, which opens the tooltip or closes it
 * again. A mouse press elsewhere, scrolling and leaving the page hide it too.
 */
namespace Ostrel.Game.Windows;

/// <summary>The standings, opened at the player's own place. A click on a chest tells what that place wins.</summary>
public sealed class LeaderBoardListViewState : BaseViewController, ILeaderBoardViewState
{
    private const int RowsAboveThePlayer = 2;

    /// <summary>
    /// Rows count from 0, so -1 matches none.
    /// </summary>
    private const int NoRow = -1;

    private readonly UISignal1<object?> _controlSignal = new();
    private CompetitionTooltipController _tooltip = null!;
    private LeaderBoardModel _model = null!;
    private bool _hasScrolledToPlayer;
    private int _tooltipIndex;
    private Button? _tooltipButton;

    [Component] private ListControl lstLeaderboard = null!;
    [Component] private NestedView nvTooltip = null!;

    public override void Start()
    {
        base.Start();
        (_tooltip, _tooltipIndex) = (new CompetitionTooltipController(nvTooltip, View), NoRow);
        lstLeaderboard.ControlSignal = _controlSignal;
        MapSignal(_controlSignal, OnControlSignal);
        MapSignal(GameContext.UIFramework.OnMouseDown, OnStageMouseDown);
        MapPanel(() => _tooltip.IsShown, HideTooltip);
        MapSignal(lstLeaderboard.OnScrollPositionChanged, HideTooltip);
    }

    public override void Stop()
    {
        HideTooltip();
        base.Stop();
    }

    public void Update(LeaderBoardModel model)
    {
        lstLeaderboard.RendererContext = _model = model;
        // The model sorts its list in place.
        lstLeaderboard.Show<LeaderBoardRenderer>([.. model.CurrentPlayers]);
        // Only the first Update scrolls; later ones leave the list where the player has moved it.
        // Position 7 opens at item 5, and position 1 gives -1, which Max turns into 0.
        if (!_hasScrolledToPlayer)
            lstLeaderboard.ScrollToItem(Math.Max(0, model.CurrentPlayerPosition - RowsAboveThePlayer));
        _hasScrolledToPlayer = true;
    }

    private void OnControlSignal(object? message)
    {
        var row = (LeaderBoardRenderer)message!;
        if (row.Index == _tooltipIndex)
        {
            HideTooltip();
        }
        else if (_model.GetRewardsByPlacement(row.Index + 1) is { Count: > 0 } rewards)
        {
            _tooltip.Show(LeaderBoardModelUtils.FilterRewardsByLevel(rewards, GameContext.PlayerModel.Level), row.BtnReward);
            (_tooltipIndex, _tooltipButton) = (row.Index, row.BtnReward);
        }
    }

    /// <summary>The chest itself hears of its second click.</summary>
    private void OnStageMouseDown(double x, double y, bool buttonDown)
    {
        // Were the tooltip hidden on this press too, the click that follows would find no open row
        // and show it again.
        if (_tooltipButton?.Covers(x, y) != true)
            HideTooltip();
    }

    private void HideTooltip()
    {
        if (!_tooltip.IsShown)
            return;
        _tooltip.Hide();
        // Without this the next click on the same chest would count as the closing one.
        _tooltipIndex = NoRow;
    }
}
