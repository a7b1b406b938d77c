using System.Collections.Concurrent;
using System.Collections.Frozen;
using System.Text.Json;
using Ostrel.Game.Definitions;

namespace Ostrel.Server;

/// <summary>
/// Hands out the packed content. A request only names an entry of the file list; it is never made into a path.
/// </summary>
internal sealed class ContentFiles
{
    public const string Folder = "content/";
    public const string ListName = "filelist.json";
    public const string EmptyListName = "filelist-empty.json";
    public const string Definitions = "definitions_json.zip";

    private const string Windows = "ui/ui-pkg-mobile.zip";
    private const string DefaultLanguage = "EN";

    /// <summary>The files lie beside the list, or in the folder from which the installed game reads them.</summary>
    private const string InstalledFiles = "../hashed_files";

    /// <summary>Without these the game stands still on its loading page, so their absence is worth a line.</summary>
    private static readonly string[] Needed =
    [
        Definitions, "json/quality_config.json", TextsIn(DefaultLanguage), Windows,
        "json/cityRenderDefault.json", "json/mapRenderDefault.json",
    ];

    private readonly ServerAnswer _list = EmptyList;

    /// <summary>The names under which the game asks for its files.</summary>
    private readonly FrozenDictionary<string, string> _stored = FrozenDictionary<string, string>.Empty;

    /// <summary>By those names.</summary>
    private readonly FrozenDictionary<string, string> _paths = FrozenDictionary<string, string>.Empty;

    /// <summary>By language, of those that were asked for.</summary>
    private readonly ConcurrentDictionary<string, Dictionary<string, string>> _texts = new();

    private readonly DatedDefinitions? _definitions;

    public ContentFiles(ServerOptions options, long now)
    {
        if (options.ContentFolder is not { } folder)
            return;
        var listPath = Path.Combine(folder, ListName);
        if (File.Exists(listPath))
        {
            var text = File.ReadAllBytes(listPath);
            using var json = JsonDocument.Parse(text);
            var entries = json.RootElement.GetProperty("files").EnumerateArray()
                .Select(file => (Name: file.GetProperty("file").GetString()!, Stored: file.GetProperty("hash").GetString()!, Crc: file.GetProperty("crc").GetInt64()))
                .ToList();
            (_, WindowsName, WindowsCrc) = entries.Find(static entry => entry.Name == Windows);
            _list = new ServerAnswer(200, "application/json", text);
            _stored = entries.ToFrozenDictionary(entry => entry.Name, entry => entry.Stored);
            _paths = entries.DistinctBy(entry => entry.Stored)
                .ToFrozenDictionary(entry => entry.Stored, entry => Locate(folder, entry.Stored));
            if (_stored.TryGetValue(Definitions, out var stored) && File.Exists(_paths[stored]))
            {
                _definitions = new DatedDefinitions(_paths[stored], options.Tester);
                // They are ready by the time that the player has pressed Play.
                _ = Task.Run(() => RulesOf(SeasonCalendar.StartOf(now)));
            }
        }
        foreach (var missing in Needed.Where(name => !_stored.ContainsKey(name)))
            options.Log($"The content folder lacks {missing}.");
    }

    /// <summary>A session names the package of the windows once more; the game warns when it does not.</summary>
    public string? WindowsName { get; }

    public long WindowsCrc { get; }

    private static ServerAnswer EmptyList { get; } = ServerAnswer.Json("""{"files":[]}""");

    /// <summary>The rules of the game with the dates of a season; empty when there is no content.</summary>
    public DefinitionsDatabase RulesOf(long season) => _definitions?.RulesOf(season) ?? DefinitionsDatabase.Load([]);

    /// <summary>The name of the file list that holds them for the game.</summary>
    public string OfferDefinitions(long season)
    {
        _definitions?.Offer(season);
        return _definitions is null ? EmptyListName : DatedDefinitions.ListName(season);
    }

    /// <inheritdoc cref="DatedDefinitions.ForgetBefore"/>
    public void ForgetBefore(long season) => _definitions?.ForgetBefore(season);

    /// <summary>The language itself, or English where the game does not speak it.</summary>
    public string LanguageFor(string code) => _stored.ContainsKey(TextsIn(code)) ? code : DefaultLanguage;

    /// <summary>What the code says in the language, or the code itself.</summary>
    public string GetText(string code, string language) => _texts.GetOrAdd(LanguageFor(language), ReadTexts).GetValueOrDefault(code, code);

    public ServerAnswer Get(string name) => name switch
    {
        ListName => _list,
        EmptyListName => EmptyList,
        _ when _definitions?.Get(name) is { } dated => dated,
        _ when name.StartsWith(Folder, StringComparison.Ordinal) && _paths.TryGetValue(name[Folder.Length..], out var path) =>
            new ServerAnswer(200, "application/octet-stream", File.ReadAllBytes(path)),
        _ => ServerAnswer.Refused(404),
    };

    private Dictionary<string, string> ReadTexts(string language)
    {
        Dictionary<string, string> texts = [];
        foreach (var line in _stored.TryGetValue(TextsIn(language), out var stored) ? File.ReadLines(_paths[stored]) : [])
        {
            if (line.Split("*#*", 2) is [var code, var text])
                texts.TryAdd(code, text);
        }
        return texts;
    }

    private static string TextsIn(string language) => $"CSV/{language}/localization2.csv";

    private static string Locate(string folder, string stored) =>
        Path.Combine(folder, stored) is var beside && File.Exists(beside) ? beside : Path.Combine(folder, InstalledFiles, stored);
}
