/*
 * Turns two comma-separated texts into curves for a trip out and back, x and y apart. Create
 * checks the counts and is the only way in, since the constructor indexes both arrays unchecked.
 * The constructor then strings one Bezier piece per leg onto each curve, forwards for the way out
 * and backwards for the return.
 */
namespace Ostrel.Game.Definitions;

/// <summary>The route from the home port to a place and back; both ways bend alike.</summary>
public sealed class MapLocationPath
{
    private readonly double[] _points;

    private MapLocationPath(double[] points, double[] controls)
    {
        _points = points;
        // Index of the last point's x; its y follows at last + 1. With a single point it is 0, so
        // neither loop runs and both ways hold only their start.
        var last = points.Length - 2;
        (FromCityX, FromCityY) = (new GCurve(points[0]), new GCurve(points[1]));
        (ToCityX, ToCityY) = (new GCurve(points[last]), new GCurve(points[last + 1]));
        // A leg that ends at point i bends by the control pair at i - 2. With three points, last
        // is 4: the legs end at 2 and 4 and use the controls from 0 and 2.
        for (var i = 2; i <= last; i += 2)
        {
            FromCityX.QuadraticBezier(points[i], controls[i - 2]);
            FromCityY.QuadraticBezier(points[i + 1], controls[i - 1]);
        }
        // Here i is again the end of the leg, but walking back that is its lower point, so the
        // control has the same index. With three points the legs end at 2 and 0 and use the
        // controls from 2 and 0, the same bends in reverse.
        for (var i = last - 2; i >= 0; i -= 2)
        {
            ToCityX.QuadraticBezier(points[i], controls[i]);
            ToCityY.QuadraticBezier(points[i + 1], controls[i + 1]);
        }
    }

    /// <summary>x and y of every point, one after the other.</summary>
    public IReadOnlyList<double> Points => _points;

    public GPoint FromCityPos => new(_points[0], _points[1]);

    public GCurve FromCityX { get; }

    public GCurve FromCityY { get; }

    public GPoint ToCityPos => new(_points[^2], _points[^1]);

    public GCurve ToCityX { get; }

    public GCurve ToCityY { get; }

    /// <summary>Null when a text is missing or holds no route.</summary>
    public static MapLocationPath? Create(string? points, string? controls)
    {
        if (string.IsNullOrEmpty(points) || string.IsNullOrEmpty(controls))
            return null;
        var way = Numbers(points);
        var bends = Numbers(controls);
        // Coordinates must pair up, and each leg after the first point needs two control numbers:
        // 6 numbers make 3 points and need at least 4. Surplus controls are ignored.
        return way.Length >= 2 && way.Length % 2 == 0 && bends.Length >= way.Length - 2
            ? new MapLocationPath(way, bends)
            : null;
    }

    /// <summary>
    /// Split keeps empty pieces, so a trailing comma hands the parser one more piece.
    /// </summary>
    private static double[] Numbers(string text) =>
        Array.ConvertAll(text.Split(','), static piece => NumberText.ParseNumber(piece));
}
