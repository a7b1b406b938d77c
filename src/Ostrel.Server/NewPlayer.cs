using System.Text.Json.Nodes;

namespace Ostrel.Server;

/// <summary>What a player begins with. The goods, buildings and ships stand in "NewPlayer.json".</summary>
internal static class NewPlayer
{
    /// <summary>Long enough ago for the first ship to lie at the dock when the city is first seen.</summary>
    private const int FirstShipArrived = 600;

    public static SavedCity City(long now, Random random, Action<JsonObject>? change)
    {
        var row = Read();
        row["owned"] = Owned(now);
        row["last_barrel_amount"] = random.Next(1, int.MaxValue);
        foreach (var ship in row.Rows("ship"))
            ship["activated"] = now - FirstShipArrived;
        change?.Invoke(row);
        return SavedCity.From(row, now);
    }

    public static JsonObject Owned(long now)
    {
        var row = Read();
        var owned = row.Part("owned").DeepClone().AsObject();
        owned["known_goods"] = row.Rows("material").Select(static material => JsonValue.Create(material.Int("def_id"))).ToJsonArray();
        owned["season"] = SeasonCalendar.StartOf(now);
        foreach (var time in (string[])["clock", "last_login", "next_wreck"])
            owned[time] = now;
        return owned;
    }

    public static JsonObject Read()
    {
        using var stream = typeof(NewPlayer).Assembly.GetManifestResourceStream("NewPlayer.json")!;
        return JsonNode.Parse(stream)!.AsObject();
    }
}
