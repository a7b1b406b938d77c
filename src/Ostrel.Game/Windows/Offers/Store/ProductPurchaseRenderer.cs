/*
 * Draws one gem product as a card and reports a click on either button, with the product, to the
 * list that holds it. Rank, sale flag and width come from the shared
 * ProductPurchaseRendererContext, which must be filled before the card is drawn. A derived class
 * that overrides Begin must call it, or the buttons do nothing.
 */
namespace Ostrel.Game.Windows;

/// <summary>One heap of gems in the shop.</summary>
public abstract class ProductPurchaseRenderer : Row<ProductDefinition>
{
    [Component] private IHaveText lblGemAmount = null!, lblGemBonusAmount = null!;
    [Component] private Button btnBuy = null!, btnBuyBig = null!;
    [Component] private Image imgGems = null!;

    protected override void Begin(ProductDefinition product)
    {
        MapSignal(btnBuy.OnTriggered, OnBtnBuy);
        MapSignal(btnBuyBig.OnTriggered, OnBtnBuy);
    }

    protected override void Draw(ProductDefinition product)
    {
        var (shop, reward) = ((ProductPurchaseRendererContext)Context!, product.Rewards[0]);
        var bonus = reward.PriceBonus + (shop.IsSpecial ? reward.SaleBonusOn(AppConfig.IsPortal) : 0);
        // A product that is both shows as "FAVOURITE", and then no card is marked "BEST_VALUE".
        View.CurrentState = product == shop.Favourite ? "FAVOURITE" : product == shop.BestValue ? "BEST_VALUE" : "OTHER";
        View.CurrentState = shop.IsSpecial ? "SPECIAL_SALE" : "NORMAL_SALE";
        View.CurrentState = bonus > 0 ? "WITH_BONUS" : "NO_BONUS";
        View.Fill(lblGemAmount, reward.AmountOn(AppConfig.IsPortal));
        View.Fill(lblGemBonusAmount, bonus);
        imgGems.Picture.ShowProduct(product.Picture);
        if (shop.RendererWidth is { } width)
            View.Root!.Width = width;
    }

    private void OnBtnBuy()
    {
        PlayFx(FxKey.BuyGems);
        Tell(Item);
    }
}
