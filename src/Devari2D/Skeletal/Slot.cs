namespace Devari2D;

public sealed class Slot(SlotData data, Bone bone)
{
    public SlotData Data { get; } = data;

    public Bone Bone { get; } = bone;

    /// <summary>Red, green, blue and alpha from 0 to 1.</summary>
    public GFloat4 Color { get; internal set; }

    public RegionAttachment? Attachment { get; internal set; }
}
