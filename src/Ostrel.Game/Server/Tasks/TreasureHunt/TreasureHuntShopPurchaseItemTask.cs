/*
 * Tells the server to buy the item in one slot of a tilemap's shop.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class TreasureHuntShopPurchaseItemTask(int mapDefId, int slotId) : BaseTask("purchase_tilemap_shop_item")
{
    [JsonPropertyName("map_def_id")] public int MapDefId { get; } = mapDefId;
    [JsonPropertyName("slot_id")] public int SlotId { get; } = slotId;
}
