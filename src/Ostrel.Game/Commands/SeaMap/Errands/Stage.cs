namespace Ostrel.Game.Commands;

/// <summary>How far the business with a place has come.</summary>
public enum Stage
{
    /// <summary>The place has not said yet what it wants.</summary>
    Loading,

    /// <summary>It takes ships.</summary>
    Open,

    /// <summary>The ships under way will reach its goal.</summary>
    OnTheWay,
    ToClaim,
    Done,
}
