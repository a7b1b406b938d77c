/*
 * Confirms the rewards of one leaderboard, whose id is fixed at construction.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class LeaderBoardClaimConfirmTask(int leaderboardId) : BaseTask("confirm_leaderboard_rewards")
{
    [JsonPropertyName("leaderboard_id")] public int LeaderboardId { get; } = leaderboardId;
}
