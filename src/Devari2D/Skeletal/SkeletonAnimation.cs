namespace Devari2D;

/// <summary>One movement of a skeleton: what its bones and slots do over time.</summary>
public sealed class SkeletonAnimation
{
    private readonly List<ITimeline> _timelines;

    internal SkeletonAnimation(List<ITimeline> timelines, KeyFrames<string>? events)
    {
        (_timelines, Events) = (timelines, events);
        Duration = events?.End ?? 0;
        foreach (var timeline in timelines)
            Duration = Math.Max(Duration, timeline.End);
    }

    /// <summary>Seconds.</summary>
    public double Duration { get; }

    internal KeyFrames<string>? Events { get; }

    internal void Apply(Skeleton skeleton, double time)
    {
        foreach (var timeline in _timelines)
            timeline.Apply(skeleton, time);
    }
}
