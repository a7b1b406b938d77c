namespace Ostrel.Game.Windows;

/// <summary>How one slot of the hunt's shop is paid.</summary>
public interface ITreasureHuntPurchaseDelegate
{
    bool PurchaseEnabled { get; }

    /// <summary>Gems or money.</summary>
    bool IsSpecialCost => false;

    string? CostIcon => null;

    string? FormattedPrice => null;

    void Purchase(TreasureHuntShopDelegate shop);
}

public static class PurchaseDelegateFactory
{
    public static ITreasureHuntPurchaseDelegate Create(TreasureHuntShopItem item) => item.Cost?.CostType switch
    {
        TreasureHuntCostType.Free => new FreePurchaseDelegate(item),
        TreasureHuntCostType.Material => new MaterialPurchaseDelegate(item, item.Cost),
        TreasureHuntCostType.HardCurrency => new HardCurrencyPurchaseDelegate(item, item.Cost.Id),
        _ => new UnknownPurchaseDelegate(),
    };
}

internal sealed class FreePurchaseDelegate(TreasureHuntShopItem item) : ITreasureHuntPurchaseDelegate
{
    public bool PurchaseEnabled => true;

    public void Purchase(TreasureHuntShopDelegate shop) => new TreasureHuntShopPurchaseItem(item).Execute();
}

/// <summary>A price of a kind that the game does not know can never be paid.</summary>
internal sealed class UnknownPurchaseDelegate : ITreasureHuntPurchaseDelegate
{
    public bool PurchaseEnabled => false;

    public void Purchase(TreasureHuntShopDelegate shop)
    {
    }
}
