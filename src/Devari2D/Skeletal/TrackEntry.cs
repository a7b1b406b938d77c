namespace Devari2D;

/// <summary>An animation that plays on one track.</summary>
public sealed class TrackEntry(SkeletonAnimation animation, bool loop)
{
    public SkeletonAnimation Animation { get; } = animation;

    public bool Loop { get; } = loop;

    /// <summary>Seconds within the animation; it stands still at the end unless it loops.</summary>
    public double Time { get; internal set; }

    internal bool Started { get; set; }

    internal bool Ended { get; set; }
}
