/*
 * Finishes a building's production; ObjectId goes out as inst_id.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class FinishBuildingProductionTask() : BaseTask("finish_building_prod")
{
    [JsonPropertyName("inst_id")] public int ObjectId { get; set; }
}
