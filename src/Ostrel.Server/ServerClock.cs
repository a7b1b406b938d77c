namespace Ostrel.Server;

/// <summary>
/// The device's clock in whole seconds, never behind what was already saved: after the player has set his clock back,
/// voyages and buildings go on from where they were.
/// </summary>
internal sealed class ServerClock(TimeProvider device, long newestSaved)
{
    private readonly long _ahead = Math.Max(0, newestSaved + 1 - device.GetUtcNow().ToUnixTimeSeconds());

    public long Now => device.GetUtcNow().ToUnixTimeSeconds() + _ahead;
}
