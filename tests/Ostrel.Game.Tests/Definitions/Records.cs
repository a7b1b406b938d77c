using System.Text;
using System.Text.Json;

namespace Ostrel.Game.Tests.Definitions;

/// <summary>Makes single records from their JSON text.</summary>
internal static class Records
{
    public static JsonView View(string json) => new(JsonDocument.Parse(json).RootElement);

    public static T Read<T>(string json)
        where T : Definition, new()
    {
        var record = new T();
        record.InitBy(View(json), ObjectType.NullType, 1);
        return record;
    }

    /// <summary>A database of files given as name without ending, and their records as the inside of a JSON array.</summary>
    public static DefinitionsDatabase Database(params (string File, string Records)[] files) =>
        DefinitionsDatabase.Load(files.Select(file => KeyValuePair.Create(
            file.File + ".json",
            (ReadOnlyMemory<byte>)Encoding.UTF8.GetBytes($$$"""{"items":{"item":[{{{file.Records}}}]}}"""))));
}
