/*
 * Runs the achievements window with its tabs for regular achievements, event achievements and the
 * summary of ranks. SetAchievements sorts the model's achievements into one provider per tab, and
 * SetList then attaches the provider of the chosen tab; the regular and event tabs share one list
 * control, while the summary has its own. The chosen tab is stored in the achievements model, not
 * in the window. Changes in the achievements or events come in through OnAchievementsChanged,
 * which holds the rebuild back while a video plays.
 */
namespace Ostrel.Game.Windows;

/// <summary>The player's achievements, those of the running events, and the ranks that he has earned in them.</summary>
public sealed class AchievementsMenu : BaseViewController
{
    public const string InsigniaPrefix = "achievement/";

    /// <summary>
    /// These values are the positions of the buttons given to ToggleGroup.Of in Start, and they are
    /// what LastSelectedCategory stores. Reordering the buttons means changing them too.
    /// </summary>
    private const int Regular = 0;
    private const int Event = 1;
    private const int Summary = 2;

    /// <summary>Whether a video is over.</summary>
    private const double SecondsBetweenLooks = 0.5;

    private readonly AchievementsModel _achievements = GameContext.Achievements;
    private readonly EventsModel _events = GameContext.EventsModel;
    private readonly NotificationModel _notificationModel = GameContext.NotificationModel;

    /// <summary>They last as long as the window: each keeps the page at which it was left.</summary>
    private readonly ListProvider _regularAchievements = new(), _eventAchievements = new(), _summary = new();
    private readonly PagingButtons _paging = new();

    [Component] private ToggleButton btnAchievements = null!, btnEvent = null!, btnSummary = null!;
    [Component] private Group grpRoot = null!, grpAchievements = null!, grpEvent = null!, grpSummary = null!;
    [Component] private Group grpInfoAchievements = null!, grpInfoEvent = null!;
    [Component] private Label lblInfoAchievements = null!, lblInfoEvent = null!;
    [Component] private ListControl lstAchievements = null!, lstAchievementsSummary = null!;

    private ToggleGroup _tabs = null!;
    /// <summary>
    /// The same achievements as in the event provider, kept with their type so that
    /// SetNotifications can count the news among them.
    /// </summary>
    private List<AchievementModel> _eventAchievementsData = [];

    public AchievementsMenu()
    {
        AddTrait(KeyboardTrait.CloseStatic());
        AddTrait(_paging);
    }

    public override void Start()
    {
        base.Start();
        PlayFx(FxKey.UiOpen);
        (lstAchievements.ControlClass, lstAchievementsSummary.ControlClass) = (typeof(AchievementRenderer), typeof(AchievementSummary));
        AddTrait(new ScrollerPositionMap(lstAchievements));
        MapListener(_notificationModel, NotificationModelEvent.Update, _ => SetNotifications());
        MapListener(_achievements, AchievementsModelEvent.AchievementAdded, _ => OnAchievementsChanged());
        MapListener(_achievements, AchievementsModelEvent.AchievementConfirmed, _ => OnAchievementsChanged());
        MapListener(_events, EventsModelEvent.EventsActivated, _ => OnAchievementsChanged());
        MapListener(_events, EventsModelEvent.EventsDeactivated, _ => OnAchievementsChanged());

        _tabs = Own(ToggleGroup.Of(btnAchievements, btnEvent, btnSummary));
        // Set before the signal is mapped, so restoring the tab neither plays the click sound nor
        // lists anything before SetAchievements has filled the providers.
        _tabs.Index = _achievements.LastSelectedCategory;
        MapSignal(_tabs.OnSelectedIndexChanged, OnSelectCategoryChanged);
        SetAchievements();
    }

    private void SetAchievements()
    {
        var (all, running) = (_achievements.GetAchievements(), _events.GetActiveEventsDefId());
        // KeepPlaces is given the data that the provider still holds, so it has to run before that
        // data is overwritten. The regular achievements below follow the same order.
        _eventAchievementsData = all.FindAll(achievement => achievement.Definition.HasEvent && running.Contains(achievement.Definition.EventId))
            .KeepPlaces(_eventAchievements.Data);
        _eventAchievements.Data = [.. _eventAchievementsData];
        // What was earned in an event that is over can still be collected.
        _regularAchievements.Data = [.. all.Except(_eventAchievementsData)
            .Where(achievement => !achievement.Definition.HasEvent || achievement.IsCollectable(_events.PlayerStartLevel))
            .ToList().KeepPlaces(_regularAchievements.Data)];
        // Achievements that belong to an event do not count towards the ranks, even while the
        // event runs.
        _summary.Data = [.. SummaryData.Ladder(all.FindAll(static achievement => !achievement.Definition.HasEvent))];
        btnEvent.Visible = _eventAchievementsData.Count > 0;
        // The tab goes with its event.
        if (!btnEvent.Visible && _tabs.Index == Event)
            _tabs.Index = Regular;
        SetList(_achievements.LastSelectedCategory);
        SetNotifications();
    }

    private void OnSelectCategoryChanged(int index)
    {
        PlayFx(FxKey.UiClicked);
        SetList(_achievements.LastSelectedCategory = index);
    }

    private void SetList(int category)
    {
        View.CurrentState = category == Summary ? "SUMMARY" : "default";
        if (category == Summary)
            lstAchievementsSummary.DataProvider = _summary;
        else if (category is Regular or Event)
            lstAchievements.DataProvider = category == Event ? _eventAchievements : _regularAchievements;
        // The summary is not paged, so the paging buttons are given no list there.
        _paging.Follow(category == Summary ? null : lstAchievements);
    }

    private void SetNotifications()
    {
        // The model counts all achievements together, so the regular share is what remains: 5 in
        // all with 2 of them in events gives badges of 3 and 2. This needs _eventAchievementsData
        // to be up to date, which is why SetAchievements calls it last.
        var all = _notificationModel.CountNotifications(NotificationType.Info, ObjectType.Achievement);
        var ofEvents = all > 0 ? _eventAchievementsData.Count(_notificationModel.HasNotification) : 0;
        Badge.Show(grpInfoAchievements, lblInfoAchievements, btnAchievements, all - ofEvents);
        Badge.Show(grpInfoEvent, lblInfoEvent, btnEvent, ofEvents);
        // SetAchievements may just have shown or hidden the event tab, so the tabs are laid out
        // again here.
        UpdateTabs();
    }

    private void UpdateTabs()
    {
        Group[] tabs = btnEvent.Visible ? [grpSummary, grpAchievements, grpEvent] : [grpSummary, grpAchievements];
        // Rounded down to whole units: a group 1000 wide with three tabs gives 333 each, at 0, 333
        // and 666, and leaves 1 free at the right.
        var width = Math.Floor(grpRoot.Width / tabs.Length);
        for (var i = 0; i < tabs.Length; i++)
            (tabs[i].X, tabs[i].Width) = (i * width, width);
    }

    /// <summary>New rows would break off the video that one of them plays.</summary>
    private void OnAchievementsChanged()
    {
        // Looks again after half a second for as long as the video plays. Nothing needs to be
        // remembered meanwhile, since SetAchievements reads the whole state afresh.
        if (GameContext.VideoService.IsPlaying)
            MapTrigger(OnAchievementsChanged, SecondsBetweenLooks);
        else
            SetAchievements();
    }
}
