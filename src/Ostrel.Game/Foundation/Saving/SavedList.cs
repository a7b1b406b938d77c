using System.Text.Json;

namespace Ostrel.Game.Foundation;

/// <summary>
/// One list of the login, <c>"key": {"item": [...]}</c>. A row that the game cannot read is lost for this session alone:
/// it is written back as it came.
/// </summary>
public sealed class SavedList(string key)
{
    private static readonly Logger Log = Logger.Of<SavedList>();

    private readonly List<JsonElement> _unread = [];

    /// <summary>Hands each row to a reader, which answers false or throws when it cannot use it.</summary>
    public void Read(JsonView login, Func<JsonView, bool> readRow)
    {
        if (login.Object(key) is { } list)
            Read(list.Array("item"), readRow);
    }

    /// <summary>For rows that stand in another shape than the usual one.</summary>
    public void Read(IEnumerable<JsonView> rows, Func<JsonView, bool> readRow)
    {
        foreach (var row in rows)
        {
            Exception? cause = null;
            try
            {
                if (row.Element.ValueKind == JsonValueKind.Object && readRow(row))
                    continue;
            }
            catch (Exception error)
            {
                cause = error;
            }
            Log.Verbose(LogLevel.Warn, "A row of \"{0}\" cannot be used: {1}", cause, parameters: [key, row.Element]);
            Keep(row);
        }
    }

    /// <summary>Keeps a sound row that no model holds at present.</summary>
    public void Keep(JsonView row) => _unread.Add(row.Element.Clone());

    /// <summary>Opens the list; the caller writes its rows and disposes of the answer, which closes it.</summary>
    public Writing Write(Utf8JsonWriter json)
    {
        json.WriteStartObject(key);
        json.WriteStartArray("item");
        return new Writing(this, json);
    }

    /// <summary>Only for a list of another shape, whose frame the caller writes.</summary>
    public void WriteUnread(Utf8JsonWriter json)
    {
        foreach (var row in _unread)
            row.WriteTo(json);
    }

    public readonly ref struct Writing(SavedList list, Utf8JsonWriter json)
    {
        public void Dispose()
        {
            list.WriteUnread(json);
            json.WriteEndArray();
            json.WriteEndObject();
        }
    }
}
