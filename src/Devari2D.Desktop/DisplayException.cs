namespace Devari2D.Desktop;

/// <summary>What a computer lacks for a window of the game.</summary>
public enum DisplayFault
{
    NoScreen,
    NoOpenGL,

    /// <summary>The driver is there, but too old or broken.</summary>
    Driver,
}

public sealed class DisplayException(DisplayFault fault, string? reason) : Exception($"{fault}: {reason}")
{
    public DisplayFault Fault { get; } = fault;
}
