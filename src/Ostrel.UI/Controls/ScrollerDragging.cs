namespace Ostrel.UI;

/// <summary>
/// Turns fingers on a scroller into scrolling: it follows them, lets the content glide on after a fling, settles it on
/// a grid if there is one, and brings it back from beyond the ends.
/// </summary>
public sealed class ScrollerDragging(Scroller scroller) : IDisposable
{
    private const int WheelDuration = 180;

    private readonly UIFramework _framework = scroller.Framework;
    private readonly List<Sample> _samples = [];
    private UIGroup? _dragZone;
    private UITween? _inertia;
    private Action? _saveSpeed;
    private double? _wheelTarget;
    private bool _pressed;
    private bool _dragging;
    private bool _turned;
    private (double X, double Y)? _lastPoint;

    public bool Enabled
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            if (value)
            {
                HideDragZone();
                scroller.Interaction.OnMouseDown.Add(StartDrag);
                scroller.Interaction.OnMouseUp.Add(StopDrag);
            }
            else
            {
                scroller.Interaction.OnMouseDown.Remove(StartDrag);
                scroller.Interaction.OnMouseUp.Remove(StopDrag);
                StopDrag();
            }
        }
    }

    /// <summary>The content can be pulled beyond its ends and comes back.</summary>
    public bool Elastic { get; set; } = true;

    /// <summary>How many pixels the finger moves before a press becomes a drag.</summary>
    public double DragTolerance { get; set; } = UIFactory.DpiTolerance;

    /// <summary>Every motion ends at the start of a page.</summary>
    public bool SnapToPage { get; set; }

    /// <summary>The step of the grid on which motions end, below 1 for none.</summary>
    public int SnapPosition { get; set; }

    /// <summary>Milliseconds of the way back from beyond an end, and of settling after a tap.</summary>
    public int BounceDuration { get; set; } = 200;

    /// <summary>The content moves by itself: after a fling, a notch of the wheel or <see cref="ScrollTo"/>.</summary>
    internal bool IsGliding => _inertia is { Running: true };

    private DragValues Values => scroller.DragValues;

    private bool Snaps => SnapToPage || SnapPosition >= 1;

    /// <summary>Moves to a position, or to the nearest point of the grid, in so many milliseconds.</summary>
    public void ScrollTo(double position, int duration, Func<double, double>? easing = null)
    {
        if (IsGliding)
            StopInertia();
        position = Math.Clamp(Snap(position), 0, scroller.MaxScrollPosition);
        if (scroller.WildScrollPosition == position)
            return;
        DropInertia();
        _inertia = new UITween(_framework) { Target = scroller, Property = "wildScrollPosition" };
        _inertia.OnStop.Add(StopInertia);
        _inertia.Start(position, duration, easing ?? UITween.DefaultUITween);
    }

    /// <summary>Glides on by a way; turns of the wheel that follow each other add up.</summary>
    public void ScrollBy(int way)
    {
        var target = Math.Clamp((_wheelTarget ?? scroller.ScrollPosition) + way, 0, scroller.MaxScrollPosition);
        if (Snaps)
        {
            scroller.ScrollPosition = (int)Snap(target);
            return;
        }
        ScrollTo(target, WheelDuration);
        if (IsGliding)
            _wheelTarget = target;
    }

    /// <summary>So many pages on, or back if negative. Between two pages the first way leads to the start of the next one.</summary>
    public void TurnPages(int pages)
    {
        var place = _wheelTarget ?? scroller.ScrollPosition;
        var page = pages + (pages > 0 ? Math.Floor(place / scroller.PageSize) : Math.Ceiling(place / scroller.PageSize));
        if (scroller.ScrollMode == Scroller.PageMode)
            scroller.Page = (int)page;
        else
            ScrollBy((int)(page * scroller.PageSize - place));
    }

    public void Dispose()
    {
        EndPress();
        DropInertia();
    }

    /// <summary>Ends a running motion where it is. True when that end is still to be reported.</summary>
    internal bool Halt()
    {
        if (!IsGliding)
            return false;
        var announced = _wheelTarget is null;
        DropInertia();
        return announced;
    }

    private void StartDrag()
    {
        _pressed = true;
        _turned = false;
        _framework.OnMouseMove.Add(OnMove);
        _framework.OnMouseUp.Add(OnMouseUp);
        HideDragZone();
        StopInertia();
        scroller.OnScrollStarted.Dispatch();
    }

    private void OnMouseUp(double x, double y, bool down)
    {
        if (down)
            return;
        SaveSpeed();
        StopDrag();
    }

    private void OnMove(double x, double y, bool down)
    {
        if (!down)
        {
            SaveSpeed();
            StopDrag();
            return;
        }
        if (_lastPoint is not { } last)
        {
            _samples.Clear();
            _lastPoint = last = (x, y);
            _samples.Add(new Sample(Along(last), _framework.UITime.ElapsedTimeInMs));
        }
        var change = NumberUtils.Round((Along(last) - Along((x, y))) * Values.SpeedMultiplier);
        if (!_dragging)
        {
            if (Math.Abs(change) * _framework.DeviceScale < DragTolerance)
                return;
            BeginDrag();
        }
        if (change == 0)
            return;
        _lastPoint = (x, y);
        Follow(change);
    }

    private void BeginDrag()
    {
        _dragging = true;
        // From now on nothing under the finger is pressed any more.
        _dragZone!.Visible = true;
        _saveSpeed ??= SaveSpeed;
        _framework.AddFrameListener(_saveSpeed);
    }

    private void Follow(double change)
    {
        // What fits stays where it is.
        if (scroller.MaxScrollPosition == 0)
            return;
        if (scroller.ScrollMode == Scroller.PageMode)
        {
            // A swipe turns one page, however far it goes.
            if (!_turned)
                scroller.Page += Math.Sign(change);
            _turned = true;
            return;
        }
        var target = scroller.WildScrollPosition + change;
        if (Elastic && target < 0)
            scroller.WildScrollPosition += Values.ElasticCoefficient * change;
        else if (Elastic && target > scroller.MaxScrollPosition)
            scroller.WildScrollPosition += Values.ElasticCoefficient * change * 0.5;
        else
            scroller.ScrollPosition += (int)change;
    }

    private void SaveSpeed()
    {
        var now = _framework.UITime.ElapsedTimeInMs;
        if (_samples.Count == 0 || _lastPoint is not { } last || now - _samples[^1].Time < 1)
            return;
        _samples.Add(new Sample(Along(last), now));
        if (_samples.Count > Values.MaximumSavedVelocityCount + 1)
            _samples.RemoveAt(0);
    }

    /// <summary>Ends a press once, however many ways report the release.</summary>
    private void StopDrag()
    {
        if (!_pressed)
            return;
        var dragged = _dragging;
        EndPress();
        if (dragged ? ReturnFromEdges() || !Fling() : !Settle())
            scroller.OnScrollEnded.Dispatch();
    }

    private void EndPress()
    {
        _pressed = false;
        _dragging = false;
        _lastPoint = null;
        _framework.OnMouseMove.Remove(OnMove);
        _framework.OnMouseUp.Remove(OnMouseUp);
        _framework.RemoveFrameListener(_saveSpeed);
        // The release itself still belongs to the zone: a button below must not take it for a click.
        if (_dragZone is { Visible: true })
            _framework.UITime.NextFrame(LeaveDragZone);
    }

    private void LeaveDragZone()
    {
        if (!_dragging)
            _dragZone!.Visible = false;
    }

    /// <summary>A tap on a grid puts the content right; without a grid there is nothing to do.</summary>
    private bool Settle()
    {
        if (Snaps)
            ScrollTo(scroller.ScrollPosition, BounceDuration);
        return IsGliding;
    }

    /// <summary>Lets the content glide on; false when the finger rested or turned a page.</summary>
    private bool Fling()
    {
        if (_turned)
            return false;
        var speed = GetStartSpeed();
        if (Math.Abs(speed) < Values.MinimumVelocity)
        {
            if (!Snaps)
                return false;
            speed = 2 * Values.MinimumVelocity * (speed < 0 ? -1 : 1);
        }
        _samples.Clear();
        ScrollTo(NumberUtils.Round(GetTarget(speed)), (int)NumberUtils.Round(GetDuration(Math.Abs(speed))));
        return IsGliding;
    }

    /// <summary>The weighted mean of the last speeds, in units a millisecond, positive to the right or down.</summary>
    private double GetStartSpeed()
    {
        var sum = 0.0;
        var weights = 0.0;
        for (var i = 1; i < _samples.Count && i <= Values.VelocityWeights.Count; i++)
        {
            var weight = Values.VelocityWeights[i - 1];
            sum += weight * (_samples[i].Place - _samples[i - 1].Place) / (_samples[i].Time - _samples[i - 1].Time);
            weights += weight;
        }
        return weights == 0 ? 0 : sum / weights;
    }

    /// <summary>The milliseconds until a decaying speed has fallen to the least one.</summary>
    private double GetDuration(double speed) => Math.Log(Values.MinimumVelocity / speed) / Values.LogDeceleration;

    private double GetTarget(double speed) => Math.Clamp(
        scroller.ScrollPosition + ((speed - (Math.Sign(speed) * Values.MinimumVelocity)) / Values.LogDeceleration),
        0,
        scroller.MaxScrollPosition);

    private double Snap(double position)
    {
        var step = SnapToPage ? (int)NumberUtils.Round(scroller.PageSize) : SnapPosition;
        if (step < 1)
            return position;
        var before = Math.Truncate(position / step) * step;
        return position - before > step / 2.0 ? before + step : before;
    }

    private void StopInertia()
    {
        if (_inertia is null)
            return;
        // The wheel reports no start, so it reports no end.
        var announced = _wheelTarget is null;
        DropInertia();
        ReturnFromEdges();
        if (announced)
            scroller.OnScrollEnded.Dispatch();
    }

    // Forgotten first, so that its own stop is not taken for another end.
    private void DropInertia()
    {
        var inertia = _inertia;
        _inertia = null;
        _wheelTarget = null;
        inertia?.Stop();
    }

    private bool ReturnFromEdges()
    {
        if (scroller.WildScrollPosition < 0)
            ScrollTo(0, BounceDuration);
        else if (scroller.WildScrollPosition > scroller.MaxScrollPosition)
            ScrollTo(scroller.MaxScrollPosition, BounceDuration);
        else
            return false;
        return true;
    }

    private void HideDragZone()
    {
        if (_dragZone is null)
        {
            _dragZone = _framework.CreateGroup();
            _dragZone.Skin = _framework.QuadFrom(0, 0);
            _dragZone.Blocking = true;
            scroller.Container.AddChild(_dragZone);
        }
        _dragZone.Visible = false;
        _dragZone.Width = scroller.Container.Width;
        _dragZone.Height = scroller.Container.Height;
    }

    private double Along((double X, double Y) point) => scroller.Orientation == Axis.Horizontal ? point.X : point.Y;

    private readonly record struct Sample(double Place, int Time);
}
