/*
 * Keeps the resting bones and slots, with attachments and animations found by name. A Skeleton
 * reads it to build itself and to look up attachments.
 */
namespace Devari2D;

/// <summary>A skeleton as it was described, shared by all its instances.</summary>
public sealed class SkeletonData
{
    internal SkeletonData(
        BoneData[] bones, SlotData[] slots, Dictionary<string, RegionAttachment>[] attachments, Dictionary<string, SkeletonAnimation> animations) =>
        (Bones, Slots, Attachments, Animations) = (bones, slots, attachments, animations);

    public IReadOnlyList<BoneData> Bones { get; }

    public IReadOnlyList<SlotData> Slots { get; }

    /// <summary>
    /// One dictionary for each slot, at the slot's index, keyed by attachment name.
    /// </summary>
    internal Dictionary<string, RegionAttachment>[] Attachments { get; }

    private Dictionary<string, SkeletonAnimation> Animations { get; }

    public SkeletonAnimation? FindAnimation(string name) => Animations.GetValueOrDefault(name);

    /// <summary>
    /// A null or unknown name gives null, which leaves the slot empty.
    /// </summary>
    internal RegionAttachment? FindAttachment(int slot, string? name) =>
        name is null ? null : Attachments[slot].GetValueOrDefault(name);
}
