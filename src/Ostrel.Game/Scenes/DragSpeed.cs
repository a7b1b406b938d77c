using Devari2D;

namespace Ostrel.Game.Scenes;

/// <summary>
/// How fast a drag has been lately, whatever the rate of frames and of the pointer's reports. While the pointer rests the
/// speed fades, so that only a flick lets the scene glide on.
/// </summary>
internal struct DragSpeed
{
    /// <summary>Seconds after which a movement counts a third.</summary>
    private const double Memory = 0.05;

    private double _x;
    private double _y;
    private double _time;

    public void Add(double dx, double dy)
    {
        Fade();
        _x += dx;
        _y += dy;
    }

    public void Stop() => _x = _y = 0;

    /// <summary>Pixels in a sixtieth of a second.</summary>
    public (double X, double Y) Get()
    {
        Fade();
        // Of steady movement so much comes in with each frame as fades until the next.
        var frame = Math.Max(Engine.Instance.CurrentFrameDelta / 1000, 0.001);
        var rate = (1 - Math.Exp(-frame / Memory)) / (frame * 60);
        return (_x * rate, _y * rate);
    }

    private void Fade()
    {
        var left = Math.Exp((_time - Engine.Instance.Time) / Memory);
        _x *= left;
        _y *= left;
        _time = Engine.Instance.Time;
    }
}
