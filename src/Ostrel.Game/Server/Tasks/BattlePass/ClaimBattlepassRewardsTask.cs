/*
 * Reports a claim of battlepass rewards: the list itself, and the tier, level and rotation level
 * it belongs to.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class ClaimBattlepassRewardsTask() : BaseTask("claim_battlepass_rewards")
{
    [JsonPropertyName("rewards")] public List<BattlepassTaskReward> Rewards { get; init; } = [];
    /// <summary>
    /// The three flags are strings, so they go out as "0" in quotes, not as a number or a boolean.
    /// </summary>
    [JsonPropertyName("bonus")] public string IsBonusReward { get; set; } = "0";
    [JsonPropertyName("watched_video")] public string WatchedVideo { get; set; } = "0";
    [JsonPropertyName("extra")] public string IsExtraReward { get; set; } = "0";
    [JsonPropertyName("battlepass_id")] public int BattlepassId { get; set; }
    [JsonPropertyName("player_level")] public int PlayerLevel { get; set; }
    [JsonPropertyName("tier")] public int TierId { get; set; }
    [JsonPropertyName("rotation_level")] public int RotationLevel { get; set; }
}
