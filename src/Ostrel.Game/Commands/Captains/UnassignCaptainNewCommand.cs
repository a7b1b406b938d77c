namespace Ostrel.Game.Commands;

/// <summary>Takes a ship's captain off, without telling the server.</summary>
public sealed class UnassignCaptainNewCommand(ShipModel ship) : BaseCommand
{
    protected override void Run()
    {
        if (ship.CaptainNew is not { } captain)
            return;
        ship.CaptainNew = null;
        captain.ShipId = 0;
        GameContext.CaptainsNewModel.Announce(CaptainsNewModelEvent.CaptainUnassign, captain.DefId);
    }
}
