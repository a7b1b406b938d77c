namespace Devari2D;

/// <summary>Plays animations on the tracks of one skeleton; later tracks go over earlier ones.</summary>
public sealed class AnimationState(SkeletonData data)
{
    private readonly List<TrackEntry?> _tracks = [];

    /// <summary>At the end of an animation, and at the end of every loop.</summary>
    public UISignal1<TrackEntry> OnComplete { get; } = new();

    /// <summary>With the name of the event that the animation has passed.</summary>
    public UISignal2<TrackEntry, string> OnEvent { get; } = new();

    public TrackEntry SetAnimation(int trackIndex, string name, bool loop)
    {
        var animation = data.FindAnimation(name) ?? throw new ArgumentException($"The skeleton has no animation {name}.");
        while (_tracks.Count <= trackIndex)
            _tracks.Add(null);
        var entry = new TrackEntry(animation, loop);
        _tracks[trackIndex] = entry;
        return entry;
    }

    public void Update(double seconds)
    {
        for (var i = 0; i < _tracks.Count; i++)
        {
            if (_tracks[i] is { Ended: false } entry)
                Advance(entry, seconds);
        }
    }

    public void Apply(Skeleton skeleton)
    {
        skeleton.SetToRest();
        foreach (var entry in _tracks)
            entry?.Animation.Apply(skeleton, entry.Time);
    }

    private void Advance(TrackEntry entry, double seconds)
    {
        var duration = entry.Animation.Duration;
        // An event at the very start belongs to the first update.
        var from = entry.Started ? entry.Time : -1;
        entry.Started = true;
        var to = entry.Time + seconds;
        if (to < duration)
        {
            entry.Time = to;
            FireEvents(entry, from, to);
            return;
        }
        FireEvents(entry, from, duration);
        if (entry.Loop && duration > 0)
        {
            // After a long pause the loops in between are passed over.
            entry.Time = to % duration;
            FireEvents(entry, -1, entry.Time);
        }
        else
        {
            entry.Time = duration;
            entry.Ended = !entry.Loop;
        }
        OnComplete.Dispatch(entry);
    }

    private void FireEvents(TrackEntry entry, double after, double until)
    {
        if (entry.Animation.Events is not { } events)
            return;
        for (var i = events.IndexAt(after) + 1; i < events.Count && events.TimeOf(i) <= until; i++)
            OnEvent.Dispatch(entry, events[i]);
    }
}
