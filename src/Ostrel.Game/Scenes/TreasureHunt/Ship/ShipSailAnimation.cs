using Devari2D;
using Ostrel.Game.Definitions;

namespace Ostrel.Game.Scenes;

/// <summary>The ship goes to the next tile and leaves foam behind.</summary>
public sealed class ShipSailAnimation : IShipAnimation
{
    public const double OneTileDuration = 0.91;

    /// <summary>The wake is as thick from the first moment to the last.</summary>
    private const double WakeSpeed = 0.91;

    private readonly OneTilePathFollow _path;
    private readonly ParticleSystemsManager _particles;

    public ShipSailAnimation(IsoPoint fromCell, IsoPoint toCell, TreasureHuntShip target, TreasureHuntConfigData config, ParticleSystemsManager particles)
    {
        _particles = particles;
        _path = new OneTilePathFollow(config, OneTileDuration, target.RotationZ);
        _path.Start(fromCell, toCell);
        GPoint from = TileMapUtils.IsoToScreenVirtual(fromCell.X, fromCell.Y, config), to = TileMapUtils.IsoToScreenVirtual(toCell.X, toCell.Y, config);
        (target.ParticleRotation, target.DistanceTraveled) = (Math.Atan2(to.Y - from.Y, to.X - from.X), WakeSpeed);
        particles.AddParticles(target.Particles, target);
    }

    public TreasureHuntAnimationState State => TreasureHuntAnimationState.Sailing;

    public bool Completed => _path.Completed;

    public void Update(double delta, TreasureHuntShip target)
    {
        _path.Update(delta);
        Follow(target);
    }

    public void Finish(TreasureHuntShip target)
    {
        _path.Finish();
        Follow(target);
    }

    private void Follow(TreasureHuntShip target)
    {
        (target.IsoX, target.IsoY, target.RotationZ) = (_path.X, _path.Y, _path.Rotation);
        if (Completed)
            _particles.RemoveParticles(target);
    }
}
