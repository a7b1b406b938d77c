/*
 * Applies the keys of an animation to a skeleton, one timeline for each animated property. Each
 * Apply finds the key at or before the time, does nothing if there is none, and holds the last
 * value after the final key. Bone timelines add to or multiply the present values and so expect a
 * bone at rest, while those for colour, attachment and draw order overwrite.
 */
namespace Devari2D;

/// <summary>What one property does during an animation. Before its first key the resting value stays.</summary>
internal interface ITimeline
{
    double End { get; }

    void Apply(Skeleton skeleton, double time);
}

/// <summary>Degrees added to the bone's rest.</summary>
internal sealed class RotateTimeline(int bone, KeyFrames<double> keys) : ITimeline
{
    public double End => keys.End;

    public void Apply(Skeleton skeleton, double time)
    {
        var index = keys.IndexAt(time);
        if (index < 0)
            return;
        var angle = keys[index];
        if (index + 1 < keys.Count)
        {
            // The shorter way round.
            var turn = Math.IEEERemainder(keys[index + 1] - angle, 360);
            // From 350 to 10 the turn is 20, not -340, so halfway on an even curve the angle is
            // 360.
            angle += turn * keys.ProgressAt(index, time);
        }
        skeleton.Bones[bone].Rotation += angle;
    }
}

internal sealed class TranslateTimeline(int bone, KeyFrames<GPoint> keys) : ITimeline
{
    public double End => keys.End;

    public void Apply(Skeleton skeleton, double time)
    {
        if (keys.IndexAt(time) is var index && index < 0)
            return;
        var move = keys.Between(index, time);
        skeleton.Bones[bone].X += move.X;
        skeleton.Bones[bone].Y += move.Y;
    }
}

internal sealed class ScaleTimeline(int bone, KeyFrames<GPoint> keys) : ITimeline
{
    public double End => keys.End;

    public void Apply(Skeleton skeleton, double time)
    {
        if (keys.IndexAt(time) is var index && index < 0)
            return;
        // Multiplies the resting scale: a rest of 2 and a key of 1.5 give 3.
        var scale = keys.Between(index, time);
        skeleton.Bones[bone].ScaleX *= scale.X;
        skeleton.Bones[bone].ScaleY *= scale.Y;
    }
}

internal sealed class ColorTimeline(int slot, KeyFrames<GFloat4> keys) : ITimeline
{
    public double End => keys.End;

    public void Apply(Skeleton skeleton, double time)
    {
        if (keys.IndexAt(time) is var index && index < 0)
            return;
        var from = keys[index];
        // At the last key both ends are the same key, so its colour holds.
        var to = keys[Math.Min(index + 1, keys.Count - 1)];
        var progress = keys.ProgressAt(index, time);
        skeleton.Slots[slot].Color = new GFloat4(
            from.X + (to.X - from.X) * progress,
            from.Y + (to.Y - from.Y) * progress,
            from.Z + (to.Z - from.Z) * progress,
            from.W + (to.W - from.W) * progress);
    }
}

internal sealed class AttachmentTimeline(int slot, KeyFrames<string?> keys) : ITimeline
{
    public double End => keys.End;

    public void Apply(Skeleton skeleton, double time)
    {
        // Names cannot be blended, so the attachment changes at the key itself and the key's curve
        // is not used.
        if (keys.IndexAt(time) is var index && index >= 0)
            skeleton.Slots[slot].Attachment = skeleton.Data.FindAttachment(slot, keys[index]);
    }
}

internal sealed class DrawOrderTimeline(KeyFrames<int[]?> keys) : ITimeline
{
    public double End => keys.End;

    public void Apply(Skeleton skeleton, double time)
    {
        // A null order is a valid key and restores the resting order.
        if (keys.IndexAt(time) is var index && index >= 0)
            skeleton.SetDrawOrder(keys[index]);
    }
}

internal static class PointKeys
{
    /// <summary>
    /// Blends two points for moves and scales. The index must not be negative, which callers check
    /// first. A quarter of the way from (0, 0) to (10, 20) gives (2.5, 5).
    /// </summary>
    public static GPoint Between(this KeyFrames<GPoint> keys, int index, double time)
    {
        var from = keys[index];
        var to = keys[Math.Min(index + 1, keys.Count - 1)];
        var progress = keys.ProgressAt(index, time);
        return new GPoint(from.X + (to.X - from.X) * progress, from.Y + (to.Y - from.Y) * progress);
    }
}
