/*
 * Collects one product from a building's queue; QueueId goes out as plain id.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class CollectProductionFromQueueTask() : BaseTask("collect_from_production_queue")
{
    [JsonPropertyName("id")] public int QueueId { get; set; }
    [JsonPropertyName("building_inst_id")] public int BuildingInstId { get; set; }
}
