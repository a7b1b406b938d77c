/*
 * Shows the competition with two tabs, of which one page at a time is attached as a trait. Draw
 * takes everything from the model, including the chosen tab, and passes the model on to the page.
 * A change of the model leads to a redraw and, if the player has an unclaimed result, to the
 * message about it, after which this window closes.
 */
namespace Ostrel.Game.Windows;

/// <summary>The competition of the week on two pages: what it is about, and who leads. It gives way to the player's result.</summary>
public sealed class LeaderBoardViewController : Window<LeaderBoardViewData>
{
    private readonly LeaderBoardInfoViewState _infoPage = new();
    private readonly LeaderBoardListViewState _listPage = new();
    /// <summary>
    /// The page attached now; SwapTrait gets it by reference to put the other in its place.
    /// </summary>
    private ILeaderBoardViewState? _currentTrait;

    [Component] private Image imgContractor = null!;
    [Component] private IHaveText lblTitle = null!, lblGoalTitle = null!, lblSubtitle = null!, lblCountdown = null!;
    [Component] private ToggleButton btnInfo = null!, btnLeaderboard = null!;
    [Component] private Button? btnBack;

    public LeaderBoardViewController() => AddTrait(KeyboardTrait.CloseStatic());

    protected override void Begin(LeaderBoardViewData data)
    {
        // Of a race that is over only the result is news.
        if (GameContext.SynchronizedTime.Timestamp >= data.Model.EndTime)
            data.Model.CurrentTab = LeaderBoardViewTab.LeaderBoard;
        // The tabs change nothing in the window themselves. They run a command, and the page
        // follows CurrentTab at the next Draw.
        MapButton(btnInfo, static () => new LeaderBoardChangeViewStateCommand(LeaderBoardViewTab.Info).Execute());
        MapButton(btnLeaderboard, static () => new LeaderBoardChangeViewStateCommand(LeaderBoardViewTab.LeaderBoard).Execute());
        MapWayBack(btnBack, OnButtonBackClick);
        MapListener(data.Model, LeaderBoardModelEvent.Changed, OnLeaderBoardModelChanged);
        MapListener(data.Model, LeaderBoardModelEvent.Expired, _ => Close());
    }

    protected override void Draw(LeaderBoardViewData data)
    {
        var (model, now) = (data.Model, GameContext.SynchronizedTime.Timestamp);
        var isRanking = model.CurrentTab == LeaderBoardViewTab.LeaderBoard;
        View.CurrentState = isRanking ? "LEADERBOARD" : "default";
        // The start belongs to the race and the end does not: from 100 to 200, second 100 is
        // STARTED and second 200 FINISHED, the same limit by which Begin picks the standings.
        View.CurrentState = now < model.StartTime ? "NOT_STARTED" : now >= model.EndTime ? "FINISHED" : "STARTED";
        View.CurrentState = model.IsEndless ? "ENDLESS" : "NOT_ENDLESS";
        View.SetSwitch("BACK_BUTTON", data.OpenedFromChallenges);
        (btnInfo.Selected, btnLeaderboard.Selected) = (!isRanking, isRanking);
        imgContractor.Picture.Show(Thumbnail.Contractor, model.Image);
        lblTitle.Text = model.TitleLoc.Localized();
        lblGoalTitle.Text = model.GoalTitleLoc.Localized();
        lblSubtitle.Text = now >= model.EndTime ? model.EndLoc.Localized() : "";
        // The beginning and the end are news for everybody who listens to the model.
        CountdownOf(lblCountdown).Start(now < model.StartTime ? model.StartTime : model.EndTime, onOver: model.DispatchChanged);
        // Both pages live as long as the window, so the list page still knows after a change of
        // tabs that it has scrolled. Update comes after the swap, on the page that is now
        // attached.
        SwapTrait<ILeaderBoardViewState>(ref _currentTrait, isRanking ? _listPage : _infoPage).Update(model);
    }

    private void OnLeaderBoardModelChanged(LeaderBoardModelEvent change)
    {
        // Also reached when the countdown runs out, since that dispatches a change; the redraw
        // then starts the countdown of the next phase.
        Redraw();
        if (Data.Model.GetFirstUnclaimedPlayerData() is not { } player)
            return;
        // The window's origin goes along, so that the standings opened after the result still know
        // whether the player came from the challenges.
        new LeaderBoardOpenFinishedMessageCommand(player, Data.OpenedFromChallenges).Execute();
        Close();
    }

    private void OnButtonBackClick()
    {
        new ChallengesOpenCommand(initialOpening: false).Execute();
        Close();
    }
}
