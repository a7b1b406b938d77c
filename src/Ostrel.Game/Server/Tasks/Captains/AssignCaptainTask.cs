/*
 * Assigns a captain to a ship; both are named by the key of an inst_id.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class AssignCaptainTask() : BaseTask("assign_ship_captain")
{
    [JsonPropertyName("captain_inst_id")] public int CaptainInstId { get; set; }
    [JsonPropertyName("ship_inst_id")] public int ShipInstId { get; set; }
}
