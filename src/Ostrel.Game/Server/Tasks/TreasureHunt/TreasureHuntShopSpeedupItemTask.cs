/*
 * Tells the server of a video advert during a shop slot's cooldown.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

/// <summary>
/// The slot comes first here, but second in TreasureHuntShopPurchaseItemTask; both are ints, so the
/// compiler does not notice a swap.
/// </summary>
public sealed class TreasureHuntShopSpeedupItemTask(int slotId, int mapDefId) : BaseTask("tilemap_videoad_during_slot_cooldown")
{
    [JsonPropertyName("slot_id")] public int SlotId { get; } = slotId;
    [JsonPropertyName("map_def_id")] public int MapDefId { get; } = mapDefId;
}
