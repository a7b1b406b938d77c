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

    /// <summary>The frame that begins follows the hand.</summary>
    public readonly bool HasMovedNow => _time == Engine.Instance.Time;

    public void Add(double dx, double dy)
    {
        var left = Math.Exp((_time - Engine.Instance.Time) / Memory);
        (_x, _y, _time) = (_x * left + dx, _y * left + dy, Engine.Instance.Time);
    }

    public void Stop() => _x = _y = 0;

    /// <summary>Pixels in a sixtieth of a second.</summary>
    public readonly (double X, double Y) Get()
    {
        // Of steady movement so much comes in with each frame as fades until the next.
        var frame = Math.Max(Engine.Instance.CurrentFrameDelta / 1000, 0.001);
        var rate = (1 - Math.Exp(-frame / Memory)) / (frame * 60);
        // A hand that lets go in full movement does so in the frame of its last step or in the next one.
        rate *= Math.Exp(Math.Min(0, _time + frame - Engine.Instance.Time) / Memory);
        return (_x * rate, _y * rate);
    }
}
