/*
 * Tells the server that a tilemap is finished; the constructor fixes its id.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class FinishTilemapTask(int mapDefId) : BaseTask("finish_tilemap")
{
    [JsonPropertyName("map_def_id")] public int MapDefId { get; } = mapDefId;
}
