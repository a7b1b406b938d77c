namespace Ostrel.Game.Models;

public enum DecorationState
{
    /// <summary>Not in use, or another slot must be renovated first.</summary>
    Disabled,

    /// <summary>The player's level is too low.</summary>
    RuinNonRenovable,

    RuinRenovable,

    Renovating,

    /// <summary>The work is done and waits for a tap.</summary>
    RenovatingFinished,

    Renovated,
}
