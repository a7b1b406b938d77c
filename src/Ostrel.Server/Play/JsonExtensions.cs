using System.Text.Json;
using System.Text.Json.Nodes;
using Ostrel.Game.Foundation;

namespace Ostrel.Server;

/// <summary>Between JSON that is only read and JSON that is worked on. A list is <c>"key": {"item": [...]}</c>, as the game knows it.</summary>
internal static class JsonExtensions
{
    public static JsonView Freeze(this JsonNode node) => new(JsonSerializer.SerializeToElement(node));

    public static JsonObject Thaw(this JsonView view) => JsonObject.Create(view.Element)!;

    public static IEnumerable<JsonView> Rows(this JsonView holder, string key) => holder.Object(key)?.Array("item") ?? [];

    public static IEnumerable<JsonObject> Rows(this JsonObject holder, string key) => (holder[key] as JsonObject)?["item"] switch
    {
        JsonArray rows => rows.OfType<JsonObject>(),
        JsonObject named => named.Select(static member => member.Value).OfType<JsonObject>(),
        _ => [],
    };

    /// <summary>Adds a row to a list, which begins with it if need be.</summary>
    public static void AddRow(this JsonObject holder, string key, JsonNode row) => holder.Part(key).List("item").Add(row);

    /// <summary>The object under a key; a new one when there is none.</summary>
    public static JsonObject Part(this JsonObject holder, string key) => (holder[key] ??= new JsonObject()).AsObject();

    /// <summary>The plain array under a key; a new one when there is none.</summary>
    public static JsonArray List(this JsonObject holder, string key) => (holder[key] ??= new JsonArray()).AsArray();

    /// <summary>By the game's rules for numbers: what is missing is 0.</summary>
    public static int Int(this JsonObject holder, string key) => holder[key] switch
    {
        null => 0,
        JsonValue value when value.TryGetValue(out int whole) => whole,
        var other => JsonView.ToInt(other.Freeze().Element),
    };

    public static string Text(this JsonObject holder, string key) => holder[key]?.ToString() ?? "";

    public static JsonArray ToJsonArray(this IEnumerable<JsonNode> nodes) => [.. nodes];
}
