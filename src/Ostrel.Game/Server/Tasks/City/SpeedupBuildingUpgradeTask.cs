/*
 * Speeds up a building's upgrade, naming just the building.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class SpeedupBuildingUpgradeTask() : BaseTask("speedup_building_upg")
{
    [JsonPropertyName("inst_id")] public int ObjectId { get; set; }
}
