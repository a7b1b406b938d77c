/*
 * Moves one building; x and y are doubles here, but integers in SaveBuildingsPositionsTask.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class MoveBuildingTask() : BaseTask("move_building")
{
    [JsonPropertyName("x")] public double X { get; set; }
    [JsonPropertyName("y")] public double Y { get; set; }
    [JsonPropertyName("inst_id")] public int ObjectId { get; set; }
}
