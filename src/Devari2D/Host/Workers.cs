namespace Devari2D;

/// <summary>Work beside the main thread whose result the game waits for.</summary>
public static class Workers
{
    /// <summary>
    /// For tests that must run alike on any machine: gets each piece of work as it begins, and the call that lets the game have
    /// its result. Without it results come as soon as they are there.
    /// </summary>
    internal static Action<Task, Action>? HoldBack { get; set; }

    public static Task<T> Run<T>(Func<T> work, CancellationToken stop = default)
    {
        var running = Task.Run(work, stop);
        if (HoldBack is not { } holdBack)
            return running;
        var held = new TaskCompletionSource<T>();
        holdBack(running, () => held.SetFromTask(running));
        return held.Task;
    }

    public static Task Run(Action work) => Run(() =>
    {
        work();
        return true;
    });

    /// <summary>Calls back on the main thread, between two frames, when work that is under way has ended, well or not.</summary>
    public static void After<T>(Task<T> running, Action<Task<T>> callback)
    {
        var mainThread = Engine.Instance.MainThread;
        if (HoldBack is { } holdBack)
            holdBack(running, Report);
        else
            running.ContinueWith(_ => Report(), TaskScheduler.Default);

        void Report() => mainThread.Post(() => callback(running));
    }
}
