/*
 * Stands in for a scene in UI tests, with its camera and start under the test's control. LookAt
 * and Start store the new state before they dispatch, so a listener that reads the properties sees
 * the values it was told. The zoom is taken as given and not limited to MinScale and MaxScale.
 */
namespace Ostrel.Game.Tests;

/// <summary>A scene that a test moves and starts.</summary>
public sealed class FakeScreen : ISceneScreen
{
    public double CameraX { get; private set; }

    public double CameraY { get; private set; }

    public double CameraZoom { get; private set; } = 1;

    public double MinScale => 0.5;

    public double MaxScale => 2;

    public bool IsRendered { get; private set; }

    public UISignal3<double, double, double> OnCameraUpdate { get; } = new();

    public UISignal1<bool> OnStarted { get; } = new();

    public bool IsPaused { get; private set; }

    public void PauseInteraction() => IsPaused = true;

    public void ResumeInteraction() => IsPaused = false;

    public void Start()
    {
        IsRendered = true;
        OnStarted.Dispatch(true);
    }

    public void LookAt(double x, double y, double zoom)
    {
        (CameraX, CameraY, CameraZoom) = (x, y, zoom);
        OnCameraUpdate.Dispatch(x, y, zoom);
    }
}
