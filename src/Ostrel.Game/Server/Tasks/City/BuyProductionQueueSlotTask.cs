/*
 * Buys a further slot for a building's production queue, naming both slot and building.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class BuyProductionQueueSlotTask() : BaseTask("buy_production_queue_slot")
{
    [JsonPropertyName("slot_id")] public int SlotId { get; set; }
    [JsonPropertyName("building_inst_id")] public int BuildingInstId { get; set; }
}
