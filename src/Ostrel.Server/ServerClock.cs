namespace Ostrel.Server;

/// <summary>
/// The device's clock in whole seconds plus a lead, never behind what was already saved or said: after the player has set his clock
/// back, voyages and buildings go on from where they were, also while the game is closed.
/// </summary>
internal sealed class ServerClock(TimeProvider device, long newestSaved, long lead = 0)
{
    public const int SecondsPerHour = 3600;
    public const int SecondsPerDay = 86400;

    /// <summary>The game's times end early in 2038, and it looks some weeks ahead.</summary>
    private const long Latest = int.MaxValue - 90L * SecondsPerDay;

    /// <summary>New Year 2026: where a first city begins when the device's date is of no use.</summary>
    private const long FirstTime = 1_767_225_600;

    /// <summary>A clock that was put right is not right to the second.</summary>
    private const int Tolerance = 5;

    private readonly Lock _lock = new();
    private long _newest = Math.Min(newestSaved + 1, Latest);
    private long _lead = lead;

    public long Now
    {
        get
        {
            lock (_lock)
            {
                var shown = device.GetUtcNow().ToUnixTimeSeconds();
                if (shown >= _newest - Tolerance && shown <= Latest)
                    // The device has caught up. With its lead kept, a clock that is put right would throw the game forward.
                    _lead = 0;
                else if (shown + _lead > Latest)
                    _lead = Math.Max(_newest, FirstTime) - shown;
                else
                    _lead = Math.Max(_lead, _newest - shown);
                return _newest = Math.Max(_newest, shown + _lead);
            }
        }
    }

    /// <summary>To be kept for the next start.</summary>
    public long Lead
    {
        get
        {
            lock (_lock)
                return _lead;
        }
    }
}
