/*
 * Picks the server action from the kind of destination when the task is built, so one class serves
 * five kinds of place with the same arguments. The ship, the player's level and the collect-all
 * mark travel beside the debug values.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

/// <summary>A ship is back from a place that it brought something to. Keys that begin with "debug_" help to find differences.</summary>
public sealed class DockShipTask(ObjectType destination) : BaseTask(Actions[destination])
{
    /// <summary>
    /// Static because the base constructor's argument is worked out before the instance exists.
    /// Contractor, for example, gives "dock_ship_contractor". A kind missing here throws
    /// KeyNotFoundException during construction, so a new kind of place needs its entry first.
    /// </summary>
    private static readonly Dictionary<ObjectType, string> Actions = new()
    {
        [ObjectType.Contractor] = "dock_ship_contractor",
        [ObjectType.EndlessContractor] = "dock_ship_endless_contractor",
        [ObjectType.GlobalContractor] = "dock_ship_global_contractor",
        [ObjectType.Outpost] = "dock_ship_outpost",
        [ObjectType.SocialContractor] = "dock_ship_social_contract",
    };

    [JsonPropertyName("debug_objectiveTypeId")] public string DebugObjectiveTypeId { get; set; } = "";
    [JsonPropertyName("debug_capacity")] public int DebugCapacity { get; set; }
    [JsonPropertyName("inst_id")] public int InstId { get; set; }
    [JsonPropertyName("debug_uniqueId")] public int DebugUniqueId { get; set; }
    [JsonPropertyName("debug_location_level")] public int DebugLocationLevel { get; set; }
    [JsonPropertyName("debug_contractId")] public int DebugContractId { get; set; }
    [JsonPropertyName("debug_sailors")] public int DebugSailors { get; set; }
    [JsonPropertyName("player_level")] public int PlayerLevel { get; set; }
    [JsonPropertyName("debug_progress")] public int DebugProgress { get; set; }
    /// <summary>
    /// A number used as a mark, 0 unless set.
    /// </summary>
    [JsonPropertyName("as_collect_all")] public int AsCollectAll { get; set; }
    [JsonPropertyName("debug_sailors_used")] public int DebugSailorsUsed { get; set; }
    [JsonPropertyName("debug_captain_id")] public int DebugCaptainId { get; set; }
    [JsonPropertyName("debug_goalProgress")] public int DebugGoalProgress { get; set; }
    [JsonPropertyName("debug_capacity_used")] public int DebugCapacityUsed { get; set; }
    [JsonPropertyName("debug_captain_def_id")] public int DebugCaptainDefId { get; set; }
}
