namespace Ostrel.Game.Commands;

/// <summary>Tells the server that a ship with a chest has come.</summary>
public sealed class ActivateItemsOfferCommand(ItemsOfferData offer) : BaseCommand
{
    protected override void Run() => Tasks.AddTask(new ActivateItemsOfferTask { DefId = offer.DefId, PlayerLevel = offer.PlayerLevel });
}
