namespace Ostrel.Tests;

/// <summary>Something that the pointer can go to. It is looked for anew whenever it is used; its text is its name.</summary>
public abstract class Spot
{
    /// <summary>In pixels of the window.</summary>
    public abstract GPoint Place { get; }

    /// <summary>Why a press would not reach it now; null when it would.</summary>
    public virtual string? Obstacle => null;

    /// <summary>Scrolls or pans as a player would before he presses.</summary>
    public virtual void BringIntoView()
    {
    }
}
