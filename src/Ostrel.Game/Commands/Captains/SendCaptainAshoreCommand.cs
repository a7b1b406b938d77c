namespace Ostrel.Game.Commands;

/// <summary>Takes the captain off a ship that leaves the harbour's service. One of the kind that is switched off stays aboard.</summary>
/// <param name="sendTask">Whether it is announced.</param>
public sealed class SendCaptainAshoreCommand(ShipModel ship, bool sendTask = true) : BaseCommand
{
    protected override void Run()
    {
        if (GameContext.Features.IsEnabled(Feature.NewCaptains))
            new UnassignCaptainNewCommand(ship, sendTask).Execute();
        else
            new UnassignCaptainCommand(ship, consume: false, sendTask).Execute();
    }
}
