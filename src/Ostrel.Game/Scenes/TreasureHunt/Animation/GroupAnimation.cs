namespace Ostrel.Game.Scenes;

/// <summary>One clock for many things that move alike, each by its own offset in time.</summary>
public abstract class GroupAnimation
{
    private double _totalTime;

    /// <param name="delta">Seconds.</param>
    public void MoveForward(double delta) => _totalTime += delta;

    public void UpdateTarget(IAnimationView view) => Write(view, _totalTime + view.TimeOffset);

    protected abstract void Write(IAnimationView view, double time);
}

/// <summary>A chest rocks and bobs on the water.</summary>
public sealed class ChestIdleGroupAnimation : GroupAnimation
{
    private const double Mass = 3;

    protected override void Write(IAnimationView view, double time)
    {
        var swing = Math.Sin(time + Math.PI) / Mass;
        (view.RotationX, view.RotationY, view.RotationZ) = (swing * 2.7, swing * 7.1, swing * 30);
        view.IsoZ = Math.Cos(time) * 4 / Mass;
    }
}

/// <summary>A mark dances over its tile.</summary>
public sealed class ItemIdleGroupAnimation : GroupAnimation
{
    private const double Height = 4;

    protected override void Write(IAnimationView view, double time) => view.IsoY = Math.Cos(time) * Height;
}
