namespace Ostrel.Game.Commands;

/// <summary>Takes a ship's captain off, without telling the server.</summary>
/// <param name="sendTask">Whether it is announced.</param>
public sealed class UnassignCaptainNewCommand(ShipModel ship, bool sendTask = true) : BaseCommand
{
    protected override void Run()
    {
        if (ship.CaptainNew is not { } captain)
            return;
        ship.CaptainNew = null;
        captain.ShipId = 0;
        if (sendTask)
            GameContext.CaptainsNewModel.Announce(CaptainsNewModelEvent.CaptainUnassign, captain.DefId);
    }
}
