/*
 * Speeds up an entry of a building's production queue and, unlike SpeedupBuildingProductionTask,
 * sends the gems used.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class SpeedupProductionQueueTask() : BaseTask("speedup_production_queue")
{
    [JsonPropertyName("id")] public int QueueId { get; set; }
    [JsonPropertyName("gems")] public int GemsUsed { get; set; }
    [JsonPropertyName("building_inst_id")] public int BuildingInstId { get; set; }
}
