/*
 * Gives the shop a new watcher and clears its notification before the window opens on the shop
 * model itself.
 */
namespace Ostrel.Game.Commands;

public sealed class TreasureHuntOpenShop : TreasureHuntCommand
{
    protected override void Act()
    {
        Shop.SetWatcher(new TreasureHuntShopWatcher());
        Shop.HasNotification = false;
        Shop.DispatchChanged();
        UI.Show(UIView.TreasureHuntShop, UILayerType.Window, Shop);
        GameContext.SoundService.PlayFx(FxKey.ItemOffer);
    }
}
