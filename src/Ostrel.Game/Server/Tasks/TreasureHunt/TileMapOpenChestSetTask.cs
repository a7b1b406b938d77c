/*
 * Tells the server to open the chest set at a tile; the constructor's level is the player's and
 * travels as "player_level".
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class TileMapOpenChestSetTask(int mapDefId, int x, int y, int level) : BaseTask("open_tilemap_chestset")
{
    [JsonPropertyName("map_def_id")] public int MapDefId { get; } = mapDefId;
    [JsonPropertyName("at_x")] public int X { get; } = x;
    [JsonPropertyName("at_y")] public int Y { get; } = y;
    [JsonPropertyName("player_level")] public int Level { get; } = level;
}
