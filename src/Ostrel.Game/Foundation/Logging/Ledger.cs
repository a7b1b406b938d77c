using System.Globalization;

namespace Ostrel.Game.Foundation;

/// <summary>
/// What each action brings the player and costs him, in one line: "FinishQuestCommand > AddRewardsCommand: +200 coins". The lines
/// stand in his log file, for a reward that came twice is only understood by who paid it.
/// </summary>
public static class Ledger
{
    private static readonly Logger Log = Logger.Of(typeof(Ledger));
    private static Page? _open;

    /// <summary>Whatever is noted until the page is closed belongs to this action.</summary>
    public static IDisposable Open(string action) => _open = new Page(action, _open);

    public static void Note(double change, string what)
    {
        if (change != 0)
            Note(change.ToString("+0.##;-0.##", CultureInfo.InvariantCulture) + " " + what);
    }

    public static void Note(string change)
    {
        if (_open is { } page)
            page.Changes.Add(change);
        else
            Log.Info("Without a command: " + change);
    }

    private sealed class Page(string action, Page? outer) : IDisposable
    {
        private readonly string _who = outer is null ? action : $"{outer._who} > {action}";

        public List<string> Changes { get; } = [];

        public void Dispose()
        {
            _open = outer;
            if (Changes.Count > 0)
                Log.Info($"{_who}: {string.Join(", ", Changes)}");
        }
    }
}
