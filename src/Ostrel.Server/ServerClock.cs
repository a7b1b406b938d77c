namespace Ostrel.Server;

/// <summary>
/// The device's clock in whole seconds, never behind what was already saved or said: after the player has set his clock
/// back, voyages and buildings go on from where they were.
/// </summary>
internal sealed class ServerClock(TimeProvider device, long newestSaved)
{
    public const int SecondsPerHour = 3600;
    public const int SecondsPerDay = 86400;

    private readonly Lock _lock = new();
    private long _newest = newestSaved + 1;
    private long _ahead;

    public long Now
    {
        get
        {
            lock (_lock)
            {
                var now = device.GetUtcNow().ToUnixTimeSeconds() + _ahead;
                _ahead += Math.Max(0, _newest - now);
                return _newest = Math.Max(_newest, now);
            }
        }
    }
}
