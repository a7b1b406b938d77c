namespace Ostrel.Game.Models;

/// <summary>A chapter of the story or the quest of a day: some tasks, and a reward for enough of them.</summary>
public sealed class QuestModel(QuestDefinition definition, bool rewardTaken, bool seen) : IDisposable
{
    public const string Daily = "daily";
    public const string Story = "story";

    private readonly List<QuestTaskModel> _tasks = [];

    public int DefId => definition.DefId;

    public string? Type => definition.Type;

    public string? NameLoc => definition.NameLoc;

    public string? SubtitleLoc => definition.SubtitleLoc;

    public string? InfoLoc => definition.InfoLoc;

    public string? StoryPic => definition.StoryPic;

    public int StageNumber => definition.StageNumber;

    public int RewardChestId => definition.RewardChestId;

    public bool IsVideoRewardable => definition.IsVideoRewardable;

    /// <summary>The story's tasks finish by themselves; those of a day are collected one by one.</summary>
    public bool AutoCollect => Type == Story;

    public IReadOnlyList<QuestTaskModel> Tasks => _tasks;

    public IReadOnlyList<IReward> Rewards { get => GameContext.PlayerModel.Earns(field); private set; } = [];

    public bool RewardTaken { get; private set; } = rewardTaken;

    /// <summary>The server's next answer tells what follows it.</summary>
    public bool AwaitsNext => RewardTaken && QuestsModel.IsOutdated(definition);

    /// <summary>Its day has ended.</summary>
    public bool Timeouted { get; private set; }

    public bool IsActive => !RewardTaken && !Timeouted;

    public bool Seen { get; private set; } = seen;

    public int VideoAddTaskViewedTimes { get; private set; }

    /// <summary>Tasks of a feature that is switched off are left out, and nobody waits for them.</summary>
    public int MinTasksToCollect { get => Math.Min(field, _tasks.Count); set; } = definition.MinTasks;

    public int FinishedTaskCount => _tasks.Count(static task => task.IsFinished);

    /// <summary>Enough tasks have reached their goals, collected or not.</summary>
    public bool IsEarned => _tasks.Count(static task => task.IsReached) >= MinTasksToCollect;

    /// <summary>Enough tasks are finished. It stays so after the reward is taken.</summary>
    public bool IsCollectable => FinishedTaskCount >= MinTasksToCollect;

    public bool CanBeFinished => IsActive && IsCollectable;

    /// <summary>A video would still count as one of its tasks.</summary>
    public bool TakesVideo => IsActive && VideoAddTaskViewedTimes == 0;

    public bool GotCollectableTask => _tasks.Exists(static task => task.IsCollectible);

    public UISignal0 OnUpdate { get; } = new();

    public void CreateTasks(JsonView data)
    {
        _tasks.AddRange(data.Array("task").Select(static entry => new QuestTaskModel(entry)));
        Update();
    }

    public void CreateRewards(JsonView data) => Rewards = [.. data.Array("reward").Select(static entry => new QuestReward(entry))];

    public QuestTaskModel? GetTask(int defId) => _tasks.Find(task => task.DefId == defId);

    public void FinishTask(int defId)
    {
        GetTask(defId)?.SetIsFinished(true);
        Update();
    }

    public void UpdateTasks(JsonView data)
    {
        foreach (var entry in data.Array("task"))
            GetTask(entry.Int("def_id"))?.UpdateProgres(entry.Int("progress"));
        Update();
    }

    /// <summary>To be called when its tasks have changed. Those of the story are never collected, nor is what is left of a day once its chest is full.</summary>
    public void Update()
    {
        foreach (var task in AutoCollect || IsCollectable ? _tasks.Where(static task => task.IsCollectible) : [])
            task.SetIsFinished(true);
        OnUpdate.Dispatch();
    }

    public void Confirm()
    {
        RewardTaken = true;
        OnUpdate.Dispatch();
    }

    public void Timeout()
    {
        Timeouted = true;
        OnUpdate.Dispatch();
    }

    public void MarkAsSeen() => Seen = true;

    public void SetVideoAddTaskViewed()
    {
        VideoAddTaskViewedTimes = 1;
        _tasks.Add(new VideoAddQuestTaskModel());
        Update();
    }

    public void Dispose()
    {
        foreach (var task in _tasks)
            task.Dispose();
        _tasks.Clear();
        OnUpdate.RemoveAll();
    }
}
