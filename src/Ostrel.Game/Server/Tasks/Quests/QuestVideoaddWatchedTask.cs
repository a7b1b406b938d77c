/*
 * Reports a watched video ad for the quest with this definition id.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class QuestVideoaddWatchedTask() : BaseTask("quest_videoad_task_watched")
{
    [JsonPropertyName("quest_def_id")] public int QuestDefId { get; set; }
}
