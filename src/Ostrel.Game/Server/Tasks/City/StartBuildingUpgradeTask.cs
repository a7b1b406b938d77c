/*
 * Starts the upgrade of the building in inst_id, with payment type and level.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class StartBuildingUpgradeTask() : BaseTask("start_building_upg")
{
    [JsonPropertyName("payment_type")] public string PaymentType { get; set; } = "";
    /// <summary>
    /// The debug fields are ordinary properties, so they are part of the payload even when they are
    /// left empty or 0.
    /// </summary>
    [JsonPropertyName("debug_type")] public string DebugType { get; set; } = "";
    [JsonPropertyName("inst_id")] public int ObjectId { get; set; }
    [JsonPropertyName("debug_defId")] public int DebugDefId { get; set; }
    [JsonPropertyName("debug_tileX")] public int DebugTileX { get; set; }
    [JsonPropertyName("debug_tileY")] public int DebugTileY { get; set; }
    [JsonPropertyName("level")] public int Level { get; set; }
}
