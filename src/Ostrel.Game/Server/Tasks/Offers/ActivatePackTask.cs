/*
 * Reports a pack activation by definition id; "alternative" has no setter and stays 0.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class ActivatePackTask(int defId) : BaseTask("activate_pack")
{
    [JsonPropertyName("alternative")] public int Alternative => 0;
    [JsonPropertyName("def_id")] public int DefId { get; } = defId;
}
