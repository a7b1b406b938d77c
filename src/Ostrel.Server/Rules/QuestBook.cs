using System.Text.Json.Nodes;
using Ostrel.Game.Definitions;

namespace Ostrel.Server;

/// <summary>Hands out quests, with their tasks and rewards for the player's level.</summary>
internal sealed class QuestBook(DefinitionsDatabase rules, IPlayerFigures player)
{
    private const string Story = "story";
    private const string Daily = "daily";

    /// <summary>The next reset lies ahead at every answer: the game asks again at once for one that has passed.</summary>
    public static JsonObject DailyQuest(long now) => new() { ["reset_at"] = (now / ServerClock.SecondsPerDay + 1) * ServerClock.SecondsPerDay };

    /// <summary>What a new player finds: the first chapter of the story, and from which level on there is something to do every day.</summary>
    public JsonObject Open()
    {
        var book = new JsonObject { ["daily_quest"] = DailyQuest(player.Timestamp) };
        var upcoming = new JsonArray();
        if (Quests(Daily).SelectMany(quest => quest.Tasks).Min(task => (int?)task.FromLevel) is { } dailyLevel)
            upcoming.Add(new JsonObject { ["quest_type"] = Daily, ["at_level"] = dailyLevel });
        if (Quests(Story).MinBy(quest => quest.StageNumber) is { } first)
        {
            upcoming.Add(new JsonObject { ["quest_type"] = Story, ["at_level"] = player.Level, ["def_id"] = first.DefId });
            book["quests"] = new JsonObject { ["quest"] = new JsonArray(Begin(first)) };
        }
        book["upcoming_quests"] = new JsonObject { ["item"] = upcoming };
        return book;
    }

    private IEnumerable<QuestDefinition> Quests(string type) =>
        rules.GetAll<QuestDefinition>(ObjectType.Quest).Where(quest => quest.Type == type);

    private JsonObject Begin(QuestDefinition quest)
    {
        var tasks = quest.Tasks.Where(task => player.Level >= task.FromLevel && player.Level <= task.ToLevel).Take(quest.TaskCount);
        var chest = rules.GetDefinition<ChestDefinition>(ObjectType.Chest, quest.RewardChestId);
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
            ["reward"] = new JsonArray([.. (chest?.GetChestRewardsForPlayerLevel(player.Level, player) ?? []).Select(reward => new JsonObject
            {
                ["id"] = reward.DefId,
                ["amount"] = reward.Amount,
                ["type"] = reward.ObjectType?.ToString(),
            })]),
        };
    }
}
