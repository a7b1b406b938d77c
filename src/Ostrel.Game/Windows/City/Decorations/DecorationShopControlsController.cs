/*
 * Keeps the id of the skin last previewed and derives the texts, the price and the state of the
 * buy button from it. Preview events change that id through ShowSkin, while model changes and the
 * repeating trigger only redraw with it. DecorationShopDelegate answers whether the skin costs
 * gems, can be paid or is a treat, and it also carries out the purchase.
 */
namespace Ostrel.Game.Windows;

/// <summary>The panel beside the slot: the skin that is tried on, and the button that buys it or puts it on.</summary>
public sealed class DecorationShopControlsController : Window<DecorationViewData>
{
    [Component] private IHaveText lblName = null!, lblDesc = null!, lblCostAmount = null!;
    [Component] private Button btnClose = null!, btnBuy = null!;
    [Component] private Image imgCost = null!;

    private DecorationShopDelegate _delegate = null!;
    /// <summary>
    /// Set only in ShowSkin. The delegate's LastSelectedId does not follow it, because nothing here
    /// calls Select.
    /// </summary>
    private int _lastSelectedId;

    public Button GetEquipButton() => btnBuy;

    public void BuyGuide()
    {
        // Goes straight to the purchase, so btnBuy.Enabled is not consulted.
        OnBtnBuy();
        btnClose.Interaction.FakeTriggered();
    }

    protected override void Begin(DecorationViewData slot)
    {
        _delegate = new DecorationShopDelegate(slot);
        MapListener(GameContext.Decorations, DecorationsViewEvent.Open, OnSkinPreview);
        MapListener(GameContext.Decorations, DecorationsViewEvent.Changed, OnSkinPreview);
        MapListener(GameContext.Decorations, DecorationsModelEvent.Changed, Redraw);
        MapButton(btnBuy, OnBtnBuy);
        MapRefusal(btnBuy, ExplainPrice);

        // An offer may run out, and the stock may change.
        MapTrigger(Redraw, 1, repeat: true);
        ShowSkin(slot.Data.SelectedSkinId);
    }

    protected override void Draw(DecorationViewData slot)
    {
        var (isOwned, forGems) = (slot.Data.IsOwnedSkinId(_lastSelectedId), _delegate.IsGemCostPurchase(_lastSelectedId));
        var canPay = _delegate.PurchaseEnabled(_lastSelectedId);
        // An unowned skin for gems stays selectable even when canPay is false, because Purchase
        // then goes through GemPurchase.Ask. One for other materials needs canPay.
        var isSelectable = isOwned ? _lastSelectedId != slot.Data.SelectedSkinId : forGems || canPay;
        View.CurrentState = isOwned ? "OWNED" : forGems ? "GEM_COST" : canPay ? "default" : "NOT_ENOUGH_MATERIALS";
        View.SetSwitch("SELECTABLE", isSelectable);
        // An unowned gem skin that cannot be paid gives GEM_COST above and GEM_MISSING here; an
        // owned one gives OWNED and NO_GEMS.
        View.CurrentState = isOwned || !forGems ? "NO_GEMS" : canPay ? "GEM_ENOUGH" : "GEM_MISSING";
        btnBuy.Enabled = isSelectable;
        ShowPrice();
    }

    private void OnSkinPreview(DecorationsViewEvent preview)
    {
        ShowSkin(preview.PreviewSlotSkinPair!.SkinId);
        Redraw();
    }

    private void ShowSkin(int defId)
    {
        var skin = Data.Data.GetSkinByDefId(_lastSelectedId = defId);
        lblName.Text = skin?.NameLoc.Localized();
        lblDesc.Text = skin?.DescLoc.Localized();
    }

    private void ShowPrice()
    {
        var price = Data.Data.GetSkinByDefId(_lastSelectedId)?.Cost.ElementAtOrDefault(0);
        // Only the first cost entry is shown. A treat, an unknown skin or an empty cost gives 0,
        // which hides the icon; an amount above 0 implies that price is not null.
        var amount = _delegate.IsTreat(_lastSelectedId) ? 0 : price?.Amount ?? 0;
        imgCost.Picture.Show(Thumbnail.Material, amount > 0 ? Material.IconFor(price!.DefId) : null);
        imgCost.Visible = amount > 0;
        lblCostAmount.Text = PriceSlots.TextOf(amount);
    }

    /// <summary>One that stands there already needs no words.</summary>
    private void ExplainPrice()
    {
        if (Data.Data.IsOwnedSkinId(_lastSelectedId) || Data.Data.GetSkinByDefId(_lastSelectedId) is not { } skin)
            return;
        // Tested before the cost, so that nobody is sent for materials for an offer that has
        // ended.
        if (!DecorationShopDelegate.IsOnOffer(skin))
            TextHint.ShowAt(btnBuy, "DECORATION_OVER");
        else if (skin.Cost is [_, ..] cost)
            MaterialSource.Explain([.. DecorationCommandUtils.PriceOf(cost)]);
    }

    private void OnBtnBuy() => _delegate.Purchase(_lastSelectedId);
}
