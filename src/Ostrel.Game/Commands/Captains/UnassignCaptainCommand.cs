namespace Ostrel.Game.Commands;

/// <summary>Takes a ship's captain of the older kind off, without telling the server.</summary>
/// <param name="consume">The captain has no charges left and leaves for good.</param>
public sealed class UnassignCaptainCommand(ShipModel ship, bool consume = false) : BaseCommand
{
    protected override void Run()
    {
        if (ship.Captain is not { } captain)
            return;
        var captains = GameContext.CaptainsModel;
        ship.Captain = null;
        captain.ShipId = 0;
        if (consume)
        {
            captains.RemoveCaptain(captain.ObjectId);
            if (captain.EventId != 0)
                captains.UpdateEventCaptains();
        }
        captains.Announce(consume ? CaptainsModelEvent.CaptainConsumed : CaptainsModelEvent.CaptainUnassign, captain);
    }
}
