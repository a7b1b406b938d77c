/*
 * Computes the shown rectangle from the combined values of the node above and writes it to the
 * control's native part. Update receives flags for the parts that changed and reads those from
 * Parent, which SetChild must have set before. Each axis is stored and written natively in full
 * before the control is told, and the control then informs its listeners and placement.
 */
using System.Globalization;

namespace Ostrel.UI;

/// <summary>The end of a control's transform chain: where the control is finally shown, scaled about its centre.</summary>
public sealed class UIControlFinalRect(UIControl target) : UIControlTransform
{
    private double _nativeX;
    private double _nativeY;
    private double _nativeWidth;
    private double _nativeHeight;

    public double FinalX { get; private set; }

    public double FinalY { get; private set; }

    public double FinalWidth { get; private set; }

    public double FinalHeight { get; private set; }

    public override void Update(UITransform parts)
    {
        var above = Parent!;
        // Position, size and scale of an axis share one flag, since the shown position depends on
        // all three.
        if ((parts & UITransform.Horizontal) != 0)
            UpdateHorizontal(above);
        if ((parts & UITransform.Vertical) != 0)
            UpdateVertical(above);
        if ((parts & UITransform.Color) != 0)
            target.NativeColor = above.Color;
        if ((parts & UITransform.Rotation) != 0)
            target.NativeRotation = above.Rotation;
        if ((parts & UITransform.Alpha) != 0)
            target.NativeAlpha = above.Alpha;
    }

    public override string ToString() =>
        string.Create(CultureInfo.InvariantCulture, $"[{FinalX},{FinalY},{FinalWidth},{FinalHeight}]");

    // The native values go first: whoever listens to an edge reads the new geometry.
    private void UpdateHorizontal(UIControlTransform above)
    {
        var (x, width) = Scale(above.X, above.W, above.Sx);
        // Compared before the fields are overwritten; afterwards the difference would be lost.
        var moved = x != FinalX;
        var resized = width != FinalWidth;
        (FinalX, FinalWidth) = (x, width);
        if (_nativeX != FinalX)
            target.NativeX = _nativeX = FinalX;
        if (_nativeWidth != FinalWidth)
            target.NativeWidth = _nativeWidth = FinalWidth;
        if (resized)
            target.OnFinalWidthChanged();
        if (moved)
            target.OnFinalXChanged();
    }

    private void UpdateVertical(UIControlTransform above)
    {
        var (y, height) = Scale(above.Y, above.H, above.Sy);
        var moved = y != FinalY;
        var resized = height != FinalHeight;
        (FinalY, FinalHeight) = (y, height);
        if (_nativeY != FinalY)
            target.NativeY = _nativeY = FinalY;
        if (_nativeHeight != FinalHeight)
            target.NativeHeight = _nativeHeight = FinalHeight;
        if (resized)
            target.OnFinalHeightChanged();
        if (moved)
            target.OnFinalYChanged();
    }

    /// <summary>
    /// Half of the growth is taken off the position so that the centre stays put: position 10, size
    /// 100 and scale 2 give size 200 and position 10 - 50 = -40, with the centre at 60 both times.
    /// </summary>
    private static (double Position, double Size) Scale(double position, double size, double scale) =>
        (NumberUtils.Correct(position - (((size * scale) - size) / 2), 1000), NumberUtils.Correct(size * scale, 1000));
}
