/*
 * Counts elapsed time from this object's creation and reads the date from the same provider.
 */
namespace Ostrel.UI;

/// <summary>The system's clock.</summary>
public sealed class LumoTime(TimeProvider? clock = null) : ITime
{
    private readonly TimeProvider _clock = clock ?? TimeProvider.System;
    /// <summary>
    /// The system provider's stamp is monotonic, so setting the wall clock does not shift elapsed
    /// time.
    /// </summary>
    private readonly long _start = (clock ?? TimeProvider.System).GetTimestamp();

    public int GetElapsedTimeInMs() => (int)_clock.GetElapsedTime(_start).TotalMilliseconds;

    public double GetTimestamp() => (_clock.GetUtcNow() - DateTimeOffset.UnixEpoch).TotalMilliseconds;
}
