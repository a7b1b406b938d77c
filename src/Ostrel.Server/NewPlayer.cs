using System.Security.Cryptography;
using System.Text.Json.Nodes;

namespace Ostrel.Server;

/// <summary>What a player begins with. The goods, buildings and ships stand in "NewPlayer.json".</summary>
internal static class NewPlayer
{
    /// <summary>Long enough ago for the first ship to lie at the dock when the city is first seen.</summary>
    private const int FirstShipArrived = 600;

    public static string Document(long now)
    {
        using var stream = typeof(NewPlayer).Assembly.GetManifestResourceStream("NewPlayer.json")!;
        var document = JsonNode.Parse(stream)!.AsObject();
        document["last_barrel_amount"] = RandomNumberGenerator.GetInt32(1, int.MaxValue);
        document["next_wreck"] = now;
        foreach (var ship in document["ship"]!["item"]!.AsArray())
            ship!["activated"] = now - FirstShipArrived;
        return document.ToJsonString();
    }
}
