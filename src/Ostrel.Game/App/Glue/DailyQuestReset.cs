using Ostrel.Game.Foundation;
using Ostrel.Game.Models;
using Ostrel.Game.Server;

namespace Ostrel.Game.App;

/// <summary>Ends the daily quest with its day, and asks the server for the next.</summary>
internal sealed class DailyQuestReset : IDisposable
{
    /// <summary>A server whose clock is behind answers with the old time, and would be asked again without pause.</summary>
    private const int SecondsBetweenRequests = 30;

    private readonly QuestsModel _quests = GameContext.Quests;
    private readonly Alarm _alarm;
    private int _nextRequest;

    public DailyQuestReset()
    {
        _alarm = new Alarm(RefreshDailyQuest);
        _quests.OnUpdate.Add(OnQuestsUpdate);
    }

    public void SetResetAtDailyQuest()
    {
        if (_quests.DailyResetAt > 0)
            _alarm.Set(Math.Max(_quests.DailyResetAt, _nextRequest));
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
        if (_quests.GetQuestByType(QuestModel.Daily) is { IsCollectable: false } quest)
            _quests.TimeoutQuest(quest.DefId);
        var stack = GameContext.CommunicationStack;
        if (!stack.QueuedTasks.OfType<RefreshDailyQuestTask>().Any())
            stack.AddTask(new RefreshDailyQuestTask());
        _nextRequest = GameContext.SynchronizedTime.Timestamp + SecondsBetweenRequests;
    }
}
