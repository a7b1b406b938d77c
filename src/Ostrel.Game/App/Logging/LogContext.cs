using System.Text;
using Ostrel.Game.Foundation;

namespace Ostrel.Game.App;

/// <summary>The latest lines of the log, which go with every report to show what led to it.</summary>
public static class LogContext
{
    private const int MostLines = 200;
    private const int MostCharacters = 10000;
    private const string Cut = "[...]";

    private static readonly LinkedList<string> Lines = [];

    public static void Add(string line)
    {
        Lines.AddLast(line);
        if (Lines.Count > MostLines)
            Lines.RemoveFirst();
    }

    /// <summary>The newest line first, as many as fit, and how the program has run so far.</summary>
    public static string GetText(int initCount)
    {
        var text = new StringBuilder();
        for (var node = Lines.Last; node is not null; node = node.Previous)
        {
            var line = node.Value;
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
