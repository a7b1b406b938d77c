/*
 * Turns one part and pulses its tint, whether the ship moves or not. Update advances the angle and
 * the phase, and Move applies them.
 */
namespace Ostrel.Game.Scenes;

/// <summary>A glow with a light of its own, which turns and pulses.</summary>
public sealed class WispAnim : ShipViewAnim
{
    private readonly WispAnimationDefition _wisp;
    private double _rotation;
    private double _alphaShift;

    public WispAnim(G3DPose pose, WispAnimationDefition definition)
        : base(pose)
    {
        (_wisp, _alphaShift) = (definition, definition.AlphaShift);
        TakePart(definition.ModelName)?.UseSceneLighting = false;
    }

    public override void Update(double distanceTraveled, double deltaTime)
    {
        _rotation = (_rotation + _wisp.RotationSpeed * deltaTime / 10) % 360;
        // AlphaTime is the seconds of half a pulse; at zero or less the phase stands still.
        if (_wisp.AlphaTime > 0)
            _alphaShift += deltaTime / (_wisp.AlphaTime * 1000);
    }

    protected override void Move(G3DPart part, GMatrix3D matrix, GVector3D offset)
    {
        matrix.AppendRotation(_rotation, AxisOf(_wisp.AxisOfRotation));
        // The sine is brought to 0 to 1, so phase 0 lies midway: limits of 0.2 and 0.8 give 0.5.
        var alpha = double.Lerp(_wisp.AlphaMin, _wisp.AlphaMax, (Math.Sin(_alphaShift * Math.PI) + 1) * 0.5);
        part.Tint = new GFloat4(alpha, alpha, alpha, alpha);
    }
}
