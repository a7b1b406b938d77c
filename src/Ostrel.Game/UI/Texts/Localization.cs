namespace Ostrel.Game.UI;

/// <summary>
/// Every text that a player reads, by its code: first the downloaded texts, then those that came with the program, then the
/// few that are needed when there are none.
/// </summary>
public sealed class Localization : ContextEventDispatcher, UIDataProvider
{
    private const string VariableReplace = "%s";
    private const string CodeEnd = "*#*";
    private const string LineBreak = "@@@";
    private const string DaysCode = "DST043";

    private static readonly Logger Log = Logger.Of<Localization>();

    private static readonly Dictionary<string, string> HardData = new()
    {
        ["SPCLMA001"] = "There is a new version of the game. Please restart to get it.",
        ["SPCLMA002"] = "New version",
        ["SPCLMA003"] = "You have signed in somewhere else. One harbour, one helm: please carry on there, or restart here.",
        ["SPCLMA004"] = "Man overboard",
        ["SPCLMA010"] = "The server has lost the thread. Please restart.",
        ["SPCLMA011"] = ErrorCode.WentWrong,
        ["SPCLMA013"] = "Restart",
    };

    private readonly Dictionary<string, string> _embeddedData = [];
    private readonly HashSet<string> _loggedLoca = [];
    private readonly HashSet<LocalizationId> _loadedLocalIds = [];
    private readonly Dictionary<string, int> _saidAt = [];
    private Dictionary<string, string>? _data;
    private int _said;

    /// <summary>One entry a line: the code, "*#*" and the text, in which "@@@" breaks the line.</summary>
    public static Dictionary<string, string> ParseData(string data)
    {
        var texts = new Dictionary<string, string>();
        // No font has these two letters.
        foreach (var line in data.Replace('ț', 't').Replace('Ț', 'T').Split('\n'))
        {
            var end = line.LastIndexOf(CodeEnd, StringComparison.Ordinal);
            var code = end < 0 ? "" : line[..end];
            var text = end < 0 ? line : line[(end + CodeEnd.Length)..];
            if (code.LastIndexOf(CodeEnd, StringComparison.Ordinal) is >= 0 and var before)
                code = code[(before + CodeEnd.Length)..];
            texts[code] = text.Replace(LineBreak, "\n", StringComparison.Ordinal);
        }
        texts[""] = "";
        return texts;
    }

    public bool Has(string key) => _data?.ContainsKey(key) == true || _embeddedData.ContainsKey(key) || HardData.ContainsKey(key);

    /// <summary>Puts each value in the place of the next "%s". A code without a text stands for itself between "!!".</summary>
    public string GetValue(string key, IReadOnlyList<object?>? values = null)
    {
        if (_data?.TryGetValue(key, out var text) == true)
        {
            if (key.Length == 0)
                return "!!!!";
        }
        else if (!_embeddedData.TryGetValue(key, out text))
        {
            if (HardData.TryGetValue(key, out text))
                return text;
            if (_loggedLoca.Add(key))
                Log.Verbose(LogLevel.Warn, "Missing loca code {0} ", tags: [LogTag.NeedCheck], parameters: [key]);
            return $"!!{key}!!";
        }
        // A value may hold a "%s" of its own, as a player's name can: the next one goes behind it.
        var start = 0;
        foreach (var value in values ?? [])
        {
            if (value is null || text.IndexOf(VariableReplace, start, StringComparison.Ordinal) is not (>= 0 and var at))
                continue;
            var inserted = UIText.Of(Utils.InText(value));
            text = string.Concat(text.AsSpan(0, at), inserted, text.AsSpan(at + VariableReplace.Length));
            start = at + inserted.Length;
        }
        return text;
    }

    /// <summary>
    /// One of several sentences for an occasion that comes often. Each code may have further wordings: CODE_2, CODE_3 and so on.
    /// None is said again before all others.
    /// </summary>
    public string SayAnother(IEnumerable<string> codes, IReadOnlyList<object?>? values = null) => GetValue(ChooseWording(codes), values);

    /// <summary>The code of the wording whose turn it is, for a sentence that stays while its values change.</summary>
    public string ChooseWording(IEnumerable<string> codes)
    {
        var next = codes.SelectMany(GetWordings).MinBy(code => _saidAt.GetValueOrDefault(code, -Random.Shared.Next()))!;
        _saidAt[next] = ++_said;
        return next;
    }

    /// <summary>Adds the texts of a downloaded file.</summary>
    public Dictionary<string, string> LoadLoca(string data, LocalizationId locaId)
    {
        var texts = ParseData(data);
        if (_data is null)
            _data = texts;
        else
            Merge(texts, _data);
        _loadedLocalIds.Add(locaId);
        DispatchEvent(new LocalizationEvent(locaId));
        return texts;
    }

    /// <summary>Adds the texts of a file that came with the program.</summary>
    public Dictionary<string, string> LoadEmbeddedLoca(string data) => LoadEmbedded(ParseData(data));

    public Dictionary<string, string> LoadEmbedded(Dictionary<string, string> newData)
    {
        Merge(newData, _embeddedData);
        return newData;
    }

    public bool IsLocaLoaded(LocalizationId? locaId) => locaId is not null && _loadedLocalIds.Contains(locaId);

    /// <summary>How a time of some days reads.</summary>
    public string GetDaysLoca() => GetValue(DaysCode);

    private IEnumerable<string> GetWordings(string code) =>
        Enumerable.Range(2, int.MaxValue - 2).Select(number => $"{code}_{number}").TakeWhile(Has).Prepend(code);

    private static void Merge(Dictionary<string, string> from, Dictionary<string, string> to)
    {
        foreach (var (code, text) in from)
            to[code] = text;
    }
}
