/*
 * Turns JSON into a tree of nodes that remember their line, so that later checks can point at the
 * exact place. Parse sets up the reader and the recursive Read builds a node for each value,
 * passing the reader, the line and the counted position along by reference. That shared position
 * makes one walk over the bytes enough to number the lines.
 */
using System.Text.Json;

namespace Ostrel.Packer;

/// <summary>A value of a JSON file that knows its line.</summary>
public sealed class DataNode
{
    private readonly Dictionary<string, DataNode> _members = new(StringComparer.Ordinal);
    private readonly List<DataNode> _items = [];

    private DataNode(JsonTokenType kind, int line, string text) => (Kind, Line, Text) = (kind, line, text);

    public JsonTokenType Kind { get; }

    public int Line { get; }

    /// <summary>Of a number, a text or a flag; empty for the others.</summary>
    public string Text { get; }

    public IReadOnlyDictionary<string, DataNode> Members => _members;

    public IReadOnlyList<DataNode> Items => _items;

    /// <summary>
    /// Null for an unknown key, and also on a node that is no object, so lookups can be chained
    /// with "?.".
    /// </summary>
    public DataNode? this[string key] => _members.GetValueOrDefault(key);

    /// <exception cref="JsonException">The bytes are no JSON, or an object has a key twice.</exception>
    public static DataNode Parse(ReadOnlySpan<byte> json)
    {
        var reader = new Utf8JsonReader(json);
        int line = 1;
        long counted = 0;
        reader.Read();
        return Read(ref reader, json, ref line, ref counted);
    }

    private static DataNode Read(ref Utf8JsonReader reader, ReadOnlySpan<byte> json, ref int line, ref long counted)
    {
        line += json[(int)counted..(int)reader.TokenStartIndex].Count((byte)'\n');
        counted = reader.TokenStartIndex;
        // Texts are unescaped; numbers and flags keep their spelling in the file. A null goes the
        // same way and has the text "null".
        string text = reader.TokenType switch
        {
            JsonTokenType.String => reader.GetString()!,
            JsonTokenType.StartObject or JsonTokenType.StartArray => "",
            _ => System.Text.Encoding.UTF8.GetString(reader.ValueSpan),
        };
        var node = new DataNode(reader.TokenType, line, text);
        if (node.Kind == JsonTokenType.StartArray)
        {
            while (reader.Read() && reader.TokenType != JsonTokenType.EndArray) node._items.Add(Read(ref reader, json, ref line, ref counted));
        }
        else if (node.Kind == JsonTokenType.StartObject)
        {
            while (reader.Read() && reader.TokenType != JsonTokenType.EndObject)
            {
                string key = reader.GetString()!;
                // Steps from the key to its value, where Read expects the reader to stand.
                reader.Read();
                DataNode member = Read(ref reader, json, ref line, ref counted);
                // JsonException counts lines from zero, so one is taken off here and added again
                // where the exception is caught.
                if (!node._members.TryAdd(key, member)) throw new JsonException($"\"{key}\" is written twice", null, member.Line - 1, null);
            }
        }
        return node;
    }
}
