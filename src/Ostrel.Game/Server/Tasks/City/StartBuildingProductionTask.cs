/*
 * Starts a production in a building: inst_id is the building, prod_id the production.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class StartBuildingProductionTask() : BaseTask("start_building_prod")
{
    [JsonPropertyName("inst_id")] public int ObjectId { get; set; }
    [JsonPropertyName("prod_id")] public int ProductionId { get; set; }
}
