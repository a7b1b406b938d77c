namespace Ostrel.Game.Scenes;

/// <summary>The ship rolls and heaves. After another animation it goes on where it was.</summary>
public sealed class ShipIdleAnimation : IShipAnimation
{
    private const double Mass = 3;

    private double _totalTime;

    public TreasureHuntAnimationState State => TreasureHuntAnimationState.Idle;

    public bool Completed => false;

    public void Update(double delta, TreasureHuntShip target)
    {
        _totalTime += delta;
        target.RotationX = Math.Sin(_totalTime + Math.PI) * 2.7 / Mass;
        target.IsoZ = Math.Cos(_totalTime) * 4 / Mass;
    }

    public void Finish(TreasureHuntShip target)
    {
    }
}
