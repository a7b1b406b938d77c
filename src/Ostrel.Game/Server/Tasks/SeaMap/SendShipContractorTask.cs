/*
 * Reports a ship sent to a contractor with some amount of one material; contractor and quest are
 * named separately, so the load can be counted towards the right quest.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class SendShipContractorTask() : BaseTask("send_ship_contractor")
{
    [JsonPropertyName("material_id")] public int MaterialId { get; set; }
    [JsonPropertyName("inst_id")] public int ObjectId { get; set; }
    [JsonPropertyName("quest_id")] public int QuestId { get; set; }
    [JsonPropertyName("player_level")] public int PlayerLevel { get; set; }
    [JsonPropertyName("contractor_id")] public int ContractorId { get; set; }
    [JsonPropertyName("amount")] public int Amount { get; set; }
}
