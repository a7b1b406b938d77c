namespace Ostrel.Game.Scenes;

/// <content>The camera moved by the hand, and running out after it.</content>
public abstract partial class BaseScreen
{
    /// <summary>What is left of a drag's speed after a sixtieth of a second.</summary>
    private const double InertiaDecay = 0.9;
    private const double SlowestInertia = 0.2;

    private DragSpeed _dragSpeed;
    private double _distanceX;
    private double _distanceY;
    private bool _inertia;

    /// <summary>The hand has made the step of this frame, and lets go with the next.</summary>
    private bool _isStillHeld;

    /// <summary>A press holds fast whatever still runs on after the hand.</summary>
    public void StopInertia()
    {
        StopWheel();
        if (!_inertia)
            return;
        GameContext.SynchronizedTime.RemoveTicker(DoInertia);
        _inertia = false;
    }

    public virtual void StartDragging(double x, double y) => StopInertia();

    public void Drag(double dx, double dy)
    {
        if (CameraLock)
            return;
        StopFollowing();
        StopTween();
        _dragSpeed.Add(dx, dy);
        MoveCamera(dx / CameraZoom, dy / CameraZoom);
    }

    public void StopDragging(double x, double y)
    {
        (_distanceX, _distanceY) = _dragSpeed.Get();
        _isStillHeld = _dragSpeed.HasMovedNow;
        _dragSpeed.Stop();
        if (Math.Abs(_distanceX) <= SlowestInertia && Math.Abs(_distanceY) <= SlowestInertia)
            return;
        GameContext.SynchronizedTime.AddTicker(DoInertia);
        _inertia = true;
    }

    private void DoInertia(double deltaTime)
    {
        if (_isStillHeld)
        {
            _isStillHeld = false;
            return;
        }
        if (_distanceX == 0 && _distanceY == 0)
        {
            StopInertia();
            return;
        }
        // The sum of the steps that frames at 60 a second would have made in this time.
        var decay = Math.Pow(InertiaDecay, Utils.StepToDeltaTime(deltaTime, 1));
        var way = (1 - decay) * InertiaDecay / (1 - InertiaDecay);
        var (stepX, stepY) = (Slowed(ref _distanceX, decay, way), Slowed(ref _distanceY, decay, way));
        MoveCamera(stepX / CameraZoom, stepY / CameraZoom);
    }

    private static double Slowed(ref double distance, double decay, double way)
    {
        var step = distance * way;
        distance *= decay;
        if (Math.Abs(distance) > SlowestInertia)
            return step;
        distance = 0;
        return 0;
    }
}
