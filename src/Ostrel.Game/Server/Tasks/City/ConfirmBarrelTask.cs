/*
 * Confirms a barrel and reports its type, material and amount. The type comes from the caller,
 * unlike the fixed one of the purchase tasks.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class ConfirmBarrelTask() : BaseTask("confirm_barrel")
{
    [JsonPropertyName("type")] public string Type { get; set; } = "";
    [JsonPropertyName("material_id")] public int MaterialId { get; set; }
    [JsonPropertyName("player_level")] public int PlayerLevel { get; set; }
    [JsonPropertyName("amount")] public int Amount { get; set; }
    [JsonPropertyName("def_id")] public int DefId { get; set; }
}
