/*
 * Queues a task for fresh shop goods on the given map and asks for an update with it.
 */
namespace Ostrel.Game.Commands;

public sealed class TreasureHuntShopRefreshItems(int mapDefId) : TreasureHuntCommand
{
    protected override void Act()
    {
        Log.Debug("Refresh treasure hunt shop ({0})", mapDefId);
        Tasks.AddTask(new TreasureHuntShopRefreshItemsTask(mapDefId), triggerUpdate: true);
    }
}
