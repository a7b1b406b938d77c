namespace Ostrel.Game.Scenes;

/// <content>The camera moved by the game.</content>
public abstract partial class BaseScreen
{
    private const double LookTime = 0.4;

    /// <summary>Milliseconds after which a third of the way is still to go.</summary>
    private const double FollowMemory = 250;

    /// <summary>Units of the scene in a second: nobody sees the view move slower than that.</summary>
    private const double SlowestFollowing = 2;

    private GTweenStep? _cameraTween;
    private (double X, double Y, double Zoom) _glideEnd;
    private Action? _onTweenComplete;

    /// <summary>Where the thing is with which the view stays, and whether it is still under way.</summary>
    private Func<(GPoint Place, bool Moves)>? _followed;

    /// <summary>The view stays with a thing that moves, or has yet to catch up with it.</summary>
    public bool IsFollowing => _followed is not null;

    /// <summary>Where the camera is, or where a running glide leads it: the place to come back to.</summary>
    public (double X, double Y, double Zoom) RestingPlace => IsTweening() ? _glideEnd : (CameraX, CameraY, _wheelGoal ?? CameraZoom);

    /// <summary>Glides to a world point; a zoom of 0 keeps the present one. Times are in seconds.</summary>
    public void TweenCameraToPosition(
        double x, double y, double zoom, double time, double delay = 0, Ease? easing = null, Action? onComplete = null)
    {
        if (CameraLock)
            return;
        StopFollowing();
        StopTween();
        StopWheel();
        _onTweenComplete = onComplete;
        var target = zoom == 0 ? CameraZoom : zoom;
        if (time == 0)
        {
            PlaceCamera(x, y, target);
            OnCameraTweenComplete();
            return;
        }
        _glideEnd = (x, y, target);
        var glide = new CameraGlide { X = CameraX, Y = CameraY, Zoom = CameraZoom };
        _cameraTween = GTween.Create(glide).Delay(delay)
            .Prop<CameraGlide>(static g => g.X, static (g, value) => g.X = value, x, time, ease: easing)
            .Prop<CameraGlide>(static g => g.Y, static (g, value) => g.Y = value, y, time, ease: easing)
            .Prop<CameraGlide>(static g => g.Zoom, static (g, value) => g.Zoom = value, target, time, ease: easing)
            .OnUpdate(() => PlaceCamera(glide.X, glide.Y, glide.Zoom))
            .OnComplete(OnCameraTweenComplete);
    }

    /// <summary>Slow at both ends, at the present zoom.</summary>
    public void GlideTo(double x, double y, double seconds) => TweenCameraToPosition(x, y, 0, seconds, easing: GQuad.EaseInOut);

    /// <summary>Glides to a place nearby, and jumps to one that is out of sight.</summary>
    public void LookAt(double x, double y)
    {
        var isInSight = Math.Abs(x - CameraX) * CameraZoom < DefaultCameraFocusX && Math.Abs(y - CameraY) * CameraZoom < DefaultCameraFocusY;
        TweenCameraToPosition(x, y, 0, IsRendered && isInSight ? LookTime : 0, easing: GQuad.EaseInOut);
    }

    /// <summary>Stays with a thing until it has arrived, or until the view is led elsewhere. The wheel only brings it nearer.</summary>
    public void Follow(Func<(GPoint Place, bool Moves)> thing)
    {
        StopFollowing();
        _followed = thing;
        GameContext.SynchronizedTime.AddTicker(CatchUp);
    }

    public void StopFollowing()
    {
        if (_followed is null)
            return;
        _followed = null;
        GameContext.SynchronizedTime.RemoveTicker(CatchUp);
    }

    /// <summary>Glides whatever the lock, and locks: whoever holds the camera may still move it.</summary>
    public void GlideHeld(double x, double y, double zoom, double time, Ease easing, Action? onComplete = null)
    {
        CameraLock = false;
        StopInertia();
        TweenCameraToPosition(x, y, zoom, time, 0, easing, onComplete);
        CameraLock = true;
    }

    /// <summary>Jumps at once, whatever the lock; a zoom of 0 keeps the present one.</summary>
    public void SetCameraToPosition(double x, double y, double zoom)
    {
        StopFollowing();
        StopWheel();
        PlaceCamera(x, y, zoom == 0 ? CameraZoom : zoom);
    }

    public bool IsTweening() => _cameraTween is not null;

    public void StopTween()
    {
        if (_cameraTween is null)
            return;
        _onTweenComplete = null;
        GTween.Abort(_cameraTween);
        _cameraTween = null;
    }

    /// <summary>Softly, and after a glide that leads there.</summary>
    private void CatchUp(double deltaTime)
    {
        if (IsTweening())
            return;
        var ((place, moves), x, y) = (_followed!(), CameraX, CameraY);
        var share = 1 - Math.Exp(-deltaTime / FollowMemory);
        if (!CameraLock)
            MoveCamera((place.X - x) * share, (place.Y - y) * share);
        if (!moves && double.Hypot(CameraX - x, CameraY - y) <= SlowestFollowing * deltaTime / 1000)
            StopFollowing();
    }

    private void OnCameraTweenComplete()
    {
        _cameraTween = null;
        var callback = _onTweenComplete;
        _onTweenComplete = null;
        callback?.Invoke();
    }

    private sealed class CameraGlide
    {
        public double X { get; set; }

        public double Y { get; set; }

        public double Zoom { get; set; }
    }
}
