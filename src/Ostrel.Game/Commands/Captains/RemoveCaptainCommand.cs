namespace Ostrel.Game.Commands;

/// <summary>The player takes a captain of the older kind off his ship.</summary>
public sealed class RemoveCaptainCommand(ShipModel ship) : GuardedCommand
{
    public override bool IsAllowed => ship is { Captain: not null, Cargo: null };

    protected override void Act()
    {
        Tasks.AddTask(new RemoveCaptainTask { ShipInstId = ship.ObjectId });
        new UnassignCaptainCommand(ship).Execute();
    }
}
