namespace Ostrel.Tests;

/// <summary>The one clock of game and server. It stands still until it is moved, or let go.</summary>
internal sealed class StoryClock(DateTimeOffset start) : TimeProvider
{
    private long _ticks = start.UtcTicks;
    private long? _runsSince;

    public override DateTimeOffset GetUtcNow() =>
        new(Interlocked.Read(ref _ticks) + (_runsSince is { } since ? GetElapsedTime(since).Ticks : 0), TimeSpan.Zero);

    public void Advance(double milliseconds) => Interlocked.Add(ref _ticks, (long)(milliseconds * TimeSpan.TicksPerMillisecond));

    public void Run() => _runsSince ??= GetTimestamp();
}
