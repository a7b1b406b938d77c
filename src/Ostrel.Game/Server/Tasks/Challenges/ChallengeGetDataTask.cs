/*
 * Requests the data of one challenge, under the same key as ChallengeOptInTask.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class ChallengeGetDataTask(int incrementalId) : BaseTask("get_challenge_data")
{
    [JsonPropertyName("challenge_incremental_id")] public int IncrementalId { get; } = incrementalId;
}
