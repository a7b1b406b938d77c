namespace Ostrel.Game.Models;

/// <summary>A way over the harbour's water: points, joined by segments that each bend towards a control point.</summary>
internal sealed class HarbourPath(string? points, string? controls)
{
    /// <summary>By <see cref="Seaward"/>: ships that turn round there meet none at anchor.</summary>
    private const double OpenWater = 6800;

    private readonly Vector2D[] _points = ReadPairs(points);

    public int Segments => _points.Length - 1;

    private Vector2D[] Controls => field ??= ReadPairs(controls);

    /// <summary>So many segments from a point on, or as many as there are.</summary>
    public HarbourLeg Leg(int from, int segments, int seconds)
    {
        var end = Math.Min(from + segments, Segments);
        return new HarbourLeg(_points[from], _points[end], seconds, coordinate => Curve(from, end, coordinate));
    }

    /// <summary>From a place of another path to one of this: straight out by that path, past all that lie at anchor, and in by this one.</summary>
    public HarbourLeg LegFrom(HarbourPath other, int from, int to, int seconds)
    {
        var (start, leave, enter, end) = (other._points[from], other._points[from + 1], _points[to - 1], _points[to]);
        var (lookOut, lookIn) = (other.Controls[from], Controls[to - 1]);
        var (farOut, farIn) = (FarOut(lookOut, leave), FarOut(lookIn, enter));
        var turn = new Vector2D((farOut.X + farIn.X) / 2, (farOut.Y + farIn.Y) / 2);
        return new HarbourLeg(start, end, seconds, coordinate => new GCurve(coordinate(start))
            .QuadraticBezier(coordinate(leave), coordinate(lookOut))
            .QuadraticBezier(coordinate(turn), coordinate(farOut))
            .QuadraticBezier(coordinate(enter), coordinate(farIn))
            .QuadraticBezier(coordinate(end), coordinate(lookIn)));
    }

    /// <summary>On the straight way from one point through the other, where nothing lies any more.</summary>
    private static Vector2D FarOut(Vector2D from, Vector2D through)
    {
        var (x, y) = (through.X - from.X, through.Y - from.Y);
        var share = (OpenWater - Seaward(through.X, through.Y)) / Seaward(x, y);
        return new Vector2D(through.X + x * share, through.Y + y * share);
    }

    /// <summary>How far out a point lies. All ships lie with their bows to the sea, which is to the right and down.</summary>
    private static double Seaward(double x, double y) => x + 2 * y;

    private static Vector2D[] ReadPairs(string? text)
    {
        var pairs = new Vector2D[(text.AsSpan().Count(',') + 1) / 2];
        var (count, x) = (0, 0.0);
        foreach (var piece in text.AsSpan().Split(','))
        {
            var number = NumberText.ParseNumber(text.AsSpan()[piece]);
            if (count % 2 == 0)
                x = number;
            else
                pairs[count / 2] = new Vector2D(x, number);
            count++;
        }
        return pairs;
    }

    private GCurve Curve(int from, int end, Func<Vector2D, double> coordinate)
    {
        var curve = new GCurve(coordinate(_points[from]));
        for (var i = from; i < end; i++)
            curve.QuadraticBezier(coordinate(_points[i + 1]), coordinate(Controls[i]));
        return curve;
    }
}

/// <summary>
/// A stretch of a harbour path, and the time that a vessel takes for it. Its curves are worked out for the first vessel that is
/// seen on the way: at a login most lie at their berths.
/// </summary>
public sealed class HarbourLeg(Vector2D start, Vector2D end, int seconds, Func<Func<Vector2D, double>, GCurve> curve)
{
    public GCurve X => field ??= curve(static point => point.X);

    public GCurve Y => field ??= curve(static point => point.Y);

    public Vector2D Start => start;

    public Vector2D End => end;

    public int Seconds => seconds;
}
