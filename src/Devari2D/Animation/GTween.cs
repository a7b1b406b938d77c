namespace Devari2D;

/// <summary>Moves numbers over time: a sequence of steps, in each of which any number of changes run side by side.</summary>
public static class GTween
{
    private static readonly List<GTweenSequence?> Running = [];
    private static bool _gaps;

    /// <summary>Begins a sequence on the target and gives its first step; further calls on the step go on from there.</summary>
    public static GTweenStep Create(object target, bool autoRun = true)
    {
        var sequence = new GTweenSequence(target);
        if (autoRun)
            sequence.Run();
        return sequence.AddStep();
    }

    /// <summary>Stops the whole sequence that the step belongs to, without any completion.</summary>
    public static void Abort(GTweenStep? step) => step?.Sequence.Abort();

    /// <summary>Stops everything, at the end of a session.</summary>
    public static void AbortAll()
    {
        for (var i = Running.Count - 1; i >= 0; i--)
            Running[i]?.Abort();
    }

    /// <summary>Called once a frame by the engine, before the update listeners.</summary>
    internal static void Update(double seconds, Action<Exception> onError)
    {
        // Sequences begun during this pass have their first update in the next frame.
        var count = Running.Count;
        for (var i = 0; i < count; i++)
        {
            var sequence = Running[i];
            try
            {
                sequence?.Update(seconds);
            }
            catch (Exception error)
            {
                // It would fail again in every frame.
                sequence!.Abort();
                onError(error);
            }
        }
        if (!_gaps)
            return;
        _gaps = false;
        Running.RemoveAll(static sequence => sequence is null);
    }

    internal static void Add(GTweenSequence sequence) => Running.Add(sequence);

    internal static void Remove(GTweenSequence sequence)
    {
        Running[Running.IndexOf(sequence)] = null;
        _gaps = true;
    }
}
