/*
 * Empties the shop and takes away its notification.
 */
namespace Ostrel.Game.Commands;

public sealed class TreasureHuntShopModelReset : TreasureHuntCommand
{
    protected override void Act()
    {
        Log.Debug("Reseting treasure hunt shop");
        // TreasureHuntShopWatcher runs this command again when the shop changes, so stopping at an
        // empty shop keeps the two from calling each other forever.
        if (Shop.GetItems().Count == 0)
            return;
        Shop.ClearItems();
        Shop.HasNotification = false;
        Shop.DispatchChanged();
    }
}
