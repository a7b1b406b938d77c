namespace Ostrel.Game.Foundation;

/// <summary>
/// The clock in server time, and everything that happens by it: triggers at a server time, tickers in every frame,
/// timeouts and intervals after a delay. What is removed during a frame is only marked and leaves at the end of its
/// pass, so callbacks may add and remove as they like.
/// </summary>
public sealed class SynchronizedTime
{
    public const int OneDayInSeconds = 86400;

    /// <summary>An answer that took longer says too little about the server's present time.</summary>
    private const double LongestResponseInMs = 2000;

    /// <summary>Seconds: a clock that is set by hand is right to the minute or two.</summary>
    private const int PutRightTolerance = 120;

    private static readonly TimerList Timeouts = new();
    private static readonly TimerList Intervals = new();
    private static SynchronizedTime? _instance;

    private readonly List<Trigger> _triggers = [];
    private readonly List<Ticker> _tickers = [];
    private IStage? _stage;
    private int _diffToServer;

    /// <summary>Seconds by which the device's clock was set back.</summary>
    private int _setBack;
    private double _lastTime;

    private SynchronizedTime()
    {
    }

    /// <summary>The device's clock. Only tests replace it.</summary>
    public static TimeProvider Device { get; set; } = DeviceClock.Instance;

    /// <summary>The device's time at which the present start-up began.</summary>
    public static double StartTime { get; set; }

    /// <summary>The device's time in milliseconds since 1970.</summary>
    public static double LocalTime => (Device.GetUtcNow() - DateTimeOffset.UnixEpoch).TotalMilliseconds;

    /// <summary>Server time in whole seconds.</summary>
    public int Timestamp { get; private set; }

    public double TimestampInMs { get; private set; }

    public static SynchronizedTime GetInstance() => _instance ??= new SynchronizedTime();

    /// <summary>Milliseconds since the present start-up began.</summary>
    public static int GetTimer() => (int)(LocalTime - StartTime);

    /// <summary>Calls back once, after a delay in milliseconds.</summary>
    public static int SetTimeout(Action callback, double delay) => Timeouts.Add(callback, delay, repeat: false);

    public static void ClearTimeout(int handle) => Timeouts.Remove(handle);

    public static int NextFrame(Action callback) => SetTimeout(callback, 0);

    public static void ClearNextFrame(int handle) => ClearTimeout(handle);

    /// <summary>Calls back again and again, each time after a delay in milliseconds.</summary>
    public static int SetInterval(Action callback, double delay) => Intervals.Add(callback, delay, repeat: true);

    public static void ClearInterval(int handle) => Intervals.Remove(handle);

    /// <summary>Lets the frames of a stage drive the clock.</summary>
    public SynchronizedTime Init(IStage stage)
    {
        if (_stage != stage)
            _stage?.OnUpdate.Remove(OnUpdate);
        _lastTime = LocalTime;
        _setBack = 0;
        _stage = stage;
        stage.OnUpdate.Add(OnUpdate);
        return this;
    }

    /// <summary>Ends everything that waits; the clock itself goes on.</summary>
    public void Stop()
    {
        Timeouts.RemoveAll();
        Intervals.RemoveAll();
        foreach (var ticker in _tickers)
            ticker.Removed = true;
        foreach (var trigger in _triggers)
            trigger.Removed = true;
    }

    /// <summary>Sets the server's time, in seconds. The response time is that of the request that brought it.</summary>
    public void UpdateTimestamp(int timestamp, double? responseTimeInMs = null)
    {
        if (responseTimeInMs > LongestResponseInMs)
            return;
        Timestamp = timestamp;
        TimestampInMs = timestamp * 1000.0;
        _diffToServer = timestamp - WholeSeconds(LocalTime);
    }

    /// <summary>Calls back when so many seconds of server time have passed. A callback that already waits keeps its time.</summary>
    public void AddTrigger(Action callback, double delayInSeconds, bool repeat = false)
    {
        if (HasTrigger(callback))
            return;
        var delay = delayInSeconds * 1000;
        _triggers.Add(new Trigger(callback, delay, repeat) { DueTime = TimestampInMs + delay });
    }

    public bool HasTrigger(Action callback) => Find(_triggers, callback) is not null;

    public void RemoveTrigger(Action callback)
    {
        if (Find(_triggers, callback) is { } trigger)
            trigger.Removed = true;
    }

    /// <summary>Calls back once, at the next midnight of server time.</summary>
    public void AtMidnight(Action callback) =>
        AddTrigger(callback, OneDayInSeconds - Timestamp % OneDayInSeconds);

    /// <summary>Calls back in every frame, with the milliseconds since the last one.</summary>
    public void AddTicker(Action<double> callback)
    {
        if (!HasTicker(callback))
            _tickers.Add(new Ticker(callback));
    }

    public bool HasTicker(Action<double> callback) => Find(_tickers, callback) is not null;

    public void RemoveTicker(Action<double> callback)
    {
        if (Find(_tickers, callback) is { } ticker)
            ticker.Removed = true;
    }

    private static int WholeSeconds(double milliseconds) => (int)Math.Floor(milliseconds / 1000);

    private static TEntry? Find<TEntry>(List<TEntry> entries, Delegate callback)
        where TEntry : Entry
    {
        var owner = callback.Target;
        foreach (var entry in entries)
        {
            if (entry.Owner == owner && !entry.Removed && entry.Callback.Equals(callback))
                return entry;
        }
        return null;
    }

    private static void Sweep<TEntry>(List<TEntry> entries)
        where TEntry : Entry => entries.RemoveAll(static entry => entry.Removed);

    /// <summary>One callback that fails must not keep the others waiting, perhaps for ever.</summary>
    private static void Call(Action callback)
    {
        try
        {
            callback();
        }
        catch (Exception error)
        {
            Engine.Instance.ReportError(error);
        }
    }

    private void OnUpdate(double frameDelta)
    {
        var now = LocalTime;
        var elapsed = now - _lastTime;
        _lastTime = now;
        // The device's clock may be set back: such a frame counts for nothing, and the server's time goes on.
        if (elapsed <= 0)
        {
            var back = (int)Math.Round(-elapsed / 1000);
            _diffToServer += back;
            _setBack += back;
            return;
        }
        // Nor does any time pass when it is put right again.
        if (_setBack > 0 && Math.Abs(elapsed / 1000 - _setBack) < PutRightTolerance)
        {
            var forward = Math.Min(_setBack, WholeSeconds(elapsed));
            _diffToServer -= forward;
            _setBack -= forward;
            elapsed -= forward * 1000.0;
        }
        TimestampInMs = now + _diffToServer * 1000.0;
        Timestamp = _diffToServer + WholeSeconds(now);
        UpdateTriggers();
        UpdateTickers(elapsed);
        Timeouts.Update(elapsed);
        Intervals.Update(elapsed);
    }

    private void UpdateTriggers()
    {
        var count = _triggers.Count;
        for (var i = 0; i < count; i++)
        {
            var trigger = _triggers[i];
            // The server may have corrected the time to an earlier one.
            if (trigger.Repeat)
                trigger.DueTime = Math.Min(trigger.DueTime, TimestampInMs + trigger.Delay);
            if (trigger.Removed || trigger.DueTime > TimestampInMs)
                continue;
            // Counted from now: after a long pause a repeating trigger fires once, not once for every missed time.
            if (trigger.Repeat)
                trigger.DueTime = TimestampInMs + trigger.Delay;
            else
                trigger.Removed = true;
            Call(trigger.Call);
        }
        Sweep(_triggers);
    }

    private void UpdateTickers(double elapsed)
    {
        var count = _tickers.Count;
        for (var i = 0; i < count; i++)
        {
            var ticker = _tickers[i];
            if (ticker.Removed)
                continue;
            try
            {
                ticker.Call(elapsed);
            }
            catch (Exception error)
            {
                Engine.Instance.ReportError(error);
            }
        }
        Sweep(_tickers);
    }

    private abstract class Entry(Delegate callback)
    {
        public Delegate Callback { get; } = callback;

        /// <summary>Every ship at sea has its triggers, and telling owners apart is far quicker than comparing callbacks.</summary>
        public object? Owner { get; } = callback.Target;

        public bool Removed { get; set; }
    }

    private sealed class Trigger(Action call, double delay, bool repeat) : Entry(call)
    {
        public Action Call { get; } = call;

        public double Delay { get; } = delay;

        public bool Repeat { get; } = repeat;

        public double DueTime { get; set; }
    }

    private sealed class Ticker(Action<double> call) : Entry(call)
    {
        public Action<double> Call { get; } = call;
    }

    private sealed class Timer(int handle, Action call, double delay, bool repeat) : Entry(call)
    {
        public int Handle { get; } = handle;

        public Action Call { get; } = call;

        public double Delay { get; } = delay;

        public bool Repeat { get; } = repeat;

        public double DelayLeft { get; set; } = delay;
    }

    private sealed class TimerList
    {
        private readonly List<Timer> _timers = [];
        private int _lastHandle;

        public int Add(Action callback, double delay, bool repeat)
        {
            _timers.Add(new Timer(++_lastHandle, callback, delay, repeat));
            return _lastHandle;
        }

        public void Remove(int handle)
        {
            foreach (var timer in _timers)
            {
                if (timer.Handle == handle)
                    timer.Removed = true;
            }
        }

        public void RemoveAll()
        {
            foreach (var timer in _timers)
                timer.Removed = true;
        }

        public void Update(double elapsed)
        {
            var count = _timers.Count;
            for (var i = 0; i < count; i++)
            {
                var timer = _timers[i];
                if (timer.Removed || (timer.DelayLeft -= elapsed) > 0)
                    continue;
                if (timer.Repeat)
                    timer.DelayLeft = timer.Delay;
                else
                    timer.Removed = true;
                Call(timer.Call);
            }
            Sweep(_timers);
        }
    }
}
