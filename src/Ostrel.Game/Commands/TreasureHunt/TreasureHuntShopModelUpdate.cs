namespace Ostrel.Game.Commands;

/// <summary>Takes over what the server says of the slots on the player's map.</summary>
public sealed class TreasureHuntShopModelUpdate(TreasureHuntStageData? stage, JsonView? data) : TreasureHuntCommand
{
    protected override void Act()
    {
        if (data is not { } slots)
            return;
        foreach (var record in slots.Array("item").Where(record => record.Int("map_def_id") == stage?.DefId && !IsOutdated(record.Int("slot_id"))))
        {
            var item = Shop.GetItem(record.Int("slot_id"));
            var wasExpired = item?.IsExpired(Now) ?? false;
            item ??= new TreasureHuntShopItem();
            item.Update(record);
            Shop.SetItem(item.SlotId, item);
            Shop.HasNotification |= record.Flag("is_freshly_generated") || (wasExpired && !item.IsExpired(Now));
        }
        Shop.DispatchChanged();
    }

    /// <summary>The server has not heard of the purchase yet, and would put the goods back on the shelf.</summary>
    private static bool IsOutdated(int slotId) => Tasks.QueuedTasks.OfType<TreasureHuntShopPurchaseItemTask>().Any(task => task.SlotId == slotId);
}
