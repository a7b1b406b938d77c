/*
 * Sets the ship on its tile at the first Update or Finish; as its state is Sailing,
 * ShipAnimationController starts no shake until it has dropped this animation.
 */
namespace Ostrel.Game.Scenes;

/// <summary>Puts the ship of a new map on its tile.</summary>
public sealed class ShipTeleportAnimation(IsoPoint toCell, TreasureHuntConfigData config) : IShipAnimation
{
    public TreasureHuntAnimationState State => TreasureHuntAnimationState.Sailing;

    public bool Completed { get; private set; }

    public void Update(double delta, TreasureHuntShip target) => Finish(target);

    public void Finish(TreasureHuntShip target)
    {
        (target.IsoX, target.IsoY) = TileMapUtils.IsoToScreenVirtual(toCell.X, toCell.Y, config);
        Completed = true;
    }
}
