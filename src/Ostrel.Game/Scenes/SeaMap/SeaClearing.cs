namespace Ostrel.Game.Scenes;

/// <summary>The hole in the clouds over an isle. Its rim is uneven, as that of clouds is.</summary>
internal readonly record struct SeaClearing(double IsoX, double IsoY, double Width)
{
    /// <summary>The clear water reaches so far from the middle of the isle, in its widths; beyond it the clouds grow dense.</summary>
    private const double ReachX = 1.1, ReachY = 0.66, Rim = 0.45;

    /// <summary>The farthest that the unevenness leads the rim out.</summary>
    private const double Uneven = 0.25;

    private const double Outer = 1 + Rim + Uneven;

    private readonly double _reachX = ReachX * Width, _reachY = ReachY * Width;

    public bool Touches(double left, double top, double right, double bottom) =>
        IsoX + Outer * _reachX > left && IsoX - Outer * _reachX < right && IsoY + Outer * _reachY > top && IsoY - Outer * _reachY < bottom;

    /// <summary>From 0 over open water to 1 where the clouds are as they were.</summary>
    public float DensityAt(double x, double y)
    {
        var (dx, dy) = ((x - IsoX) / _reachX, (y - IsoY) / _reachY);
        var way = Math.Sqrt(dx * dx + dy * dy);
        // Most points are spared the rim.
        if (way is <= 1 - Uneven or >= Outer)
            return way < 1 ? 0 : 1;
        // Bulges as large as those of the clouds.
        var uneven = Uneven * Math.Sin(x / 48 + Math.Sin(y / 61)) * Math.Sin(y / 36 + Math.Sin(x / 73));
        var t = (float)Math.Clamp((way - 1 - uneven) / Rim, 0, 1);
        return t * t * (3 - 2 * t);
    }
}
