namespace Ostrel.UI;

/// <summary>The time source and the kind of timer of the whole program.</summary>
public static class TimeUtils
{
    private static ITime _time = new LumoTime();
    private static Func<ITimer> _newTimer = static () => new LumoTimer();
    private static bool _otherTimer;

    /// <summary>The time source may be replaced again and again, another kind of timer only once.</summary>
    public static void Init<TTimer>(ITime time)
        where TTimer : ITimer, new()
    {
        if (_otherTimer)
            throw new InvalidOperationException("Timer already initialized!");
        _time = time;
        _newTimer = static () => new TTimer();
        _otherTimer = typeof(TTimer) != typeof(LumoTimer);
    }

    public static ITime GetTime() => _time;

    public static ITimer OnNextFrameTimer(Action callback) => Start(callback, 0, repeat: false);

    public static ITimer TimeoutTimer(Action callback, int delay) => Start(callback, delay, repeat: false);

    public static ITimer IntervalTimer(Action callback, int delay) => Start(callback, delay, repeat: true);

    private static ITimer Start(Action callback, int delay, bool repeat)
    {
        var timer = _newTimer();
        timer.Init(callback, delay, repeat);
        return timer;
    }
}
