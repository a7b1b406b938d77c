namespace Devari2D;

public enum InputKind : byte
{
    PointerDown,
    PointerMove,
    PointerUp,

    /// <summary>Another program has taken the player in the middle of a press of the mouse: he has not let go.</summary>
    PressLost,
    Wheel,
    Key,
    Text,
    Resize,
    Focus,
    Quit,
}

/// <summary>
/// One event of the window, in pixels of the stage from the top-left corner. Pointer 0 is the mouse, others are fingers;
/// a mouse event made by the system from a finger is marked as such.
/// </summary>
public readonly record struct InputEvent(
    InputKind Kind,
    long Pointer = 0,
    float X = 0,
    float Y = 0,
    float Delta = 0,
    int Key = 0,
    KeyModifiers Modifiers = KeyModifiers.None,
    bool Down = false,
    bool FromTouch = false,
    string? Text = null);
