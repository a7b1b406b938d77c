/*
 * Shows the tiers as a scrolling row with a progress bar, a countdown, the price and a tab that
 * leads to the shop. Begin must lay out the track before it scrolls, because OneTierWidth is
 * measured on the rows that LayOutTrack puts in the list, and the bar in Draw uses the same width.
 * Draw follows the player's materials, while UpdatePurchase follows the sale, on store events,
 * purchase events and a timer. The window closes when its event is unknown or deactivated, or when
 * the player turns to the shop.
 */
namespace Ostrel.Game.Windows;

/// <summary>The tiers of the pass side by side, over a track that fills with the player's points.</summary>
public sealed class BattlepassViewController : Window<BattlepassModel>
{
    private const double SpineScale = 2;
    private const int ShopTab = 1;

    /// <summary>So many seconds before its sale ends the pass is not offered any more.</summary>
    private const int PurchaseMargin = 30;
    /// <summary>
    /// About 67 ms a tier, so LongestScrollMs sets the limit from 30 tiers on.
    /// </summary>
    private const double ScrollMsPerTier = 1000.0 / 15;
    private const int LongestScrollMs = 2000;

    /// <summary>In tiers: the track's way from the last one to the bonus chest.</summary>
    private const double WayToBonusChest = 0.75;
    private const int BonusChestOverlap = 10;

    [Component] private Label lblFlavourText = null!, lblRewardMaterialAmount = null!, lblCountdown = null!, lblCollected = null!, lblPrice = null!;
    [Component] private Image imgCollected = null!, imgRewardMaterial = null!, imgProgressBack = null!, imgLeft = null!, imgRight = null!;
    [Component] private Button btnInfo = null!, btnBuy = null!;
    [Component] private ToggleButton btnTiers = null!, btnShop = null!;
    [Component] private Scroller scrProgress = null!, scrBonus = null!;
    [Component] private ProgressBar pbProgress = null!;
    [Component] private ListControl lstTiers = null!;
    [Component] private NestedView nvBonusRenderer = null!;
    [Component] private Group grpGlow = null!;

    private int _eventEndTime;

    public BattlepassViewController() => AddTrait(KeyboardTrait.CloseStatic());

    /// <summary>
    /// The distance between the starts of the first two rows, so any gap is included. It needs a
    /// list already shown with at least two tiers.
    /// </summary>
    private double OneTierWidth => lstTiers.RendererPositions![1].X - lstTiers.RendererPositions[0].X;

    protected override void Begin(BattlepassModel pass)
    {
        if (BattlepassWindows.EndOf(pass.Definition) is not { } end)
        {
            Close();
            return;
        }

        PlayFx(FxKey.UiOpen);
        // Must be set before UpdatePurchase, which reckons the end of the sale from it.
        _eventEndTime = end;
        CountdownOf(lblCountdown).Start(end);
        ShowTextsAndPictures(pass);
        LayOutTrack(pass);
        StartTabs();
        UpdatePurchase();
        UpdateScrollPosition(pass);

        foreach (var change in StorePrice.Changes)
            MapListener(GameContext.PaymentService, change, _ => UpdatePurchase());
        MapListener(GameContext.Battlepasses, BattlepassesModelEvent.PurchasedUpdate, _ => UpdatePurchase());
        MapListener(GameContext.MaterialModel, MaterialModelEvent.Updated, Redraw);
        MapListener(GameContext.EventsModel, EventsModelEvent.EventsDeactivated, OnEventsDeactivated);
        MapButton(btnBuy, () => pass.OpenPayment());
        MapButton(btnInfo, () => MaterialSource.Explain(pass.CollectedMaterialId));
    }

    protected override void Draw(BattlepassModel pass)
    {
        lblCollected.Text = Utils.FormatNumber(Math.Floor(pass.Points));
        lblRewardMaterialAmount.Text = Utils.FormatNumber(GameContext.MaterialModel.GetAmount(pass.RewardMaterialId));
        var (points, before) = (pass.Points, 0);
        // The variable before trails one tier behind and is 0 at the first, so each stretch runs
        // from the previous goal to this one.
        for (var k = 0; k < pass.Tiers.Count; before = pass.Tiers[k++].GoalAmount)
        {
            var goal = pass.Tiers[k].GoalAmount;
            if (goal <= points)
                continue;
            // A goal lies at the middle of its tier, hence the half. With goals 100 and 300, 100
            // points give 0.5 tier widths and 200 points give 1. The divisor stays above zero, as
            // before is at most points and goal is greater.
            pbProgress.Value = (k + ((points - before) / (goal - before)) - 0.5) * OneTierWidth;
            return;
        }

        // All goals are met, so the bar is full, including the way to the bonus chest.
        pbProgress.Value = pbProgress.Max;
    }

    private void ShowTextsAndPictures(BattlepassModel pass)
    {
        imgCollected.Picture.ShowMaterial(pass.CollectedMaterialId);
        imgRewardMaterial.Picture.ShowMaterial(pass.RewardMaterialId);
        imgLeft.Picture.Show(Thumbnail.UI, "battlepass_left");
        imgRight.Picture.Show(Thumbnail.UI, "battlepass_right");
        View.Fill(lblFlavourText, Material.NameLoc(pass.RewardMaterialId).Localized());
        grpGlow.AddChild(DevariSpineUIControlNew.Glow(SpineScale));
    }

    private void LayOutTrack(BattlepassModel pass)
    {
        // Set before the rows are shown, since they read the pass from their context.
        lstTiers.RendererContext = pass;
        lstTiers.Show<BattlepassListRenderer>(pass.Tiers);
        var way = pass.GotBonusChest ? WayToBonusChest * OneTierWidth : 0;
        // The track ends at the middle of the last tier: 10 tiers of 100 give 950, or 1025 with
        // the way to the bonus chest. Draw places the last goal at the same 950.
        var length = ((pass.Tiers.Count - 0.5) * OneTierWidth) + way;
        (pbProgress.Min, pbProgress.Max, pbProgress.Width, imgProgressBack.Width) = (0, length, length, length);
        View.CurrentState = pass.GotBonusChest ? "SHOW_BONUS_CHEST" : "HIDE_BONUS_CHEST";
        if (pass.GotBonusChest)
        {
            nvBonusRenderer.X = length - BonusChestOverlap;
            var panel = new BattlepassBonusChestViewController();
            Own(panel.Host(nvBonusRenderer));
            panel.SetData(pass);
            MapPanel(() => panel.IsTooltipShown, panel.HideTooltip);
            // Lets the list scroll on past its last row until the chest is in view. This must come
            // before the other two scrollers take over the limit.
            lstTiers.MaxScrollPosition = (int)(way + nvBonusRenderer.Width + lstTiers.MaxScrollPosition);
        }

        scrProgress.MaxScrollPosition = scrBonus.MaxScrollPosition = lstTiers.MaxScrollPosition;
        // The list leads; the track and the bonus chest follow it, which works because all three
        // share one limit.
        MapSignal(lstTiers.OnScrollPositionChanged, () => scrProgress.ScrollPosition = scrBonus.ScrollPosition = lstTiers.ScrollPosition);
        AddTrait(new PagingButtons()).Follow(lstTiers);
    }

    private void StartTabs()
    {
        var tabs = Own(ToggleGroup.Of(btnTiers, btnShop));
        // Chosen before the signal is mapped, so opening the window does not run the handler and
        // its click sound.
        tabs.Index = 0;
        MapSignal(tabs.OnSelectedIndexChanged, OnSelectCategoryChanged);
    }

    /// <summary>To the tier before the next one to claim.</summary>
    private void UpdateScrollPosition(BattlepassModel pass)
    {
        // A buyer has two tracks; the one further behind decides, so that no open claim is
        // scrolled past.
        var target = pass.IsBought ? Math.Min(pass.Extra.NextTierId, pass.Standard.NextTierId) : pass.Standard.NextTierId;
        // If the sixth tier is next, its index 5 becomes 4, and the scroll takes 266 ms. The first
        // two tiers give -1 and 0 and a missing one gives -2, so none of these scrolls to a tier.
        var index = pass.Tiers.ToList().FindIndex(tier => tier.Id == target) - 1;
        if (index > 0)
            lstTiers.ScrollToItem(index, (int)Math.Min(LongestScrollMs, index * ScrollMsPerTier));
        else if (pass is { GotBonusChest: true, Extra.Finished: true, Standard.Finished: true })
            lstTiers.ScrollPosition = lstTiers.MaxScrollPosition;
    }

    private void UpdatePurchase()
    {
        // Seconds until the sale ends: an event ending at 10000 with a TimeBeforeEventEnd of 3600
        // leaves 400 at time 6000. With more than PurchaseMargin left, a trigger runs this method
        // again when the sale is over, and that run disables the purchase.
        var saleLeft = _eventEndTime - Data.TimeBeforeEventEnd - GameContext.SynchronizedTime.Timestamp;
        if (Data.Purchased == BattlepassModel.NotPurchased && saleLeft <= PurchaseMargin)
            GameContext.Battlepasses.UpdatePurchased(Data.DefId, BattlepassModel.Disabled);
        else if (Data.Purchased == BattlepassModel.NotPurchased)
            MapTrigger(UpdatePurchase, saleLeft);

        // Read after the step above, so a purchase disabled just now already shows as such.
        View.CurrentState = Data.IsBought ? "PASS_PURCHASED"
            : Data.IsBeingPaid ? "PASS_IN_PROGRESS"
            : Data.Purchased == BattlepassModel.Disabled ? "PASS_PURCHASE_DISABLED"
            : "PASS_NOT_PURCHASED";
        BattlepassWindows.PriceOf(Data.Definition).ShowIn(View, lblPrice);
    }

    private void OnEventsDeactivated(EventsModelEvent ended)
    {
        // Several events can end in one message; only this pass's own closes the window.
        if (ended.Events.Any(model => model.DefId == Data.EventId))
            Close();
    }

    private void OnSelectCategoryChanged(int index)
    {
        PlayFx(FxKey.UiClicked);
        if (index != ShopTab)
            return;
        ShipShop.Open(ShopShipsState.EventShips);
        Close();
    }
}
