namespace Ostrel.Game.Commands;

/// <summary>Puts a captain of the older kind on a ship.</summary>
/// <param name="isSwitch">The ship's present captain goes ashore first.</param>
/// <param name="sendTask">False where the server knows it already; captain or ship may then be missing.</param>
public sealed class AssignCaptainCommand(CaptainModel? captain, ShipModel? ship, bool isSwitch, bool sendTask = true) : GuardedCommand
{
    public override bool IsAllowed => !sendTask || (captain is { AssignedToShip: false } && ship is { IsActive: true, Cargo: null });

    protected override void Act()
    {
        if (isSwitch && ship is not null)
            new UnassignCaptainCommand(ship).Execute();
        if (captain is null || ship is null)
            return;
        if (sendTask)
            Tasks.AddTask(new AssignCaptainTask { CaptainInstId = captain.ObjectId, ShipInstId = ship.ObjectId });
        ship.Captain = captain;
        captain.ShipId = ship.ObjectId;
        GameContext.CaptainsModel.Announce(CaptainsModelEvent.CaptainAssigned, captain);
    }
}
