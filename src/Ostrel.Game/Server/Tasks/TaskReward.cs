using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

/// <summary>A reward of a place on the sea map that the game has drawn itself.</summary>
public sealed record TaskReward(
    [property: JsonPropertyName("type")] string Type,
    [property: JsonPropertyName("id")] int Id,
    [property: JsonPropertyName("amount")] double Amount);
