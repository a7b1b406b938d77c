namespace Ostrel.Game.Tests;

/// <summary>A device clock that stands still until a test moves it.</summary>
public sealed class ManualClock(DateTimeOffset start) : TimeProvider
{
    private readonly DateTimeOffset _start = start;

    public DateTimeOffset Now { get; set; } = start;

    /// <summary>How far the player has set the time of day away from the true one.</summary>
    public TimeSpan Wrong { get; set; }

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    public override DateTimeOffset GetUtcNow() => Now + Wrong;

    public override long GetTimestamp() => (Now - _start).Ticks;
}
