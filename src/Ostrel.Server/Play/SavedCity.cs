using System.Buffers;
using System.Text.Json;
using System.Text.Json.Nodes;
using Ostrel.Game.Foundation;

namespace Ostrel.Server;

/// <summary>
/// One save: the game's document, and the owned state that belongs to it. Only the two together reach the disk, so a kill can never
/// part a claim from its goods. It does not change.
/// </summary>
internal sealed class SavedCity
{
    private const string OwnedKey = "owned";

    private readonly Lazy<JsonView> _document;

    public SavedCity(JsonView document, JsonView owned, long savedAt)
        : this(new Lazy<JsonView>(document), owned, savedAt)
    {
    }

    private SavedCity(Lazy<JsonView> document, JsonView owned, long savedAt) => (_document, Owned, SavedAt) = (document, owned, savedAt);

    /// <summary>The player's state, written as the answer of a login.</summary>
    public JsonView Document => _document.Value;

    public JsonView Owned { get; }

    public long SavedAt { get; }

    /// <summary>Null when the text is no save.</summary>
    public static SavedCity? Parse(ReadOnlySpan<byte> row, long savedAt)
    {
        try
        {
            return JsonNode.Parse(row) is JsonObject city ? From(city, savedAt) : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    /// <param name="row">The document, with the owned state as one more member.</param>
    public static SavedCity From(JsonObject row, long savedAt)
    {
        row.Remove(OwnedKey, out var owned);
        return new SavedCity(row.Freeze(), (owned as JsonObject ?? NewPlayer.Owned(savedAt)).Freeze(), savedAt);
    }

    /// <summary>The save after this one. What the game has not written stays as it is here; that is worked out by whoever reads it first.</summary>
    public SavedCity Next(byte[] written, JsonView owned, long now)
    {
        var before = _document;
        return new SavedCity(new Lazy<JsonView>(() => Merge(JsonElement.Parse(written), before.Value.Element)), owned, now);
    }

    public byte[] ToRow() => WriteObject(json =>
    {
        foreach (var member in Document.Element.EnumerateObject())
            member.WriteTo(json);
        json.WritePropertyName(OwnedKey);
        Owned.Element.WriteTo(json);
    });

    private static JsonView Merge(JsonElement written, JsonElement before) => new(JsonElement.Parse(WriteObject(json =>
    {
        // Whoever knows the id of a session can play in it: it is never stored.
        HashSet<string> done = ["session_id", OwnedKey];
        foreach (var member in written.EnumerateObject().Concat(before.EnumerateObject()))
        {
            if (done.Add(member.Name))
                member.WriteTo(json);
        }
    })));

    private static byte[] WriteObject(Action<Utf8JsonWriter> writeMembers)
    {
        var text = new ArrayBufferWriter<byte>();
        using (var json = new Utf8JsonWriter(text))
        {
            json.WriteStartObject();
            writeMembers(json);
            json.WriteEndObject();
        }
        return text.WrittenSpan.ToArray();
    }
}
