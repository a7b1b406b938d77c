namespace Ostrel.Game.Definitions;

/// <summary>The files of the game data: which kind of records each holds and the class that reads them.</summary>
public static class InitialQueue
{
    private static readonly Row[] Rows =
    [
        new("material_location", ObjectType.MaterialLocation, static () => new MaterialLocationDefinition()),
        new("material", ObjectType.Material, static () => new MaterialDefinition()),
        new("content_settings", ObjectType.ContentSettings, static () => new ContentSettingsDefinition()),
        new("music", ObjectType.Music, static () => new MusicDefinition()),
        new("grid_settings", ObjectType.GridSettings, static () => new GridSettingsDefinition()),
        new("light_settings", ObjectType.LightSettings, static () => new LightSettingsDefinition()),
        new("settings", ObjectType.Settings, static () => new SettingsDefinition()),
        new("particle", ObjectType.Particle, static () => new ParticleDefinition()),
        new("content_version", ObjectType.ContentVersion, static () => new ContentVersionDefinition()),
    ];

    private static readonly Dictionary<string, Row> ByFileName = Rows.ToDictionary(row => row.FileName, StringComparer.Ordinal);
    private static readonly Dictionary<ObjectType, Row> ByType = Rows.ToDictionary(row => row.Type);

    /// <summary>The file names, without ".json".</summary>
    public static IEnumerable<string> FileNames => Rows.Select(row => row.FileName);

    /// <summary>The kind of the file's records; <see cref="ObjectType.NullType"/> for a file that the game does not know.</summary>
    public static ObjectType GetObjectTypeForFilename(string fileName) =>
        ByFileName.TryGetValue(fileName, out var row) ? row.Type : ObjectType.NullType;

    public static string? GetFilename(ObjectType type) => ByType.TryGetValue(type, out var row) ? row.FileName : null;

    internal static Definition Create(ObjectType type, DefinitionsDatabase database)
    {
        var record = ByType[type].Create();
        record.Database = database;
        return record;
    }

    private sealed record Row(string FileName, ObjectType Type, Func<Definition> Create);
}
