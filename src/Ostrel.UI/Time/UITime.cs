using Devari2D;

namespace Ostrel.UI;

/// <summary>The clock of one UI: it adds up the engine's frames and runs timeouts and intervals from them.</summary>
public sealed class UITime : IDisposable
{
    private readonly List<TimeData> _timeouts = [];
    private readonly List<TimeData> _intervals = [];
    private Engine? _engine;
    private double _elapsed;
    private int _lastTimeout;
    private int _lastInterval;

    public UITime(Engine engine)
    {
        _engine = engine;
        engine.OnUpdate.Add(OnUpdate);
    }

    public int ElapsedTimeInMs => (int)NumberUtils.Round(_elapsed);

    /// <summary>Calls once after the delay in milliseconds, at the earliest in the next frame.</summary>
    public int SetTimeout(Action callback, double delay)
    {
        _timeouts.Add(new TimeData(++_lastTimeout, callback, delay));
        return _lastTimeout;
    }

    public void ClearTimeout(int handle) => Clear(_timeouts, handle);

    public int SetInterval(Action callback, double delay)
    {
        _intervals.Add(new TimeData(++_lastInterval, callback, delay));
        return _lastInterval;
    }

    public void ClearInterval(int handle) => Clear(_intervals, handle);

    public int NextFrame(Action callback) => SetTimeout(callback, 0);

    public void ClearNextFrame(int handle) => ClearTimeout(handle);

    public void Dispose()
    {
        _engine?.OnUpdate.Remove(OnUpdate);
        _engine = null;
    }

    private void OnUpdate(double delta)
    {
        _elapsed += delta;
        Visit(_timeouts, delta, repeat: false);
        Visit(_intervals, delta, repeat: true);
    }

    // From the last to the first: what a callback adds lies behind the visited range and waits for the next frame.
    private static void Visit(List<TimeData> entries, double delta, bool repeat)
    {
        for (var i = entries.Count - 1; i >= 0; i--)
        {
            var entry = entries[i];
            if (entry.Removed)
            {
                entries.RemoveAt(i);
                continue;
            }
            entry.Left -= delta;
            if (entry.Left > 0)
                continue;
            entry.Removed = !repeat;
            entry.Left = entry.Delay;
            entry.Callback();
        }
    }

    private static void Clear(List<TimeData> entries, int handle)
    {
        foreach (var entry in entries)
        {
            if (entry.Handle != handle)
                continue;
            entry.Removed = true;
            return;
        }
    }

    private sealed class TimeData(int handle, Action callback, double delay)
    {
        public int Handle { get; } = handle;

        public Action Callback { get; } = callback;

        public double Delay { get; } = delay;

        public double Left { get; set; } = delay;

        public bool Removed { get; set; }
    }
}
