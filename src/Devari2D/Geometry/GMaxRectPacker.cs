using System.Drawing;

namespace Devari2D;

/// <summary>
/// Places rectangles in a fixed area. It keeps every largest free rectangle; a new one goes to the top-left corner of the free
/// rectangle with the smallest y, then the smallest x. Places are saved with a player's city, so this order must never change.
/// </summary>
public sealed class GMaxRectPacker
{
    private readonly Rectangle _area;
    private readonly List<Rectangle> _free = [];
    private readonly List<Rectangle> _cut = [];

    public GMaxRectPacker(int width, int height)
    {
        _area = new Rectangle(0, 0, width, height);
        Clear();
    }

    public void Clear()
    {
        _free.Clear();
        if (_area is { Width: > 0, Height: > 0 })
            _free.Add(_area);
    }

    /// <summary>Marks the rectangle's own place as taken; it may reach beyond the area.</summary>
    public void PackRectangleFixed(GPackerRectangle rectangle) =>
        Take(new Rectangle(rectangle.X, rectangle.Y, rectangle.Width, rectangle.Height));

    /// <summary>Finds a place and writes it to the rectangle; false, and nothing written, when there is none.</summary>
    public bool PackRectangle(GPackerRectangle rectangle)
    {
        Rectangle? best = null;
        foreach (var free in _free)
        {
            if (free.Width >= rectangle.Width && free.Height >= rectangle.Height
                && (best is not { } found || free.Y < found.Y || (free.Y == found.Y && free.X < found.X)))
            {
                best = free;
            }
        }
        if (best is not { } place)
            return false;
        rectangle.X = place.X;
        rectangle.Y = place.Y;
        Take(new Rectangle(place.X, place.Y, rectangle.Width, rectangle.Height));
        return true;
    }

    private void Take(Rectangle taken)
    {
        _cut.Clear();
        for (var i = _free.Count - 1; i >= 0; i--)
        {
            var free = _free[i];
            if (!free.IntersectsWith(taken))
                continue;
            _free.RemoveAt(i);
            AddRest(Rectangle.FromLTRB(free.Left, free.Top, taken.Left, free.Bottom));
            AddRest(Rectangle.FromLTRB(taken.Right, free.Top, free.Right, free.Bottom));
            AddRest(Rectangle.FromLTRB(free.Left, free.Top, free.Right, taken.Top));
            AddRest(Rectangle.FromLTRB(free.Left, taken.Bottom, free.Right, free.Bottom));
        }
        // Only the rests can lie inside another rectangle: the untouched ones were largest before.
        for (var i = 0; i < _cut.Count; i++)
        {
            if (!IsCovered(i))
                _free.Add(_cut[i]);
        }
    }

    private void AddRest(Rectangle rest)
    {
        if (rest is { Width: > 0, Height: > 0 })
            _cut.Add(rest);
    }

    private bool IsCovered(int index)
    {
        var rest = _cut[index];
        foreach (var free in _free)
        {
            if (free.Contains(rest))
                return true;
        }
        for (var i = 0; i < _cut.Count; i++)
        {
            // Of two equal rests the first one stays.
            if (i != index && _cut[i].Contains(rest) && (_cut[i] != rest || i < index))
                return true;
        }
        return false;
    }
}
