/*
 * Swings the ship's RotationY out to a tilt of 8 and back within 0.4 seconds, then levels it and
 * counts as completed. ShipAnimationController can cut it short through Finish.
 */
namespace Ostrel.Game.Scenes;

/// <summary>The ship leans over and comes back: it says no.</summary>
public sealed class ShipShakeAnimation : IShipAnimation
{
    /// <summary>Seconds for each of the two ways.</summary>
    private const double Duration = 0.2;
    private const double Tilt = 8;

    private double _elapsed;

    public TreasureHuntAnimationState State => TreasureHuntAnimationState.Shake;

    public bool Completed { get; private set; }

    public void Update(double delta, TreasureHuntShip target)
    {
        _elapsed += delta;
        if (_elapsed > 2 * Duration)
        {
            Finish(target);
            return;
        }
        // At 0.3 seconds the way back is half over: 0.3 / 0.2 - 1 = 0.5, so the share is 1 -
        // EaseOut(0.5).
        var share = _elapsed <= Duration ? GSine.EaseOut(_elapsed / Duration) : 1 - GSine.EaseOut(_elapsed / Duration - 1);
        target.RotationY = (target.RotationZ > 180 ? -Tilt : Tilt) * share;
    }

    public void Finish(TreasureHuntShip target) => (target.RotationY, Completed) = (0, true);
}
