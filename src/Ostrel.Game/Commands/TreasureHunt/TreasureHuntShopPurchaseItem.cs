namespace Ostrel.Game.Commands;

/// <summary>Hands over the goods of a slot whose price, if it has one, is paid.</summary>
public sealed class TreasureHuntShopPurchaseItem(TreasureHuntShopItem item) : TreasureHuntCommand
{
    public override bool IsAllowed => Shop.Sells(item, item.Cost);

    protected override void Act()
    {
        new AddRewardsCommand(item.Rewards).Execute();
        if (!item.IsUnlimitedItem)
            item.CurrentStacks--;
        Tasks.AddTask(new TreasureHuntShopPurchaseItemTask(item.MapDefId, item.SlotId), triggerUpdate: true);
        Shop.DispatchChanged();
        Shop.DispatchEvent(new TreasureHuntShopModelEvent(TreasureHuntShopModelEvent.Bought, item.SlotId));
    }
}
