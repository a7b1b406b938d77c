/*
 * Buys a building through the action "purchase", as BuyBuildareaTask does for areas; the type
 * differs, and x and y are the caller's.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class BuyBuildingTask() : BaseTask("purchase")
{
    [JsonPropertyName("payment_type")] public string PaymentType { get; set; } = "";
    [JsonPropertyName("type")] public string Type => "building";
    [JsonPropertyName("x")] public double X { get; set; }
    [JsonPropertyName("y")] public double Y { get; set; }
    [JsonPropertyName("def_id")] public int DefId { get; set; }
}
