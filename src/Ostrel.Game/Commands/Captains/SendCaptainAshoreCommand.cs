namespace Ostrel.Game.Commands;

/// <summary>Takes the captain off a ship that leaves the harbour's service. One of the kind that is switched off stays aboard.</summary>
public sealed class SendCaptainAshoreCommand(ShipModel ship) : BaseCommand
{
    protected override void Run()
    {
        if (GameContext.Features.IsEnabled(Feature.NewCaptains))
            new UnassignCaptainNewCommand(ship).Execute();
        else
            new UnassignCaptainCommand(ship).Execute();
    }
}
