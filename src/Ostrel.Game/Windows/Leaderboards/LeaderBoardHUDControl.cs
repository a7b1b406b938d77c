/*
 * Shows or hides the competition's button and draws its name, phase and countdown. Events of three
 * models and a tick each second lead to OnChanged, which settles whether the button is there and
 * then lets DrawPhase write the texts or stops the clock.
 */
namespace Ostrel.Game.Windows;

/// <summary>The competition's own button, with its time. Where there are challenges it is one of them, and has none.</summary>
public sealed class LeaderBoardHUDControl : HudTrait
{
    /// <summary>
    /// The answer that was last drawn. Tick compares it with the present one, so that a second
    /// without a change draws nothing.
    /// </summary>
    private bool _enabled;

    [Component] private IHaveText lblCompetitionTime = null!, lblCompetitionName = null!, lblCompetitionInfo = null!;
    [Component] private IHaveInteraction btnCompetition = null!;
    [Component] private IBaseControl grpInfoCompetition = null!, grpCompetitionTime = null!;

    private static int Now => GameContext.SynchronizedTime.Timestamp;

    private static bool IsEnabled => !ChallengesUtils.ChallengesEnabled && LeaderBoardModelUtils.IsLeaderBoardEnabled(Now);

    public override void Start()
    {
        base.Start();
        MapButton(btnCompetition, static () => new LeaderBoardOpenCommand(openedFromChallenges: false).Execute());
        MapListener(GameContext.LeaderBoard, LeaderBoardModelEvent.Changed, OnChanged);
        MapListener(GameContext.Features, FeatureModelEvent.Changed, OnChanged);
        MapListener(GameContext.EventsModel, EventsModelEvent.EventsActivated, OnChanged);
        MapListener(GameContext.EventsModel, EventsModelEvent.EventsDeactivated, OnChanged);
        MapTrigger(Tick, 1, repeat: true);
        OnChanged(null);
    }

    /// <summary>No event tells when the competition is put up or taken down, or when the player has reached its level.</summary>
    private void Tick()
    {
        if (IsEnabled != _enabled)
            OnChanged(null);
    }

    private void OnChanged(object? cause)
    {
        _enabled = IsEnabled;
        View.SetSwitch("COMPETITION", _enabled);
        // The info sign stands for a result that the player has not claimed yet.
        grpInfoCompetition.Visible = _enabled && GameContext.LeaderBoard.GetFirstUnclaimedPlayerData() is not null;
        if (_enabled)
            DrawPhase();
        else
            CountdownOf(lblCompetitionTime).Stop();
    }

    private void DrawPhase()
    {
        var model = GameContext.LeaderBoard;
        // With a start at 100 and an end at 200, second 99 counts towards 100, second 100 already
        // towards 200, and from 200 on until is 0, which hides the time below.
        var (phase, until) = Now < model.StartTime ? ("SPRG011", model.StartTime) : Now < model.EndTime ? ("SPRG010", model.EndTime) : ("SPRG024", 0);
        lblCompetitionName.Text = model.TitleLoc.Localized();
        lblCompetitionInfo.Text = phase.Localized();
        // When the time runs out DrawPhase runs again and finds the next phase by itself.
        CountdownOf(lblCompetitionTime).Start(until, onOver: DrawPhase, CountdownStyle.Clock);
        grpCompetitionTime.Visible = until != 0;
    }
}
