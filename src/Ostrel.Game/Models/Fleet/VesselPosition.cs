namespace Ostrel.Game.Models;

/// <summary>Where a ship is in the harbour, and the last step it made: its view turns it that way.</summary>
public sealed class VesselPosition
{
    private double _x;
    private double _y;

    public double X
    {
        get => _x;
        set
        {
            if (value != _x)
                (DistanceX, _x) = (value - _x, value);
        }
    }

    public double Y
    {
        get => _y;
        set
        {
            if (value != _y)
                (DistanceY, _y) = (value - _y, value);
        }
    }

    public double DistanceX { get; private set; }

    public double DistanceY { get; private set; }

    /// <summary>A jump, which counts as no step.</summary>
    public void SetPosition(double x, double y, bool resetDistance = false)
    {
        (_x, _y) = (x, y);
        if (resetDistance)
            SetDistance(0, 0);
    }

    public void SetDistance(double x, double y) => (DistanceX, DistanceY) = (x, y);
}
