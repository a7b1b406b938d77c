namespace Ostrel.Game.Foundation;

/// <summary>The time of the game's windows: it goes on with the engine's frames.</summary>
public sealed class HostTime(Engine engine) : ITime
{
    private readonly double _start = engine.Time;

    public int GetElapsedTimeInMs() => (int)((engine.Time - _start) * 1000);

    public double GetTimestamp() => SynchronizedTime.LocalTime;
}
