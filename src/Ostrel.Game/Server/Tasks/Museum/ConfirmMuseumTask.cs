/*
 * Confirms the museum; the cycles travel under the key "turns".
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class ConfirmMuseumTask(double cycles) : BaseTask("confirm_museum")
{
    [JsonPropertyName("turns")] public double Cycles { get; } = cycles;
}
