/*
 * Reports the ship flow switch, as a number instead of a boolean.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class SwitchShipFlowTask() : BaseTask("switch_ship_flow")
{
    [JsonPropertyName("enabled")] public int Enabled { get; set; }
}
