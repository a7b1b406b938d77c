/*
 * Tells the server to send a ship with an amount of a material to a social contractor, whose id
 * travels as "dest_id".
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class SendShipSocialContractorTask() : BaseTask("send_ship_social_contract")
{
    [JsonPropertyName("material_id")] public int MaterialId { get; set; }
    [JsonPropertyName("inst_id")] public int ObjectId { get; set; }
    [JsonPropertyName("dest_id")] public int SocialContractorId { get; set; }
    [JsonPropertyName("amount")] public int Amount { get; set; }
}
