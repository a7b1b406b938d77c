/*
 * Draws one slot's card and keeps it current. Begin() picks the purchase delegate for the cost and
 * connects buttons and events, then Draw() fills in goods and price. What depends on time, stock
 * or videos goes through Tick(), which compares a fresh Look with the last one. A press reaches
 * the purchase delegate through OnBuy(), and the shop's Bought signal later starts the stamp.
 */
namespace Ostrel.Game.Windows;

/// <summary>The card of one slot: its goods, and its price or the wait until it is back.</summary>
public sealed class TreasureHuntShopItemRenderer : Row<TreasureHuntShopItem>
{
    private const string CannotPay = "SPXP066";
    private const double StampSeconds = 1;

    [Component] private Image imgOffer = null!, imgReward = null!, imgCost = null!, imgStamp = null!;
    [Component] private IHaveText lblOfferName = null!, lblRewardAmount = null!, lblCostAmount = null!, lblCooldown = null!, lblAmount = null!;
    [Component] private Button btnBuy = null!;
    [Component] private Button? btnFree, btnWatch;
    [Component] private ListControl? lstOfferItems;

    private ITreasureHuntPurchaseDelegate _purchase = null!;
    /// <summary>
    /// The look last applied to the view; null makes the next Tick() apply its states in any case.
    /// </summary>
    private Look? _shown;

    private static int Now => GameContext.SynchronizedTime.Timestamp;

    private TreasureHuntShopDelegate Shop => (TreasureHuntShopDelegate)Context!;

    protected override void Begin(TreasureHuntShopItem item)
    {
        _purchase = PurchaseDelegateFactory.Create(item);
        MapButton(btnBuy, OnBuy);
        MapButton(btnFree, OnBuy);
        MapButton(btnWatch, () => Shop.Watch(item));
        MapSignal(Shop.Bought, OnBought);
        MapListener(GameContext.MaterialModel, MaterialModelEvent.Updated, _ => Tick());
        foreach (var change in StorePrice.Changes)
            MapListener(GameContext.PaymentService, change, Redraw);
        MapTrigger(Tick, 1, repeat: true);
        // A card rebuilt within a second of the purchase takes up the fade where it stood, since
        // the time is kept in the shop's delegate.
        FadeStamp();
    }

    protected override void Draw(TreasureHuntShopItem item)
    {
        // A redraw must set the states again even when the look is the same, or Tick() would
        // return early.
        _shown = null;
        Tick();
        View.CurrentState = item.IsOfferType ? "OFFER" : "SINGLE";
        View.CurrentState = RewardCount.ItemsState(item.Rewards.Count) ?? "FOUR_ITEMS";
        CountdownOf(lblCooldown).Start(item.EndTime);
        lblAmount.Text = $"{UIText.Of(Math.Max(0, item.CurrentStacks))}/{UIText.Of(item.MaxStacks)}";
        lblOfferName.Text = item.DescLoc.Localized();
        imgOffer.Picture.Show(Thumbnail.UI, item.BackgroundTexture);
        lstOfferItems?.Show<TreasureHuntShopOfferItemRenderer>(item.IsOfferType ? item.Rewards : []);
        // The first reward, and only for a slot that is no offer. Otherwise it is null, and the
        // amount stays empty.
        var single = item is { IsOfferType: false, Rewards: [var first, ..] } ? first : null;
        imgReward.Picture.ShowReward(single?.ObjectType, single?.DefId ?? 0);
        lblRewardAmount.Text = single is null ? "" : Utils.FormatNumber(single.Amount);
        imgCost.Visible = imgCost.Picture.Show(Thumbnail.Material, _purchase.CostIcon);
        lblCostAmount.Text = _purchase.FormattedPrice ?? "";
    }

    private Look CalculateState(TreasureHuntShopItem item)
    {
        // Availability decides first, then a video, then the plain wait. A price of 50 wood with
        // 20 in stock gives "MATERIAL" with IsShort true. A slot on cooldown whose video cannot
        // start yet gives "WATCH_AD" with WatchEnabled false.
        if (item.IsAvailable(Now))
        {
            var kind = item.IsFreeItem ? "FREE" : _purchase.IsSpecialCost ? "SPECIAL" : "MATERIAL";
            return new Look(kind, IsAvailable: true, IsShort: !_purchase.PurchaseEnabled);
        }
        return !item.IsOfferType && !item.IsExpired(Now) && Shop.CanWatch(item)
            ? new Look("WATCH_AD", WatchEnabled: Shop.WatchEnabled(item))
            : new Look(item.ComesAgain ? "COOLDOWN" : "SOLD_OUT");
    }

    private void Tick()
    {
        var look = CalculateState(Item);
        if (look == _shown)
            return;
        _shown = look;
        View.CurrentState = look.Kind;
        View.CurrentState = look.IsAvailable ? "AVAILABLE" : "NOT_AVAILABLE";
        View.SetSwitch("NOT_ENOUGH_MATERIALS", look.IsShort);
        // Not the same as the state of that name: the state says that a video is offered, the
        // switch that it can start now.
        View.SetSwitch("WATCH_AD", look.WatchEnabled);
        View.SetSwitch("LIMITED", look.IsAvailable && !Item.IsUnlimitedItem);
        View.SetSwitch("ENDLESS", !look.IsAvailable || Item.IsEndlessItem);
    }

    private void OnBuy()
    {
        // The look can be up to a second old, so the shop is asked whether it still sells the item
        // at this cost.
        if (!GameContext.TreasureHuntShop.Sells(Item, Item.Cost))
            return;
        if (_purchase.PurchaseEnabled)
            _purchase.Purchase(Shop);
        else
            TextHint.ShowAt(btnBuy, CannotPay);
    }

    private void OnBought(int slotId)
    {
        // The signal reaches every card, with the slot that was bought.
        if (slotId != Item.SlotId)
            return;
        PlayFx(FxKey.CoinsTake);
        FadeStamp();
    }

    /// <summary>The server's answer draws the card anew while its stamp still fades.</summary>
    private void FadeStamp()
    {
        // Mapped before the first call, so that ShowStamp() can unmap it at once when there is
        // nothing to fade.
        MapTicker(ShowStamp);
        ShowStamp(0);
    }

    private void ShowStamp(double elapsed)
    {
        // The share of the fade that is over, capped at 1. After half a second it is 0.5 and the
        // alpha 0.75, so the stamp fades slowly at first. A slot not bought in this window gives
        // infinity, hence 1 and no stamp.
        var faded = Math.Min(1, Shop.SinceBought(Item.SlotId) / StampSeconds);
        (imgStamp.Visible, imgStamp.Alpha) = (faded < 1, 1 - faded * faded);
        if (faded >= 1)
            UnmapTicker(ShowStamp);
    }

    /// <summary>What changes with time and stock. The card looks every second, and sets its states only when this has changed.</summary>
    private readonly record struct Look(string Kind, bool IsAvailable = false, bool IsShort = false, bool WatchEnabled = false);
}
