/*
 * Draws each kind of row in the fleet's panel with one class: Item decides whether it is an own
 * ship, an offer, the subscription or, when it is no ship, the button for adding one. Begin wires
 * what all kinds share and then what only own ships need; Draw picks the state and hands the
 * details to managers that write to this same view. Selection, ticks and width reach the row
 * through signals of the shared FleetContext. Sending a ship to the depot takes two steps, a slide
 * and then the command, with _leaving holding the ship in between.
 */
namespace Ostrel.Game.Windows;

/// <summary>A row of the fleet's panel: a ship of the player, an offer, the subscription, or the way to a first ship.</summary>
public sealed class FleetRenderer2 : Row<object>
{
    private const double SlideSeconds = 0.3;

    /// <summary>
    /// Created on first use, because the managers need the row itself, which a field initializer
    /// cannot pass. They stay when the row gets another item, so what they remember must be reset
    /// in Begin.
    /// </summary>
    private (TripManager Trip, CaptainManager Captain, ShipStatsManager Stats, OfferManager Offer)? _managers;

    /// <summary>The ship whose row is sliding away.</summary>
    private ShipModel? _leaving;

    [Component] private Button btnFocus = null!, btnDepot = null!, btnAddShip = null!, btnUpgrade = null!, btnCaptain = null!, btnSpeedUp = null!;
    [Component] private Button btnCancel = null!, btnSail = null!, btnCollect = null!, btnView = null!, btnSubscribe = null!;
    [Component] private BoundsImage imgSubscription = null!, imgBadge = null!;
    [Component] private Image imgShip = null!;
    [Component] private Group grpSlide = null!;

    public ShipModel? Ship => Item as ShipModel;

    public FleetContext Fleet => (FleetContext)Context!;

    public Button BtnSail => btnSail;

    private static VesselsModel Vessels => GameContext.VesselsModel;

    private (TripManager Trip, CaptainManager Captain, ShipStatsManager Stats, OfferManager Offer) Managers =>
        _managers ??= (new(this), new(this), new(this), new(this));

    /// <summary>
    /// False without a ship as well. A ship that is neither an offer nor has an id of 1 or more is
    /// drawn as the subscription.
    /// </summary>
    private bool IsOwnShip => Ship is { IsOffer: false, ObjectId: >= 1 };

    protected override void Begin(object item)
    {
        // An earlier slide to the depot may have left the group moved aside.
        grpSlide.X = 0;
        MapButton(btnAddShip, FleetOverview2.OpenShipShop);
        MapButton(btnSubscribe, ShipShop.OpenSubscription);
        MapButton(btnView, OnBtnView);
        MapButton(btnFocus, OnBtnFocus);
        MapSignal(Fleet.OnSelected, UpdateFocus);
        MapSignal(Fleet.OnTick, OnTick);
        MapSignal(Fleet.OnWidthChange, OnWidthChange);
        // Stands before the return below, so that rows of other kinds also drop the cancel,
        // speed-up and cargo states of a former item.
        Managers.Trip.Reset();
        // The handlers mapped below use Ship without a null check and rely on this return.
        if (!IsOwnShip || Ship is not { } ship)
            return;
        MapButton(btnSail, OnBtnSail);
        MapButton(btnCancel, OnBtnCancel);
        MapButton(btnSpeedUp, OnBtnSpeedUp);
        MapButton(btnCollect, OnBtnCollect);
        MapButton(btnCaptain, OnBtnCaptain);
        MapButton(btnDepot, OnBtnDepot);
        MapButton(btnUpgrade, OnBtnUpgrade);
        MapSignal(Fleet.OnCaptain, Managers.Captain.Update);
        MapListener(ship, ShipModelEvent.StateChanged, Redraw);
        MapListener(ship, ShipModelEvent.HalfwayPassed, Redraw);
        MapListener(ship, ShipModelEvent.LevelChanged, Redraw);
        MapListener(ship, ShipModelEvent.UpgradeLevelChanged, Redraw);
        MapListener(ship, ShipModelEvent.CargoClaimed, Redraw);
    }

    /// <summary>
    /// CurrentState is set several times in a row, and the values are meant to hold together: an
    /// own ship can end up with "FLEET_DATA", "SELECTED" and "WIDE" at once.
    /// </summary>
    protected override void Draw(object item)
    {
        imgShip.Picture.ShowShip(Ship?.Definition);
        // Has to run before the offer's update, which replaces the name and hides the stars when
        // the offer is a chest.
        if (Ship is not null)
            Managers.Stats.Update();
        if (Ship is null)
        {
            View.CurrentState = "ADD_SHIP";
            btnAddShip.Text = $"{Utils.FormatNumber(Fleet.UsedSlots)}/{Utils.FormatNumber(Fleet.AvailableSlots)}";
        }
        else if (IsOwnShip)
        {
            View.CurrentState = "FLEET_DATA";
            Managers.Trip.UpdateState();
            Managers.Captain.Update();
        }
        else if (Ship.IsOffer)
        {
            Managers.Offer.Update(Ship.SourceType);
        }
        else
        {
            DrawSubscription();
        }
        UpdateFocus();
        OnWidthChange();
    }

    /// <summary>The player has tapped, so the ship goes even if its row does not get to the end of the slide.</summary>
    protected override void End(object item)
    {
        // No command goes out while the whole interface is being disposed. In a row without a
        // waiting ship the call does nothing.
        if (!GameContext.UI.IsDisposing)
            SendToDepot();
    }

    private void DrawSubscription()
    {
        var (club, now) = (GameContext.Subscription, GameContext.SynchronizedTime.Timestamp);
        if (club.GetCollectAll(now))
        {
            View.CurrentState = "SUBSCRIPTION_AVAIL2";
            imgSubscription.Picture.Show(Thumbnail.UI, "collect_all");
        }
        else
        {
            View.CurrentState = "SUBSCRIPTION_AVAIL";
            imgBadge.Picture.Show(Thumbnail.UI, "VIP_icon_VIP");
        }
        // Open only to a player who neither has an active subscription nor waits for its delivery.
        btnSubscribe.Enabled = !club.WaitingToDelivery() && !club.IsActive(now);
    }

    /// <summary>
    /// The null test matters: with nothing selected, the row without a ship would otherwise equal
    /// the empty selection and be marked.
    /// </summary>
    private void UpdateFocus() => View.CurrentState = Ship is not null && Ship == Fleet.Selected ? "SELECTED" : "NOT_SELECTED";

    /// <summary>
    /// Asks about the whole fleet and not this ship, so one ship that can be recalled widens the
    /// other rows too.
    /// </summary>
    private void OnWidthChange() => View.CurrentState = FleetContext.ShowCaptainBar || Fleet.IsAnyCancelable() ? "WIDE" : "NARROW";

    private void OnTick()
    {
        if (IsOwnShip)
            Managers.Trip.Tick();
        else if (Fleet.IsOffer(Index))
            Managers.Offer.Tick();
    }

    private void OnBtnView()
    {
        // Going to the city releases this row.
        if (Ship is not { IsOffer: true } ship)
            return;
        GameContext.ModelsController.GoToCity();
        GameContext.CityScreen?.LookAt(ship.IsoX, ship.IsoY);
        // A ship for sale opens its own window. An item offer opens one only while its cargo can
        // still be found; otherwise just the camera moves.
        if (ship.SourceType is SourceType.MerchantOffer or SourceType.VintageOffer)
            GameContext.UI.Show(UIView.ShipsOffer, UILayerType.Window, ship);
        else if (GameContext.OffersModel.GetCargoByObjectId(ship.ObjectId) is { } cargo)
            GameContext.UI.Show(UIView.ItemsOfferMobile, UILayerType.Window, cargo);
    }

    private void OnBtnSail()
    {
        PlayFx(FxKey.UiClicked);
        // A ship already sliding to the depot must not be sent out as well.
        if (Ship is not { Cargo: null, IsActive: true } || _leaving is not null)
            return;
        Vessels.SetSendShipData(Ship);
        Tell(null);
    }

    private void OnBtnCancel()
    {
        PlayFx(FxKey.UiClicked);
        // Held in a local because the recall may change the row, and the signals below must still
        // reach the same context.
        var fleet = Fleet;
        ShipActions.Recall(Ship!);
        fleet.OnSortNeeded.Dispatch();
        fleet.OnWidthChange.Dispatch();
    }

    /// <summary>
    /// The signal is looked up at the click, so the callback does not need the row's context later.
    /// </summary>
    private void OnBtnSpeedUp() => ShipActions.AskSpeedup(Ship!, "fleetOverview", Fleet.OnSortNeeded.Dispatch);

    private void OnBtnCollect() => ShipUiUtil.UnloadBeside(View.Root!, Ship!, UILayerType.LastWorldLayer);

    private void OnBtnCaptain()
    {
        PlayFx(FxKey.UiClicked);
        TavernWindows.OpenFor(Ship!, btnCaptain);
    }

    private void OnBtnDepot()
    {
        PlayFx(FxKey.UiClicked);
        if (_leaving is not null || !ShipActions.CanGoToDepot(Ship!))
            return;
        // Set before the slide starts, so that further taps on depot or sail are ignored until
        // SendToDepot clears it.
        _leaving = Ship;
        MapTween(GTween.Create(grpSlide).MoveX(grpSlide.Width, SlideSeconds, GSine.EaseInOut).OnComplete(SendToDepot));
    }

    /// <summary>
    /// Takes the ship and clears the field in one step: whichever comes first, the end of the slide
    /// or End, sends the command, and the other finds null. The condition is checked again, as it
    /// may have changed during the slide; if it no longer holds, the row jumps back to its place.
    /// </summary>
    private void SendToDepot()
    {
        (var ship, _leaving) = (_leaving, null);
        if (ship is null)
            return;
        if (ShipActions.CanGoToDepot(ship))
            new SendShipToDepotCommand(ship).Execute();
        else
            grpSlide.X = 0;
    }

    private void OnBtnUpgrade()
    {
        PlayFx(FxKey.UiClicked);
        if (ShipActions.CanUpgrade(Ship!))
            ShipActions.OpenUpgrade(Ship!, UILayerType.Window);
    }

    /// <summary>
    /// A ship that can be unloaded does not react here. A second tap on the selected ship deselects
    /// it, and only a ship under way is also given the focus on the map.
    /// </summary>
    private void OnBtnFocus()
    {
        PlayFx(FxKey.FleetOverviewClick);
        if (!IsOwnShip || ShipActions.CanUnload(Ship!))
            return;
        if (Ship == Fleet.Selected)
        {
            Fleet.Deselect();
            return;
        }
        if (ShipActions.IsUnderWay(Ship!))
            Vessels.SetFocusOnShip(Ship!.ObjectId);
        Fleet.SetSelected(Ship);
    }
}
