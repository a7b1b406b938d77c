namespace Ostrel.Game.Commands;

/// <summary>A voyage has used one charge of a captain of the older kind; with the last one he leaves.</summary>
public sealed class ChargeCaptainCommand(ShipModel ship) : BaseCommand
{
    protected override void Run()
    {
        if (ship.Captain is { } captain && --captain.Charges <= 0)
            new UnassignCaptainCommand(ship, consume: true).Execute();
    }
}
