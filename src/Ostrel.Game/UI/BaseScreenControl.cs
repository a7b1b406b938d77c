/*
 * Constructing a control registers its screen, itself and a scene-change handler. From then on the
 * scene signal drives it: its own screen starts it, any other stops it, until Dispose unhooks the
 * handler.
 */
namespace Ostrel.Game.UI;

/// <summary>Turns taps and drags on a scene into the player's actions, while that scene is the one shown.</summary>
public abstract class BaseScreenControl : BaseController, IDisposable
{
    protected BaseScreenControl(ISceneScreen screen)
    {
        Screen = screen;
        GameContext.UI.RegisterScreen(screen);
        GameContext.UI.OnSceneChanged.Add(ScreenStartUpdate);
        // Filed under the runtime type, so a later control of the same class replaces this one.
        GameContext.Control.SetValue(this);
    }

    public bool Started { get; private set; }

    protected static ClickGuard Clicks => Engine.Instance.ClickGuard;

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

    /// <inheritdoc cref="ClickGuard.IsAtPress"/>
    protected static bool IsAtPress(int x, int y) => Clicks.IsAtPress(x, y);

    /// <inheritdoc cref="ClickGuard.AimOf"/>
    protected static (int X, int Y) AimOf(int x, int y)
    {
        var aim = Clicks.AimOf(x, y);
        // The casts cut towards zero: 12.9 becomes 12, and -0.5 becomes 0.
        return ((int)aim.X, (int)aim.Y);
    }

    /// <summary>
    /// Stop also comes to a control that never started, so overrides must bear that.
    /// </summary>
    private void ScreenStartUpdate(ISceneScreen screen)
    {
        if (screen == Screen)
            Start();
        else
            Stop();
    }
}
