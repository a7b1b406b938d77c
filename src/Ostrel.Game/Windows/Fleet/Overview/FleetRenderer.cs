/*
 * Draws one ship as a row and keeps its clock-driven parts current. Begin wires the buttons, the
 * ship's events and a repeating trigger; the events lead to Draw, the trigger only to
 * UpdateTimeCancelSpeedup. Draw finds the place, lets DrawPlace set the view's state, and takes
 * the amount from Aboard or, failing that, from InPort. It ends with UpdateTimeCancelSpeedup,
 * which reads what the earlier steps left behind: _hasInfoIcon and the visibility of grpSelected.
 * The button handlers pass their work on to ShipActions or move the player to the ship.
 */
namespace Ostrel.Game.Windows;

/// <summary>A ship in the older list of the fleet.</summary>
public sealed class FleetRenderer : Row<ShipModel>
{
    /// <summary>
    /// The answer of the last Show in DrawPlace. It is kept because the icon also hides while a
    /// recall is possible, and the trigger must be able to bring it back without drawing the place
    /// again.
    /// </summary>
    private bool _hasInfoIcon;

    [Component] private Group grpSelected = null!, grpSpeedUp = null!;
    [Component] private Label lblTime = null!, lblSpeedUp = null!, lblCancelTime = null!, lblName = null!, lblAmount = null!;
    [Component] private Label? lblCancelTimeTitle;
    [Component] private Button btnSpeedUp = null!, btnCancel = null!, btnFocus = null!;
    [Component] private BoundsImage imgShip = null!, imgInfoIcon = null!;
    [Component] private Image imgMaterial = null!;

    /// <summary>
    /// Calculated from the synchronized clock at each read, so the row stores no countdown that
    /// could drift.
    /// </summary>
    private int TimeRemaining => Item.GetTimeRemaining(GameContext.SynchronizedTime.Timestamp);

    protected override void Begin(ShipModel ship)
    {
        imgMaterial.Picture.ShowIcon("hud_wooden_box");
        MapButton(btnFocus, OnBtnFocus);
        MapButton(btnCancel, OnBtnCancel);
        MapButton(btnSpeedUp, OnBtnSpeedUp);
        MapSignal(ControlSignal!, Redraw);
        MapListener(ship, ShipModelEvent.StateChanged, Redraw);
        MapListener(ship, ShipModelEvent.HalfwayPassed, Redraw);
        MapListener(ship, ShipModelEvent.CargoClaimed, Redraw);
        MapListener(ship, ShipModelEvent.LevelChanged, Redraw);
        MapListener(ship, ShipModelEvent.UpgradeLevelChanged, Redraw);
        // Time passes without any event of the ship, so labels and buttons that depend on the
        // clock need this trigger. The state of the place is set only in Draw.
        MapTrigger(UpdateTimeCancelSpeedup, 1, repeat: true);
    }

    protected override void Draw(ShipModel ship)
    {
        imgShip.Picture.ShowShip(ship.Definition);
        lblName.Text = ship.NameLoc.Localized();
        new Stars(View, gap: 0).ShowShip(ship.Definition, ship.UpgradeLevel);
        // A ship without a map location may still have a cargo record under her id, and its
        // location then tells where she has been. That is why a missing location of her own counts
        // as returning below.
        var cargo = GameContext.VesselsModel.GetShipCargoByObjectId(ship.ObjectId);
        var place = ship.MapLocation ?? cargo?.MapLocation;
        DrawPlace(place, isReturning: ship.MapLocation is null || ship.HalfwayPassed);
        if (place is SalvageModel)
        {
            lblAmount.Text = "?";
            imgMaterial.Picture.ShowIcon("80x74-chest-icon");
        }
        else
        {
            // Aboard is asked only while the ship has a location. Where none of its cases fits, as
            // for a dealer past halfway without a trade definition, its null leads on to InPort.
            // The ship's own Cargo steps in when the model holds no record for her.
            var (type, defId, amount) = (ship.MapLocation is null ? null : Aboard(ship)) ?? InPort(ship, cargo ?? ship.Cargo);
            lblAmount.Text = Utils.FormatNumberKMBT(amount);
            imgMaterial.Picture.ShowResource(type, defId);
        }
        // Must be set before the call below, which shows the speed-up group only in a focused row.
        grpSelected.Visible = ship.IsFocusedIn;
        UpdateTimeCancelSpeedup();
    }

    /// <summary>A ship that has delivered shows how much it could carry.</summary>
    private static (ObjectType? Type, int DefId, int Amount)? Aboard(ShipModel ship) => (ship.MapLocation, ship.HalfwayPassed) switch
    {
        (ContractorModel or GlobalContractorModel or SocialContractorModel, true) => (null, 0, ship.Capacity),
        (ContractorModel or GlobalContractorModel, false) =>
            (ship.MapLocation!.ObjectiveType, ship.MapLocation.MaterialId, ship.CapacityUsed != 0 ? ship.CapacityUsed : ship.SailorsUsed),
        (DealerModel, false) => (ObjectType.Material, ship.DealerTradeInputId, ship.TradeAmount),
        (DealerModel, true) when ship.DealerTradeDef is { } trade =>
            (trade.OutputType, trade.OutputId, ship.TradeAmount / Math.Max(1, ship.GetDealerTradeInputAmount())),
        (MarketplaceModel, false) when ship.MkpOutputDef is { } exchange => (ObjectType.Material, exchange.InputId, ship.TradeAmount),
        (MarketplaceModel, true) when ship.Cargo is { } bought => (bought.OutputType, bought.OutputId, bought.Cargo),
        (OutpostModel, false) => (ObjectType.Sailor, 0, ship.SailorsUsed),
        (OutpostModel, true) => (null, 0, ship.Crew),
        (SupplierModel, _) => (ObjectType.Material, ship.SupplierMaterialId, ship.CapacityUsed),
        (SocialContractorModel or UpgradeableModel, _) => (ObjectType.Material, ship.MapLocation!.MaterialId, ship.CapacityUsed),
        _ => null,
    };

    /// <summary>
    /// A missing cargo and a cargo without a location both end in the null case: no resource type
    /// and the full capacity. Contractors show the resource with the ship's capacity, an outpost
    /// shows it with her crew, and other places add the bonus, so a cargo of 40 with a bonus of 10
    /// reads 50.
    /// </summary>
    private static (ObjectType? Type, int DefId, int Amount) InPort(ShipModel ship, ShipCargoModel? cargo) => cargo?.MapLocation switch
    {
        null => (null, 0, ship.Capacity),
        ContractorModel or SocialContractorModel or GlobalContractorModel or EndlessContractorModel => (cargo.OutputType, cargo.OutputId, ship.Capacity),
        OutpostModel => (cargo.OutputType, cargo.OutputId, ship.Crew),
        _ => (cargo.OutputType, cargo.OutputId, cargo.Cargo + cargo.CargoBonus),
    };

    /// <summary>
    /// Joins a phase and a stem into the name of a view state, so a new stem needs a state in the
    /// view for each phase it can meet.
    /// </summary>
    private void DrawPlace(MapLocationModel? place, bool isReturning)
    {
        var (stem, kind, icon) = place switch
        {
            null => ("EMPTY", Thumbnail.UIPkg, null),
            ContractorModel contractor => ("CONTRACTOR", Thumbnail.ContractorHead, contractor.Picture),
            EndlessContractorModel contractor => ("CONTRACTOR", Thumbnail.ContractorHead, contractor.Picture),
            SocialContractorModel friend => ("SOCIAL", Thumbnail.UIPkg, friend.IsRandomFriend ? "hands-icon" : "36x26-hands-yellow-icon"),
            GlobalContractorModel => ("GLOBAL", Thumbnail.UIPkg, "39x39-global-contract-icon"),
            OutpostModel => ("OUTPOST", Thumbnail.UIPkg, "66x30-binoculars-icon"),
            SalvageModel => ("SHIPWRECK", Thumbnail.UIPkg, null),
            _ => ("DESTINATION", Thumbnail.UIPkg, (string?)null),
        };
        // The order decides: pending beats all, then comes a missing place or less than 1 left,
        // then the way back. A returning ship with 90 left gives "FROM_OUTPOST", and with 0 left
        // "AT_DOCKS_OUTPOST". "DESTINATION" and "SHIPWRECK" get no "FROM_" and keep the bare stem
        // on both legs.
        var phase = Item.State == ShipState.Pending ? "PENDING_"
            : place is null || TimeRemaining < 1 ? "AT_DOCKS_"
            : isReturning && stem is not ("DESTINATION" or "SHIPWRECK") ? "FROM_"
            : "";
        View.CurrentState = phase + stem;
        _hasInfoIcon = imgInfoIcon.Picture.Show(kind, icon);
    }

    /// <summary>
    /// Sets what is visible first and writes the texts only while the time is shown. The cancel
    /// button and the info icon exclude each other: a rest of 10 shows the button and hides the
    /// icon, a rest of 0 does the reverse if there is an icon.
    /// </summary>
    private void UpdateTimeCancelSpeedup()
    {
        var (remaining, price, rest) = (TimeRemaining, ShipActions.SpeedupPrice(Item), ShipActions.RecallSecondsLeft(Item));
        lblTime.Visible = Item.MapLocation is not null && remaining > 0;
        grpSpeedUp.Visible = price >= 1 && grpSelected.Visible;
        btnCancel.Visible = lblCancelTime.Visible = rest > 0;
        lblCancelTimeTitle?.Visible = rest > 0;
        imgInfoIcon.Visible = _hasInfoIcon && rest == 0;
        if (!lblTime.Visible)
            return;
        // The helper takes a start and an end, so a duration is passed as the span from 0.
        lblTime.Text = Utils.CreateTimeString(0, remaining);
        lblSpeedUp.Text = Utils.FormatNumber(price);
        View.Fill(lblCancelTime, Utils.CreateTimeString(0, rest));
    }

    /// <summary>
    /// A ship under way gets the focus through VesselsModel; for any other the player is taken to
    /// the city, with the camera on the docks if the city screen exists.
    /// </summary>
    private void OnBtnFocus()
    {
        PlayFx(FxKey.FleetOverviewClick);
        if (ShipActions.IsUnderWay(Item))
        {
            GameContext.VesselsModel.SetFocusOnShip(Item.ObjectId);
            return;
        }
        GameContext.CityScreen?.SetCameraOnDocks();
        GameContext.ModelsController.GoToCity();
    }

    private void OnBtnCancel()
    {
        PlayFx(FxKey.UiClicked);
        ShipActions.Recall(Item);
    }

    private void OnBtnSpeedUp() => ShipActions.AskSpeedup(Item, "fleetOverview");
}
