/*
 * Raises a captain's tier; the tier itself is not sent.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class TierupCaptainTask() : BaseTask("tierup_captain")
{
    [JsonPropertyName("def_id")] public int DefId { get; set; }
}
