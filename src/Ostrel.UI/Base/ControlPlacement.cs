/*
 * Turns the distances, centre offsets and anchors of a layout record into the layout place and
 * size of one control. Apply subscribes to the record and runs OnDataUpdated, which exchanges the
 * anchor subscriptions and then computes both axes; an anchor that moves recomputes only the axis
 * it belongs to. Both axes share Place, which weighs a near, a far and a centre edge against each
 * other. Release ends the listening that Apply began.
 */
namespace Ostrel.UI;

/// <summary>Places a control in its container from layout data, and again whenever the data, the container or an anchor changes.</summary>
internal sealed class ControlPlacement(UIControl control, UILayoutData data)
{
    private IBaseControl? _leftAnchor;
    private IBaseControl? _topAnchor;
    private IBaseControl? _rightAnchor;
    private IBaseControl? _bottomAnchor;
    private IBaseControl? _horizontalAnchor;
    private IBaseControl? _verticalAnchor;

    public UILayoutData Data { get; } = data;

    public void Apply()
    {
        // A record serves one control: whoever had it before stops listening.
        Data.Dispose();
        Data.OnUpdated.Add(OnDataUpdated);
        OnDataUpdated();
    }

    public void Release()
    {
        Data.Dispose();
        ReleaseAnchors();
    }

    public void UpdateHorizontal()
    {
        // In percent mode a distance of 10 in a layer 800 wide becomes 80. An unset distance is
        // NaN and stays NaN when multiplied, so its edge still counts as unset.
        var unit = Data.Percent ? control.LayerWidth / 100 : 1;
        var (x, width) = Place(
            new Edge(_leftAnchor is { } l ? l.X + l.Width : 0, Data.Left * unit, _leftAnchor is not null),
            new Edge(_rightAnchor?.X ?? control.LayerWidth, Data.Right * unit, _rightAnchor is not null),
            new Edge(_horizontalAnchor is { } h ? h.X + (h.Width * 0.5) : control.LayerWidth * 0.5, Data.Horizontal * unit, _horizontalAnchor is not null),
            control.Width);
        control.PauseLayout();
        try
        {
            // A null means that the constraints leave this value open, so the control keeps what
            // it has.
            if (width is { } size)
                control.LayoutWidth = size;
            if (x is { } place)
                control.LayoutX = place;
        }
        finally
        {
            // Resuming in the finally block keeps a setter that throws from leaving the layout
            // paused.
            control.ResumeLayout();
        }
    }

    public void UpdateVertical()
    {
        var unit = Data.Percent ? control.LayerHeight / 100 : 1;
        var (y, height) = Place(
            new Edge(_topAnchor is { } t ? t.Y + t.Height : 0, Data.Top * unit, _topAnchor is not null),
            new Edge(_bottomAnchor?.Y ?? control.LayerHeight, Data.Bottom * unit, _bottomAnchor is not null),
            new Edge(_verticalAnchor is { } v ? v.Y + (v.Height * 0.5) : control.LayerHeight * 0.5, Data.Vertical * unit, _verticalAnchor is not null),
            control.Height);
        control.PauseLayout();
        try
        {
            if (height is { } size)
                control.LayoutHeight = size;
            if (y is { } place)
                control.LayoutY = place;
        }
        finally
        {
            control.ResumeLayout();
        }
    }

    /// <summary>The place and size that the constraints ask for, null where they leave it open. A near edge beats a centre.</summary>
    private static (double? Place, double? Size) Place(in Edge near, in Edge far, in Edge centre, double size)
    {
        // With a centre at 400, a size of 100 and a distance of 10, the start is 400 - 50 + 10 =
        // 360. The centre is not looked at when the near edge is set.
        double? start = near.IsSet ? near.Reference + near.DistanceOrNone
            : centre.IsSet ? centre.Reference - (size * 0.5) + centre.Distance
            : null;
        if (!far.IsSet)
            return (start, null);
        var end = far.Reference - far.DistanceOrNone;
        // With both ends known the size follows from them: a start of 20 and an end of 770 give
        // 750, and ends that cross give 0 instead of a negative size. With only the far end, the
        // present size is kept and the place counted back from it: 770 - 100 = 670.
        return start is { } from
            ? (from, Math.Max(NumberUtils.Correct(end - from), 0))
            : (NumberUtils.Correct(end - size), null);
    }

    private void OnDataUpdated()
    {
        // This has to come before the fields are overwritten, as they are the only way here to
        // reach the former anchors and take the listeners off.
        ReleaseAnchors();
        (_leftAnchor, _topAnchor, _rightAnchor, _bottomAnchor, _horizontalAnchor, _verticalAnchor) =
            (Data.LeftAnchor, Data.TopAnchor, Data.RightAnchor, Data.BottomAnchor, Data.HorizontalAnchor, Data.VerticalAnchor);
        // Each side follows the facing bound of its anchor, the one its reference is computed
        // from. A centre anchor needs both bounds, since either of them shifts its middle.
        _leftAnchor?.OnRightBoundMoved.Add(OnHorizontalAnchorMoved);
        _rightAnchor?.OnLeftBoundMoved.Add(OnHorizontalAnchorMoved);
        _horizontalAnchor?.OnLeftBoundMoved.Add(OnHorizontalAnchorMoved);
        _horizontalAnchor?.OnRightBoundMoved.Add(OnHorizontalAnchorMoved);
        _topAnchor?.OnBottomBoundMoved.Add(OnVerticalAnchorMoved);
        _bottomAnchor?.OnTopBoundMoved.Add(OnVerticalAnchorMoved);
        _verticalAnchor?.OnTopBoundMoved.Add(OnVerticalAnchorMoved);
        _verticalAnchor?.OnBottomBoundMoved.Add(OnVerticalAnchorMoved);
        UpdateHorizontal();
        UpdateVertical();
    }

    /// <summary>
    /// Mirrors the subscriptions in OnDataUpdated pair by pair, so one added there needs its
    /// removal here. The fields keep their anchors.
    /// </summary>
    private void ReleaseAnchors()
    {
        _leftAnchor?.OnRightBoundMoved.Remove(OnHorizontalAnchorMoved);
        _rightAnchor?.OnLeftBoundMoved.Remove(OnHorizontalAnchorMoved);
        _horizontalAnchor?.OnLeftBoundMoved.Remove(OnHorizontalAnchorMoved);
        _horizontalAnchor?.OnRightBoundMoved.Remove(OnHorizontalAnchorMoved);
        _topAnchor?.OnBottomBoundMoved.Remove(OnVerticalAnchorMoved);
        _bottomAnchor?.OnTopBoundMoved.Remove(OnVerticalAnchorMoved);
        _verticalAnchor?.OnTopBoundMoved.Remove(OnVerticalAnchorMoved);
        _verticalAnchor?.OnBottomBoundMoved.Remove(OnVerticalAnchorMoved);
    }

    private void OnHorizontalAnchorMoved(IBaseControl anchor) => UpdateHorizontal();

    private void OnVerticalAnchorMoved(IBaseControl anchor) => UpdateVertical();

    /// <summary>One constraint: where it counts from, and how far from there (not a number when unset).</summary>
    private readonly record struct Edge(double Reference, double Distance, bool HasAnchor)
    {
        public bool IsSet => HasAnchor || !double.IsNaN(Distance);

        /// <summary>
        /// Lets a near or far edge that has an anchor but no distance touch that anchor, where NaN
        /// would spoil the sum.
        /// </summary>
        public double DistanceOrNone => double.IsNaN(Distance) ? 0 : Distance;
    }
}
