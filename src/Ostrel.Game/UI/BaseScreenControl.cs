namespace Ostrel.Game.UI;

/// <summary>Turns taps and drags on a scene into the player's actions.</summary>
public abstract class BaseScreenControl : IDisposable
{
    public abstract void Stop();

    public abstract void Dispose();
}
