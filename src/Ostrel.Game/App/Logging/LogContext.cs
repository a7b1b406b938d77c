using System.Text;

namespace Ostrel.Game.App;

/// <summary>The latest lines of the log, which go with every report to show what led to it.</summary>
public static class LogContext
{
    private const int MostLines = 200;
    private const int MostCharacters = 10000;
    private const string Cut = "[...]";

    /// <summary>Written out only for a report, which few sessions ever make.</summary>
    private static readonly Queue<LogEntry> Entries = new(MostLines);

    public static void Add(LogEntry entry)
    {
        if (Entries.Count == MostLines)
            Entries.Dequeue();
        Entries.Enqueue(entry);
    }

    /// <summary>The newest line first, as many as fit, and how the program has run so far.</summary>
    public static string GetText(int initCount)
    {
        var text = new StringBuilder();
        foreach (var line in Entries.Reverse().Select(LogMessageFormatter.Format))
        {
            var room = MostCharacters - text.Length - 1;
            if (text.Length > 0)
                text.Append('\n');
            if (line.Length >= room)
            {
                text.Append(Cut).Append(line.AsSpan(Math.Clamp(line.Length - room + Cut.Length, 0, line.Length)));
                break;
            }
            text.Append(line);
        }
        return $"{text}\nInitCount: {initCount}\nDuration: {Utils.NumberText(SynchronizedTime.GetTimer() / 1000.0)}s";
    }
}
