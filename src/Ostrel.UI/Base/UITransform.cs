namespace Ostrel.UI;

/// <summary>The parts of a transform that changed.</summary>
[Flags]
public enum UITransform
{
    None = 0,
    Horizontal = 1,
    Vertical = 2,
    Color = 4,
    Rotation = 8,
    Alpha = 16,
}
