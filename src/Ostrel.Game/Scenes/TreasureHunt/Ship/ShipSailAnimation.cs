namespace Ostrel.Game.Scenes;

/// <summary>The ship goes from tile to tile and leaves foam behind.</summary>
public sealed class ShipSailAnimation : IShipAnimation
{
    public const double OneTileDuration = 0.91;

    /// <summary>The wake is as thick from the first moment to the last.</summary>
    private const double WakeSpeed = 0.91;

    private readonly OneTilePathFollow _path;
    private readonly TreasureHuntConfigData _config;
    private readonly ParticleSystemsManager _particles;

    /// <summary>Where the player sends the ship before it has arrived.</summary>
    private readonly Queue<IsoPoint> _next = [];
    private IsoPoint _cell;

    public ShipSailAnimation(IsoPoint fromCell, IsoPoint toCell, TreasureHuntShip target, TreasureHuntConfigData config, ParticleSystemsManager particles)
    {
        (_config, _particles, _cell) = (config, particles, fromCell);
        _path = new OneTilePathFollow(config, OneTileDuration, target.RotationZ);
        Start(toCell, target);
        target.DistanceTraveled = WakeSpeed;
        particles.AddParticles(target.Particles, target);
    }

    public TreasureHuntAnimationState State => TreasureHuntAnimationState.Sailing;

    public bool Completed => _path.Completed;

    public void GoOn(IsoPoint toCell) => _next.Enqueue(toCell);

    /// <summary>The more tiles wait, the faster it goes: the ship never falls far behind the player.</summary>
    public void Update(double delta, TreasureHuntShip target)
    {
        _path.Update(delta * (1 + _next.Count));
        if (_path.Completed && _next.TryDequeue(out var cell))
            Start(cell, target);
        Follow(target);
    }

    public void Finish(TreasureHuntShip target)
    {
        while (_next.TryDequeue(out var cell))
            Start(cell, target);
        _path.Finish();
        Follow(target);
    }

    private void Start(IsoPoint toCell, TreasureHuntShip target)
    {
        _path.Start(_cell, toCell);
        GPoint from = TileMapUtils.IsoToScreenVirtual(_cell.X, _cell.Y, _config), to = TileMapUtils.IsoToScreenVirtual(toCell.X, toCell.Y, _config);
        target.ParticleRotation = Math.Atan2(to.Y - from.Y, to.X - from.X);
        _cell = toCell;
    }

    private void Follow(TreasureHuntShip target)
    {
        (target.IsoX, target.IsoY, target.RotationZ) = (_path.X, _path.Y, _path.Rotation);
        if (Completed)
            _particles.RemoveParticles(target);
    }
}
