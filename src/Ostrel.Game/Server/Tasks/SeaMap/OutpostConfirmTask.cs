/*
 * Confirms an outpost of the sea map by definition id.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class OutpostConfirmTask() : BaseTask("confirm_outpost")
{
    [JsonPropertyName("def_id")] public int DefId { get; set; }
}
