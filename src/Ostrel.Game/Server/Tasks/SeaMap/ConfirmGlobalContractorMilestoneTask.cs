/*
 * Confirms a milestone of a global contractor with its rewards; contractor and milestone each have
 * a definition id, since one alone does not name both.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class ConfirmGlobalContractorMilestoneTask() : BaseTask("confirm_global_contractor_milestone")
{
    [JsonPropertyName("rewards")] public List<TaskReward> Rewards { get; init; } = [];
    [JsonPropertyName("player_level")] public int PlayerLevel { get; set; }
    [JsonPropertyName("global_contractor_def_id")] public int GlobalContractorDefId { get; set; }
    [JsonPropertyName("milestone_def_id")] public int MilestoneDefId { get; set; }
}
