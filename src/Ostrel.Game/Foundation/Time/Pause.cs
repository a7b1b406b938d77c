namespace Ostrel.Game.Foundation;

/// <summary>Between two requests to the server: an answer that changes nothing must not be met with the same question at once.</summary>
public sealed class Pause
{
    private const int Seconds = 30;

    /// <summary>In server time.</summary>
    public int End { get; private set; }

    /// <summary>True when none is running; then the next one begins.</summary>
    public bool Take(int now)
    {
        if (now < End)
            return false;
        End = now + Seconds;
        return true;
    }

    public void Reset() => End = 0;
}
