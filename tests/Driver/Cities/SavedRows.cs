using System.Text.Json;
using System.Text.Json.Nodes;

namespace Ostrel.Tests;

/// <summary>The lists of a saved state.</summary>
public static class SavedRows
{
    /// <summary>The rows under a key; the list is made if there is none.</summary>
    public static JsonArray Rows(this JsonObject city, string key) => ((city[key] ??= new JsonObject())["item"] ??= new JsonArray()).AsArray();

    /// <summary>A row with the members of an anonymous object. It is read back, so that its numbers can be had as any type.</summary>
    public static JsonNode Row(object members) => JsonNode.Parse(JsonSerializer.Serialize(members))!;

    internal static void SetRows(this JsonObject city, string key, IEnumerable<object> rows)
    {
        var list = city.Rows(key);
        list.Clear();
        foreach (var row in rows)
            list.Add(Row(row));
    }
}
