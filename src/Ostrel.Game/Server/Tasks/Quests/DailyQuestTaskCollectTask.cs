/*
 * Reports a daily quest task as seen, by definition id.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class DailyQuestTaskCollectTask() : BaseTask("seen_daily_quest_tasks")
{
    [JsonPropertyName("task_def_id")] public int DefId { get; set; }
}
