/*
 * Draws one ship's row and passes its clicks on to the list or to ShipActions. Situation, worked
 * out from the ship's cargo and the list's errand, decides the view state, whether the clock runs
 * and what the action button does. Begin wires buttons, events and the ticker; Draw paints the
 * whole row, while Tick refreshes only the times. The row keeps no choice of its own: choosing,
 * unloading and sailing go through the MiniFleetController, which must be its Context.
 */
namespace Ostrel.Game.Windows;

/// <summary>One ship in the window of a place, with the one thing that can be done with it now.</summary>
public sealed class MiniFleetRenderer : Row<ShipModel>
{
    /// <summary>
    /// These four serve both as view states and as the cases of OnBtnAction, so a changed value
    /// must match the view.
    /// </summary>
    public const string Collect = "COLLECT";
    public const string Speedup = "SPEEDUP";
    public const string Selected = "SELECTED";
    public const string ReadyToSail = "READY_TO_SAIL";

    private ShipStats? _stats;
    private CaptainPortrait? _captain;
    /// <summary>
    /// The timestamp UpdateTime last ran for; Tick compares against it.
    /// </summary>
    private int _shownSecond;

    [Component] private BoundsImage imgShip = null!, imgMaterial = null!, imgMaterialCost = null!, imgDestination = null!;
    [Component] private Label lblName = null!, lblSpeedupCost = null!, lblTime = null!;
    [Component] private Label lblMaterialAmount = null!, lblMaterialCost = null!, lblCrewCost = null!, lblCrewMissing = null!;
    [Component] private Button btnAction = null!, btnSelect = null!, btnInfo = null!, btnCaptain = null!, btnCancel = null!;

    /// <summary>Of the ship's picture, on the stage.</summary>
    public UIRectangle ShipBounds
    {
        get
        {
            var corner = imgShip.LocalToGlobal(default);
            return new UIRectangle(corner.X, corner.Y, imgShip.Width, imgShip.Height);
        }
    }

    private MiniFleetController List => (MiniFleetController)Context!;

    /// <summary>
    /// Cargo is tested first, so a loaded ship is never SELECTED, even while she is the errand's
    /// ship. It is worked out at each read, so a click acts on the present state and not on the one
    /// drawn last.
    /// </summary>
    private string Situation => Item.Cargo is not null ? ShipActions.CanUnload(Item) ? Collect : Speedup
        : Item == List.Errand.Ship ? Selected
        : ReadyToSail;

    /// <summary>
    /// HasItem comes first, so a row without a ship answers false before Item is read.
    /// </summary>
    public bool IsShip(ShipModel ship) => HasItem && Item == ship;

    protected override void Begin(ShipModel ship)
    {
        MapButton(btnAction, OnBtnAction);
        MapButton(btnSelect, OnBtnSelect);
        MapButton(btnInfo, OnBtnInfo);
        MapButton(btnCaptain, OnBtnCaptain);
        MapButton(btnCancel, OnBtnCancel);
        // Choosing another ship changes the errand, not this ship, so none of her own events would
        // redraw the row.
        MapSignal(List.OnUpdate, Redraw);
        MapListener(ship, ShipModelEvent.HalfwayPassed, Redraw);
        MapListener(ship, ShipModelEvent.UpgradeLevelChanged, Redraw);
        MapTicker(Tick);
    }

    protected override void Draw(ShipModel ship)
    {
        imgShip.Picture.ShowShip(ship.Definition);
        lblName.Text = ship.NameLoc.Localized();
        (_stats ??= new ShipStats(View)).Show(
            ship.GetSailors(ship.SailorsUpgradeLevel), 0, ship.GetCapacity(ship.CapacityUpgradeLevel), 0, ship.SlotUsage);
        new Stars(View).ShowShip(ship.Definition, ship.UpgradeLevel);
        var situation = Situation;
        View.CurrentState = situation;
        // Obstacle speaks of the errand's ship, so only her row may be held back. Missing sailors
        // alone leave it FREE, since Sail offers them for sale.
        View.CurrentState = situation == Selected && List.Obstacle is not null ? "HELD_BACK" : "FREE";
        View.CurrentState = ship.IsSubscription ? "SUBSCRIPTION_SHIP" : "GENERIC_SHIP";
        // The errand is made for this row's ship, so rows that are not chosen show their own costs
        // too.
        if (ship.Cargo is null)
            UpdateCosts(List.Errand.For(ship));
        ShipUiUtil.UpdateShipCargoInUi(ship, imgMaterial, lblMaterialAmount);
        UpdateDestination();
        UpdateTime();
        SetCaptain(ship.CaptainNew);
    }

    private void UpdateCosts(Errand errand)
    {
        var (costs, freight) = (errand.Costs, errand.Freight);
        // A load of sailors has the first line; no crew comes on top of it.
        View.CurrentState = costs.Sailors < 1 || !costs.SailorsForCrewOnly ? "ZERO_CREW" : costs.SailorsBonus != 0 ? "CREW_COST_BONUS" : "CREW_COST";
        View.CurrentState = costs.SailorsMissing >= 1 ? "CREW_SHORT" : "CREW_ENOUGH";
        View.CurrentState = freight.Type is null ? "NO_MATERIAL_COST"
            : freight.Load.Total < 1 ? "ZERO_MATERIAL"
            : freight.Load.Bonus != 0 ? "MATERIAL_COST_BONUS"
            : "MATERIAL_COST";
        View.CurrentState = freight.Homeward ? "HOMEWARD" : "OUTWARD";
        View.Fill(lblCrewCost, Utils.FormatNumber(costs.Sailors + costs.SailorsBonus));
        View.Fill(lblCrewMissing, Utils.FormatNumber(costs.SailorsMissing));
        // A load of 50 reads "−50" when she takes it out and "+50" when she brings it home; 0 has
        // no sign.
        View.Fill(lblMaterialCost, (freight.Load.Total < 1 ? "" : freight.Homeward ? "+" : "−") + Utils.FormatNumber(freight.Load.Total));
        imgMaterialCost.Picture.ShowReward(freight.Type, freight.MaterialId);
    }

    /// <summary>Most of those at sea are on their way to another place than the one whose window this is.</summary>
    private void UpdateDestination()
    {
        // A ship in port gets no place, which selects the AtDocks state whatever HalfwayPassed
        // says.
        var place = ShipActions.IsUnderWay(Item) ? Item.MapLocation : null;
        View.CurrentState = place is null ? TripManager.AtDocks : Item.HalfwayPassed ? TripManager.FromDest : TripManager.ToDest;
        imgDestination.Picture.ShowPlace(place);
    }

    /// <summary>
    /// Ticks within the same second do nothing, so the texts are built once per timestamp.
    /// </summary>
    private void Tick(double elapsed)
    {
        if (Situation == Speedup && _shownSecond != GameContext.SynchronizedTime.Timestamp)
            UpdateTime();
    }

    /// <summary>
    /// The cancel state is set before the early return, so that rows which are not in SPEEDUP also
    /// get theirs.
    /// </summary>
    private void UpdateTime()
    {
        _shownSecond = GameContext.SynchronizedTime.Timestamp;
        var toRecall = ShipActions.RecallSecondsLeft(Item);
        View.CurrentState = toRecall > 0 ? "SHOW_CANCEL" : "NO_CANCEL";
        if (Situation != Speedup)
            return;
        var remaining = Item.GetTimeRemaining(_shownSecond);
        lblTime.Text = remaining < 1 ? "" : Utils.CreateTimeString(0, remaining);
        // The price shown is at least 1, even when SpeedupPrice gives 0.
        lblSpeedupCost.Text = Utils.FormatNumber(Math.Max(1, ShipActions.SpeedupPrice(Item)));
        if (toRecall > 0)
            View.Fill(btnCancel, Utils.CreateTimeString(0, toRecall));
    }

    private void SetCaptain(CaptainNewModel? captain)
    {
        View.CurrentState = captain is not null ? "CAPTAIN" : GameContext.BuildablesModel.TavernBuilt ? "ADD_CAPTAIN" : "NO_CAPTAIN";
        if (captain?.RarityDef?.UiState is { } rarity)
            View.CurrentState = rarity;
        (_captain ??= new CaptainPortrait(View)).Show(captain);
    }

    /// <summary>
    /// READY_TO_SAIL has no case here: such a click only makes its sound, and choosing is left to
    /// OnBtnSelect.
    /// </summary>
    private void OnBtnAction()
    {
        PlayFx(FxKey.UiClicked);
        switch (Situation)
        {
            case Collect:
                List.Unload(Item, imgMaterial);
                break;
            case Speedup:
                ShipActions.AskSpeedup(Item, "chooseShipRenderer");
                break;
            case Selected:
                List.Sail();
                break;
        }
    }

    private void OnBtnSelect()
    {
        PlayFx(FxKey.UiClicked);
        // Without this test a loaded ship could become the errand's ship.
        if (Situation == ReadyToSail)
            List.Choose(Item);
    }

    private void OnBtnInfo()
    {
        PlayFx(FxKey.UiClicked);
        ShipActions.OpenUpgrade(Item, UILayerType.Window);
    }

    private void OnBtnCaptain()
    {
        PlayFx(FxKey.UiClicked);
        TavernWindows.OpenFor(Item, btnCaptain);
    }

    private void OnBtnCancel()
    {
        PlayFx(FxKey.UiClicked);
        ShipActions.Recall(Item);
    }
}
