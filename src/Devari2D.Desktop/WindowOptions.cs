using System.Drawing;

namespace Devari2D.Desktop;

/// <summary>
/// Samples smooth the edges of 3D models and turned pictures; 0 does without. Null takes four; where the processor has to draw them
/// itself, only models become smooth.
/// </summary>
public sealed record WindowOptions(string Title, Size Size, int? Samples = null, bool Hidden = false)
{
    /// <summary>The player cannot make the window smaller.</summary>
    public Size Smallest { get; init; } = new(1, 1);

    /// <summary>The window's width is at least its height times this.</summary>
    public float NarrowestAspect { get; init; }

    /// <summary>Null when the player has not opened the window before.</summary>
    public WindowPlace? Place { get; init; }

    /// <summary>A PNG file for the title bar and the list of windows.</summary>
    public byte[]? Icon { get; init; }
}
