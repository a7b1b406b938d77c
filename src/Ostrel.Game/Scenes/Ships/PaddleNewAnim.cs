/*
 * Moves the blades by giving the parts a sway and leaving their matrix at rest. Update feeds one
 * scaled step to two timers: Stroke swings _offsetY between Reach and -Reach, and LiftBlades
 * changes _offsetZ after a wait. SetupAnim starts both timers together, and ComeToRest calls it
 * once both offsets are zero, so the next start is in phase.
 */
namespace Ostrel.Game.Scenes;

/// <summary>A whole bank of oars as one part, of which only the blades move.</summary>
public sealed class PaddleNewAnim : ShipViewAnim
{
    // Stroke time of the way forward, of the way back, and of the lift at the end of either.
    private const double TimingY1 = 0.5;
    private const double TimingY2 = 1.2;
    private const double TimingZ = 0.2;

    private const double Reach = 20;
    private const double Lift = 8;
    private const double SkewCoefficient = 0.2;

    /// <summary>Milliseconds in which blades that come to rest move by one.</summary>
    private const double RestingTime = 200;

    private double _offsetY;
    private double _timeY;
    private bool _isForward;
    private double _offsetZ;
    private double _timeZ;
    private bool _isRising;
    private double _delayZ;

    public PaddleNewAnim(G3DPose pose, PaddleNewAnimationDefinition definition)
        : base(pose)
    {
        TakeParts(definition.Models);
        SetupAnim();
    }

    /// <summary>
    /// Wait and lift together last as long as one way of the stroke: 0.5 - 0.2 = 0.3 before the
    /// blades go down, 1.2 - 0.2 = 1.0 before they rise.
    /// </summary>
    private double WaitBeforeLift => (_isRising ? TimingY2 : TimingY1) - TimingZ;

    public override void Update(double distanceTraveled, double deltaTime)
    {
        if (distanceTraveled <= 0)
        {
            ComeToRest(deltaTime);
            return;
        }
        // The stroke gets no faster once the ship's way reaches 1.
        var step = Utils.StepToDeltaTime(deltaTime, Math.Min(distanceTraveled * 0.5, 0.5) * Utils.TargetFramerate / 1000);
        Stroke(step);
        LiftBlades(step);
    }

    /// <summary>
    /// The sway along X follows the size of the one along Y: 4 at either end of the stroke, where
    /// _offsetY is 20 or -20, and 0 in the middle.
    /// </summary>
    protected override void Move(G3DPart part, GMatrix3D matrix, GVector3D offset) =>
        part.Sway = new GVector3D(SkewCoefficient * Math.Abs(_offsetY), _offsetY, _offsetZ);

    private void SetupAnim()
    {
        (_isForward, _isRising) = (true, false);
        _offsetY = _timeY = _offsetZ = _timeZ = 0;
        _delayZ = WaitBeforeLift;
    }

    private void Stroke(double step)
    {
        _timeY += step;
        var (start, duration) = _isForward ? (Reach, TimingY1) : (-Reach, TimingY2);
        _offsetY = Equation.EaseOutQuad(_timeY, start, -2 * start, duration);
        if (_timeY < duration)
            return;
        _isForward = !_isForward;
        // The time left over goes into the next way, so the stroke keeps its pace at any frame
        // rate.
        _timeY %= duration;
    }

    private void LiftBlades(double step)
    {
        _timeZ += step;
        if (_delayZ > 0)
        {
            // _timeZ has also run during the wait; the remainder is what already belongs to the
            // lift.
            if ((_delayZ -= step) <= 0)
                _timeZ %= WaitBeforeLift;
            return;
        }
        _offsetZ = _isRising ? Equation.EaseInQuad(_timeZ, 0, Lift, TimingZ) : Equation.EaseInQuad(_timeZ, Lift, -Lift, TimingZ);
        if (_timeZ < TimingZ)
            return;
        _isRising = !_isRising;
        _timeZ %= TimingZ;
        _delayZ = WaitBeforeLift;
    }

    private void ComeToRest(double deltaTime)
    {
        if (_offsetY == 0 && _offsetZ == 0)
            return;
        // An offset of 20 takes 4 seconds to run out.
        _offsetY = Math.Max(0, _offsetY - deltaTime / RestingTime);
        _offsetZ = Math.Max(0, _offsetZ - deltaTime / RestingTime);
        if (_offsetY == 0 && _offsetZ == 0)
            SetupAnim();
    }
}
