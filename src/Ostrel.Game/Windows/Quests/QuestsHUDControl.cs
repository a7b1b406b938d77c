/*
 * Keeps two badges on the quest button in step with the quests model, and opens the quest window
 * on the tab that matters. Each model update may shake the button and then recomputes the badges
 * through QuestNews. The same pass stores whether the day has news, which the next click reads to
 * choose the tab.
 */
namespace Ostrel.Game.Windows;

/// <summary>The quests' button of the main display: its badges, and a shake when something has been counted.</summary>
public sealed class QuestsHUDControl : HudTrait
{
    private readonly QuestsModel _quests = GameContext.Quests;

    [Component] private Button btnQuest = null!;
    [Component] private IBaseControl grpInfoQuest = null!, grpAlertQuest = null!;

    private ShakeRotationAnim? _shakeAnim;
    private bool _dailyTasksAlert;

    public Button BtnQuest => btnQuest;

    public override void SetView(IView view, UIView viewId)
    {
        base.SetView(view, viewId);
        MapButton(btnQuest, OnBtnQuest);
        MapSignal(_quests.OnUpdate, OnQuestsUpdate);
        grpInfoQuest.Visible = grpAlertQuest.Visible = false;
        UpdateNotifications();
    }

    private void OnBtnQuest()
    {
        // The story rests when its next chapter needs a higher level, say 12 for a player at 9, or
        // when it is unavailable with no more chapters. The click then asks for the daily tab.
        var storyRests = _quests.UpcomingStoryLevel > GameContext.PlayerModel.Level || (_quests.StoryUnavailable && _quests.NoMoreStoryQuests);
        QuestWindows.Open(storyRests || _dailyTasksAlert ? QuestsAndDailyTasksState.DailyTasks : QuestsAndDailyTasksState.Quests);
    }

    private void OnQuestsUpdate(int updateType)
    {
        if (updateType is QuestsModel.Updated or QuestsModel.Added && !GameContext.UI.IsAnyShown(QuestWindows.Current))
            (_shakeAnim ??= Own(new ShakeRotationAnim(btnQuest.IconControl!))).Play();
        UpdateNotifications();
    }

    private void UpdateNotifications()
    {
        var news = new QuestNews(_quests);
        var (info, alert) = (news.StoryEarned || news.DayEarned, news.StoryUnseen || news.DailyUnseen);
        _dailyTasksAlert = news.DayEarned || news.DailyUnseen;
        // The sound belongs to a badge that goes from hidden to visible, so the old visibility
        // must be read before the next line overwrites it. SetView hides both first, so news
        // already waiting sounds too.
        if ((info && !grpInfoQuest.Visible) || (alert && !grpAlertQuest.Visible))
            PlayFx(FxKey.NotificationSound);
        (grpInfoQuest.Visible, grpAlertQuest.Visible) = (info, alert);
    }
}
