/*
 * Presents the subscription in one of three conditions, running, free trial or list of prices, and
 * starts the purchase of a chosen price. Start wires the events and then draws both halves:
 * ShowBenefits for what the offer brings, which depends on the player's level, and UpdateData for
 * its condition, which follows the model. A chosen price, from a row by way of _controlSignal or
 * from the trial button, ends in Subscribe. From there free and gem purchases go to the
 * confirmation window, which activates the subscription, while money goes through the payment
 * service.
 */
namespace Ostrel.Game.Windows;

/// <summary>What the subscription brings, with its trial, its prices or the time that it still runs.</summary>
public sealed class Subscription2ViewController : BaseViewController
{
    private const int HintYellow = 0xFEC40B;

    private readonly SubscriptionModel _subscription = GameContext.Subscription;
    private readonly UISignal1<object?> _controlSignal = new();

    [Component] private Image imgShip = null!, imgCollectAll = null!, imgStorage = null!, imgStorage2 = null!, imgBadge = null!, imgSubscription = null!;
    [Component] private Label lblCapacityNumber = null!, lblTaxNumber = null!, lblIncreaseStorageNumber = null!, lblTime = null!, lblAfter = null!;
    [Component] private ListControl lstPrice = null!;
    [Component] private Button btnFree = null!;

    public Subscription2ViewController() => AddTrait(KeyboardTrait.CloseStatic());

    private static int Now => GameContext.SynchronizedTime.Timestamp;

    /// <summary>
    /// Read anew at each use, because delivery, expiry or a change of the offer can alter the
    /// answer while the window is open. It governs the price list, Subscribe and the price asked in
    /// gems.
    /// </summary>
    private bool CanSubscribe => _subscription.IsAvailable() && !_subscription.IsActive(Now) && !_subscription.WaitingToDelivery();

    /// <summary>The lent ship is replaced when a period begins, and its cargo would go with it. Says so at the button.</summary>
    public static bool RefuseForLoadedShip(Button pressed, int? color = null)
    {
        // No lent ship and a lent ship without cargo both give null, and neither stands in the
        // way.
        if (GameContext.VesselsModel.GetSubscriptionShip()?.Cargo is null)
            return false;
        var code = TextHint.UnloadSubscriptionShipFirst;
        var hint = color is { } own ? new TextHintData(code) { TextColor = own } : new TextHintData(code);
        GameContext.UI.ShowUIViewAtControl(hint, pressed, UIView.TextHint, UILayerType.WindowHint);
        return true;
    }

    public override void Start()
    {
        base.Start();
        PlayFx(FxKey.UiOpen);
        lstPrice.ControlSignal = _controlSignal;
        // The signal carries object?, so anything that is not a price becomes null, which
        // Subscribe ignores.
        MapSignal(_controlSignal, price => Subscribe(price as SubscriptionPriceDefinition));
        MapButton(btnFree, OnBtnFree);
        MapListener(GameContext.PaymentService, PaymentServiceEvent.ConsumedUpdated, _ => lstPrice.Enabled = CanSubscribe);
        MapListener(_subscription, SubscriptionModelEvent.Updated, _ => UpdateData());
        MapListener(GameContext.PlayerModel, PlayerModelEvent.LevelChanged, _ => ShowBenefits());
        ShowBenefits();
        UpdateData();
    }

    /// <summary>
    /// Free and gem purchases have no store answer to wait for, so the outcome is built here as a
    /// success. The window it opens activates the subscription, so this may be called only once the
    /// price is settled.
    /// </summary>
    private static void Confirm(SubscriptionDefinition offer, SubscriptionPriceDefinition price) => GameContext.UI.Show(
        UIView.SubscriptionPaymentConfirmation,
        UILayerType.PaymentAlert,
        new PaymentOutcome(new ProductId(ProductKind.Subscription, offer.DefId, price.DefId), Success: true));

    private void ShowBenefits()
    {
        if (_subscription.Avail is not { } offer)
            return;
        imgBadge.Picture.Show(Thumbnail.UI, "VIP_icon_VIP");
        imgSubscription.Picture.Show(Thumbnail.UI, "subscription");
        var level = GameContext.PlayerModel.Level;
        // Capacity and sailors are worked out for the ship's start level and the player's present
        // level, which is why a level change calls this method again. Without a lent ship or its
        // definition, picture and numbers stay as they are.
        if (offer.GetShip(level) is { } lent
            && GameContext.Definitions.GetDefinition<ShipDefinition>(ObjectType.Ship, lent.ShipDefId) is { } ship)
        {
            imgShip.Picture.ShowShip(ship);
            lblCapacityNumber.Text = Utils.FormatNumber(ship.GetCapacity(ship.StartLevel, level, GameContext.PlayerFigures));
            lblTaxNumber.Text = Utils.FormatNumber(ship.GetSailors(ship.StartLevel, level, GameContext.PlayerFigures));
        }

        if (offer.CollectAll)
            imgCollectAll.Picture.Show(Thumbnail.UI, "collect_all");

        var buildings = GameContext.BuildablesModel;
        // Null when the offer has no storage bonus or no storage is built; the view then takes
        // NO_STORAGE.
        var storage = offer.StorageBonus > 0 && buildings.StorageBuilt ? buildings.GetBuildingWithHighestLevel(BuildingType.Storage) : null;
        View.CurrentState = storage is null ? "NO_STORAGE" : "STORAGE";
        Own(new Picture(imgStorage, imgStorage2)).Show(Thumbnail.Building, storage?.Texture);
        lblIncreaseStorageNumber.Text = "+" + "PERCENT".Localized(offer.StorageBonus);
    }

    private void UpdateData()
    {
        lstPrice.Enabled = CanSubscribe;
        // lblTime holds a countdown while the subscription runs but a plain number of days for a
        // trial. An old countdown has to stop first, or it would go on writing over that number.
        CountdownOf(lblTime).Stop();
        // Asked before availability, so a running subscription stays on view even when nothing is
        // on offer any more.
        if (_subscription.IsActive(Now))
        {
            View.CurrentState = "PURCHASED";
            CountdownOf(lblTime).Start(_subscription.EndTime);
        }
        else if (!_subscription.IsAvailable())
        {
            Close();
        }
        else if (_subscription.Avail!.GetFreePriceDef() is { } trial)
        {
            View.CurrentState = "FREE";
            View.Fill(lblTime, trial.Duration / SynchronizedTime.OneDayInSeconds);
            // Looks for the cheapest gem price among all subscriptions, not just this offer.
            // Prices without gems are left out, as 0 would otherwise win: of 0, 300 and 120 it
            // takes 120. If none is left, the label is hidden.
            var later = GameContext.Definitions.GetAll<SubscriptionDefinition>(ObjectType.Subscription).SelectMany(static offer => offer.PricesNew ?? [])
                .Where(static price => price.GemPrice > 0).MinBy(static price => price.GemPrice);
            lblAfter.Visible = later is not null;
            View.Fill(lblAfter, (later?.Duration ?? 0) / SynchronizedTime.OneDayInSeconds, later?.GemPrice ?? 0);
        }
        else
        {
            View.ChangeStateToDefault();
            lstPrice.Show<Subscription2PriceViewController>(_subscription.Avail.PricesNew ?? []);
        }
    }

    private void OnBtnFree()
    {
        if (!RefuseForLoadedShip(btnFree, HintYellow))
            Subscribe(_subscription.Avail?.GetFreePriceDef());
    }

    private void Subscribe(SubscriptionPriceDefinition? price)
    {
        // Checked again because the state may have changed since the button was drawn. A missing
        // trial arrives here as null.
        if (price is null || !CanSubscribe || _subscription.Avail is not { } offer)
            return;
        if (price.IsFree)
        {
            Confirm(offer, price);
        }
        else if (price.GemPrice >= 1)
        {
            // The price is given as a function, so it reflects the state at the moment it is
            // called: 0 once the subscription cannot be taken or another offer has replaced this
            // one.
            GemPurchase.Ask(
                "GEMS_CLUB".Localized(offer.NameLoc.Localized(), price.Duration / SynchronizedTime.OneDayInSeconds),
                "subscribe",
                () => CanSubscribe && _subscription.Avail == offer ? price.GemPrice : 0,
                _ => Confirm(offer, price),
                UIView.OutOfGems2);
        }
        else if (GameContext.PaymentService.GetPlayerPrice(price.Prices) is { } money)
        {
            GameContext.PaymentService.BuySubscription(offer, money, offer.Description.Localized(), price.DefId);
        }

        // The question about gems or the store may outlast this window, so the callbacks above use
        // the model and static services and must not touch the view.
        Close();
    }
}
