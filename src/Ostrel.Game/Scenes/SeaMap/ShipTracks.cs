namespace Ostrel.Game.Scenes;

/// <summary>What a ship leaves on the chart: a dotted course to its place, and a wake. A theme without the two pictures has neither.</summary>
internal sealed class ShipTracks
{
    private const double DotSpacing = 20;
    private const double DotAlpha = 0.8;

    /// <summary>Steps along a route by which its length is measured.</summary>
    private const int Steps = 1000;

    private readonly Dictionary<MapLocationPath, GPoint[]> _dots = [];
    private readonly HashSet<MapLocationPath> _drawn = [];
    private GTexture? _dot, _wake;

    public void SwapTheme(string? atlas) => (_dot, _wake) = (MapLayerRenderer.Picture(atlas, "course"), MapLayerRenderer.Picture(atlas, "wake"));

    public void BeginFrame() => _drawn.Clear();

    /// <summary>Ships on the same route share one line.</summary>
    public void RenderCourse(in MapScreenRenderData frame, MapLocationPath path)
    {
        if (_dot is null || !_drawn.Add(path))
            return;
        if (!_dots.TryGetValue(path, out var dots))
            _dots[path] = dots = Plot(path);
        foreach (var (x, y) in dots)
        {
            if (frame.Sees(x - DotSpacing, y - DotSpacing, x + DotSpacing, y + DotSpacing))
                frame.Context.Draw(_dot, x, y, alpha: DotAlpha);
        }
    }

    /// <summary>The picture lies flat on the water, with its ship in the middle and heading right.</summary>
    public void RenderWake(in MapScreenRenderData frame, ShipMapView ship)
    {
        var (sin, cos) = Math.SinCos(double.DegreesToRadians(90 - ship.RotationZ));
        var (across, down) = (ship.Scale / ShipMapView.DefaultScale, ship.Scale / ShipMapView.DefaultScale * CityScreen.CompensationFactor);
        frame.Context.DrawMatrix(_wake, cos * across, sin * down, -sin * across, cos * down, ship.IsoX, ship.IsoY);
    }

    private static GPoint[] Plot(MapLocationPath path)
    {
        var dots = new List<GPoint>();
        var last = path.FromCityPos;
        for (var step = 1.0; step <= Steps; step++)
        {
            var point = new GPoint(path.FromCityX.Calculate(step / Steps), path.FromCityY.Calculate(step / Steps));
            if (double.Hypot(point.X - last.X, point.Y - last.Y) >= DotSpacing)
                dots.Add(last = point);
        }
        return [.. dots];
    }
}
