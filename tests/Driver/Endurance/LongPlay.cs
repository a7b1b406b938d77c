using System.Reflection;
using Ostrel.Game.Foundation;
using Ostrel.Game.UI;
using Ostrel.UI;

namespace Ostrel.Tests;

/// <summary>The monkey plays one single session. After each tenth of it the windows are closed and what the game holds is counted.</summary>
public sealed class LongPlay(City city, int seed, TextWriter report)
{
    /// <summary>For the whole process.</summary>
    internal const int MostMegabytes = 700;

    private const int Rounds = 10;
    private const int ShownFields = 8;

    /// <summary>The city grows, an event may run, and a window's layout is read when it is first opened.</summary>
    private const double Leeway = 1.25;

    /// <summary>By so many taps every picture, model and layout has been loaded, and memory may hardly grow any more.</summary>
    private const int TapsToSettle = 50_000;
    private const double SettledLeeway = 1.05;

    /// <summary>In the settings; they begin the game anew.</summary>
    private static readonly string[] WaysOut = ["btnLogout", "btnLanguage", "btnShipflow", "btnDeleteAccount", "btnPortal"];

    private readonly List<Census> _counts = [];
    private object? _session;
    private int _taps;

    public List<string> Faults { get; } = [];

    public void Run(int taps)
    {
        var monkey = new Monkey(city.DecodingEveryPicture(), seed, report) { Restarts = false, BeforeEachAction = player => Watch(player, taps / Rounds) };
        monkey.Run(taps + 1);
        Faults.AddRange(monkey.Faults);
        Judge(_counts[0], _counts[^1]);
        if (taps / 2 >= TapsToSettle)
            Compare("megabytes at half time", _counts[(Rounds / 2) - 1].Memory, _counts[^1].Memory, SettledLeeway);
    }

    private void Watch(GamePlayer player, int round)
    {
        if ((_session ??= GameContext.UI) != GamePlayer.UI)
        {
            Fault($"The game began anew before tap {_taps}.");
            _session = null;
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
        player.Attend();
        GameContext.ModelsController.GoToCity();
        player.Wait(seconds: 10);
        player.Attend();
        _counts.Add(Census.Of(player, withWays: _counts.Count >= Rounds - 1));
        report.WriteLine($"{done} taps, level {player.Level}: {_counts[^1]}");
    }

    private void Judge(Census first, Census last)
    {
        foreach (var (field, (_, way)) in last.Fields.Where(held => GrewInMostRounds(held.Key)).OrderByDescending(static held => held.Value.Amount))
            report.WriteLine($"Keeps growing: {string.Join(' ', AmountsIn(field))} in {way}");
        foreach (var (field, (_, way)) in last.Fields.OrderBy(held => AmountsIn(held.Key).First() - held.Value.Amount).Take(ShownFields))
            report.WriteLine($"Has grown most: {string.Join(' ', AmountsIn(field))} in {way}");
        Compare("megabytes", first.Memory, last.Memory);
        Compare("listeners", first.Listeners, last.Listeners);
        Compare("triggers", first.Triggers, last.Triggers);
        Compare("textures", first.Textures, last.Textures);
        if (_counts.Max(static census => census.Process) is > MostMegabytes and var process)
            Fault($"The process has taken {process:0} MB.");
    }

    private IEnumerable<int> AmountsIn(FieldInfo field) => _counts.Select(census => census.Fields.GetValueOrDefault(field).Amount);

    private bool GrewInMostRounds(FieldInfo field) =>
        AmountsIn(field).Zip(AmountsIn(field).Skip(1)).Count(static pair => pair.Second > pair.First) >= Rounds - 2;

    private void Compare(string what, double first, double last, double leeway = Leeway)
    {
        if (last > first * leeway)
            Fault($"{first:0} {what} have become {last:0}.");
    }

    private void Fault(string fault)
    {
        Faults.Add(fault);
        report.WriteLine(fault);
    }
}
