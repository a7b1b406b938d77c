/*
 * Starts a renovation at the caller's position; t is fixed at 0.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class StartBuildingRenovationTask() : BaseTask("start_building_renovation")
{
    [JsonPropertyName("payment_type")] public string PaymentType { get; set; } = "";
    [JsonPropertyName("t")] public int T => 0;
    [JsonPropertyName("x")] public int X { get; set; }
    /// <summary>
    /// A null y is left out, while x can't be null and goes out even as 0.
    /// </summary>
    [JsonPropertyName("y")] public int? Y { get; set; }
    [JsonPropertyName("def_id")] public int DefId { get; set; }
}
