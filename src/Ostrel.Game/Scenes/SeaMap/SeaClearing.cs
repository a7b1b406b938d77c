namespace Ostrel.Game.Scenes;

/// <summary>The hole in the clouds over an isle. Its rim is uneven, as that of clouds is.</summary>
internal readonly struct SeaClearing(double isoX, double isoY, double width)
{
    /// <summary>The clear water reaches so far from the middle of the isle, in its widths; beyond it the clouds grow dense.</summary>
    private const double ReachX = 1.1, ReachY = 0.66, Rim = 0.5;

    /// <summary>The farthest that the unevenness leads the rim out.</summary>
    private const double Uneven = 0.2;

    private readonly double _reachX = ReachX * width, _reachY = ReachY * width;

    public bool Touches(double left, double top, double right, double bottom)
    {
        const double Outer = 1 + Rim + Uneven;
        return isoX + Outer * _reachX > left && isoX - Outer * _reachX < right && isoY + Outer * _reachY > top && isoY - Outer * _reachY < bottom;
    }

    /// <summary>From 0 over open water to 1 where the clouds are as they were.</summary>
    public double DensityAt(double x, double y)
    {
        var (dx, dy) = ((x - isoX) / _reachX, (y - isoY) / _reachY);
        var angle = Math.Atan2(dy, dx);
        var uneven = Uneven * (0.6 * Math.Sin(3 * angle + isoX) + 0.4 * Math.Sin(7 * angle + isoY));
        var t = Math.Clamp((double.Hypot(dx, dy) - 1 - uneven) / Rim, 0, 1);
        return t * t * (3 - 2 * t);
    }
}
