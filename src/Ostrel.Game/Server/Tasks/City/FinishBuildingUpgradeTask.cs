/*
 * Finishes a building's upgrade, which StartBuildingUpgradeTask starts.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class FinishBuildingUpgradeTask() : BaseTask("finish_building_upg")
{
    [JsonPropertyName("inst_id")] public int ObjectId { get; set; }
}
