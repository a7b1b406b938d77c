/*
 * Finishes the renovation of a building that already has an inst_id.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class FinishBuildingRenovationTask() : BaseTask("finish_building_renovation")
{
    [JsonPropertyName("inst_id")] public int ObjectId { get; set; }
}
