/*
 * Turns its parts about one axis through their offset points, all by the same angle. Update
 * advances the angle, and Move shifts the pivot to the origin, rotates, and shifts it back.
 */
namespace Ostrel.Game.Scenes;

/// <summary>A paddle wheel or a screw.</summary>
public sealed class WheelAnim : ShipViewAnim
{
    private readonly GVector3D _axisOfRotation;
    private readonly double _rotationSpeed;
    private double _rotation;

    public WheelAnim(G3DPose pose, WheelAnimationDefition definition)
        : base(pose)
    {
        (_axisOfRotation, _rotationSpeed) = (AxisOf(definition.AxisOfRotation), definition.RotationSpeed);
        TakeParts(definition.Models, definition.Offsets);
    }

    /// <summary>
    /// A speed of 0 ties the turning to the ship's way; 5 over 20 milliseconds gives 10 degrees.
    /// </summary>
    public override void Update(double distanceTraveled, double deltaTime) =>
        _rotation = (_rotation + (_rotationSpeed == 0 ? distanceTraveled : _rotationSpeed) * deltaTime / 10) % 360;

    protected override void Move(G3DPart part, GMatrix3D matrix, GVector3D offset) => matrix
        .AppendTranslation(-offset.X, -offset.Y, -offset.Z)
        .AppendRotation(_rotation, _axisOfRotation)
        .AppendTranslation(offset.X, offset.Y, offset.Z);
}
