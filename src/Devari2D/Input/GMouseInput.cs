namespace Devari2D;

public enum MouseInputType : byte
{
    MouseDown,
    MouseMove,
    MouseUp,
    MouseWheel,

    /// <summary>Only the position is brought up to date.</summary>
    MouseStill,
}

/// <summary>A pointer event in stage pixels from the top-left corner.</summary>
public readonly record struct GMouseInput(
    MouseInputType Type,
    double X,
    double Y,
    bool ButtonDown = false,
    int Delta = 0,
    bool FromTouch = false);
