/*
 * Levels up the captain in def_id; no level is sent.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class LevelupCaptainTask() : BaseTask("levelup_captain")
{
    [JsonPropertyName("def_id")] public int DefId { get; set; }
}
