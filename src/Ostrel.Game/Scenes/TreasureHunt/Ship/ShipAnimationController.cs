namespace Ostrel.Game.Scenes;

/// <summary>Runs one animation of the ship at a time: a new one ends the running one, and after each the ship idles. Only a ship under sail goes on.</summary>
public sealed class ShipAnimationController(ParticleSystemsManager particles)
{
    private readonly ShipIdleAnimation _idleAnimation = new();
    private IShipAnimation? _currentAnimation;
    private TreasureHuntShip? _target;

    public TreasureHuntAnimationState CurrentState => (_currentAnimation ?? _idleAnimation).State;

    public GPoint ShipPoint => _target is null ? default : new GPoint(_target.IsoX, _target.IsoY);

    /// <summary>What the ship of the map before was doing is forgotten.</summary>
    public void SetTarget(TreasureHuntShip? ship) => (_target, _currentAnimation) = (ship, null);

    /// <param name="delta">Seconds.</param>
    public void Update(double delta)
    {
        if (_currentAnimation is { Completed: true })
            _currentAnimation = null;
        if (_target is not null)
            (_currentAnimation ?? _idleAnimation).Update(delta, _target);
    }

    public void Shake()
    {
        if (CurrentState != TreasureHuntAnimationState.Sailing && FinishCurrent() is not null)
            _currentAnimation = new ShipShakeAnimation();
    }

    public void Sail(IsoPoint fromCell, IsoPoint toCell, TreasureHuntConfigData config)
    {
        if (_currentAnimation is ShipSailAnimation { Completed: false } sail)
            sail.GoOn(toCell);
        else if (FinishCurrent() is { } ship)
            _currentAnimation = new ShipSailAnimation(fromCell, toCell, ship, config, particles);
    }

    public void Teleport(IsoPoint toCell, TreasureHuntConfigData config)
    {
        if (FinishCurrent() is not null)
            _currentAnimation = new ShipTeleportAnimation(toCell, config);
    }

    private TreasureHuntShip? FinishCurrent()
    {
        if (_target is not null)
            _currentAnimation?.Finish(_target);
        return _target;
    }
}
