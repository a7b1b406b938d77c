/*
 * Shows one plot with its reward and prices, and buys it by either of two buttons. The window
 * holds only the plot's id: Offer looks the plot up at each read, so Draw, the gem question and
 * Buy go by its present state. Both ways end in Buy, which runs the command and closes.
 */
namespace Ostrel.Game.Windows;

/// <summary>Sells the plot with the given id, for materials or for gems.</summary>
public sealed class BuildAreaBuy : Window<int>
{
    private readonly PriceCards _price = new();

    [Component] private Button btnBuy = null!, btnBuyDisabled = null!, btnGemBuy = null!;
    [Component] private Label lblGem = null!;
    [Component] private IHaveText lblReward = null!;
    [Component] private Group grpGemBuy = null!;
    [Component] private Image imgPlot = null!;

    public BuildAreaBuy()
    {
        AddTrait(KeyboardTrait.CloseStatic());
        AddTrait(_price);
    }

    /// <summary>Null when the plot is not for sale, or no longer.</summary>
    private BuildareaDTO? Offer => DTOUtil.GetBuildAreaDTO().Find(plot => plot.DefId == Data && !plot.RequirementNeed);

    protected override void Begin(int defId)
    {
        PlayFx(FxKey.UiOpen);
        if (GameContext.CityScreen?.BuildingLayer?.GetBuildareaTexture(defId) is { } ground)
            imgPlot.Skin = Thumbnail.SkinOf(ground);
        MapButton(btnBuy, OnBtnBuy);
        MapButton(btnBuyDisabled, () => TextHint.Explain(btnBuyDisabled, reason: ""));
        MapButton(btnGemBuy, OnGemBtnBuy);
        MapListener(GameContext.MaterialModel, MaterialModelEvent.Updated, Redraw);
    }

    protected override void Draw(int defId)
    {
        // A redraw after the plot has left the offer closes the window instead of filling it.
        if (Offer is not { } plot)
        {
            Close();
            return;
        }
        View.Fill(lblReward, Utils.FormatNumber(plot.Xp));
        (btnBuy.Visible, btnBuyDisabled.Visible) = (!plot.MissingMaterials, plot.MissingMaterials);
        grpGemBuy.Visible = plot.GemPrice > 0;
        lblGem.Text = Utils.FormatNumber(plot.GemPrice);
        _price.Show(plot.MaterialPrice);
    }

    private void OnBtnBuy()
    {
        PlayFx(FxKey.UiClicked);
        Buy(forGems: false);
    }

    private void OnGemBtnBuy()
    {
        PlayFx(FxKey.UiClicked);
        // GemPurchase can ask for the price at any time; it is 0 once the offer is gone.
        GemPurchase.Ask("CITY_LAND".Localized(), Id.ModelName, () => Offer?.GemPrice ?? 0, _ => Buy(forGems: true), terms: GemPurchase.InPlaceOfGoods);
    }

    /// <summary>
    /// Looks the plot up again, as it may be gone by the time the gem question is answered. Then,
    /// or when the command is not allowed, nothing is bought and the window stays open.
    /// </summary>
    private void Buy(bool forGems)
    {
        if (Offer is not { } plot || new BuyBuildareaCommand(plot, forGems) is not { IsAllowed: true } purchase)
            return;
        purchase.Execute();
        Close();
    }
}
