/*
 * Reports the activation of an event by definition id, with the player's level.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class ActivateEventTask() : BaseTask("activate_event")
{
    [JsonPropertyName("player_level")] public int PlayerLevel { get; set; }
    [JsonPropertyName("def_id")] public int DefId { get; set; }
}
