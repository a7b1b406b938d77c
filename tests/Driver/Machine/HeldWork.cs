namespace Ostrel.Tests;

/// <summary>The game's work on other threads. Its results come between two frames, in the order in which it was begun.</summary>
internal sealed class HeldWork
{
    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(2);

    private readonly Queue<(Task Work, Action Release)> _running = new();

    /// <summary>An answer that is late, and when it comes.</summary>
    private readonly List<(Task Work, Action Release, DateTimeOffset Due)> _late = [];

    /// <summary>When the result of the next piece of work comes, if not at once.</summary>
    public DateTimeOffset? NextIsDue { private get; set; }

    public void Add(Task work, Action release)
    {
        if (NextIsDue is { } due)
            _late.Add((work, release, due));
        else
            _running.Enqueue((work, release));
        NextIsDue = null;
    }

    public void ReleaseLate(DateTimeOffset now)
    {
        // In every frame, so it must not allocate.
        for (var i = 0; i < _late.Count;)
        {
            if (_late[i].Due > now)
            {
                i++;
                continue;
            }
            _running.Enqueue((_late[i].Work, _late[i].Release));
            _late.RemoveAt(i);
        }
    }

    /// <summary>Waits for all of it, and for what its results begin. False when some never ends.</summary>
    public bool Finish()
    {
        var engine = Engine.Instance;
        // The server has its answer ready; only the way back is long.
        if (!_late.TrueForAll(static late => Task.WaitAny([late.Work], Patience) == 0))
            return false;
        while (_running.TryDequeue(out var next))
        {
            if (Task.WaitAny([next.Work], Patience) < 0)
                return false;
            next.Release();
            engine.MainThread.Pump(engine.ReportError);
        }
        return true;
    }

    /// <summary>The program has ended: nobody takes the results, and no file is written after this.</summary>
    public void Drop()
    {
        ReleaseLate(DateTimeOffset.MaxValue);
        while (_running.TryDequeue(out var next))
            Task.WaitAny([next.Work], Patience);
    }
}
