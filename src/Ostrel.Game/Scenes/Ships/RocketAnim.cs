/*
 * Shifts one part along an axis in a timed flight: a wait, a rise to MaxAltitude, another wait
 * and, if the definition asks for it, a descent. Update derives _distance from the total time, and
 * Move applies it. A finished flight starts over or stays still until Reset.
 */
namespace Ostrel.Game.Scenes;

/// <summary>A part that rises and may come back, either under way or at rest.</summary>
public sealed class RocketAnim : ShipViewAnim
{
    private readonly RocketAnimationDefinition _flight;
    private double _totalTime;
    private double _distance;
    private bool _finished;

    public RocketAnim(G3DPose pose, RocketAnimationDefinition definition)
        : base(pose)
    {
        _flight = definition;
        TakePart(definition.ModelName);
    }

    public override void Update(double distanceTraveled, double deltaTime)
    {
        // With BySailing the clock runs only under way, without it only at rest; otherwise the
        // part keeps its height.
        if (_finished || _flight.BySailing == (distanceTraveled == 0))
            return;
        // Seconds from the start: delays of 1 and 3 around an ascent of 2 put top at 3 and descent
        // at 6.
        var top = _flight.AscentDelay + _flight.AscentDuration;
        var descent = top + _flight.DescentDelay;
        if (_totalTime > descent + _flight.DescentDuration)
        {
            if (_flight.Loop)
                Reset();
            else
                _finished = true;
        }
        _totalTime += deltaTime / 1000;
        if (_totalTime > _flight.AscentDelay && _totalTime < top)
            _distance = Equation.EaseInOutQuad(_totalTime - _flight.AscentDelay, 0, _flight.MaxAltitude, _flight.AscentDuration);
        else if (_totalTime > descent && _flight.Descent)
            _distance = _flight.MaxAltitude * (1 - GQuad.EaseInOut(Math.Min(1, (_totalTime - descent) / _flight.DescentDuration)));
    }

    public override void Reset() => (_totalTime, _distance, _finished) = (0, 0, false);

    protected override void Move(G3DPart part, GMatrix3D matrix, GVector3D offset)
    {
        var axis = _flight.Axis switch { "x" => AxisX, "y" => AxisY, _ => AxisZ };
        matrix.AppendTranslation(axis.X * _distance, axis.Y * _distance, axis.Z * _distance);
    }
}
