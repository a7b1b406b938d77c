namespace Ostrel.Game.Commands;

/// <summary>That video has ended. The server answers with the shorter wait.</summary>
public sealed class TreasureHuntShopSpeedupItem(bool success, int slotId, int mapDefId) : TreasureHuntCommand
{
    protected override void Act()
    {
        if (success)
        {
            if (Shop.GetItem(slotId) is { RemainingVideoAds: > 0 } item)
                item.RemainingVideoAds--;
            Tasks.AddTask(new TreasureHuntShopSpeedupItemTask(slotId, mapDefId), triggerUpdate: true);
        }
        Shop.DispatchChanged();
    }
}
