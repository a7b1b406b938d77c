/*
 * Swings oars about their offset points, all from one shared angle. Update advances the angle by
 * the ship's way and the time, and Move turns it into a sweep about Z and a tilt about Y.
 */
namespace Ostrel.Game.Scenes;

/// <summary>Oars: slowly through the water, quickly back. A stroke that has begun is rowed to its end.</summary>
public sealed class PaddleAnim : ShipViewAnim
{
    private const double FastestShip = 1.2;

    // Milliseconds for one radian of the stroke.
    private const double Quick = 170;
    private const double Slow = 500;
    private const double ComingToRest = 450;

    private readonly PaddleAnimationDefition _definition;
    private double _angle;

    public PaddleAnim(G3DPose pose, PaddleAnimationDefition definition)
        : base(pose)
    {
        _definition = definition;
        TakeParts(definition.Models, definition.Offsets);
    }

    public override void Update(double distanceTraveled, double deltaTime)
    {
        // At the cap of 1.2, the half with a positive cosine takes about 1.3 seconds (π × 500 /
        // 1.2) and the other about 0.45. Without way the angle runs on to a full turn, then rests
        // at 0.
        if (distanceTraveled > 0)
            _angle = (_angle + Math.Min(distanceTraveled, FastestShip) * deltaTime / (Math.Cos(_angle) < 0 ? Quick : Slow)) % DoublePi;
        else if (_angle != 0 && (_angle += deltaTime / ComingToRest) >= DoublePi)
            _angle = 0;
    }

    protected override void Move(G3DPart part, GMatrix3D matrix, GVector3D offset)
    {
        // Mirrors both rotations for oars on the other side.
        var side = offset.X > 1 ? 1 : -1;
        matrix.AppendTranslation(-offset.X, -offset.Y, -offset.Z)
            .AppendRotation(_definition.RotationZ * Math.Sin(_angle) * side, AxisZ)
            .AppendRotation(Math.Max(0, _definition.RotationY * Math.Cos(_angle)) * side, AxisY)
            .AppendTranslation(offset.X, offset.Y, offset.Z);
    }
}
