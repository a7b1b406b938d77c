namespace Ostrel.Packer;

/// <summary>Places rectangles on a page, each as high up and then as far left as it fits.</summary>
public sealed class SkylinePacker
{
    private readonly int _width;
    private readonly int _height;
    private readonly List<(int X, int Y, int Width)> _skyline;

    public SkylinePacker(int width, int height)
    {
        _width = width;
        _height = height;
        _skyline = [(0, 0, width)];
    }

    public bool TryPlace(int width, int height, out int x, out int y)
    {
        int best = -1, bestY = int.MaxValue;
        for (int i = 0; i < _skyline.Count; i++)
        {
            int top = TopAt(i, width);
            if (top < 0 || top + height > _height || top >= bestY) continue;
            best = i;
            bestY = top;
        }
        (x, y) = best < 0 ? (0, 0) : (_skyline[best].X, bestY);
        if (best < 0) return false;
        Raise(best, width, bestY + height);
        return true;
    }

    /// <summary>The highest free row for a rectangle that starts at a step of the skyline, -1 when it is too wide.</summary>
    private int TopAt(int index, int width)
    {
        if (_skyline[index].X + width > _width) return -1;
        int top = 0;
        for (int left = width; left > 0; index++)
        {
            top = Math.Max(top, _skyline[index].Y);
            left -= _skyline[index].Width;
        }
        return top;
    }

    private void Raise(int index, int width, int newY)
    {
        int x = _skyline[index].X, end = x + width;
        while (index < _skyline.Count && _skyline[index].X < end)
        {
            (int stepX, int stepY, int stepWidth) = _skyline[index];
            _skyline.RemoveAt(index);
            if (stepX + stepWidth > end)
            {
                _skyline.Insert(index, (end, stepY, stepX + stepWidth - end));
                break;
            }
        }
        _skyline.Insert(index, (x, newY, width));
    }
}
