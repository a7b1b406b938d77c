/*
 * Guards quests against double payment and against late answers of the server. QuestSystem builds
 * the server's answer for one quest with one task, and the tests send it at the login and again
 * after the player has acted. The commands are then repeated, so the list of actions shows whether
 * each was sent once. The last test moves the clock over the end of the day.
 */
namespace Ostrel.Game.Tests;

public sealed class QuestsTests : WorldTest
{
    private const int Story = 901;
    private const int Daily = 902;

    /// <summary>
    /// The ids are written out here and must match Story and Daily. One finished task is enough for
    /// the reward of either.
    /// </summary>
    public QuestsTests() => Define(
        ObjectType.Quest,
        """{"def_id":901,"type":"story","min_tasks_finished_for_reward":1},{"def_id":902,"type":"daily","min_tasks_finished_for_reward":1}""");

    private static QuestsModel Quests => GameContext.Quests;

    [Fact]
    public void AQuestPaysOnceAlsoWhenALateAnswerStillCallsItOpen()
    {
        Start(QuestSystem(Story, progress: 1));
        var quest = Quests.GetQuestByType(QuestModel.Story)!;
        // Only 1 of 2 is done, so the command must do nothing.
        new FinishQuestCommand(quest).Execute();
        Assert.Empty(Actions);

        Push(QuestSystem(Story, progress: 2));
        // Uses the quest taken before the push, as an open window would. The 50 coins are doubled
        // to 100, and neither the next command nor the late answer may bring the quest back.
        new FinishQuestCommand(quest, videoWatched: true, multiplier: 2).Execute();
        new FinishQuestCommand(quest).Execute();
        Push(QuestSystem(Story, progress: 2));

        Assert.Equal(["finish_quest"], Actions);
        Assert.Equal((100, 2), (Amount(Material.Coin), GameContext.CaptainsModel.CaptainCount));
        Assert.Null(Quests.GetQuestByType(QuestModel.Story));
    }

    [Fact]
    public void ATaskOfTheDayCountsOnceItIsCollectedWhateverALateAnswerSays()
    {
        Start(QuestSystem(Daily, progress: 2));
        var quest = Quests.GetQuestByType(QuestModel.Daily)!;
        // The task is complete, but in a daily quest it counts only after it has been collected.
        Assert.False(quest.IsCollectable);

        new DailyQuestTaskCollectCommand(Daily, 7).Execute();
        Push(QuestSystem(Daily, progress: 2));
        new DailyQuestTaskCollectCommand(Daily, 7).Execute();

        Assert.True(quest.IsCollectable);
        Assert.Equal(["seen_daily_quest_tasks"], Actions);
    }

    [Theory]
    [InlineData(1, false)]
    [InlineData(2, true)]
    public void TheEndOfItsDayTakesADailyQuestUnlessItsRewardIsEarned(int progress, bool stays)
    {
        var resetAt = Now + 50;
        // The day ends 50 seconds after the login: at 49 nothing is asked, at 50 the refresh goes
        // out.
        Start(QuestSystem(Daily, progress, resetAt));

        Wait(49);
        Assert.Empty(Tasks.OfType<RefreshDailyQuestTask>());
        ForgetTasks();
        Wait(1);
        // This late answer still carries the time that has passed; it must not cause a second
        // refresh.
        Push(QuestSystem(Daily, progress, resetAt));
        Wait(100);

        Assert.Equal(stays, Quests.GetQuestByType(QuestModel.Daily) is not null);
        Assert.Equal(["refresh_daily_quest"], Actions);
    }

    /// <summary>
    /// Task 7 needs 2, so a progress of 2 completes it and 1 does not. resetAt matters to the daily
    /// quest only and may be left out elsewhere.
    /// </summary>
    private static string QuestSystem(int defId, int progress, int resetAt = 0) =>
        $$$"""
        {"quest_system":{
          "daily_quest":{"reset_at":{{{resetAt}}},"seen_completed_task_ids":""},
          "quests":{"quest":[{"def_id":{{{defId}}},"task":[{"def_id":7,"progress":{{{progress}}},"required_progress":2}],
            "reward":[{"type":"material","id":1,"amount":50},{"type":"captain","id":2,"amount":2},{"type":"ship","id":9999,"amount":1}]}]}
        } }
        """;
}
