using Devari2D;

namespace Ostrel.Game.Scenes;

/// <summary>
/// The sea between the isles that are on the map. It is convex: whoever drags the view along its edge glides on, and stops only where
/// nothing lies farther that way.
/// </summary>
internal sealed class KnownSea
{
    private static readonly Comparison<GPoint> FromWestToEast = static (a, b) => a.X != b.X ? a.X.CompareTo(b.X) : a.Y.CompareTo(b.Y);

    private readonly List<GPoint> _points = [];

    /// <summary>Its corners, all round it.</summary>
    private readonly List<GPoint> _shore = [];

    public void Clear() => _points.Clear();

    public void Add(GPoint point) => _points.Add(point);

    /// <summary>To be called after the last point, and before <see cref="Nearest"/>.</summary>
    public void Close()
    {
        _shore.Clear();
        _points.Sort(FromWestToEast);
        AddSide();
        _points.Reverse();
        AddSide();
    }

    public GPoint Nearest(GPoint point)
    {
        var (nearest, way, isInside) = (point, double.MaxValue, true);
        for (var index = 0; index < _shore.Count; index++)
        {
            var (from, to) = (_shore[index], _shore[(index + 1) % _shore.Count]);
            isInside &= Turn(from, to, point) >= 0;
            var (dx, dy) = (to.X - from.X, to.Y - from.Y);
            var length = dx * dx + dy * dy;
            var share = length == 0 ? 0 : Math.Clamp(((point.X - from.X) * dx + (point.Y - from.Y) * dy) / length, 0, 1);
            var onShore = new GPoint(from.X + share * dx, from.Y + share * dy);
            var distance = double.Hypot(point.X - onShore.X, point.Y - onShore.Y);
            if (distance < way)
                (nearest, way) = (onShore, distance);
        }
        return isInside && _shore.Count > 2 ? point : nearest;
    }

    /// <summary>Above 0 when the way from the first to the second point turns the same way as the shore to reach the third.</summary>
    private static double Turn(GPoint first, GPoint second, GPoint third) =>
        (second.X - first.X) * (third.Y - first.Y) - (second.Y - first.Y) * (third.X - first.X);

    /// <summary>From the first point to the last one; that begins the other side.</summary>
    private void AddSide()
    {
        var start = _shore.Count;
        foreach (var point in _points)
        {
            while (_shore.Count > start + 1 && Turn(_shore[^2], _shore[^1], point) <= 0)
                _shore.RemoveAt(_shore.Count - 1);
            _shore.Add(point);
        }
        if (_shore.Count > start + 1)
            _shore.RemoveAt(_shore.Count - 1);
    }
}
