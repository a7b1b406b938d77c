namespace Ostrel.Game.Services;

/// <summary>Which sounds rest because they were heard often enough. The bell of the harbour is also that of the sea, so they rest together.</summary>
internal sealed class AmbientTurns
{
    private readonly Dictionary<string, (int Count, double End)> _heard = [];

    public bool IsAwake(AmbientData ambient) => LeftOf(ambient) > 0;

    /// <summary>How often it may sound before its next rest.</summary>
    public int LeftOf(AmbientData ambient)
    {
        var (count, end) = _heard.GetValueOrDefault(ambient.AmbientName);
        return count < ambient.RepeatCount ? ambient.RepeatCount - count
            : SynchronizedTime.LocalTime < end + ambient.Delay ? 0 : ambient.RepeatCount;
    }

    /// <summary>It begins to sound, for so many seconds.</summary>
    public void Note(AmbientData ambient, double length)
    {
        var count = ambient.RepeatCount - LeftOf(ambient) + 1;
        _heard[ambient.AmbientName] = (count, SynchronizedTime.LocalTime + length * 1000);
    }
}
