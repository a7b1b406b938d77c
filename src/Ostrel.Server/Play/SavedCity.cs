using System.Runtime.InteropServices;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using Ostrel.Game.Foundation;
using Members = System.Collections.Generic.OrderedDictionary<string, System.ReadOnlyMemory<byte>>;

namespace Ostrel.Server;

/// <summary>
/// One save: the game's document, and the owned state that belongs to it. Only the two together reach the disk, so a kill can never
/// part a claim from its goods. It does not change.
/// </summary>
internal sealed class SavedCity
{
    private const string OwnedKey = "owned";

    /// <summary>Each as its text, "name":value. Most saves are only written down, and for that nobody has to understand them.</summary>
    private readonly Lazy<Members> _members;
    private readonly Lazy<JsonView> _document;

    public SavedCity(JsonView document, JsonView owned, long savedAt)
        : this(new Lazy<Members>(() => MembersOf([.. TextOf(document)])), owned, savedAt) => _document = new(document);

    private SavedCity(Lazy<Members> members, JsonView owned, long savedAt)
    {
        (_members, Owned, SavedAt) = (members, owned, savedAt);
        _document = new(() => new JsonView(JsonElement.Parse(Join(members.Value.Values))));
    }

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
        var before = _members;
        return new SavedCity(new Lazy<Members>(() => Merge(MembersOf(written), before.Value)), owned, now);
    }

    public byte[] ToRow()
    {
        byte[] owned = [.. Encoding.UTF8.GetBytes($"\"{OwnedKey}\":"), .. TextOf(Owned)];
        return Join([.. _members.Value.Values, owned]);
    }

    private static ReadOnlySpan<byte> TextOf(JsonView data) => JsonMarshal.GetRawUtf8Value(data.Element);

    private static Members Merge(Members written, Members before)
    {
        foreach (var (name, text) in before)
            written.TryAdd(name, text);
        // Whoever knows the id of a session can play in it: it is never stored.
        written.Remove("session_id");
        written.Remove(OwnedKey);
        return written;
    }

    private static Members MembersOf(byte[] text)
    {
        Members members = [];
        var json = new Utf8JsonReader(text);
        json.Read();
        while (json.Read() && json.TokenType == JsonTokenType.PropertyName)
        {
            var (name, start) = (json.GetString()!, (int)json.TokenStartIndex);
            json.Skip();
            members.TryAdd(name, text.AsMemory(start..(int)json.BytesConsumed));
        }
        return members;
    }

    private static byte[] Join(IReadOnlyCollection<ReadOnlyMemory<byte>> members)
    {
        var text = GC.AllocateUninitializedArray<byte>(Math.Max(2, 1 + members.Sum(static member => member.Length + 1)));
        var at = 0;
        foreach (var member in members)
        {
            text[at++] = (byte)',';
            member.CopyTo(text.AsMemory(at));
            at += member.Length;
        }
        (text[0], text[^1]) = ((byte)'{', (byte)'}');
        return text;
    }
}
