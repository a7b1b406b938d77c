using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

/// <summary>A reward of an offer, a gift or a treasure that the game has credited itself.</summary>
public sealed record ObjectTaskReward(
    [property: JsonPropertyName("object_type")] string ObjectType,
    [property: JsonPropertyName("amount")] double Amount,
    [property: JsonPropertyName("def_id")] int DefId);
