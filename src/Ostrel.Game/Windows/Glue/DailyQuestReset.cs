namespace Ostrel.Game.Windows;

/// <summary>Ends the daily quest with its day, and asks the server for the next.</summary>
internal sealed class DailyQuestReset : IDisposable
{
    private readonly QuestsModel _quests = GameContext.Quests;
    private readonly Alarm _alarm;

    /// <summary>A server whose clock is behind answers with the old time.</summary>
    private readonly Pause _pause = new();

    public DailyQuestReset()
    {
        _alarm = new Alarm(RefreshDailyQuest);
        _quests.OnUpdate.Add(OnQuestsUpdate);
    }

    public void SetResetAtDailyQuest()
    {
        if (_quests.DailyResetAt > 0)
            _alarm.Set(Math.Max(_quests.DailyResetAt, _pause.End));
    }

    public void Dispose()
    {
        _quests.OnUpdate.Remove(OnQuestsUpdate);
        _alarm.Dispose();
    }

    private void OnQuestsUpdate(int kind)
    {
        if (kind == QuestsModel.ResetAt)
            SetResetAtDailyQuest();
    }

    private void RefreshDailyQuest()
    {
        // A reward that is earned may still be taken.
        if (_quests.GetQuestByType(QuestModel.Daily) is { IsEarned: false } quest)
            _quests.TimeoutQuest(quest.DefId);
        _pause.Take(GameContext.SynchronizedTime.Timestamp);
        var stack = GameContext.CommunicationStack;
        if (!stack.QueuedTasks.OfType<RefreshDailyQuestTask>().Any())
            stack.AddTask(new RefreshDailyQuestTask());
        // Where the chest is taken, the window still speaks of tomorrow.
        _quests.OnUpdate.Dispatch(QuestsModel.Timeout);
    }
}
