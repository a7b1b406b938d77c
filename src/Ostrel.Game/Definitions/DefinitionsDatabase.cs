using System.Collections.Concurrent;
using System.Text.Json;

namespace Ostrel.Game.Definitions;

/// <summary>All records of the static game data, by kind and id. Loaded once, then only read.</summary>
public sealed class DefinitionsDatabase
{
    private const string TradesFile = "marketplace_trade";

    private static readonly Logger Log = Logger.Of<DefinitionsDatabase>();
    private static readonly string[] Tags = ["CLIENT:"];

    private readonly DefinitionMap<Definition>?[] _data = new DefinitionMap<Definition>?[ObjectType.Count];

    /// <summary>The same records as plain arrays, made when somebody asks for all of a kind: one login does so some fifty times.</summary>
    private readonly Definition[]?[] _lists = new Definition[]?[ObjectType.Count];

    private readonly Lazy<Economy> _economy;

    private readonly ConcurrentDictionary<int, bool> _missingFormulas = new();

    public DefinitionsDatabase()
    {
        ShipStats = new ShipStatsCalcUtil(this);
        _economy = new Lazy<Economy>(() => new Economy(this));
    }

    /// <summary>Prices and figures that follow the settings of these data.</summary>
    public Economy Economy => _economy.Value;

    public ShipStatsCalcUtil ShipStats { get; }

    /// <summary>Places that all barrels, wrecks or lost treasures share.</summary>
    internal IReadOnlyList<Vector2D>? BarrelPositions { get; set; }

    /// <inheritdoc cref="BarrelPositions"/>
    internal IReadOnlyList<ShipwreckSpotDefinition>? WreckSpots { get; set; }

    /// <inheritdoc cref="BarrelPositions"/>
    internal IReadOnlyList<Vector2D>? LostTreasurePositions { get; set; }

    /// <inheritdoc cref="Load"/>
    public static DefinitionsDatabase LoadArchive(byte[] archive) => Load(ZipReader.GetEntries(archive)
        .Select(static entry => KeyValuePair.Create(entry.Key, new ReadOnlyMemory<byte>(Zip.GetBytes(entry.Value)))));

    /// <summary>Reads the files of the archive: their names, and their bytes as JSON.</summary>
    /// <exception cref="DefinitionsLoadException">A file is no JSON.</exception>
    public static DefinitionsDatabase Load(IEnumerable<KeyValuePair<string, ReadOnlyMemory<byte>>> files)
    {
        var database = new DefinitionsDatabase();
        var latest = new Dictionary<string, ReadOnlyMemory<byte>>(StringComparer.Ordinal);
        foreach (var (name, content) in files)
            latest[name] = content;
        ReadOnlyMemory<byte>? trades = null;
        foreach (var (name, content) in latest)
        {
            var key = name.Split('.')[0];
            if (key == TradesFile)
                trades = content;
            else if (InitialQueue.GetObjectTypeForFilename(key) is var type && type != ObjectType.NullType)
                Read(name, content, root => database.UpdateData(root, type));
        }
        // The trades join marketplaces, so these must be there first.
        if (trades is { } rows)
            Read(TradesFile + ".json", rows, database.AddTrades);
        return database;
    }

    /// <summary>Adds the records of one file and returns them in file order; a repeated id replaces the earlier record.</summary>
    public List<Definition> UpdateData(JsonView json, ObjectType type)
    {
        var read = new List<Definition>();
        if (json.ListOrNull("items", "item", static item => item) is not { } items)
            return read;
        var records = _data[type.Number] ??= new DefinitionMap<Definition>();
        foreach (var item in items)
        {
            var defId = item.Int("def_id");
            if (defId == 0 || ReadRecord(item, type, defId) is not { } record)
                continue;
            records.Add(defId, record);
            read.Add(record);
        }
        _lists[type.Number] = null;
        return read;
    }

    /// <summary>All records of a kind in the order of the game's rules; null when the data hold none.</summary>
    public DefinitionMap<Definition>? GetData(ObjectType type) => _data[type.Number];

    public IEnumerable<T> GetAll<T>(ObjectType type)
        where T : Definition
    {
        if (_lists[type.Number] is T[] known)
            return known;
        T[] records = [.. GetData(type)?.Values.OfType<T>() ?? []];
        _lists[type.Number] = records;
        return records;
    }

    public T? GetDefinition<T>(ObjectType type, int defId, bool logMissingDefinition = true)
        where T : Definition => GetDefinition(type, defId, logMissingDefinition) as T;

    public Definition? GetDefinition(ObjectType type, int defId, bool logMissingDefinition = true)
    {
        if (_data[type.Number] is not { } records)
        {
            Log.Verbose(LogLevel.Warn, "Definition type {0} is null.", tags: Tags, parameters: [type]);
            return null;
        }
        if (records.TryGetValue(defId, out var record))
            return record;
        if (logMissingDefinition)
            Log.Verbose(LogLevel.Warn, "Definition type {0} defId {1} is missing.", tags: Tags, parameters: [type, defId]);
        return null;
    }

    /// <summary>The formula of an id. When there is none, one warning is given and the caller keeps its fixed value.</summary>
    public EquationDefinition? GetFormula(int defId)
    {
        var formula = GetDefinition<EquationDefinition>(ObjectType.Equation, defId, logMissingDefinition: false);
        if (formula is null && _missingFormulas.TryAdd(defId, true))
            Log.Warn("Formula {0} is missing.", defId);
        return formula;
    }

    /// <summary>The value of a trade's formula; null when the trade has none.</summary>
    internal double? GetTradeValue(int formulaId, int defId, int playerLevel, IPlayerFigures player, object trade)
    {
        if (formulaId == 0 || GetFormula(formulaId) is not { } formula)
            return null;
        var seed = SeededRandom.JoinSeed(defId, player.Level, player.Pid);
        return formula.GetFunctionValue(seed, playerLevel, player, trade);
    }

    public void AddTrades(JsonView json)
    {
        foreach (var row in json.List("trades", "trade", static row => row))
        {
            var marketplaceId = row.Int("marketplace_id");
            if (GetDefinition<MarketplaceDefinition>(ObjectType.Marketplace, marketplaceId, logMissingDefinition: false) is { } marketplace)
                marketplace.Add(new MarketplaceOutputDefinition(row, this));
            else
                Log.Warn("Trade {0} belongs to no marketplace ({1}) and is skipped.", row.Int("def_id"), marketplaceId);
        }
    }

    private static void Read(string fileName, ReadOnlyMemory<byte> content, Action<JsonView> use)
    {
        JsonDocument document;
        try
        {
            document = JsonDocument.Parse(content);
        }
        catch (JsonException error)
        {
            throw new DefinitionsLoadException(fileName, error);
        }
        using (document)
            use(new JsonView(document.RootElement));
    }

    private Definition? ReadRecord(JsonView data, ObjectType type, int defId)
    {
        var record = InitialQueue.Create(type, this);
        try
        {
            record.InitBy(data, type, defId);
            return record;
        }
        catch (Exception error) when (error is InvalidDataException or InvalidOperationException or FormatException)
        {
            Log.Verbose(
                LogLevel.Warn,
                "Record {0} of \"{1}.json\" cannot be read and is skipped.",
                error,
                Tags,
                parameters: [defId, InitialQueue.GetFilename(type)]);
            return null;
        }
    }
}
