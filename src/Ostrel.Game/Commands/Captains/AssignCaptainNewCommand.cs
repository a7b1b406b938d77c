namespace Ostrel.Game.Commands;

/// <summary>Puts a captain on a ship. Its captain goes ashore, and the ship that the new one comes from is left without.</summary>
/// <param name="sendTask">False where the server knows it already; captain or ship may then be missing.</param>
public sealed class AssignCaptainNewCommand(CaptainNewModel? captain, ShipModel? ship, bool sendTask = true) : GuardedCommand
{
    public override bool IsAllowed => !sendTask || (captain is not null && ship is not null && CaptainActions.CanBoard(captain, ship));

    protected override void Act()
    {
        if (captain is null || ship is null)
            return;
        if (ship.CaptainNew is not null)
            new UnassignCaptainNewCommand(ship).Execute();
        if (captain.ShipId > 0 && GameContext.VesselsModel.GetShip(captain.ShipId) is { } former)
            new UnassignCaptainNewCommand(former).Execute();
        if (sendTask)
            Tasks.AddTask(new AssignCaptainNewTask { CaptainDefId = captain.DefId, ShipInstId = ship.ObjectId });
        ship.CaptainNew = captain;
        captain.ShipId = ship.ObjectId;
        GameContext.CaptainsNewModel.Announce(CaptainsNewModelEvent.CaptainAssigned, captain.DefId);
    }
}
