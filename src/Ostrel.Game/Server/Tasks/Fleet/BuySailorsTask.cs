/*
 * Reports a sailor purchase whose amount is fixed at construction and cannot change later.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class BuySailorsTask(int sailors) : BaseTask("purchase")
{
    [JsonPropertyName("type")] public string Type => "sailors";
    [JsonPropertyName("amount")] public int Sailors { get; } = sailors;
}
