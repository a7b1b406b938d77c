/*
 * Tells the server of a global contractor's new level by definition id, with the player's level.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class UpdateGlobalContractorLevelTask() : BaseTask("update_global_contractor_level")
{
    [JsonPropertyName("player_level")] public int PlayerLevel { get; set; }
    [JsonPropertyName("def_id")] public int DefId { get; set; }
}
