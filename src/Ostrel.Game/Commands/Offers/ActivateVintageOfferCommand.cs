namespace Ostrel.Game.Commands;

/// <summary>Tells the server which vintage ship was chosen for the player.</summary>
public sealed class ActivateVintageOfferCommand(int offerId, int shipDefId) : BaseCommand
{
    protected override void Run() => Tasks.AddTask(new ActivateVintageOfferTask { DefId = offerId, ItemDefId = shipDefId });
}
