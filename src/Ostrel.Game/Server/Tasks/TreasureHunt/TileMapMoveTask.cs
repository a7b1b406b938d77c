/*
 * Tells the server of a move on a tilemap; x and y travel as "new_x" and "new_y".
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class TileMapMoveTask(int mapDefId, int x, int y) : BaseTask("tilemap_move")
{
    [JsonPropertyName("map_def_id")] public int MapDefId { get; } = mapDefId;
    [JsonPropertyName("new_x")] public int X { get; } = x;
    [JsonPropertyName("new_y")] public int Y { get; } = y;
}
