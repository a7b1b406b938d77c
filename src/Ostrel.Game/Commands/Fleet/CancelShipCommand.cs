namespace Ostrel.Game.Commands;

/// <summary>Calls a ship back, and returns what it took along. Once it has reached its place it is too late.</summary>
public sealed class CancelShipCommand(ShipModel ship) : GuardedCommand
{
    public override bool IsAllowed => ShipActions.RecallSecondsLeft(ship) > 0;

    protected override void Act()
    {
        var place = ship.MapLocation!;
        Tasks.AddTask(new CancelShipTask { ObjectId = ship.ObjectId });
        // As many as have left, not as many as the place asks for: that may have changed since, and a captain may have saved some.
        GameContext.SailorsModel.AddSailors(ship.SailorsUsed);
        place.StopExpecting(ship.Data!);
        var (materialId, amount) = place.GoodsAboard(ship.Data!);
        if (amount > 0)
            Materials.AddMaterialPlayer(materialId, amount);
        GameContext.VesselsModel.CancelShip(ship.ObjectId);
    }
}
