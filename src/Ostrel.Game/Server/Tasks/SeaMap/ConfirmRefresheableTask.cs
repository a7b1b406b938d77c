/*
 * Confirms a refresheable place by definition id, along with the player's level.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class ConfirmRefresheableTask() : BaseTask("confirm_refresheable")
{
    [JsonPropertyName("player_level")] public int PlayerLevel { get; set; }
    [JsonPropertyName("def_id")] public int DefId { get; set; }
}
