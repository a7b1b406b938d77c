/*
 * Reports a finished quest; the watched video is a number, 0 unless set.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class FinishQuestTask() : BaseTask("finish_quest")
{
    [JsonPropertyName("quest_def_id")] public int QuestDefId { get; set; }
    [JsonPropertyName("watched_video")] public int WatchedVideo { get; set; }
}
