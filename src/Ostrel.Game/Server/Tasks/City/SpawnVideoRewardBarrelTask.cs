/*
 * Asks for a video reward barrel, which ConfirmVideoRewardBarrelTask later confirms.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class SpawnVideoRewardBarrelTask() : BaseTask("spawn_videoreward_barrel")
{
    [JsonPropertyName("def_id")] public int DefId { get; set; }
}
