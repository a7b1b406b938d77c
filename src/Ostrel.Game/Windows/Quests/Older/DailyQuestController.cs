/*
 * Shows the daily quest as a panel of the older quest window, with a countdown, a progress bar,
 * the tasks and the chest. Show picks between no quest, a quest that has timed out and a running
 * one, and leaves the task rows to OnUpdate. Collected tasks arrive through the list's control
 * signal and go to _progress, which calls back UpdateProgress to write the text and open the
 * chest.
 */
namespace Ostrel.Game.Windows;

/// <summary>The quest of the day in the older quest window.</summary>
public sealed class DailyQuestController() : QuestPanel(QuestModel.Daily)
{
    [Component] private Label lblResetIn = null!, lblProgress = null!, lblProgress2 = null!, lblDayDone = null!;
    [Component] private ListControl lstTasks = null!;
    [Component] private ProgressBar pbProgress = null!;
    [Component] private Image imgToken = null!;

    private DailyProgress _progress = null!;

    protected override void Begin(QuestsModel quests)
    {
        base.Begin(quests);
        _progress = Own(new DailyProgress(pbProgress, imgToken, UpdateProgress));
        MapSignal(lstTasks.ControlSignal = new UISignal1<object?>(), OnSignalTriggered);
        SetTimer();
    }

    protected override void Show(QuestsModel quests, QuestModel? quest)
    {
        // Comes before any of the cases, so that progress of the former quest does not run on into
        // the new display.
        _progress.Stop();
        if (quest is null)
        {
            ShowNoQuest(quests.DailyUnavailable, quests.UpcomingDailyLevel);
        }
        else if (quest.Timeouted)
        {
            View.CurrentState = "LOADING";
        }
        else
        {
            ShowQuest(quest);
            lblDayDone.Text = quest.EndOfDay();
            _progress.Show(quest);
            View.Fill(lblProgress2, quest.MinTasksToCollect);
            // Sets the row class with no rows; OnUpdate fills them in, or leaves the list empty if
            // the reward is taken.
            lstTasks.Show<QuestsWindowRenderer>([]);
            OnUpdate();
        }
    }

    protected override void OnUpdate()
    {
        if (CurrentQuest!.RewardTaken)
        {
            UpdateChest(CurrentQuest, isOpen: true);
            return;
        }
        // Read before the sorted tasks replace the page and set again afterwards, so the player
        // keeps his place when a task changes.
        var position = lstTasks.ScrollPosition;
        lstTasks.UpdateProviderPage(DailyProgress.SortTasks(CurrentQuest), 0);
        lstTasks.ScrollPosition = position;
    }

    protected override void OnUpdateQuests(int code)
    {
        base.OnUpdateQuests(code);
        // Both codes redraw the panel, but only the reset also starts the countdown again with the
        // new time.
        if (code is QuestsModel.Timeout or QuestsModel.ResetAt)
            Redraw();
        if (code == QuestsModel.ResetAt)
            SetTimer();
    }

    private void SetTimer() => CountdownOf(lblResetIn).Start(Item.DailyResetAt, style: CountdownStyle.Clock);

    private void OnSignalTriggered(object? message)
    {
        if (message is TaskCollected task && CurrentQuest is { IsActive: true } quest)
            _progress.Collect(quest, task);
    }

    private void UpdateProgress(string text)
    {
        lblProgress.Text = text;
        // The quest may be collectable before the bar has filled up, so the chest waits for both.
        if (_progress.IsFull && CurrentQuest is { IsCollectable: true } quest)
            UpdateChest(quest, isOpen: true);
    }
}
