/*
 * Draws one recruitment slot as a row and carries out its purchase by whichever payment applies.
 * Begin wires the buttons, the countdown and the model events; those events lead to Redraw, and
 * Draw then sets the contents, price, time and limit. Gems, materials, free draws and finished
 * videos end in BuySlotShard, while store purchases go to the payment service. _stamped and _taken
 * survive a new Begin for the same slot, so the line just bought stays on show until its stamp has
 * faded.
 */
namespace Ostrel.Game.Windows;

/// <summary>One way to recruit: what it gives, what it costs and until when. It makes the purchase itself.</summary>
public sealed class TavernGachaRenderer : Row<CaptainGachaSlot>
{
    private const string Origin = "captainGacha";

    [Component] private Image imgPrice = null!;
    [Component] private Label lblPrice = null!, lblTime = null!, lblLimit = null!;
    [Component] private Button btnBuy = null!, btnWatchAd = null!, btnInfo = null!;

    private ShopMarks? _marks;
    /// <summary>
    /// The slot that was stamped last. Begin compares it with the new item to tell a fresh binding
    /// of the same slot from a change of slot.
    /// </summary>
    private CaptainGachaSlot? _stamped;

    /// <summary>The captain under the stamp keeps the place until that has faded. Only then comes the next one, who has another price.</summary>
    private TavernGachaUIData? _taken;
    private Countdown _countdown = null!;
    private RewardVideo? _video;

    public CaptainGachaSlot? Slot => HasItem ? Item : null;

    private static CaptainsNewController Tavern => GameContext.CaptainsNewController;

    /// <summary>The next draw gives the row its item anew, so the stamp must outlast that.</summary>
    private ShopMarks Marks => _marks ??= new ShopMarks(View);

    private StorePrice StorePrice => new(Item.Def, new ProductId(ProductKind.CaptainGachaSlot, Item.Def.DefId));

    /// <summary>
    /// Serves both as a view state and as the variant of the countdown's text. The timed offer is
    /// tested first, so a slot that is also a video reward still gives TIMEOUT.
    /// </summary>
    private string TimeState =>
        Item.IsTimedOffer ? "TIMEOUT" : !Item.IsVideoReward ? "ROTATION" : SlotRules.IsVideoDue(Item) ? "NOT_TIMED" : "VIDEOADD_TIMEOUT";

    public override void Destroy()
    {
        _marks?.Dispose();
        if (View.IsCurrentState("VIDEOADD_NOTIF"))
            Tavern.MarkVideoRewardNotifSeen();
    }

    protected override void Begin(CaptainGachaSlot slot)
    {
        // Another slot ends the old stamp and drops the kept line, or the row would go on showing
        // the previous slot's captain.
        if (slot != _stamped)
        {
            _marks?.Dispose();
            _taken = null;
        }
        _countdown = Own(new Countdown(time => View.UpdateLocalizedPropertyWithState(lblTime, "text", [time.ToString()], TimeState)));
        MapButton(btnBuy, OnBtnBuy);
        MapButton(btnInfo, OnBtnInfo);
        foreach (var change in StorePrice.Changes)
            MapListener(GameContext.PaymentService, change, Redraw);
        MapListener(GameContext.MaterialModel, MaterialModelEvent.Updated, Redraw);
        MapListener(GameContext.CaptainsNewModel, CaptainsNewModelEvent.ShardsAdded, Redraw);
        // This must come before the first UpdateAvailability, which reads _video without a null
        // check.
        if (slot.IsVideoReward)
            AddVideoReward();
    }

    protected override void Draw(CaptainGachaSlot slot)
    {
        View.CurrentState = _taken is null ? "ON_OFFER" : "TAKEN";
        var captainDefId = new SlotContents(View).Show(slot, _taken);
        Marks.ShowId($"{captainDefId} / {slot.Def.DefId}");
        UpdatePrice(slot);
        UpdateTime(slot);
        UpdateBuyEnabled(slot);
    }

    /// <summary>
    /// The playing flag lives on the slot, not on the row, so it is reset here when the row lets go
    /// of the slot.
    /// </summary>
    protected override void End(CaptainGachaSlot slot) => (_video, slot.IsPlayingVideoAdd) = (null, false);

    private void UpdatePrice(CaptainGachaSlot slot)
    {
        var payment = SlotRules.PaymentOf(slot);
        View.CurrentState = payment switch
        {
            SlotPayment.Video => "VIDEOREWARD",
            SlotPayment.Free => "FOR_FREE",
            SlotPayment.Store => "HARD_CURRENCY",
            SlotPayment.Gems => SlotRules.CanAfford(slot) ? "GEM" : "MISSING_GEM",
            _ => SlotRules.CanAfford(slot) ? "MATERIAL" : "MISSING_MATERIAL",
        };
        // A store slot needs both a store and a known price; other payments need neither. Loading
        // disables the button of shard slots but not of chests.
        var isKnown = payment != SlotPayment.Store || (GameContext.PaymentService.HasStore && StorePrice.Price is not null);
        View.CurrentState = isKnown && (slot.IsChest || !slot.IsLoading) ? "ENABLED" : "DISABLED";
        if (payment == SlotPayment.Video)
        {
            UpdateAvailability();
        }
        else if (payment == SlotPayment.Store)
        {
            lblPrice.Text = StorePrice.Text;
        }
        else if (payment != SlotPayment.Free)
        {
            imgPrice.Picture.ShowMaterial(slot.Def.PriceId);
            lblPrice.Text = Utils.FormatNumber(slot.Def.PriceAmount);
        }
    }

    private void UpdateTime(CaptainGachaSlot slot)
    {
        var state = View.CurrentState = TimeState;
        View.CurrentState = state == "NOT_TIMED" && Tavern.ShowVideoRewardNotif(slot) ? "VIDEOADD_NOTIF" : "NO_NOTIF";
        if (slot.IsTimedOffer)
            _countdown.Start(slot.Def.EndTime);
        else
            _countdown.Start(slot.IsVideoReward ? slot.VideoGachaTime : GameContext.CaptainsNewModel.GatchaRotTime, style: CountdownStyle.Clock);
    }

    private void UpdateBuyEnabled(CaptainGachaSlot slot)
    {
        // With a limit of 3 and 1 bought, 2 are left and the state is LIMITED; with 3 bought it is
        // SOLD_OUT. A limit below 1 means no limit, and a payment under way outranks all of these.
        var left = slot.Def.LimitedCount - slot.PurchasedCount;
        View.CurrentState = SlotRules.IsBeingPaid(slot) ? "PAYMENT_IN_PROCESS" : slot.Def.LimitedCount < 1 ? "NO_LIMIT" : left > 0 ? "LIMITED" : "SOLD_OUT";
        View.Fill(lblLimit, left);
    }

    private void OnBtnInfo()
    {
        PlayFx(FxKey.UiClicked);
        GameContext.UI.Show(UIView.TavernGachaTooltip, UILayerType.Popup, Item);
    }

    private void OnBtnBuy()
    {
        PlayFx(FxKey.UiClicked);
        // Held in locals because the gem dialog calls back later, when the row may have another
        // item or the slot other shards.
        var (slot, shards) = (Item, Item.Shards);
        if (!SlotRules.IsForSale(slot))
        {
            if (View.IsCurrentState("SOLD_OUT"))
                TextHint.ShowAt(btnBuy, "TAVERN_GONE");
            return;
        }
        switch (SlotRules.PaymentOf(slot))
        {
            case SlotPayment.Store when StorePrice.Price is { } price:
                GameContext.PaymentService.BuyGachaSlot(slot.Def, price);
                break;
            case SlotPayment.Gems:
                // The captain whom the player saw may have been rotated away while he thought about it.
                GemPurchase.Ask(
                    SlotContents.NameOf(slot),
                    Origin,
                    () => SlotRules.IsForSale(slot) && (slot.IsChest || slot.Shards == shards) ? slot.Def.PriceAmount : 0,
                    _ => BuySlotShard(slot));
                break;
            // This must stand before the general material case, which buys without asking whether
            // the player can pay.
            case SlotPayment.Material when !SlotRules.CanAfford(slot):
                TextHint.ShowAt(btnBuy, "TAVERN_MISSING");
                break;
            case SlotPayment.Material or SlotPayment.Free:
                BuySlotShard(slot);
                break;
        }
    }

    private void BuySlotShard(CaptainGachaSlot slot)
    {
        // The gem dialog may answer after the row has moved on, so the stamp appears only if the
        // row still shows this slot. The line is read before the command below, which may change
        // the slot's shards. For a slot without a shard line _taken becomes null, and the view
        // stays ON_OFFER.
        if (IsStarted && Slot == slot)
        {
            (_stamped, _taken) = (slot, SlotContents.LineOf(slot));
            Marks.AnimateBoughtStamp(onFaded: () =>
            {
                _taken = null;
                Redraw();
            });
        }
        if (slot.IsChest)
            GameContext.UI.Show(UIView.ShardChestOpened, UILayerType.Window2, slot);
        else
            new BuyCaptainShardCommand(slot).Execute();
    }

    private void AddVideoReward()
    {
        _video = Own(new RewardVideo(VideoRewardPlacement.CaptainGachaSlot, UpdateAvailability, repeats: true));
        MapButton(btnWatchAd, OnBtnWatchAd);
        MapListener(GameContext.CaptainsNewModel, CaptainsNewModelEvent.GachaVideoaddUpdated, Redraw);
    }

    private void UpdateAvailability()
    {
        Item.IsPlayingVideoAdd = _video!.IsPlaying;
        View.CurrentState = _video.IsPlaying ? "PLAYING_ADDVERT" : _video.IsAvailable && SlotRules.IsVideoDue(Item) ? "ADDVERT_AVAIL" : "NO_ADDVERT";
    }

    private void OnBtnWatchAd()
    {
        if (SlotRules.IsForSale(Item) && SlotRules.IsVideoDue(Item))
            _video!.Play(OnVideoComplete, Item.Def.DefId);
    }

    private void OnVideoComplete(bool success)
    {
        var slot = Item;
        // The notification counts as seen even when the video failed; only success leads to the
        // draw.
        Tavern.MarkVideoRewardNotifSeen();
        if (success)
            BuySlotShard(slot);
    }
}
