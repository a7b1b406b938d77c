namespace Ostrel.Game.Scenes;

public enum TreasureHuntAnimationState
{
    Idle,
    Shake,
    Sailing,
}

/// <summary>One thing that the ship of the treasure hunt does.</summary>
public interface IShipAnimation
{
    TreasureHuntAnimationState State { get; }

    bool Completed { get; }

    /// <param name="delta">Seconds.</param>
    void Update(double delta, TreasureHuntShip target);

    /// <summary>Jumps to its end.</summary>
    void Finish(TreasureHuntShip target);
}
