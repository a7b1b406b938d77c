/*
 * Enters the player in a challenge; the wire says join, not opt in.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class ChallengeOptInTask(int incrementedId) : BaseTask("join_player_challenge")
{
    [JsonPropertyName("challenge_incremental_id")] public int IncrementedId { get; } = incrementedId;
}
