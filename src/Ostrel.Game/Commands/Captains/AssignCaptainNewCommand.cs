namespace Ostrel.Game.Commands;

/// <summary>Puts a captain on a ship. Its captain goes ashore, and the ship that the new one comes from is left without.</summary>
public sealed class AssignCaptainNewCommand(CaptainNewModel? captain, ShipModel? ship) : GuardedCommand
{
    public override bool IsAllowed => captain is not null && ship is not null && CaptainActions.CanBoard(captain, ship);

    protected override void Act()
    {
        if (ship!.CaptainNew is not null)
            new UnassignCaptainNewCommand(ship).Execute();
        if (captain!.ShipId > 0 && GameContext.VesselsModel.GetShip(captain.ShipId) is { } former)
            new UnassignCaptainNewCommand(former).Execute();
        Tasks.AddTask(new AssignCaptainNewTask { CaptainDefId = captain.DefId, ShipInstId = ship.ObjectId });
        ship.CaptainNew = captain;
        captain.ShipId = ship.ObjectId;
        GameContext.CaptainsNewModel.Announce(CaptainsNewModelEvent.CaptainAssigned, captain.DefId);
    }
}
