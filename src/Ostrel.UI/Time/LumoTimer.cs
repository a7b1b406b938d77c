namespace Ostrel.UI;

/// <summary>A timer whose callback comes back to the thread that started it, between two frames.</summary>
public sealed class LumoTimer : ITimer
{
    private Timer? _timer;
    private Action? _callback;

    public void Init(Action callback, int delay, bool repeat)
    {
        Stop();
        _callback = callback;
        var home = SynchronizationContext.Current ?? new SynchronizationContext();
        Timer? timer = null;
        timer = new Timer(_ => home.Post(_ => Execute(timer, repeat), null));
        _timer = timer;
        timer.Change(delay, repeat ? Math.Max(delay, 1) : Timeout.Infinite);
    }

    public void Stop()
    {
        _timer?.Dispose();
        _timer = null;
        _callback = null;
    }

    private void Execute(Timer? source, bool repeat)
    {
        // Posted before the timer was stopped or started anew.
        if (source != _timer || _callback is not { } callback)
            return;
        callback();
        if (!repeat && source == _timer)
            Stop();
    }
}
