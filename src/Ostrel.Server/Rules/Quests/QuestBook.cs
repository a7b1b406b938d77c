using System.Text.Json.Nodes;
using Ostrel.Game.Definitions;

namespace Ostrel.Server;

/// <summary>Hands out quests, with their tasks and rewards for the player's level.</summary>
internal sealed class QuestBook : Rule
{
    private const string Key = "quest_system";
    private const string Story = "story";
    private const string Daily = "daily";

    public override void OnTask(Turn turn, PlayerTask task)
    {
        if (task.Action == "refresh_daily_quest")
            turn.Ask(Key);
    }

    public override void Close(Turn turn)
    {
        if (turn.TakeAsked(Key) > 0)
            turn.Push.Part(Key)["daily_quest"] = DailyQuest(turn.Now);
    }

    public override void Login(Turn turn)
    {
        var book = turn.Owned[Key] ??= Open(turn);
        book["daily_quest"] = DailyQuest(turn.Now);
        turn.Push[Key] = book.DeepClone();
    }

    /// <summary>The next reset lies ahead at every answer: the game asks again at once for one that has passed.</summary>
    private static JsonObject DailyQuest(long now) => new() { ["reset_at"] = (now / ServerClock.SecondsPerDay + 1) * ServerClock.SecondsPerDay };

    /// <summary>What a new player finds: the first chapter of the story, and from which level on there is something to do every day.</summary>
    private static JsonObject Open(Turn turn)
    {
        var book = new JsonObject { ["daily_quest"] = DailyQuest(turn.Now) };
        var upcoming = new JsonArray();
        if (Quests(turn, Daily).SelectMany(quest => quest.Tasks).Min(task => (int?)task.FromLevel) is { } dailyLevel)
            upcoming.Add(new JsonObject { ["quest_type"] = Daily, ["at_level"] = dailyLevel });
        if (Quests(turn, Story).MinBy(quest => quest.StageNumber) is { } first)
        {
            upcoming.Add(new JsonObject { ["quest_type"] = Story, ["at_level"] = turn.Level, ["def_id"] = first.DefId });
            book["quests"] = new JsonObject { ["quest"] = new JsonArray(Begin(turn, first)) };
        }
        book["upcoming_quests"] = new JsonObject { ["item"] = upcoming };
        return book;
    }

    private static IEnumerable<QuestDefinition> Quests(Turn turn, string type) =>
        turn.Definitions.GetAll<QuestDefinition>(ObjectType.Quest).Where(quest => quest.Type == type);

    private static JsonObject Begin(Turn turn, QuestDefinition quest)
    {
        var tasks = quest.Tasks.Where(task => turn.Level >= task.FromLevel && turn.Level <= task.ToLevel).Take(quest.TaskCount);
        return new JsonObject
        {
            ["def_id"] = quest.DefId,
            ["reward_taken"] = 0,
            ["seen"] = 0,
            ["task"] = new JsonArray([.. tasks.Select((task, index) => new JsonObject
            {
                ["def_id"] = task.DefId,
                ["id"] = index + 1,
                ["progress_type"] = task.ProgressType,
                ["object_id"] = task.ObjectId,
                ["progress"] = 0,
                ["required_progress"] = task.RequiredProgress,
                ["is_progressive"] = task.RequiredProgress > 1 ? 1 : 0,
            })]),
            ["reward"] = Rewards.OfChest(turn, quest.RewardChestId, turn.Level),
        };
    }
}
