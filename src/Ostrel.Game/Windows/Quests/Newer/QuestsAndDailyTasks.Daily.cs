/*
 * Fills the tab of the day and follows its tasks from collecting to the open chest.
 * BeginDailyTasks runs once when the window opens, and SetDailyTasksState on each rebuild of the
 * tab. A row reports a collected task through the list's control signal, OnSignalTriggered passes
 * it to _progress, and that calls back UpdateProgress, which opens the chest when the bar is full.
 */
namespace Ostrel.Game.Windows;

/// <content>The tab of the day: its tasks are collected one by one, until the bar opens the chest.</content>
public sealed partial class QuestsAndDailyTasks
{
    [Component] private Label lblTime = null!, lblProgress = null!, lblUnlockDailyTasks = null!, lblDayDone = null!;
    [Component] private Label lblTextFirstDailyTasks = null!, lblTextSecondDailyTasks = null!;
    [Component] private ProgressBar pbProgress = null!;
    [Component] private Image imgKey = null!;

    private DailyProgress _progress = null!;
    private DailyVideoTask _videoTask = null!;

    private void BeginDailyTasks()
    {
        // Comes first because the video task is given this object, and UpdateState stops it on
        // each run.
        _progress = Own(new DailyProgress(pbProgress, imgKey, UpdateProgress));
        _videoTask = Own(new DailyVideoTask(View, _progress));
        MapSignal(lstTasks.ControlSignal = new UISignal1<object?>(), OnSignalTriggered);
        MapSignal(lstTasks.OnScrollPositionChanged, OnDailyTasksScroll);
        MapSignal(_allQuests.OnUpdate, SetTimer);
        // Called by hand with the reset code to start the countdown at opening; afterwards only a
        // signal with that code restarts it.
        SetTimer(QuestsModel.ResetAt);
    }

    private void SetTimer(int type)
    {
        if (type == QuestsModel.ResetAt)
            CountdownOf(lblTime).Start(_allQuests.DailyResetAt, style: CountdownStyle.Clock);
    }

    private void SetDailyTasksState()
    {
        View.CurrentState = "DAILY_TASKS";
        switch (_currentQuest)
        {
            case null:
                ShowNoQuest(_allQuests.DailyUnavailable, _allQuests.UpcomingDailyLevel, lblUnlockDailyTasks);
                break;
            case { Timeouted: true }:
                View.CurrentState = "LOADING";
                break;
            case var daily:
                // Has to be asked before ShowQuest, which executes the command that marks the
                // quest as seen. A new quest thus starts at the top of its list.
                if (!daily.Seen)
                    LastTime.DailyTaskPosition = 0;
                ShowQuest(daily);
                lblDayDone.Text = daily.EndOfDay();
                View.Fill(lblTextSecondDailyTasks, daily.MinTasksToCollect);
                _progress.Show(daily);
                // Sets the row class with no rows; OnUpdate then fills in the tasks. Once the
                // reward is taken it shows only the chest, so the list stays empty.
                lstTasks.Show<QuestsAndDailyTasksRenderer>([]);
                OnUpdate();
                break;
        }
    }

    private void ShowDailyTasks(QuestModel daily)
    {
        // A task that can be collected brings the list to the top. The remembered position is read
        // before the page is replaced, since scrolling caused by that could overwrite it.
        var position = daily.GotCollectableTask ? 0 : LastTime.DailyTaskPosition;
        lstTasks.UpdateProviderPage(DailyProgress.SortTasks(daily), 0);
        lstTasks.ScrollPosition = position;
    }

    private void OnDailyTasksScroll()
    {
        // Position 0 is not stored, so a list set back to its top leaves the remembered place
        // alone.
        if (lstTasks.ScrollPosition != 0)
            LastTime.DailyTaskPosition = lstTasks.ScrollPosition;
    }

    private void OnSignalTriggered(object? message)
    {
        if (message is TaskCollected task && _currentQuest is { IsActive: true } quest)
            _progress.Collect(quest, task);
    }

    private void UpdateProgress(string text)
    {
        View.Fill(lblTextFirstDailyTasks, text);
        lblProgress.Text = text;
        // Both are needed: the bar must have filled up on screen, and the quest itself must be
        // collectable.
        if (_progress.IsFull && _currentQuest is { IsCollectable: true } quest)
            ShowChest(quest, isOpen: true);
    }
}
