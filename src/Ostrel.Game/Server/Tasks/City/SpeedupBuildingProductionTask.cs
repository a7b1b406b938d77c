/*
 * Speeds up a building's production; no price is sent.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class SpeedupBuildingProductionTask() : BaseTask("speedup_building_prod")
{
    [JsonPropertyName("inst_id")] public int ObjectId { get; set; }
}
