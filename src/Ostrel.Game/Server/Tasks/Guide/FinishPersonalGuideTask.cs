/*
 * Reports progress in a personal guide by task, guide and trigger id; whether the task is finished
 * travels as a number.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class FinishPersonalGuideTask() : BaseTask("finish_personal_guide_task")
{
    [JsonPropertyName("task_id")] public int TaskId { get; set; }
    [JsonPropertyName("task_finished")] public int IsTaskFinished { get; set; }
    [JsonPropertyName("guide_id")] public int GuideId { get; set; }
    [JsonPropertyName("trigger_id")] public int TriggerId { get; set; }
}
