/*
 * Removes a ship's captain; inst_id is fixed at 0, and a null ship_inst_id is left out.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class RemoveCaptainNewTask() : BaseTask("remove_ship_captain_new")
{
    [JsonPropertyName("inst_id")] public int InstId => 0;
    [JsonPropertyName("ship_inst_id")] public int? ShipInstId { get; set; }
}
