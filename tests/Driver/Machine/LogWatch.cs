namespace Ostrel.Tests;

/// <summary>Reads the logs of game and server. A game that is well has nothing to warn of.</summary>
internal sealed class LogWatch : ILogTarget
{
    /// <summary>The game goes on without these and says so only in passing.</summary>
    private static readonly string[] Missing = ["Not loaded: ", "Missing ui descriptor: ", "Unknown state: "];

    private readonly Lock _lock = new();
    private readonly List<string> _tolerated = [];
    private readonly List<string> _faults = [];
    private Exception? _cause;

    /// <summary>What would be a fault is written to the console instead.</summary>
    public bool OnlyShows { get; set; }

    private static bool EchoAll { get; } = Environment.GetEnvironmentVariable("OSTREL_LOG") is { Length: > 0 };

    public void Tolerate(string words)
    {
        lock (_lock)
            _tolerated.Add(words);
    }

    public void StopTolerating(string words)
    {
        lock (_lock)
            _tolerated.Remove(words);
    }

    public void Log(LogEntry entry)
    {
        // The diary of a tester's videos is written in warnings.
        if ((entry.Level <= LogLevel.Warn && entry.ShortName != nameof(VideoRewardsLog)) || Missing.Any(entry.Message.StartsWith))
            Add($"{LogMessageFormatter.LevelName(entry.Level)} of {entry.ShortName}: {entry.Message}", entry.Cause);
        else if (EchoAll)
            Console.Error.WriteLine(LogMessageFormatter.Format(entry));
    }

    public void OfServer(string message) => Add($"The server says: {message}", null);

    /// <summary>No story tolerates an error that nobody caught.</summary>
    public void OfEngine(Exception error)
    {
        if (OnlyShows)
            return;
        lock (_lock)
        {
            _faults.Add($"Uncaught: {error.Message}");
            _cause ??= error;
        }
    }

    /// <summary>Null when there were none since the last call.</summary>
    public (string Text, Exception? Cause)? TakeFaults()
    {
        lock (_lock)
        {
            if (_faults.Count == 0)
                return null;
            var taken = (string.Join('\n', _faults.Distinct()), _cause);
            _faults.Clear();
            _cause = null;
            return taken;
        }
    }

    private void Add(string line, Exception? cause)
    {
        if (OnlyShows || EchoAll)
            Console.Error.WriteLine(line);
        lock (_lock)
        {
            if (OnlyShows || _tolerated.Exists(line.Contains))
                return;
            _faults.Add(line);
            _cause ??= cause;
        }
    }
}
