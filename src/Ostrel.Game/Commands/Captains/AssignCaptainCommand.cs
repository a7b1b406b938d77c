namespace Ostrel.Game.Commands;

/// <summary>Puts a captain of the older kind on a ship.</summary>
/// <param name="isSwitch">The ship's present captain goes ashore first.</param>
public sealed class AssignCaptainCommand(CaptainModel? captain, ShipModel? ship, bool isSwitch) : GuardedCommand
{
    public override bool IsAllowed => captain is { AssignedToShip: false } && ship is { IsActive: true, Cargo: null };

    protected override void Act()
    {
        if (isSwitch)
            new UnassignCaptainCommand(ship!).Execute();
        Tasks.AddTask(new AssignCaptainTask { CaptainInstId = captain!.ObjectId, ShipInstId = ship!.ObjectId });
        ship.Captain = captain;
        captain.ShipId = ship.ObjectId;
        GameContext.CaptainsModel.Announce(CaptainsModelEvent.CaptainAssigned, captain);
    }
}
