/*
 * Reports the purchase of an items offer together with its rewards; the list can be filled later
 * but not replaced.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class BuyItemsOfferTask() : BaseTask("purchase")
{
    [JsonPropertyName("rewards")] public List<ObjectTaskReward> Rewards { get; init; } = [];
    [JsonPropertyName("type")] public string Type => "items_offer";
    [JsonPropertyName("player_level")] public int PlayerLevel { get; set; }
    [JsonPropertyName("def_id")] public int DefId { get; set; }
}
