/*
 * Queues the server's task itself and then lets UnassignCaptainNewCommand clear both sides of the
 * link, as that command reports nothing.
 */
namespace Ostrel.Game.Commands;

/// <summary>The player takes a captain off his ship.</summary>
public sealed class RemoveCaptainNewCommand(ShipModel ship) : GuardedCommand
{
    public override bool IsAllowed => ship.CaptainNew is { } captain && !CaptainActions.IsOnVoyage(captain);

    protected override void Act()
    {
        Tasks.AddTask(new RemoveCaptainNewTask { ShipInstId = ship.ObjectId });
        new UnassignCaptainNewCommand(ship).Execute();
    }
}
