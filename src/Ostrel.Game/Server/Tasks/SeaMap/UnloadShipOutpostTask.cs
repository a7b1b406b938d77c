/*
 * Tells the server to unload the ship "inst_id" at an outpost.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class UnloadShipOutpostTask() : BaseTask("unload_ship_outpost")
{
    [JsonPropertyName("inst_id")] public int ObjectId { get; set; }
}
