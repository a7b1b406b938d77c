/*
 * Confirms an objective of a global contractor, with its rewards and with progress and goal side
 * by side.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class ConfirmGlobalContractorObjectiveTask() : BaseTask("confirm_global_contractor_quest")
{
    [JsonPropertyName("objective_type")] public string ObjectiveType { get; set; } = "";
    [JsonPropertyName("rewards")] public List<TaskReward> Rewards { get; init; } = [];
    [JsonPropertyName("debug_seed")] public string Seed { get; set; } = "";
    /// <summary>
    /// Travels as "quest_id", while the objective's definition and the contractor's have keys of
    /// their own.
    /// </summary>
    [JsonPropertyName("quest_id")] public int ObjectiveId { get; set; }
    [JsonPropertyName("objective_progress")] public int ObjectiveProgress { get; set; }
    [JsonPropertyName("objective_def_id")] public int ObjectiveDefId { get; set; }
    [JsonPropertyName("objective_goal_progress")] public int ObjectiveGoalProgress { get; set; }
    [JsonPropertyName("def_id")] public int DefId { get; set; }
    /// <summary>
    /// Text, not a number or boolean; null until set.
    /// </summary>
    [JsonPropertyName("objective_done")] public string? ObjectiveDone { get; set; }
}
