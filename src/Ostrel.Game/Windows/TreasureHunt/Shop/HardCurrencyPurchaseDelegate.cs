/*
 * Sells a slot of the hunt's shop for money through the payment service. The buyable's definition
 * is looked up once, on construction. The price is built anew at each read of Store, and the
 * button's state, its text and the purchase are all taken from there.
 */
namespace Ostrel.Game.Windows;

/// <summary>A price in money. The goods come from the server once the store has been paid.</summary>
internal sealed class HardCurrencyPurchaseDelegate : ITreasureHuntPurchaseDelegate
{
    private static readonly Logger Log = Logger.Of<HardCurrencyPurchaseDelegate>();

    private readonly TreasureHuntShopItem _item;
    private readonly TileMapShopBuyableDefinition? _buyable;

    public HardCurrencyPurchaseDelegate(TreasureHuntShopItem item, int buyableId)
    {
        _item = item;
        _buyable = GameContext.Definitions.GetDefinition<TileMapShopBuyableDefinition>(ObjectType.TilemapShopBuyable, buyableId, logMissingDefinition: false);
        if (_buyable is null)
            Log.Warn("Unable to find tilemap buyable definition for cost id {0}", buyableId);
    }

    public bool PurchaseEnabled => GameContext.PaymentService.HasStore && Store is { CanBuy: true };

    public bool IsSpecialCost => true;

    public string? FormattedPrice => Store?.Text;

    /// <summary>
    /// Null without a definition: the slot then has no price text, PurchaseEnabled is false and
    /// Purchase() does nothing.
    /// </summary>
    private StorePrice? Store => _buyable is null ? null : new StorePrice(_buyable, new ProductId(ProductKind.TileMapBuyable, _buyable.DefId));

    public void Purchase(TreasureHuntShopDelegate shop)
    {
        // A price exists only where Store does, so _buyable cannot be null below.
        if (Store?.Price is not { } price)
            return;
        GameContext.PaymentService.BuyTileMapBuyable(_buyable!, price, _buyable!.Description ?? "", _item.MapDefId, _item.SlotId);
        shop.CloseShop();
    }
}
