/*
 * Draws one card of the Tavern list and handles its buttons. The type of the item decides the
 * card: a CaptainDefinition is an offer, a CaptainModel is a hired captain, anything else is the
 * card for more captains. Begin maps the buttons and marks once for the item, while Draw runs
 * again when materials change or a captain is added. Whether a hired captain can be used, switched
 * or removed depends on the ship in the list's TavernContextData. Tell(null) closes the tavern by
 * way of the list's signal.
 */
namespace Ostrel.Game.Windows;

/// <param name="State">The page of the tavern that the list was filled for.</param>
/// <param name="Ship">Only where a captain is chosen for it.</param>
public sealed record TavernContextData(string State, ShipModel? Ship);

/// <summary>A card of the older tavern: a captain on offer, one of the player's own, or <see cref="MoreCaptains"/>.</summary>
public sealed class TavernRenderer : Row<object>
{
    /// <summary>The card that says where more captains come from.</summary>
    public static readonly object MoreCaptains = new();

    private const int White = 0xFFFFFF;

    [Component] private Image imgCaptain = null!, imgMat = null!;
    [Component] private Label lblName = null!, lblInfo = null!, lblCharge = null!, lblMat = null!;
    [Component] private Label lblMoreCaptains = null!, lblCaptainStatus = null!, lblCountdown = null!;
    [Component] private Button btnBuy = null!, btnGemBuy = null!, btnCollect = null!, btnSubscribe = null!, btnBuyDisabled = null!;
    [Component] private Button btnUse = null!, btnSwitch = null!, btnRemove = null!, btnView = null!;
    [Component] private IBaseControl imgNotification = null!, imgInfo = null!;

    private ShopMarks? _marks;

    private static CaptainsModel Captains => GameContext.CaptainsModel;

    private ShopMarks Marks => _marks ??= new ShopMarks(View);

    /// <summary>
    /// Null unless the tavern was filled to choose a captain for a ship; the card then offers no
    /// boarding.
    /// </summary>
    private ShipModel? Ship => (Context as TavernContextData)?.Ship;

    protected override void Begin(object item)
    {
        Own(Marks);
        // Offers and hired captains have marks of their own. Both are set here and not in Draw, so
        // a redraw does not touch them and End can still tell whether one was shown.
        var isNew = item is INotification target && GameContext.NotificationModel.HasNotification(target);
        (imgNotification.Visible, imgInfo.Visible) = (isNew && item is CaptainDefinition, isNew && item is CaptainModel);
        // Affordability follows the player's materials, and a captain added may mean that this
        // offer is sold out; both are worked out anew in Draw.
        MapListener(GameContext.MaterialModel, MaterialModelEvent.Updated, Redraw);
        MapListener(Captains, CaptainsModelEvent.CaptainAdded, Redraw);
        if (item is CaptainDefinition offer)
        {
            MapClick(btnBuy, () => StampIf(CaptainOfferRules.BuyForMaterials(offer), offer));
            MapButton(btnBuyDisabled, () => TextHint.Explain(btnBuyDisabled, reason: ""));
            // The answer about gems comes through a callback, perhaps after the row has moved on,
            // which StampIf checks.
            MapClick(btnGemBuy, () => CaptainOfferRules.AskForGems(offer, () => StampIf(true, offer)));
            MapClick(btnCollect, () => StampIf(CaptainOfferRules.Collect(offer), offer));
            MapButton(btnSubscribe, OnBtnSubscribe);
        }
        else if (item is CaptainModel captain)
        {
            MapClick(btnUse, () => Board(captain));
            MapClick(btnSwitch, () => Board(captain));
            MapClick(btnRemove, () => OnBtnRemove(captain));
            MapClick(btnView, () => OnBtnView(captain));
        }
    }

    protected override void Draw(object item)
    {
        lblCaptainStatus.Visible = item is CaptainModel;
        // Hidden first, because SetCaptain turns a buy button on just for ordinary offers; the
        // other cards would otherwise keep one from an earlier draw.
        btnBuy.Visible = btnGemBuy.Visible = false;
        if (item is CaptainDefinition offer)
        {
            SetCaptain(offer);
        }
        else if (item is CaptainModel captain)
        {
            SetMyCaptain(captain);
        }
        else
        {
            View.CurrentState = "MORE_CAPTAINS";
            // Without a tavern building the general title is used.
            View.Fill(lblMoreCaptains, (GameContext.BuildablesModel.GetBuildingByType(BuildingType.Tavern)?.Definition.NameLoc ?? "TAVERN_TITLE").Localized());
        }
    }

    /// <summary>A mark stays while its card is in view.</summary>
    protected override void End(object item)
    {
        // The cast holds because Begin shows either mark only for an item that is an
        // INotification.
        if (imgNotification.Visible || imgInfo.Visible)
            GameContext.NotificationModel.RemoveNotification((INotification)item);
    }

    private void MapClick(Button button, Action action) => MapButton(button, () =>
    {
        PlayFx(FxKey.UiClicked);
        action();
    });

    private void SetCaptain(CaptainDefinition offer)
    {
        // The subscription's captain is told apart by comparison with the model, not by a property
        // of the offer.
        var (isSubscription, soldOut) = (offer == Captains.SubscriptionCap, CaptainOfferRules.IsSoldOut(offer));
        View.CurrentState = isSubscription ? "SUBSCRIPTION" : "COIN";
        // The bonus is worked out for the level kept with the rotation, CptRotPlayerLevel, and not
        // for the player's present one.
        Show(offer, offer.Charges, offer.GetBonusAmount(Captains.CptRotPlayerLevel), coloured: !isSubscription && !soldOut);
        if (isSubscription)
        {
            SetSubscriptionCaptain(soldOut);
            return;
        }
        var (materialId, amount) = CaptainOfferRules.PriceOf(offer);
        var (forGems, canAfford) = (offer.GemPrice >= 1, CaptainOfferRules.CanAfford(offer));
        // Sold out comes first, then a gem price, then materials. An offer for gems stays
        // "default" even if the materials fall short. With "MATERIAL_NEEDED" neither buy button is
        // visible.
        View.CurrentState = soldOut ? "SOLD_OUT" : forGems || canAfford ? "default" : "MATERIAL_NEEDED";
        (btnBuy.Visible, btnGemBuy.Visible) = (!soldOut && !forGems && canAfford, !soldOut && forGems);
        imgMat.Picture.ShowMaterial(materialId);
        lblMat.Text = Utils.FormatNumber(amount);
    }

    /// <summary>
    /// An inactive subscription is advertised whether or not the captain was collected. The
    /// countdown starts once he has been collected and runs to the next rotation.
    /// </summary>
    private void SetSubscriptionCaptain(bool collected)
    {
        var subscription = GameContext.Subscription;
        View.CurrentState = !subscription.IsActive(GameContext.SynchronizedTime.Timestamp) ? "SUBSCRIPTION_AVAIL"
            : collected ? "SUBSCRIPTION_CAPTAIN_NOT_AVAIL"
            : "SUBSCRIPTION_CAPTAIN_AVAIL";
        btnSubscribe.Enabled = !subscription.WaitingToDelivery();
        if (collected)
            CountdownOf(lblCountdown).Start(Captains.NextRotationTime, style: CountdownStyle.Clock);
    }

    private void SetMyCaptain(CaptainModel captain)
    {
        var isSubscription = captain.SourceType == SourceType.Subscription;
        // View states add up here and do not replace one another: Show sets the rarity and can
        // still ask whether "SUBSCRIPTION" holds. This one gives the origin, where a reward
        // outranks the subscription and the gem price decides the rest.
        View.CurrentState = SourceType.IsReward(captain.SourceType) ? "GIFT" : isSubscription ? "SUBSCRIPTION" : captain.Definition.GemPrice < 1 ? "COIN" : "GEM";
        // Without a ship the card just tells whether he is in use. With one, an empty ship gives
        // "USE", his own ship "REMOVE", and a ship with another captain "SWITCH".
        View.CurrentState = Ship switch
        {
            null => captain.AssignedToShip ? "IN_USE" : "READY",
            { Captain: null } => "USE",
            _ => Ship.Captain == captain ? "REMOVE" : "SWITCH",
        };
        View.CurrentState = Ship is null ? "NON_DISSMISABLE" : "DISSMISABLE";
        lblCaptainStatus.Text = (captain.AssignedToShip ? "SPCP010" : Ship is null ? "SPCP011" : "SPCP015").Localized();
        Show(captain.Definition, captain.Charges, captain.BonusAmount, coloured: !isSubscription);
    }

    /// <summary>
    /// Shared by offers and hired captains. The caller must have set the origin state before,
    /// because the test for "SUBSCRIPTION" below depends on it.
    /// </summary>
    private void Show(CaptainDefinition captain, int charges, int bonus, bool coloured)
    {
        View.CurrentState = CaptainUtil.RarityState(captain);
        imgCaptain.Picture.Show(Thumbnail.Captain, captain.Texture);
        Marks.ShowSubscriptionBadge();
        lblName.Text = captain.NameLoc.Localized() + (GameContext.SessionData.IsTester ? $"   ID:{captain.DefId}" : "");
        lblName.TextColor = coloured ? CaptainUtil.GetCaptainColor(captain) : White;
        // The club's captain stays for good, and the layout says so.
        if (!View.IsCurrentState("SUBSCRIPTION"))
            View.Fill(lblCharge, charges);
        new CaptainBonusView(View).Show(captain, bonus);
        // The text for a material's profit takes no number; that bonus is shown by
        // CaptainBonusView alone. An unknown type leaves the line empty.
        lblInfo.Text = captain.BonusType switch
        {
            CaptainDefinition.CapacityFlat => "MCP001".Localized(bonus),
            CaptainDefinition.CrewFlat => "MCP002".Localized(bonus),
            CaptainDefinition.SailorsFlat => "MCP003".Localized(bonus),
            CaptainDefinition.MaterialProfitPct => "MCP004".Localized(""),
            CaptainDefinition.XpProfitPct => "MCP005".Localized(bonus),
            _ => "",
        };
    }

    /// <summary>
    /// By the time a purchase is confirmed the row may have ended or show another item, so the
    /// stamp is set only if it still shows this offer.
    /// </summary>
    private void StampIf(bool bought, CaptainDefinition offer)
    {
        if (bought && IsStarted && Item == offer)
            Marks.AnimateBoughtStamp();
    }

    /// <summary>
    /// Does nothing without a ship or for a captain who already has one. isSwitch tells the command
    /// that the ship's present captain gives way.
    /// </summary>
    private void Board(CaptainModel captain)
    {
        if (Ship is { } ship && !captain.AssignedToShip)
            new AssignCaptainCommand(captain, ship, isSwitch: ship.Captain is not null).Execute();
    }

    private void OnBtnSubscribe()
    {
        // The tavern is told to leave before the subscription opens.
        Tell(null);
        ShipShop.OpenSubscription();
    }

    private void OnBtnView(CaptainModel captain)
    {
        // The tavern closes only if the ship is found and LookAt succeeds; otherwise the player
        // stays on the page.
        if (GameContext.VesselsModel.GetShip(captain.ShipId) is { } ship && OwnedShipView.LookAt(ship, View.Root!))
            Tell(null);
    }

    /// <summary>
    /// One button with two meanings: a captain without a ship goes to the SellCaptain popup, which
    /// asks first, while one aboard is taken off his ship at once and stays hired.
    /// </summary>
    private static void OnBtnRemove(CaptainModel captain)
    {
        if (!captain.AssignedToShip)
            GameContext.UI.Show(UIView.SellCaptain, UILayerType.Popup, captain);
        else if (GameContext.VesselsModel.GetShip(captain.ShipId) is { } ship)
            new RemoveCaptainCommand(ship).Execute();
    }
}
