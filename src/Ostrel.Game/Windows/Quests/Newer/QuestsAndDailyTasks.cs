/*
 * Runs the quest window, whose story and daily tabs share one view, one task list and one chest.
 * UpdateState is the centre: it stops the running progress, lets go of the former quest, fetches
 * the quest of the chosen tab and has that tab draw it. ShowQuest then listens to the quest, so
 * that smaller changes go through OnUpdate without a full rebuild. The tab and the scroll position
 * are kept in Memory for the next opening.
 */
namespace Ostrel.Game.Windows;

/// <summary>The quest window with a tab for the story and one for the day. Its data is the tab that the opener wishes for.</summary>
public sealed partial class QuestsAndDailyTasks : Window<string>
{
    private readonly QuestsModel _allQuests = GameContext.Quests;

    [Component] private ToggleButton btnQuests = null!, btnDailyTasks = null!;
    [Component] private IBaseControl grpInfoQuests = null!, grpAlertQuests = null!, grpInfoTasks = null!, grpAlertTasks = null!;
    [Component] private ListControl lstTasks = null!;
    [Component] private Image imgChest = null!;
    [Component] private Button btnCollect = null!, btnFinish = null!;

    private string _state = QuestsAndDailyTasksState.Quests;
    /// <summary>
    /// The quest of the present tab, or null if it has none. Its OnUpdate may be mapped, so it is
    /// replaced only in UpdateState, after the unmapping.
    /// </summary>
    private QuestModel? _currentQuest;

    public QuestsAndDailyTasks()
    {
        AddTrait(KeyboardTrait.CloseStatic());
        _imageTool = new QuestsWindowImageTool(this);
    }

    private bool IsDailyTab => _state == QuestsAndDailyTasksState.DailyTasks;

    private static Memory LastTime => ProgramMemory.Of<Memory>();

    protected override void Begin(string tab)
    {
        PlayFx(FxKey.UiOpen);
        // Creates _progress and _videoTask, which UpdateState uses, so it has to come before a tab
        // is selected.
        BeginDailyTasks();
        MapButton(btnCollect, OnBtnCollect);
        MapButton(btnFinish, OnBtnFinish);
        MapSignal(_allQuests.OnUpdate, OnUpdateQuests);
        MapSignal(_allQuests.OnStoryAnnounced, UpdateState);

        var tabs = Own(ToggleGroup.Of(btnQuests, btnDailyTasks));
        MapSignal(tabs.OnSelectedChanged, OnSelectedTabChanged);
        // The signal is mapped first, so that this selection draws the window for the first time.
        // A reward waiting on just one tab decides; otherwise the remembered tab counts, and the
        // opener's wish only if none is remembered.
        tabs.SelectedControl = ChooseTab(LastTime.Tab ?? tab) == QuestsAndDailyTasksState.DailyTasks ? btnDailyTasks : btnQuests;
    }

    protected override void OnClosing() => PlayFx(FxKey.UiClose);

    /// <summary>The usual one, unless a reward waits on the other.</summary>
    private string ChooseTab(string usual) => new QuestNews(_allQuests) switch
    {
        { StoryEarned: true, DayEarned: false } => QuestsAndDailyTasksState.Quests,
        { StoryEarned: false, DayEarned: true } => QuestsAndDailyTasksState.DailyTasks,
        _ => usual,
    };

    private void OnSelectedTabChanged(ICanBeSelected? item)
    {
        if (item != btnQuests && item != btnDailyTasks)
        {
            Logger.Of<QuestsAndDailyTasks>().Warn("quests and daily tasks unknown tab");
            return;
        }
        PlayFx(FxKey.UiClicked);
        // _state has to be set before UpdateState, which reads it through IsDailyTab to choose the
        // quest.
        LastTime.Tab = _state = item == btnQuests ? QuestsAndDailyTasksState.Quests : QuestsAndDailyTasksState.DailyTasks;
        UpdateState();
    }

    private void OnUpdateQuests(int type)
    {
        if (type is QuestsModel.Added or QuestsModel.Confirm or QuestsModel.Timeout or QuestsModel.ResetAt)
            UpdateState();
    }

    private void UpdateState()
    {
        _progress.Stop();
        // Undoes the mapping made in ShowQuest. Without it the quest of the tab just left would go
        // on calling OnUpdate, which draws whatever quest is current.
        if (_currentQuest is not null)
            UnmapSignal(_currentQuest.OnUpdate, OnUpdate);
        // Quests that are no longer active are wanted too, so that a chest already taken can be
        // shown as collected.
        _currentQuest = _allQuests.GetQuestByType(IsDailyTab ? QuestModel.Daily : QuestModel.Story, onlyActive: false);
        if (IsDailyTab)
            SetDailyTasksState();
        else
            SetQuestsState();
        btnFinish.Visible = !IsDailyTab && GameContext.SessionData.IsTester;
        _videoTask.OfferFor(IsDailyTab ? _currentQuest : null);
        UpdateNotifications();
    }

    private void ShowQuest(QuestModel quest)
    {
        ShowChest(quest, quest.IsCollectable);
        if (!quest.Seen)
            new MarkQuestSeenCommand(quest.DefId).Execute();
        // OnUpdate relies on _currentQuest not being null. That holds because the mapping is made
        // only here, for a quest that is there, and is removed before the field changes.
        MapSignal(quest.OnUpdate, OnUpdate);
    }

    private void ShowChest(QuestModel quest, bool isOpen)
    {
        // A taken reward wins over an open chest. The picture is open in both cases.
        View.CurrentState = quest.RewardTaken ? "COLLECTED" : isOpen ? "COLLECTABLE" : "UNLOCKED";
        imgChest.Picture.ShowChest(quest.RewardChestId, isOpen || quest.RewardTaken);
    }

    /// <summary>Why there is no quest. With a level that the player has, it is on its way from the server.</summary>
    private void ShowNoQuest(bool isUnavailable, int level, Label lblUnlock)
    {
        // Unavailability is tested first. With an upcoming level of 8, a player at level 5 sees
        // LOCKED and one at level 8 sees NO_QUEST.
        View.CurrentState = isUnavailable ? "UNAVAILABLE" : GameContext.PlayerModel.Level < level ? "LOCKED" : "NO_QUEST";
        View.Fill(lblUnlock, level);
    }

    private void OnUpdate()
    {
        // The chest of the day opens when the last token has arrived.
        if (IsDailyTab && !_currentQuest!.RewardTaken)
            ShowDailyTasks(_currentQuest);
        else
            ShowChest(_currentQuest!, _currentQuest!.IsCollectable);
        if (!IsDailyTab)
            ShowWayToChest();
        UpdateNotifications();
    }

    private void UpdateNotifications()
    {
        // Worked out for both tabs, so the one that is not on view shows its marks as well.
        var news = new QuestNews(_allQuests);
        (grpInfoQuests.Visible, grpAlertQuests.Visible) = (news.StoryEarned, news.StoryUnseen);
        (grpInfoTasks.Visible, grpAlertTasks.Visible) = (news.DayEarned, news.DailyUnseen);
    }

    private void OnBtnCollect()
    {
        // Asks only for an active quest, not an earned one, because the chest window also serves
        // to look at the rewards beforehand.
        if (_currentQuest is { IsActive: true })
            GameContext.UI.Show(UIView.QuestsAndDailyTasksChest, UILayerType.Popup, _currentQuest);
    }

    private void OnBtnFinish()
    {
        if (_currentQuest is { IsActive: true })
            new InstaFinishQuestCommand(_currentQuest).Execute();
    }

    /// <summary>Where the player left the window.</summary>
    private sealed class Memory
    {
        public string? Tab { get; set; }

        /// <summary>
        /// The starting value counts only until something else applies: an unseen quest sets it to
        /// 0, and a collectable task makes the list start at 0 without changing it.
        /// </summary>
        public int DailyTaskPosition { get; set; } = 1;
    }
}
