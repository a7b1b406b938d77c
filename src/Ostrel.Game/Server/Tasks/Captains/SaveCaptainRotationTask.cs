/*
 * Saves a captain rotation with its seed, its time and the player's level.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class SaveCaptainRotationTask() : BaseTask("save_captain_rotation")
{
    [JsonPropertyName("from_video_reward")] public bool FromVideoReward { get; set; }
    /// <summary>
    /// All ids travel in one string, which the caller has to build.
    /// </summary>
    [JsonPropertyName("def_ids")] public string DefIds { get; set; } = "";
    [JsonPropertyName("seed")] public double Seed { get; set; }
    [JsonPropertyName("rotation_time")] public int RotTime { get; set; }
    [JsonPropertyName("level")] public int PlayerLevel { get; set; }
}
