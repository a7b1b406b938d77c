namespace Devari2D;

/// <summary>A place on a bone that shows one attachment at a time.</summary>
public sealed record SlotData(string Name, int Index, BoneData Bone, string? AttachmentName, GFloat4 Color);
