namespace Devari2D;

public enum TouchPhase : byte
{
    Began,
    Moved,
    Ended,
    Stationary,
    Cancelled,
}

/// <summary>A finger in the current frame; y counts from the bottom edge.</summary>
public readonly record struct GTouch(long Id, TouchPhase Phase, double X, double Y);
