namespace Ostrel.Game.Commands;

/// <summary>A video begins that is to shorten a slot's wait.</summary>
public sealed class TreasureHuntShowAd(TreasureHuntShopItem item) : TreasureHuntCommand
{
    protected override void Act()
    {
        item.LastVideoAdPlayTime = Now;
        Shop.DispatchChanged();
    }
}
