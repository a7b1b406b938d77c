/*
 * Fills the frame of ChallengeDetailWindow with the player's own row and, in one scroller, three
 * groups of rows: loading, players and prizes. All rows share _rowSignal, through which they ask
 * to join or to see what a chest holds; OnRowSignal answers with an alert or the tooltip. Draw
 * runs again on each update of the model, and the order in which it shows the groups keeps the
 * prizes at the end.
 */
namespace Ostrel.Game.Windows;

/// <summary>A challenge among the neighbours: the player's own row, from which he joins, then the ranking and the prizes.</summary>
public sealed class ChallengeGroupDetailViewController : ChallengeDetailWindow
{
    private const string RowLayout = "challengeGroupRenderer";

    private readonly UISignal1<object?> _rowSignal = new();
    private readonly ChallengeGroupCurrentPlayerRenderer _currentPlayerView = new();
    private ScrollerRows<ChallengeGroupLoadingRenderer, ChallengeData> _loadingRenderer = null!;
    private ScrollerRows<ChallengeGroupOtherPlayerRenderer, RankedPlayer> _playerRenderers = null!;
    private ScrollerRows<ChallengeGroupTierRenderer, ChallengeEveryoneMilestoneDefinition> _tierRenderers = null!;
    private CompetitionTooltipController _tooltip = null!;

    [Component] private Scroller lstTiers = null!;
    [Component] private ICanHaveChildren grpPlayer = null!;
    [Component] private NestedView nvTooltip = null!;

    protected override void Begin(ChallengesDetailViewData data)
    {
        base.Begin(data);
        // This row lives outside the scroller, so it is hosted by hand, but on the same signal as
        // the others.
        var ownRow = new NestedView(GameContext.UIFactory) { ModelName = "challengeGroupPlayerRenderer" };
        grpPlayer.AddChild(ownRow);
        Own(_currentPlayerView.Host(ownRow, _rowSignal));
        _loadingRenderer = Rows<ChallengeGroupLoadingRenderer, ChallengeData>();
        _playerRenderers = Rows<ChallengeGroupOtherPlayerRenderer, RankedPlayer>();
        _tierRenderers = Rows<ChallengeGroupTierRenderer, ChallengeEveryoneMilestoneDefinition>();
        _tooltip = new CompetitionTooltipController(nvTooltip, View);
        MapSignal(_rowSignal, OnRowSignal);
        MapSignal(GameContext.UIFramework.OnMouseDown, (_, _, _) => _tooltip.Hide());
        MapPanel(() => _tooltip.IsShown, _tooltip.Hide);
        MapSignal(lstTiers.OnScrollPositionChanged, _tooltip.Hide);
    }

    /// <summary>
    /// The base class calls this only for a challenge that it knows and that is not in the past.
    /// </summary>
    protected override void Draw(ChallengeData challenge)
    {
        var count = challenge.Players.Count;
        // One challenge in the array makes one loading row. The ranking is empty for that time, so
        // the two do not show together.
        ChallengeData[] loading = challenge.PlayersUpdating ? [challenge] : [];
        List<RankedPlayer> players = challenge.PlayersUpdating ? []
            : [.. challenge.Players.Select(player => new RankedPlayer(player, count, challenge.GetEveryoneMilestoneByPlayerData(player)))];
        // New rows come to the end of the list, where the prizes must stay.
        if (loading.Length > _loadingRenderer.Count || players.Count > _playerRenderers.Count)
            _tierRenderers.Show([]);
        _loadingRenderer.Show(loading);
        _playerRenderers.Show(players);
        // An exact prize within the ranking already stands in the row of its player. With 5
        // players the tier for rank 3 is left out and one for rank 10 stays; tiers without an
        // exact rank stay too. If the ranking has grown, the prizes were taken out above and now
        // follow the new rows.
        _tierRenderers.Show([.. challenge.Tiers.Where(tier => !tier.IsExact || tier.RequiredExactRank > count)]);
        View.CurrentState = challenge.Joined ? "OPTED_IN" : "NOT_OPTED_IN";
        // The separate own row is switched on only while the ranking does not contain the player.
        View.SetSwitch("CURRENT_PLAYER", !players.Exists(static ranked => ranked.Player.IsCurrentPlayer));
        _currentPlayerView.SetData(challenge);
    }

    private ScrollerRows<TRow, TItem> Rows<TRow, TItem>()
        where TRow : Row<TItem>, new() => Own(new ScrollerRows<TRow, TItem>(lstTiers, static _ => RowLayout, _rowSignal));

    private void OnRowSignal(object? message)
    {
        if (message is ChallengeOptInMessageData optIn)
            GameContext.UI.Show(UIView.ChallengeOptInMessage, UILayerType.Alert, optIn);
        else if (message is PrizeQuestion question)
            _tooltip.Show(question.Chest?.GetChestRewardsForPlayerLevel(GameContext.PlayerModel.Level, GameContext.PlayerFigures) ?? [], question.Button);
    }
}
