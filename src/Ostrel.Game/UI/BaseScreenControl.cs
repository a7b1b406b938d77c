using Ostrel.Game.Foundation;

namespace Ostrel.Game.UI;

/// <summary>Turns taps and drags on a scene into the player's actions, while that scene is the one shown.</summary>
public abstract class BaseScreenControl : BaseController, IDisposable
{
    private const double DoubleClickMs = 300;

    /// <summary>A window that closes takes its time, and so does a hand that sees it go.</summary>
    private const double WindowGraceMs = 500;

    private (int X, int Y, double Time)? _lastOnWindow;
    private (object? Target, int X, int Y, double Time)? _lastOnScene;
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
    /// Asked at every press: a window lies there, or the first click of two has just closed one. The second was not meant for the
    /// scene under it.
    /// </summary>
    protected bool IsForWindow(int x, int y)
    {
        _press = (x, y);
        var now = GameContext.SynchronizedTime.TimestampInMs;
        if (GameContext.UI.HitTest(x, y))
        {
            _lastOnWindow = (x, y, now);
            return true;
        }
        return _lastOnWindow is var (lastX, lastY, time) && now - time < WindowGraceMs && IsAtPress(lastX, lastY);
    }

    /// <summary>The same for two things of the scene: the first click has taken away what covered the target.</summary>
    protected bool IsUncovered(object? target)
    {
        var now = GameContext.SynchronizedTime.TimestampInMs;
        if (_lastOnScene is var (last, x, y, time) && last != target && now - time < DoubleClickMs && IsAtPress(x, y))
            return true;
        _lastOnScene = (target, _press.X, _press.Y, now);
        return false;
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
