namespace Ostrel.Game.Services;

/// <summary>
/// Turns mouse and fingers into the gestures of one target: press, drag once the pointer has moved far enough, release, and
/// zoom with two fingers or the wheel.
/// </summary>
public class UIInteractionService : IDisposable
{
    private const double WheelDivider = 10;
    private const long None = -1;

    private readonly IStage _stage;
    private readonly TouchProcessor _touchProcessor;
    private IScreenInteractionTarget? _mainTarget;
    private bool _dragging;

    /// <summary>The mouse button went down where nothing was in the way, and is still down.</summary>
    private bool _touchDown;

    /// <summary>The finger that presses or drags.</summary>
    private long _touchPointId = None;

    /// <summary>The finger that went down on something that lies over the target: it is never the target's.</summary>
    private long _takenFinger = None;
    private double _touchDownX;
    private double _touchDownY;

    public UIInteractionService(IStage stage, double dragTolerance)
    {
        _stage = stage;
        DragTolerance = dragTolerance;
        _touchProcessor = new TouchProcessor(stage, OnTouch);
        stage.OnMouseDown.Add(OnMouseDown);
        stage.OnMouseMove.Add(OnMouseMove);
        stage.OnMouseUp.Add(OnMouseUp);
        stage.OnMouseWheel.Add(OnMouseWheel);
    }

    /// <summary>Pixels that a press may move in each direction before it is a drag.</summary>
    public double DragTolerance { get; }

    public IScreenInteractionTarget? MainTarget
    {
        get => _mainTarget;
        set
        {
            _mainTarget = value;
            _dragging = false;
        }
    }

    public virtual void Dispose()
    {
        _touchProcessor.Dispose();
        _stage.OnMouseDown.Remove(OnMouseDown);
        _stage.OnMouseMove.Remove(OnMouseMove);
        _stage.OnMouseUp.Remove(OnMouseUp);
        _stage.OnMouseWheel.Remove(OnMouseWheel);
        MainTarget = null;
        GC.SuppressFinalize(this);
    }

    /// <summary>Something lies over the target there.</summary>
    protected virtual bool IsBlocked(double x, double y) => false;

    protected virtual void OnDragBegins()
    {
    }

    private void OnMouseDown(int x, int y)
    {
        if (_stage.PointerIsTouch)
            return;
        (_touchDownX, _touchDownY) = (x, y);
        if (IsBlocked(x, y))
            return;
        _touchDown = true;
        _mainTarget?.TouchDown(x, y);
    }

    private void OnMouseMove(int x, int y, bool buttonDown)
    {
        if (!_touchDown || _stage.PointerIsTouch)
            return;
        UpdateDragging(x, y);
        _touchDown = buttonDown;
    }

    private void OnMouseUp(int x, int y)
    {
        if (_stage.PointerIsTouch)
            return;
        _touchDown = false;
        StopDragging(x, y);
        _mainTarget?.TouchUp(x, y);
    }

    private void OnMouseWheel(int x, int y, int delta)
    {
        if (!IsBlocked(x, y))
            _mainTarget?.Zoom(1, delta / WheelDivider, x, y);
    }

    private void OnTouch(IReadOnlyList<TouchData> touches)
    {
        if (touches.Count == 1)
            OnOneFinger(touches[0]);
        else
            OnTwoFingers(touches[0], touches[1]);
    }

    private void OnOneFinger(in TouchData touch)
    {
        var (x, y) = (touch.CurrentX, touch.CurrentY);
        if (touch.CurrentType == TouchPhase.Began)
            _takenFinger = IsBlocked(x, y) ? touch.TouchPointId : None;
        if (touch.CurrentType is TouchPhase.Ended or TouchPhase.Cancelled)
        {
            _touchPointId = None;
            StopDragging(x, y);
            _mainTarget?.TouchUp(x, y);
        }
        else if (touch.TouchPointId == _touchPointId)
        {
            UpdateDragging(x, y);
        }
        else if (_mainTarget is not null && touch.TouchPointId != _takenFinger && !IsBlocked(x, y))
        {
            // Also the finger that stays after two fingers have zoomed.
            _touchPointId = touch.TouchPointId;
            (_touchDownX, _touchDownY) = (x, y);
            _mainTarget.TouchDown(x, y);
        }
    }

    private void OnTwoFingers(in TouchData first, in TouchData second)
    {
        if (first.CurrentType != TouchPhase.Moved && second.CurrentType != TouchPhase.Moved)
            return;
        _touchPointId = None;
        OnDragBegins();
        StopDragging(first.CurrentX, first.CurrentY);
        var before = double.Hypot(first.PreviousX - second.PreviousX, first.PreviousY - second.PreviousY);
        var now = double.Hypot(first.CurrentX - second.CurrentX, first.CurrentY - second.CurrentY);
        if (before > 0)
            _mainTarget?.Zoom(now / before, 0, (first.CurrentX + second.CurrentX) / 2, (first.CurrentY + second.CurrentY) / 2);
    }

    private void UpdateDragging(double x, double y)
    {
        var (dx, dy) = (_touchDownX - x, _touchDownY - y);
        if (!_dragging)
        {
            if (_mainTarget is null || (Math.Abs(dx) < DragTolerance && Math.Abs(dy) < DragTolerance))
                return;
            _dragging = true;
            OnDragBegins();
            _mainTarget.StartDragging(x, y);
        }
        (_touchDownX, _touchDownY) = (x, y);
        _mainTarget?.Drag(dx, dy);
    }

    private void StopDragging(double x, double y)
    {
        if (!_dragging)
            return;
        _dragging = false;
        _mainTarget?.StopDragging(x, y);
    }
}
