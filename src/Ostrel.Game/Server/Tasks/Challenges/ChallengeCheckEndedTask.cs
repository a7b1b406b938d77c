/*
 * Asks the server to check a challenge that has ended, by its incremental id.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class ChallengeCheckEndedTask(int incrementId) : BaseTask("check_ended_challenge")
{
    [JsonPropertyName("challenge_incremental_id")] public int IncrementId { get; } = incrementId;
}
