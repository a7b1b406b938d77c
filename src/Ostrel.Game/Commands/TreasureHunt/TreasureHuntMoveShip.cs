using Ostrel.Game.Definitions;
using Ostrel.Game.Server;

namespace Ostrel.Game.Commands;

public sealed class TreasureHuntMoveShip(IsoPoint target) : TreasureHuntCommand
{
    protected override void Run()
    {
        var (x, y) = target;
        if (!IsRunning("Move") || !Hunt.CanNavigateToTileAt(x, y) || !Hunt.IsInTravelDistance(x, y) || !Hunt.HasFuelFor(x, y))
            return;
        Hunt.SetNoFogAround(x, y);
        Hunt.SetLastShipPosition(target);
        Materials.RemoveMaterialPlayer(Hunt.MovementMaterialId, Hunt.CalculateFuelCostFor(x, y));
        Tasks.AddTask(new TileMapMoveTask(Hunt.CurrentMapDefId, x, y));
        Hunt.DispatchChanged();
    }
}
