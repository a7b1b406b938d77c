/*
 * Moves the ship to a tile that is reachable, near enough and affordable while the hunt runs. It
 * clears the fog, takes the fuel and queues the move. Once the hunt has stopped running, a refusal
 * is only logged.
 */
namespace Ostrel.Game.Commands;

public sealed class TreasureHuntMoveShip(IsoPoint target) : TreasureHuntCommand
{
    public override bool IsAllowed =>
        IsRunning && Hunt.CanNavigateToTileAt(target.X, target.Y) && Hunt.IsInTravelDistance(target.X, target.Y) && Hunt.HasFuelFor(target.X, target.Y);

    protected override void Act()
    {
        var (x, y) = target;
        Hunt.SetNoFogAround(x, y);
        Hunt.SetLastShipPosition(target);
        Materials.RemoveMaterialPlayer(Hunt.MovementMaterialId, Hunt.CalculateFuelCostFor(x, y));
        Tasks.AddTask(new TileMapMoveTask(Hunt.CurrentMapDefId, x, y));
        Hunt.DispatchChanged();
    }

    protected override void Refuse() => RefuseOnMap("Move");
}
