/*
 * Tells the server to refresh the shop of the given tilemap.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class TreasureHuntShopRefreshItemsTask(int mapDefId) : BaseTask("refresh_tilemap_shop")
{
    [JsonPropertyName("map_def_id")] public int MapDefId { get; } = mapDefId;
}
