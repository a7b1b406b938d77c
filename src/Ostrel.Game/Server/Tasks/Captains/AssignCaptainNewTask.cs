/*
 * Assigns a captain to a ship by captain_def_id, where AssignCaptainTask sends a captain_inst_id.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class AssignCaptainNewTask() : BaseTask("assign_ship_captain_new")
{
    [JsonPropertyName("captain_def_id")] public int CaptainDefId { get; set; }
    [JsonPropertyName("ship_inst_id")] public int ShipInstId { get; set; }
}
