/*
 * Describes a quest and the tasks it can hand out. InitBy reads the base part, then the quest's
 * texts, numbers and flags, and last its tasks, each of which reads itself in its constructor.
 * FromLevel and GetQuestTaskDefinition work on that list at every call, so before InitBy they
 * answer 0 and null.
 */
namespace Ostrel.Game.Definitions;

public sealed class QuestDefinition : Definition
{
    public string? NameLoc { get; private set; }

    public string? SubtitleLoc { get; private set; }

    public string? InfoLoc { get; private set; }

    public string? StoryPic { get; private set; }

    /// <summary>"story" or "daily".</summary>
    public string? Type { get; private set; }

    public int TaskCount { get; private set; }

    /// <summary>
    /// Read from min_tasks_finished_for_reward: the number of finished tasks that earns the reward,
    /// which may differ from TaskCount.
    /// </summary>
    public int MinTasks { get; private set; }

    public int RewardChestId { get; private set; }

    public int StageNumber { get; private set; }

    public bool IsLastQuestOfTutorial { get; private set; }

    public bool IsVideoRewardable { get; private set; }

    /// <summary>
    /// FromLevel takes the lowest start level in this list: tasks from 5, 3 and 8 give 3. Its cast
    /// to a nullable int makes Min return null for an empty list instead of throwing, and that null
    /// becomes 0.
    /// </summary>
    public IReadOnlyList<QuestTaskDefinition> Tasks { get; private set; } = [];

    /// <summary>The player's level from which it has a task for him.</summary>
    public int FromLevel => Tasks.Min(static task => (int?)task.FromLevel) ?? 0;

    public override void InitBy(JsonView data, ObjectType type, int defId)
    {
        base.InitBy(data, type, defId);
        NameLoc = data.Text("name_loc");
        SubtitleLoc = data.Text("subtitle_loc");
        InfoLoc = data.Text("info_loc");
        StoryPic = data.Text("story_pic");
        Type = data.Text("type");
        TaskCount = data.Int("task_count");
        MinTasks = data.Int("min_tasks_finished_for_reward");
        RewardChestId = data.Int("reward_chest_id");
        StageNumber = data.Int("stage_number");
        IsLastQuestOfTutorial = data.Flag("is_last_quest_of_tutorial");
        IsVideoRewardable = data.Flag("is_video_rewardable");
        Tasks = data.List("tasks", "task", static item => new QuestTaskDefinition(item));
    }

    /// <summary>
    /// Null when no task has the id; if several share it, the first in data order wins.
    /// </summary>
    public QuestTaskDefinition? GetQuestTaskDefinition(int defId) => Tasks.FirstOrDefault(task => task.DefId == defId);
}

public sealed class QuestTaskDefinition(JsonView data)
{
    public int DefId { get; } = data.Int("def_id");

    public int FromLevel { get; } = data.Int("from_level");

    /// <summary>
    /// Stored as read; FromLevel of the quest looks at the lower end only, so a task's upper end
    /// must be tested separately.
    /// </summary>
    public int ToLevel { get; } = data.Int("to_level");

    /// <summary>What the task counts.</summary>
    public string? ProgressType { get; } = data.Text("progress_type");

    public int ObjectId { get; } = data.Int("object_id");

    /// <summary>How often or how much; the server hands it out with the task.</summary>
    public int RequiredProgress { get; } = data.Int("required_progress");
}
