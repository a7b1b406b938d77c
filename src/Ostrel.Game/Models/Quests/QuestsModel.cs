namespace Ostrel.Game.Models;

/// <summary>The quests of this session, as the server tells them. Those that are over stay in the list.</summary>
public sealed class QuestsModel : IDisposable
{
    // What OnUpdate says has happened.
    public const int Updated = 1;
    public const int Added = 2;
    public const int Notify = 3;
    public const int Confirm = 4;
    public const int Timeout = 5;
    public const int ResetAt = 6;

    private const int NotAnnounced = -1;

    private readonly List<QuestModel> _quests = [];

    /// <summary>The player's level at which the story goes on.</summary>
    public int UpcomingStoryLevel { get; private set; } = NotAnnounced;

    public int UpcomingStoryDefId { get; private set; } = NotAnnounced;

    public int UpcomingDailyLevel { get; private set; } = NotAnnounced;

    /// <summary>When the day of the daily quest ends; 0 while that is not known.</summary>
    public int DailyResetAt { get; private set; }

    /// <summary>Points for the pass in the earned chests behind the one that the player can open.</summary>
    public double WaitingPoints { get; private set; }

    public bool NoMoreStoryQuests { get; private set; }

    public bool StoryUnavailable => UpcomingStoryLevel == NotAnnounced;

    public bool DailyUnavailable => UpcomingDailyLevel == NotAnnounced;

    public UISignal1<int> OnUpdate { get; } = new();

    /// <summary>The server has told anew how the story goes on. No quest need have come with that.</summary>
    public UISignal0 OnStoryAnnounced { get; } = new();

    public void Init(JsonView login)
    {
        if (login.Object(TagName.QuestSystem) is { } questsSystem)
            UpdateQuests(questsSystem);
    }

    /// <summary>What the server leaves out stays as it is.</summary>
    public void UpdateQuests(JsonView questsSystem)
    {
        var announced = (UpcomingStoryDefId, NoMoreStoryQuests);
        if (questsSystem.Has("no_more_story_quests"))
            NoMoreStoryQuests = questsSystem.Flag("no_more_story_quests");
        if (questsSystem.Object("upcoming_quests") is { } upcoming)
            UpdateUpcoming(upcoming);
        var daily = questsSystem.Object("daily_quest") ?? default;
        if (daily.Has("reset_at"))
        {
            (DailyResetAt, WaitingPoints) = (daily.Int("reset_at"), daily.Int("waiting_points"));
            OnUpdate.Dispatch(ResetAt);
        }
        if (questsSystem.Object("quests") is { } quests)
            UpdateQuest(quests, daily.Text("seen_completed_task_ids")?.Split(','), daily.Int("min_tasks_finished_for_reward"));
        if (announced != (UpcomingStoryDefId, NoMoreStoryQuests))
            OnStoryAnnounced.Dispatch();
    }

    /// <summary>The one that runs; failing that, and only when asked for, the last that is over.</summary>
    public QuestModel? GetQuestByType(string type, bool onlyActive = true)
    {
        QuestModel? last = null;
        foreach (var quest in _quests)
        {
            if (quest.Type != type)
                continue;
            if (quest.IsActive)
                return quest;
            last = quest;
        }
        return onlyActive ? null : last;
    }

    /// <summary>Only a quest that runs.</summary>
    public QuestModel? GetQuestByDefId(int defId) => _quests.Find(quest => quest.DefId == defId && quest.IsActive);

    public void ConfirmQuest(int defId) => Change(defId, static quest => quest.Confirm(), Confirm);

    public void TimeoutQuest(int defId) => Change(defId, static quest => quest.Timeout(), Timeout);

    public void FinishTask(int defId, int taskDefId) => Change(defId, quest => quest.FinishTask(taskDefId), Updated);

    public void MarkQuestSeen(int defId) => Change(defId, static quest => quest.MarkAsSeen(), Notify);

    public void Dispose()
    {
        foreach (var quest in _quests)
            quest.Dispose();
        _quests.Clear();
        OnUpdate.RemoveAll();
        OnStoryAnnounced.RemoveAll();
    }

    private static QuestModel CreateQuest(QuestDefinition definition, JsonView data)
    {
        var quest = new QuestModel(definition, data.Flag("reward_taken"), data.Flag("seen"));
        quest.CreateTasks(data);
        quest.CreateRewards(data);
        if (data.Int("videoad_task_viewed_times") > 0)
            quest.SetVideoAddTaskViewed();
        return quest;
    }

    /// <summary>
    /// The server has not yet heard that the quest is over. Taking its word would bring the quest back, with its reward;
    /// its next answer tells what is current.
    /// </summary>
    internal static bool IsOutdated(QuestDefinition definition) => GameContext.CommunicationStack.QueuedTasks.Any(task => task switch
    {
        FinishQuestTask finish => finish.QuestDefId == definition.DefId,
        InstaFinishQuestTask finish => finish.QuestDefId == definition.DefId,
        RefreshDailyQuestTask => definition.Type == QuestModel.Daily,
        _ => false,
    });

    private static bool IsBeingCollected(QuestTaskModel task) =>
        GameContext.CommunicationStack.QueuedTasks.OfType<DailyQuestTaskCollectTask>().Any(collect => collect.DefId == task.DefId);

    private void UpdateQuest(JsonView data, string[]? collectedDailyTasks, int minDailyTasksToCollect)
    {
        var changed = false;
        foreach (var entry in data.Array("quest"))
        {
            if (GameContext.Definitions.GetDefinition<QuestDefinition>(ObjectType.Quest, entry.Int("def_id")) is not { } definition
                || IsOutdated(definition))
            {
                continue;
            }
            changed = true;
            if (GetQuestByDefId(definition.DefId) is { } quest)
                quest.UpdateTasks(entry);
            else
                _quests.Add(quest = CreateQuest(definition, entry));
            if (quest.Type != QuestModel.Daily)
                continue;
            if (minDailyTasksToCollect >= 1)
                quest.MinTasksToCollect = minDailyTasksToCollect;
            if (collectedDailyTasks is null)
                continue;
            foreach (var task in quest.Tasks)
                task.SetIsFinished(collectedDailyTasks.Contains($"{task.DefId}") || IsBeingCollected(task), dispatch: false);
            quest.Update();
        }
        if (changed)
            OnUpdate.Dispatch(Added);
    }

    private void UpdateUpcoming(JsonView data)
    {
        foreach (var entry in data.Array("item"))
        {
            if (entry.Text("quest_type") == QuestModel.Daily)
                UpcomingDailyLevel = entry.Int("at_level");
            else if (entry.Text("quest_type") == QuestModel.Story)
                (UpcomingStoryLevel, UpcomingStoryDefId) = (entry.Int("at_level"), entry.Int("def_id"));
        }
    }

    private void Change(int defId, Action<QuestModel> change, int kind)
    {
        if (GetQuestByDefId(defId) is not { } quest)
            return;
        change(quest);
        OnUpdate.Dispatch(kind);
    }
}
