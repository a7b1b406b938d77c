/*
 * Saves a subscription's captain rotation by seed and level; unlike SaveCaptainRotationTask it
 * sends no def_ids.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class SaveSubCaptainRotationTask() : BaseTask("save_subscription_captain_rotation")
{
    [JsonPropertyName("subscription_def_id")] public int SubDefId { get; set; }
    [JsonPropertyName("seed")] public double Seed { get; set; }
    [JsonPropertyName("level")] public int PlayerLevel { get; set; }
}
