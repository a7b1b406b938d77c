/*
 * Joins segments end to end: Line and QuadraticBezier append one and return the curve for
 * chaining, and Calculate picks the segment for t and blends from the previous end, or from Start
 * for the first.
 */
namespace Devari2D;

/// <summary>A value over 0..1, made of lines and quadratic curves that take equal shares of it.</summary>
public class GCurve(double start) : IGPrototypable
{
    private readonly List<Segment> _segments = [];

    public double Start { get; } = start;

    public GCurve Line(double end)
    {
        _segments.Add(new Segment(end, 0, IsLine: true));
        return this;
    }

    public GCurve QuadraticBezier(double end, double control)
    {
        _segments.Add(new Segment(end, control, IsLine: false));
        return this;
    }

    /// <summary>True when the start value is all there is.</summary>
    public virtual bool IsConstant() => _segments.Count == 0;

    public virtual double Calculate(double t)
    {
        if (_segments.Count == 0)
            return Start;
        // Of three segments, t = 0.5 gives 1.5: index 1, rest 0.5. A joint counts to the earlier
        // segment, and t above 1, as GBack yields, runs on past the last end.
        var rest = t * _segments.Count;
        var index = 0;
        while (rest > 1 && index < _segments.Count - 1)
        {
            rest--;
            index++;
        }
        var from = index == 0 ? Start : _segments[index - 1].End;
        var (end, control, isLine) = _segments[index];
        return isLine
            ? from + (end - from) * rest
            : (1 - rest) * (1 - rest) * from + 2 * (1 - rest) * rest * control + rest * rest * end;
    }

    private readonly record struct Segment(double End, double Control, bool IsLine);
}
