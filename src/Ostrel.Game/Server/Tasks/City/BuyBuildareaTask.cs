/*
 * Buys a build area through the shared action "purchase"; x and y are fixed at 0, so def_id alone
 * tells the area.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class BuyBuildareaTask() : BaseTask("purchase")
{
    [JsonPropertyName("payment_type")] public string PaymentType { get; set; } = "";
    [JsonPropertyName("type")] public string Type => "buildarea";
    [JsonPropertyName("x")] public double X => 0;
    [JsonPropertyName("y")] public double Y => 0;
    [JsonPropertyName("def_id")] public int DefId { get; set; }
}
