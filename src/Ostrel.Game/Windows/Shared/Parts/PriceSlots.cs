namespace Ostrel.Game.Windows;

/// <summary>A price of up to three materials, and below it what the player has of them. An amount that he does not have is red.</summary>
public sealed class PriceSlots(IView view) : ViewPart(view)
{
    [Component] private Image? imgMat1, imgMat2, imgMat3;
    [Component] private Label? lblMat1, lblMat2, lblMat3, lblOwned1, lblOwned2, lblOwned3;

    public static string TextOf(double amount) => amount > 0 ? Utils.FormatNumber(amount) : "OFFER_FREE".Localized();

    /// <summary>One material of a price in any two controls; null hides them.</summary>
    public static void SetOneMatUI(PriceData? price, Image? image, Label? label)
    {
        image?.Visible = price is not null;
        label?.Visible = price is not null;
        if (price is null)
            return;
        image?.Picture.ShowMaterial(price.DefId);
        label?.Text = TextOf(price.Amount);
        label?.TextColor = GameContext.MaterialModel.GetAmount(price.DefId) < price.Amount ? Utils.MissingMaterialsRed : Utils.MaterialsEnough;
    }

    public void Show(IReadOnlyList<PriceData> price) =>
        Show(price.ElementAtOrDefault(0), price.ElementAtOrDefault(1), price.ElementAtOrDefault(2));

    /// <summary>The last material stands in the last slot.</summary>
    public void ShowFromRight(IReadOnlyList<PriceData> price)
    {
        var count = Math.Min(price.Count, 3);
        Show(price.ElementAtOrDefault(count - 3), price.ElementAtOrDefault(count - 2), price.ElementAtOrDefault(count - 1));
    }

    /// <summary>Gems stand alone, in the middle unless another slot is named.</summary>
    public void ShowGems(int gems, int slot = 2)
    {
        var price = new PriceData(Material.Gem, gems);
        Show(slot == 1 ? price : null, slot == 2 ? price : null, slot == 3 ? price : null);
    }

    public void Hide() => Show(null, null, null);

    private void Show(PriceData? first, PriceData? second, PriceData? third)
    {
        SetOneMatUI(first, imgMat1, lblMat1);
        SetOneMatUI(second, imgMat2, lblMat2);
        SetOneMatUI(third, imgMat3, lblMat3);
        ShowOwned(first, lblOwned1);
        ShowOwned(second, lblOwned2);
        ShowOwned(third, lblOwned3);
    }

    private void ShowOwned(PriceData? price, Label? label)
    {
        label?.Visible = price is not null;
        if (price is not null)
            View.Fill(label, Utils.FormatNumber(Math.Floor(GameContext.MaterialModel.GetAmount(price.DefId))));
    }
}
