using Devari2D;

namespace Ostrel.Tests;

/// <summary>The game's work on other threads. Its results come between two frames, in the order in which it was begun.</summary>
internal sealed class HeldWork
{
    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(2);

    private readonly Queue<(Task Work, Action Release)> _running = new();

    public void Add(Task work, Action release) => _running.Enqueue((work, release));

    /// <summary>Waits for all of it, and for what its results begin. False when some never ends.</summary>
    public bool Finish()
    {
        var engine = Engine.Instance;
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
        while (_running.TryDequeue(out var next))
            Task.WaitAny([next.Work], Patience);
    }
}
