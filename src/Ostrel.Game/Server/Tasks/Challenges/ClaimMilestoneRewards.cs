/*
 * Claims the reward of one milestone; the challenge goes under for_challenge_id, not under
 * challenge_incremental_id as in the neighbouring tasks.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class ClaimMilestoneRewards(int challengeId, int milestoneId) : BaseTask("take_challenge_reward")
{
    [JsonPropertyName("for_challenge_id")] public int ChallengeId { get; } = challengeId;
    [JsonPropertyName("for_milestone_id")] public int MilestoneId { get; } = milestoneId;
}
