namespace Devari2D;

/// <summary>A key pressed or released. The codes are the classic ones: left 37, right 39, Escape 27, Backspace 8.</summary>
public readonly record struct GKeyInput(int KeyCode, bool Down, KeyModifiers Modifiers = KeyModifiers.None);
