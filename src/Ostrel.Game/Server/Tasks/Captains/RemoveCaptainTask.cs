/*
 * Removes a ship's captain, naming the ship but not the captain.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class RemoveCaptainTask() : BaseTask("remove_ship_captain")
{
    [JsonPropertyName("ship_inst_id")] public int ShipInstId { get; set; }
}
