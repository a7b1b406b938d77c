namespace Ostrel.Game.Scenes;

/// <content>The zoom turned by the wheel. A wheel goes in notches; the picture glides from one to the next.</content>
public abstract partial class BaseScreen
{
    /// <summary>Milliseconds after which a third of a turn is still to come.</summary>
    private const double WheelMemory = 70;
    private const double SmallestWheelStep = 0.001;

    /// <summary>Where the wheel leads the zoom; null while it rests.</summary>
    private double? _wheelGoal;
    private double _wheelX;
    private double _wheelY;

    /// <summary>Fast notches add up. They end inside the comfortable band, so nothing has to come back.</summary>
    private void TurnWheel(double delta, double x, double y)
    {
        if (CameraLock)
            return;
        StopTween();
        if (_wheelGoal is null)
            GameContext.SynchronizedTime.AddTicker(FollowWheel);
        var from = _wheelGoal ?? CameraZoom;
        // The game itself may have led the camera beyond the band; from there, too, nothing moves against the hand.
        _wheelGoal = delta > 0
            ? Math.Max(from, Math.Min(from + delta, MaxElasticZoom))
            : Math.Min(from, Math.Max(from + delta, MinElasticZoom));
        // What the view follows stays in its middle.
        (_wheelX, _wheelY) = IsFollowing ? (DefaultCameraFocusX, DefaultCameraFocusY) : (x, y);
    }

    private void FollowWheel(double deltaTime)
    {
        var goal = Math.Min(Math.Max(_wheelGoal!.Value, MinScale), MaxScale);
        var left = (goal - CameraZoom) * Math.Exp(-deltaTime / WheelMemory);
        var arrives = Math.Abs(left) < SmallestWheelStep;
        if (!CameraLock)
            SetZoom(arrives ? goal : goal - left, _wheelX, _wheelY);
        if (arrives || CameraLock)
            StopWheel();
    }

    private void StopWheel()
    {
        if (_wheelGoal is null)
            return;
        _wheelGoal = null;
        GameContext.SynchronizedTime.RemoveTicker(FollowWheel);
    }
}
