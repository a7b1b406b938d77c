namespace Devari2D;

/// <summary>
/// Does a click count? A double click is one click, so near a click that something has answered none counts for half a second, except on what is
/// made for quick ones. Nor does one count anywhere right after a window has come by itself: it was meant for what was there before. Whoever
/// clicks on and on is heard after that, and a drag always is.
/// </summary>
public sealed class ClickGuard
{
    /// <summary>A slow double click.</summary>
    private const double QuietMs = 500;

    /// <summary>A frame that takes long shows nothing new meanwhile, so it counts as a short one.</summary>
    private const double LongestFrameMs = 100;

    private double _quietLeftMs;

    /// <summary>Where it is quiet; null for everywhere.</summary>
    private (double X, double Y)? _quietPlace;
    private (double X, double Y) _press;

    /// <summary>Pixels that a hand may slip during a click.</summary>
    public double Tolerance { get; set; }

    /// <summary>Something has come by itself, and no key counts either.</summary>
    public bool IsQuietEverywhere => _quietPlace is null && _quietLeftMs > 0;

    /// <summary>
    /// The press has ended without a release: another program has taken the player. What he held stays where it is, and nothing else comes of it.
    /// </summary>
    public bool IsPressLost { get; private set; }

    /// <summary>What happens now is the answer to a click or a key.</summary>
    internal bool IsAnswering { get; set; }

    public bool Counts(double x, double y) => _quietLeftMs <= 0 || (_quietPlace is { } place && !IsNear(place, x, y));

    /// <summary>Whether a release there still belongs to its press.</summary>
    public bool IsAtPress(double x, double y) => !IsPressLost && IsNear(_press, x, y);

    /// <summary>What a release is meant for: a click counts where it began.</summary>
    public (double X, double Y) AimOf(double x, double y) => IsAtPress(x, y) ? _press : (x, y);

    /// <summary>A window, or what is like one, has come or gone.</summary>
    public void Change() => (_quietLeftMs, _quietPlace) = (QuietMs, IsAnswering ? _press : null);

    /// <summary>Something answers the click.</summary>
    public void Spend()
    {
        if (IsAnswering)
            Change();
    }

    internal void Press(double x, double y) => (_press, IsPressLost) = ((x, y), false);

    internal void LosePress() => IsPressLost = true;

    internal void Update(double delta) => _quietLeftMs -= Math.Min(delta, LongestFrameMs);

    private bool IsNear((double X, double Y) place, double x, double y) => Math.Max(Math.Abs(x - place.X), Math.Abs(y - place.Y)) < Tolerance;
}
