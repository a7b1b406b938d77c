/*
 * Names codes that GKeyInput carries; InputRouter compares keys with Escape to find the back key.
 * Letters need no constant here: A is simply 65.
 */
namespace Devari2D;

/// <summary>The classic key codes. Letters are their capitals, digits themselves.</summary>
public static class GKeyCode
{
    public const int Backspace = 8;
    public const int Tab = 9;
    public const int Enter = 13;
    public const int Shift = 16;
    public const int Escape = 27;
    public const int Space = 32;
    public const int End = 35;
    public const int Home = 36;
    public const int Left = 37;
    public const int Up = 38;
    public const int Right = 39;
    public const int Down = 40;
    public const int Delete = 46;
}
