namespace Ostrel.Game.Foundation;

/// <summary>Wakes its owner at a server time. It rings once; the owner sets it again when there is more to wait for.</summary>
public sealed class Alarm(Action ring) : IDisposable
{
    private const int LongestWait = 7 * SynchronizedTime.OneDayInSeconds;

    private bool _disposed;

    /// <summary>The server second at which it rings; null while it is not set.</summary>
    public int? Time { get; private set; }

    private static SynchronizedTime Clock => SynchronizedTime.GetInstance();

    /// <summary>Replaces the time. One that has passed rings in the next frame; null switches the alarm off.</summary>
    public void Set(int? time)
    {
        Clock.RemoveTrigger(OnTrigger);
        Time = _disposed ? null : time;
        if (Time is { } due)
            Clock.AddTrigger(OnTrigger, Math.Clamp(due - Clock.TimestampInMs / 1000, 0, LongestWait));
    }

    /// <summary>Sets it to the earliest of some times; without any it is off.</summary>
    public void SetToFirstOf(IEnumerable<int?> times) => Set(times.Min());

    public void Dispose()
    {
        _disposed = true;
        Set(null);
    }

    private void OnTrigger()
    {
        if (Time > Clock.Timestamp)
        {
            Set(Time);
            return;
        }
        Time = null;
        ring();
    }
}
