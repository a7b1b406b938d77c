namespace Ostrel.Game.Models;

/// <summary>Purchases for real money. The price that a purchase is given is the one that its window has shown.</summary>
public interface IPaymentService : IContextEventDispatcher, IDisposable
{
    /// <summary>Without a store no window offers anything for money.</summary>
    bool HasStore { get; }

    /// <summary>Opens the gem shop. The id is that of the window that said how many were missing.</summary>
    void BuyGemsWindow(int popUpId = 0);

    void BuyProduct(ProductDefinition product, ProductPriceDefinition price, int popUpId = 0);

    void BuySubscription(SubscriptionDefinition subscription, ProductPriceDefinition price, string description, int priceDefId);

    void BuyBattlepass(BattlepassDefinition battlepass, ProductPriceDefinition price, string description);

    void BuySpecialPack(SpecialPackNewVO pack, ProductPriceDefinition price, string description);

    void BuyTileMapBuyable(TileMapShopBuyableDefinition product, ProductPriceDefinition price, string description, int mapDefId, int slotId);

    void BuyGachaSlot(CaptainNewGachaSlotDefinition product, ProductPriceDefinition price);

    /// <summary>The price in the player's currency, else the one in dollars, else null.</summary>
    ProductPriceDefinition? GetPlayerPrice(IReadOnlyList<ProductPriceDefinition>? prices);

    string GetPriceString(double amount, string? currencyCode);

    /// <summary>The product is being paid for and has not arrived yet.</summary>
    bool WaitingToDelivery(string productId, string? storeId);

    /// <summary>The store has the purchase and has not answered yet.</summary>
    bool PaymentInProgress(string? storeId);
}
