namespace Ostrel.Game.Scenes;

/// <summary>A ship or a boat: it turns along its way, and rocks out of step with the others.</summary>
public abstract class VesselView : WaterView, IShipView
{
    private ShipCourse _course;
    private HullTurn _turn;

    /// <summary>Nobody has seen it since its last turn: it takes its heading at once.</summary>
    private bool _isUnseen = true;

    public double RotationZ => _turn.Heading;

    public double RotationX { get; protected set; }

    public GVector3D Direction => _course.Direction;

    public double ParticleRotation => _course.ParticleRotation;

    public double DistanceTraveled => _course.DistanceTraveled;

    public virtual double Alpha => 1;

    protected sealed override bool HasHull => true;

    /// <summary>Where it is in its rocking, in radians.</summary>
    protected double Phase { get; set; } = Random.Shared.NextDouble() * 100;

    /// <summary>Heavy hulls rock less.</summary>
    protected static double Lightness(double mass) => mass > 0 ? 1 / mass : 1;

    /// <summary>It comes into the picture, or the player comes back to it.</summary>
    public void Appear() => _isUnseen = true;

    /// <summary>Where it turns to while it makes no way of its own.</summary>
    protected void HeadFor(double degrees) => _course.RotationZ = degrees;

    /// <summary>Takes the step of a frame. It turns along its way, unless it is to turn elsewhere meanwhile.</summary>
    protected void Follow(double dx, double dy, double deltaTime, double? heading = null)
    {
        _course.Follow(dx, dy, deltaTime);
        var goal = heading ?? _course.RotationZ;
        if (_isUnseen)
            _turn.Set(goal);
        else
            _turn.TurnTo(goal, deltaTime / 1000);
        _isUnseen = false;
    }

    protected void Draw(GMatrix3D cameraMatrix, ModelPass pass) =>
        Body.Render(cameraMatrix, pass, pass == ModelPass.Normal ? Alpha : Alpha * ReflectionAlpha);
}
