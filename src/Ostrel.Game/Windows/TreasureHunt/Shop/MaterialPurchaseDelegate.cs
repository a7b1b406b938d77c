/*
 * Sells a slot for a material, gems included. Gems go through GemPurchase first, and other
 * materials straight to FinishPurchase(), which runs the paying command.
 */
namespace Ostrel.Game.Windows;

/// <summary>A price in a material. With too few gems the button still answers: it says how many are missing.</summary>
internal sealed class MaterialPurchaseDelegate(TreasureHuntShopItem item, TreasureHuntCost cost) : ITreasureHuntPurchaseDelegate
{
    /// <summary>
    /// With 20 in stock and a price of 50, gems are enabled and wood is not.
    /// </summary>
    public bool PurchaseEnabled => GameContext.MaterialModel.GetPlayerMaterial(cost.Id) is { } stock && (IsSpecialCost || stock.Amount >= cost.Amount);

    public bool IsSpecialCost => cost.Id == Material.Gem;

    public string? CostIcon => cost.Id > 0 ? Material.IconFor(cost.Id) : null;

    public string? FormattedPrice => Utils.FormatNumber(cost.Amount);

    public void Purchase(TreasureHuntShopDelegate shop)
    {
        // The amount is a callback, giving 0 once the shop no longer sells the item at this cost.
        // Fractions round up: 4.2 asks for 5 gems.
        if (IsSpecialCost && cost.Amount > 0)
            GemPurchase.Ask(
                (item.DescLoc ?? "HUNT_SHOP_TITLE").Localized(),
                "treasureHuntShop",
                () => GameContext.TreasureHuntShop.Sells(item, cost) ? (int)Math.Ceiling(cost.Amount) : 0,
                _ => FinishPurchase());
        else
            FinishPurchase();
    }

    private void FinishPurchase() => new TreasureHuntShopPayItem(item, cost).Execute();
}
