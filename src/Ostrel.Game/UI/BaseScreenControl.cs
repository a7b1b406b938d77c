using Ostrel.Game.Foundation;

namespace Ostrel.Game.UI;

/// <summary>Turns taps and drags on a scene into the player's actions, while that scene is the one shown.</summary>
public abstract class BaseScreenControl : BaseController, IDisposable
{
    private (int X, int Y) _press;

    protected BaseScreenControl(ISceneScreen screen)
    {
        Screen = screen;
        GameContext.UI.RegisterScreen(screen);
        GameContext.UI.OnSceneChanged.Add(ScreenStartUpdate);
        GameContext.Control.SetValue(this);
    }

    public bool Started { get; private set; }

    protected ISceneScreen Screen { get; }

    public virtual void Start() => Started = true;

    public override void Stop()
    {
        Started = false;
        base.Stop();
    }

    public virtual void Dispose()
    {
        Stop();
        GameContext.UI.OnSceneChanged.Remove(ScreenStartUpdate);
        GC.SuppressFinalize(this);
    }

    /// <summary>
    /// Asked at every press: whether it is meant for what lies there in the scene. It is not where a window lies, nor when the first
    /// click of two has just taken away what covered the target.
    /// </summary>
    protected bool TakesPress(int x, int y, object? target)
    {
        _press = (x, y);
        return !GameContext.UI.HitTest(x, y) && GameContext.UI.Root.TakesBehind(target, x, y);
    }

    /// <summary>A hand may slip during a click.</summary>
    protected bool IsAtPress(int x, int y) => Math.Max(Math.Abs(x - _press.X), Math.Abs(y - _press.Y)) < GameContext.ScreenInteraction.DragTolerance;

    /// <summary>What a release is meant for: a click counts where it began.</summary>
    protected (int X, int Y) AimOf(int x, int y) => IsAtPress(x, y) ? _press : (x, y);

    private void ScreenStartUpdate(ISceneScreen screen)
    {
        if (screen == Screen)
            Start();
        else
            Stop();
    }
}
