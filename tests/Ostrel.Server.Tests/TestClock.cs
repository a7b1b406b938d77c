/*
 * Gives the server a time that stands still until a test moves it.
 */
namespace Ostrel.Server.Tests;

public sealed class TestClock : TimeProvider
{
    public DateTimeOffset Time { get; set; } = new(2026, 7, 1, 12, 0, 0, TimeSpan.Zero);

    public override DateTimeOffset GetUtcNow() => Time;
}
