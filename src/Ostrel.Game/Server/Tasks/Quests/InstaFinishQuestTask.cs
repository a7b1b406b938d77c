/*
 * Reports an instantly finished quest by its definition id alone.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class InstaFinishQuestTask() : BaseTask("instafinish_quest")
{
    [JsonPropertyName("quest_def_id")] public int QuestDefId { get; set; }
}
