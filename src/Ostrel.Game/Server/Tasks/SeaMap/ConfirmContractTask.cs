/*
 * Confirms a contractor's quest with its rewards; quest and definition have separate ids, and the
 * reward list starts empty, not null.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class ConfirmContractTask() : BaseTask("confirm_contractor_quest")
{
    [JsonPropertyName("rewards")] public List<TaskReward> Rewards { get; init; } = [];
    [JsonPropertyName("quest_id")] public int QuestId { get; set; }
    [JsonPropertyName("player_level")] public int PlayerLevel { get; set; }
    [JsonPropertyName("def_id")] public int DefId { get; set; }
}
