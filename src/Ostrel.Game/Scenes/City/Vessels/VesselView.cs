using Devari2D;

namespace Ostrel.Game.Scenes;

/// <summary>A ship or a boat: it turns along its way, and rocks out of step with the others.</summary>
public abstract class VesselView : WaterView, IShipView
{
    private ShipCourse _course;

    public double RotationZ
    {
        get => _course.RotationZ;
        protected set => _course.RotationZ = value;
    }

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

    protected void Follow(double dx, double dy, double deltaTime) => _course.Follow(dx, dy, deltaTime);

    protected void Draw(GMatrix3D cameraMatrix, ModelPass pass) =>
        Body.Render(cameraMatrix, pass, pass == ModelPass.Normal ? Alpha : Alpha * ReflectionAlpha);
}
