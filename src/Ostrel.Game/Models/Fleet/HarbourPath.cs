using Devari2D;
using Ostrel.Game.Definitions;
using Ostrel.Game.Foundation;

namespace Ostrel.Game.Models;

/// <summary>A way over the harbour's water: points, joined by segments that each bend towards a control point.</summary>
internal sealed class HarbourPath(string? points, string? controls)
{
    private readonly Vector2D[] _points = ReadPairs(points);
    private readonly Vector2D[] _controls = ReadPairs(controls);

    public int Segments => _points.Length - 1;

    /// <summary>So many segments from a point on, or as many as there are.</summary>
    public HarbourLeg Leg(int from, int segments, int seconds)
    {
        var end = Math.Min(from + segments, Segments);
        var (x, y) = (new GCurve(_points[from].X), new GCurve(_points[from].Y));
        for (var i = from; i < end; i++)
        {
            x.QuadraticBezier(_points[i + 1].X, _controls[i].X);
            y.QuadraticBezier(_points[i + 1].Y, _controls[i].Y);
        }
        return new HarbourLeg(x, y, _points[from], _points[end], seconds);
    }

    private static Vector2D[] ReadPairs(string? text) =>
        [.. (Definition.GetValueArray(text) ?? []).Select(static number => NumberText.ParseNumber(number)).Chunk(2)
            .Select(static pair => new Vector2D(pair[0], pair[^1]))];
}

/// <summary>A stretch of a harbour path, and the time that a vessel takes for it.</summary>
public sealed record HarbourLeg(GCurve X, GCurve Y, Vector2D Start, Vector2D End, int Seconds);
