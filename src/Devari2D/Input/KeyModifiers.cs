namespace Devari2D;

[Flags]
public enum KeyModifiers : byte
{
    None = 0,
    Shift = 1,

    /// <summary>The key of shortcuts: Control, on a Mac the command key.</summary>
    Command = 2,
    Alt = 4,
}
