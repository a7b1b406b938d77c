namespace Ostrel.Game.Windows;

/// <summary>The point that a trail follows, in the units of the control that shows it. Whoever wants the trail moves it.</summary>
public sealed class UITrailData(double x, double y)
{
    public double X { get; set; } = x;

    public double Y { get; set; } = y;

    /// <summary>Where the trail saw it last.</summary>
    public double LastX { get; set; } = x;

    public double LastY { get; set; } = y;
}
