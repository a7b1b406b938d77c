namespace Ostrel.Game.Services;

/// <summary>A finger with its way since the last change.</summary>
internal readonly record struct TouchData(
    long TouchPointId, TouchPhase CurrentType, double CurrentX, double CurrentY, double PreviousX, double PreviousY);
