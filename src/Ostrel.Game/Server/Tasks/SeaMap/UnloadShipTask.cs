/*
 * Reports the unloading of a ship for seven kinds of destination with one class: the constructor
 * looks the destination up in Actions and hands the action name to BaseTask, and the caller then
 * fills in the properties that become JSON. Under TaskJson.Options a null property is left out,
 * while a plain number is written even when it is 0. Because the constructor needs an argument,
 * TaskJson.WarmUp names this type itself instead of finding it by reflection.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

/// <summary>A ship is back from a place that it took something from. Keys that begin with "debug_" help to find differences.</summary>
public sealed class UnloadShipTask(ObjectType destination) : BaseTask(Actions[destination])
{
    /// <summary>
    /// A destination without an entry makes the constructor throw KeyNotFoundException, so a new
    /// one needs its line here before a task can be made for it.
    /// </summary>
    private static readonly Dictionary<ObjectType, string> Actions = new()
    {
        [ObjectType.Dealer] = "unload_ship_dealer_new",
        [ObjectType.Marketplace] = "unload_ship_marketplace",
        [ObjectType.Refresheable] = "unload_ship_refresheable",
        [ObjectType.Shiptreasure] = "unload_ship_treasure",
        [ObjectType.Shipwreck] = "unload_ship_wreck",
        [ObjectType.Supplier] = "unload_ship_supplier",
        [ObjectType.Upgradeable] = "unload_ship_upgradeable",
    };

    [JsonPropertyName("debug_capacity")] public int DebugCapacity { get; set; }
    [JsonPropertyName("inst_id")] public int InstId { get; set; }
    [JsonPropertyName("debug_uniqueId")] public int DebugUniqueId { get; set; }
    [JsonPropertyName("debug_location_level")] public int DebugLocationLevel { get; set; }
    [JsonPropertyName("debug_sailors")] public int DebugSailors { get; set; }
    [JsonPropertyName("player_level")] public int PlayerLevel { get; set; }
    [JsonPropertyName("debug_progress")] public double DebugProgress { get; set; }
    [JsonPropertyName("as_collect_all")] public int AsCollectAll { get; set; }
    [JsonPropertyName("debug_sailors_used")] public int DebugSailorsUsed { get; set; }
    [JsonPropertyName("debug_captain_id")] public int DebugCaptainId { get; set; }
    [JsonPropertyName("debug_capacity_used")] public int DebugCapacityUsed { get; set; }
    [JsonPropertyName("debug_captain_def_id")] public int DebugCaptainDefId { get; set; }
    /// <summary>
    /// This and the nullable properties below reach the JSON only if the caller sets them.
    /// </summary>
    [JsonPropertyName("trade_amount")] public int? TradeAmount { get; set; }
    [JsonPropertyName("dealer_trade_def_id")] public int? DealerTradeDefId { get; set; }
    [JsonPropertyName("dealer_trade_input_id")] public int? DealerTradeInputId { get; set; }
    [JsonPropertyName("marketplace_output_def_id")] public int? MarketplaceOutputDefId { get; set; }
    [JsonPropertyName("supplier_material_id")] public int? SupplierMaterialId { get; set; }
    [JsonPropertyName("watched_video")] public int? WatchedVideo { get; set; }
}
