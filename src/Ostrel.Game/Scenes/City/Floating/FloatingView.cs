namespace Ostrel.Game.Scenes;

/// <summary>A thing that comes up from the water, bobs and rocks without end, and sinks when it is told to.</summary>
public abstract class FloatingView : WaterView, IParticlesOwner
{
    protected const double AppearTime = 3;
    protected const double UpDownTime = 2;
    protected const double SinkTime = 1;

    /// <summary>Degrees in a second.</summary>
    protected const double SwingSpeed = 6;

    /// <summary>What is seen of it through the water.</summary>
    private const double UnderWaterAlpha = 0.2;
    private const double LongestPause = 2;
    private const string Bob = "bob";

    private static readonly GTweenProperty<FloatingView> Depth = new(static view => view.IsoZ, static (view, z) => view.IsoZ = z);
    private static readonly GTweenProperty<FloatingView> Opacity = new(static view => view.Alpha, static (view, alpha) => view.Alpha = alpha);

    private readonly double _startPos;
    private readonly double _topPos;
    private readonly double _bottomPos;
    private GTweenStep? _upDownTween;

    // Every swing has a length of its own: as tweens they would leave garbage all day.
    private Swing? _swing;
    private GVector3D _swingStart;
    private double _swingTime;

    /// <summary>The heights where it begins and ends, and the two between which it bobs.</summary>
    protected FloatingView(double startPos, double topPos, double bottomPos) =>
        (IsoZ, _startPos, _topPos, _bottomPos) = (startPos, startPos, topPos, bottomPos);

    public double IsoZ { get; private set; }

    public double RotationX { get; protected set; }

    public double RotationY { get; protected set; }

    public double RotationZ { get; protected set; }

    public double Alpha { get; private set; } = 1;

    /// <summary>It has sunk.</summary>
    public bool EndOfLifespan { get; protected set; }

    protected bool IsSinking { get; private set; }

    public sealed override void Update(double deltaTime)
    {
        if (_swing is not var (to, seconds, pause))
            return;
        _swingTime += deltaTime / 1000;
        var share = seconds > 0 ? GSine.EaseInOut(Math.Clamp((_swingTime - pause) / seconds, 0, 1)) : 1;
        RotationX = double.Lerp(_swingStart.X, to.X, share);
        RotationY = double.Lerp(_swingStart.Y, to.Y, share);
        RotationZ = double.Lerp(_swingStart.Z, to.Z, share);
        if (_swingTime >= pause + seconds)
            Rotate(Random.Shared.NextDouble() * LongestPause);
    }

    public sealed override void Place() => Body.Place(Scale, IsoX, IsoY, IsoZ, RotationX, RotationY, RotationZ);

    public sealed override void Render(GMatrix3D cameraMatrix, ModelPass pass) =>
        Body.Render(cameraMatrix, pass, pass == ModelPass.Normal ? Alpha : Alpha * UnderWaterAlpha);

    public override void Dispose()
    {
        GTween.Abort(_upDownTween);
        base.Dispose();
    }

    /// <summary>An angle of some degrees on the other side.</summary>
    protected static double Across(double angle, int least, int most) => (angle > 0 ? -1 : 1) * Utils.RandomNumber(least, most);

    /// <summary>A wide, slow turn, as crates and chests make it.</summary>
    protected virtual Swing NextSwing()
    {
        var to = new GVector3D(Across(RotationX, 3, 10), Across(RotationY, 3, 10), Across(RotationZ, 20, 40));
        return new Swing(to, Math.Abs(to.Z - RotationZ) / SwingSpeed);
    }

    protected void Animate()
    {
        if (IsSinking)
            return;
        _upDownTween = GTween.Create(this).Prop(Depth, _topPos, AppearTime, ease: GElastic.EaseOut)
            .Then().Id(Bob).Prop(Depth, _bottomPos, UpDownTime, ease: GSine.EaseInOut)
            .Then().Prop(Depth, _topPos, UpDownTime, ease: GSine.EaseInOut).Goto(Bob, int.MaxValue);
        Rotate(pause: 0);
    }

    protected void Sink(double seconds = SinkTime, double delay = 0)
    {
        GTween.Abort(_upDownTween);
        (_swing, IsSinking) = (null, true);
        _upDownTween = GTween.Create(this).Delay(delay)
            .Prop(Depth, _startPos, seconds, ease: GSine.EaseInOut)
            .Prop(Opacity, 0, seconds, ease: GSine.EaseInOut)
            .OnComplete(() => EndOfLifespan = true);
    }

    private void Rotate(double pause) =>
        (_swing, _swingStart, _swingTime) = (NextSwing() with { Pause = pause }, new GVector3D(RotationX, RotationY, RotationZ), 0);
}
