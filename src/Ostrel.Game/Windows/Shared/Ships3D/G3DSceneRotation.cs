/*
 * Turns a model by adding a step, held between frames, to its RotationZ in Update. Setting Target
 * resets everything, so a new model begins at -60 degrees and drifts by -0.15. StartSpin only arms
 * a fling; Update then shrinks the step until it reaches the minimum and hands over to
 * StartInertia, whose step stays constant until a call or a new Target changes it.
 */
namespace Ostrel.Game.Windows;

public enum MuseumRotationState
{
    /// <summary>Also the slow turn with which a model begins.</summary>
    Stopped,
    Spin,
    Inertia,
}

/// <summary>Turns a model about its mast: flung, it spins and slows down to a gentle drift. Steps are degrees a frame.</summary>
public sealed class G3DSceneRotation : G3DFrameTransform
{
    /// <summary>The frames of a spin.</summary>
    private const double MaxTime = 60;
    private const double MinRotationZ = 0.1;
    private const double StartRotationZ = -0.15;
    private const double StartAngleZ = -60;

    private double _frameStep;
    private double _startSpeed;
    private int _frame;
    private int _direction = 1;

    public MuseumRotationState State { get; private set; }

    public override G3DSceneComponent? Target
    {
        get => base.Target;
        set
        {
            // The base gets the target first, because RotationZ writes through Target and would
            // otherwise turn the former model.
            base.Target = value;
            (State, RotationZ, _frameStep, _frame, _startSpeed, _direction) = (MuseumRotationState.Stopped, StartAngleZ, StartRotationZ, 0, 0, 1);
        }
    }

    public double RotationX { get => Target?.RotationX ?? 0; set => Target?.RotationX = value; }

    public double RotationZ { get => Target?.RotationZ ?? 0; set => Target?.RotationZ = value; }

    public override void Update()
    {
        // This also runs while Stopped, which gives a new model its drift. The other states add a
        // second step below, so inertia turns 0.2 degrees a frame.
        RotationZ += _frameStep;
        if (State == MuseumRotationState.Stopped)
            return;
        if (State == MuseumRotationState.Spin)
        {
            _frameStep = EaseOutFrame();
            _frame++;
            if (Math.Abs(_frameStep) <= MinRotationZ)
                StartInertia();
        }
        RotationZ += _frameStep;
    }

    /// <summary>A model that spins already is left to it.</summary>
    public void StartSpin(double speed)
    {
        // A speed that rounds to zero, such as 0.004, leaves the state as it was.
        var rounded = NumberUtils.Round(speed * 100) / 100;
        if (State != MuseumRotationState.Spin && rounded != 0)
            (State, _startSpeed, _frame, _direction) = (MuseumRotationState.Spin, rounded, 0, rounded < 0 ? -1 : 1);
    }

    public void StartInertia() => (State, _frameStep) = (MuseumRotationState.Inertia, _direction * MinRotationZ);

    public void Stop() => (State, _frameStep) = (MuseumRotationState.Stopped, 0);

    public void Clicked()
    {
        if (State == MuseumRotationState.Stopped)
            StartInertia();
        else
            Stop();
    }

    private double EaseOutFrame()
    {
        // The fourth root brakes hardest at first: speed 2 gives a step of 2.1 at frame 0, about
        // 1.38 at frame 1 and 0.1 at frame 60, which ends the spin.
        var left = _startSpeed - (Math.Pow(_frame / MaxTime, 0.25) * _startSpeed);
        return Math.Max(MinRotationZ, (left * _direction) + MinRotationZ) * _direction;
    }
}
