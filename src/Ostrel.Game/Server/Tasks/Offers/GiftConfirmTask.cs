/*
 * Confirms a gift and lists its rewards, so that the server learns what the game has credited.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class GiftConfirmTask() : BaseTask("confirm_gift")
{
    [JsonPropertyName("rewards")] public List<ObjectTaskReward> Rewards { get; init; } = [];
    [JsonPropertyName("player_level")] public int PlayerLevel { get; set; }
    [JsonPropertyName("def_id")] public int DefId { get; set; }
}
