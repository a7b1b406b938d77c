namespace Devari2D;

/// <summary>A bone at rest, relative to its parent. Bones stand behind their parents in the list.</summary>
public sealed record BoneData(
    string Name, int Index, BoneData? Parent, double X, double Y, double Rotation, double ScaleX, double ScaleY);
