using System.Reflection;

namespace Ostrel.Tests;

/// <summary>The monkey plays one single session. After each tenth of it the windows are closed and what the game holds is counted.</summary>
public sealed class LongPlay(City city, int seed, TextWriter report)
{
    /// <summary>For the whole process.</summary>
    internal const int MostMegabytes = 700;

    private const int Rounds = 10, LastRounds = 3;
    private const int LongestVoyage = 24;

    /// <summary>Festivals, barrels, wrecks and workshops set them, one day more than another.</summary>
    private const int AlarmsOfTheDay = 20;

    /// <summary>What grows by less is no explanation for lost memory.</summary>
    private const long ShownBytes = 100 * 1024;

    private const int ShownOwned = 5;

    /// <summary>An event may run, and the server remembers what the player has done.</summary>
    private const double Leeway = 1.05;

    /// <summary>Every model and layout, and as many pictures as the game keeps: which of them a player needs first is chance.</summary>
    private const int MostContent = 32, MostTextures = 200;

    /// <summary>Megabytes that runtime, monkey and censuses may take on the way.</summary>
    private const int GrowthOfOthers = 3;

    /// <summary>In the settings; they begin the game anew.</summary>
    private static readonly string[] WaysOut = ["btnLogout", "btnLanguage", "btnDeleteAccount", "btnPortal"];

    private readonly List<Census> _counts = [];
    private object? _session;
    private int? _season;
    private int _taps;

    public List<string> Faults { get; } = [];

    public void Run(int taps)
    {
        var monkey = new Monkey(city.DecodingEveryPicture(), seed, report) { Restarts = false, BeforeEachAction = player => Watch(player, taps / Rounds) };
        monkey.Run(taps + 1);
        Faults.AddRange(monkey.Faults);
        Judge(_counts[0], _counts[^1]);
    }

    private void Watch(GamePlayer player, int round)
    {
        _season ??= City.SeasonAt(player.Now);
        if ((_session ??= GameContext.UI) != GamePlayer.UI)
        {
            // Only a season brings a session of its own.
            if (City.SeasonAt(player.Now) == _season)
                Fault($"The game began anew before tap {_taps}.");
            (_session, _season) = (null, null);
            return;
        }
        // A tester can hold his tasks back, and then they pile up as he asked.
        GameContext.CommunicationStack.SynchroPaused = false;
        if (player.Sees(UIView.GameSettings))
        {
            foreach (var id in WaysOut.Where(player.Sees))
                player.Control(id).As<UIControl>().Enabled = false;
        }
        if (_taps++ is var done && (done == 0 || done % round != 0))
            return;
        ComeHome(player);
        _counts.Add(Census.Of(player, withWays: _counts.Count >= Rounds - 1));
        report.WriteLine($"{done} taps, level {player.Level}: {_counts[^1]}");
    }

    /// <summary>Each count meets the same state: no panel is open over the town, and every ship lies in the harbour.</summary>
    private static void ComeHome(GamePlayer player)
    {
        player.Attend();
        GameContext.ModelsController.GoToMapNoShip();
        player.Wait(hours: LongestVoyage);
        player.Attend();
        GameContext.ModelsController.GoToCity();
        player.Wait(seconds: 10);
        player.Attend();
    }

    private void Judge(Census first, Census last)
    {
        foreach (var (field, (bytes, way)) in last.Fields.OrderByDescending(static held => held.Value.Bytes))
        {
            if (bytes - BytesIn(first, field) > ShownBytes)
                report.WriteLine($"Has grown much: {Kilobytes(field)} KB in {way}");
            else if (GrewInMostRounds(field))
                report.WriteLine($"Keeps growing: {Kilobytes(field)} KB in {way}");
        }
        ReportOwners("More listen to", static census => census.ListenersOf);
        ReportOwners("More triggers of", static census => census.TriggersOf);
        Compare("megabytes of the session", static census => census.Session);
        Compare("listeners", static census => census.Listeners);
        Compare("triggers", static census => census.Triggers, AlarmsOfTheDay);
        Compare("listeners of a ship", static census => census.ListenersOfAShip);
        Limit("megabytes besides game and server", last.Others, first.Others + GrowthOfOthers);
        Limit("megabytes of content", last.Content, MostContent);
        Limit("megabytes of textures", last.TextureMemory, MostTextures);
        Limit("textures that nobody has", last.LostTextures, 0);
        Limit("megabytes of the process", _counts.Max(static census => census.Process), MostMegabytes);
    }

    private void ReportOwners(string what, Func<Census, Dictionary<Type, int>> held)
    {
        foreach (var owner in held(_counts[^1]).Keys)
        {
            var counts = _counts.Select(census => held(census).GetValueOrDefault(owner)).ToList();
            if (counts[^1] - counts[0] >= ShownOwned)
                report.WriteLine($"{what} {owner.Name}: {string.Join(' ', counts)}");
        }
    }

    private static long BytesIn(Census census, FieldInfo field) => census.Fields.GetValueOrDefault(field).Bytes;

    private string Kilobytes(FieldInfo field) => string.Join(' ', _counts.Select(census => BytesIn(census, field) / 1024));

    private bool GrewInMostRounds(FieldInfo field) =>
        _counts.Zip(_counts.Skip(1)).Count(pair => BytesIn(pair.Second, field) > BytesIn(pair.First, field)) >= Rounds - 2;

    /// <summary>What is lost stays lost, and what only happens to be at work is gone at one of the last counts.</summary>
    private void Compare(string what, Func<Census, double> held, int more = 0) =>
        Limit(what, _counts.TakeLast(LastRounds).Min(held), held(_counts[0]) * Leeway + more);

    private void Limit(string what, double amount, double most)
    {
        if (amount > most)
            Fault($"There are {amount:0.##} {what}, and {most:0.##} at most are allowed.");
    }

    private void Fault(string fault)
    {
        Faults.Add(fault);
        report.WriteLine(fault);
    }
}
