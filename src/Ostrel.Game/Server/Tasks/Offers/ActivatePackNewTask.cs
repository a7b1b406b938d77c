/*
 * Reports a pack activation under the newer action name, with the pack, its price and the player's
 * level.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class ActivatePackNewTask() : BaseTask("activate_pack_new")
{
    [JsonPropertyName("player_level")] public int PlayerLevel { get; set; }
    [JsonPropertyName("pack_id")] public int PackId { get; set; }
    [JsonPropertyName("price_id")] public int PriceId { get; set; }
}
