/*
 * Runs the menu of one ship from opening to closing. Begin marks the ship as having a menu, maps
 * buttons and events, and decides whether she is the one to make room; Draw then shows the
 * buttons, and the captain or subscription part. Most events lead back to Draw, but a ship that is
 * no longer active closes the menu. Handlers that leave the menu close it first and then act on
 * Data, so Data must still be readable after Close.
 */
namespace Ostrel.Game.Windows;

/// <summary>The small menu of a ship at its berth: its figures, its captain, and what the player can do with it.</summary>
public sealed class ShipContextMenu : Window<ShipModel>
{
    /// <summary>
    /// Colour of the name for a newer captain whose rarity has no definition.
    /// </summary>
    private const int UnknownRarityColor = 0xFFD200;

    [Component] private Button btnDepot = null!, btnDepotMarked = null!, btnSail = null!, btnUpgrade = null!;
    [Component] private Button btnAdd = null!, btnSwitch = null!, btnSubscribe = null!;
    [Component] private Button? btnInteraction;
    [Component] private IHaveText lblName = null!;
    [Component] private Label lblNameCaptain = null!, lblProgress = null!, lblCountdown = null!;
    [Component] private Image imgCaptain = null!;
    [Component] private IBaseControl tooltipPermaSail = null!;

    /// <summary>
    /// Decided once in Begin, so the button shown and what OnDepot does agree for as long as the
    /// menu is open.
    /// </summary>
    private bool _isMarkedAsWeakest;

    public ShipContextMenu()
    {
        AddTrait(new ShipStatsUpgradeControl());
        AddTrait(KeyboardTrait.CloseStatic());
        // Data is passed as a function, because no ship is known yet when the constructor runs.
        AddTrait(new LeavesWithShip(this, () => Data));
    }

    public Button BtnSail => btnSail;

    protected override void Begin(ShipModel ship)
    {
        PlayFx(FxKey.EmptyShipClick);
        // OnClosing takes this back, so each way out of the menu has to pass through there.
        ship.HasMenu = true;
        MapButton(btnDepot, OnDepot);
        MapButton(btnDepotMarked, OnDepot);
        MapButton(btnSail, OnSail);
        MapSignal(btnSail.OnMouseOver, () => tooltipPermaSail.Visible = true);
        // Goes through UpdateTooltip instead of hiding the hint, which would take it from players
        // who are to see it permanently.
        MapSignal(btnSail.OnMouseOut, UpdateTooltip);
        MapButton(btnUpgrade, OnUpgrade);
        MapButton(btnAdd, OpenTavern);
        MapButton(btnSwitch, OpenTavern);
        MapButton(btnInteraction, OpenTavern);
        MapButton(btnSubscribe, OnSubscribe);
        MapListener(GameContext.PlayerModel, PlayerModelEvent.LevelChanged, Redraw);
        MapListener(GameContext.Subscription, SubscriptionModelEvent.Updated, Redraw);
        MapListener(GameContext.VesselsModel, VesselsModelEvent.ShipAdded, Redraw);
        MapListener(GameContext.VesselsModel, VesselsModelEvent.ShipActivated, Redraw);
        MapListener(ship, ShipModelEvent.CargoClaimed, Redraw);

        // Shipyard and tavern can be opened over the menu.
        MapListener(ship, ShipModelEvent.UpgradeLevelChanged, Redraw);
        MapListener(GameContext.CaptainsModel, CaptainsModelEvent.CaptainAssigned, Redraw);
        MapListener(GameContext.CaptainsModel, CaptainsModelEvent.CaptainUnassign, Redraw);
        MapListener(GameContext.CaptainsNewModel, CaptainsNewModelEvent.CaptainAssigned, Redraw);
        MapListener(GameContext.CaptainsNewModel, CaptainsNewModelEvent.CaptainUnassign, Redraw);
        // Other changes of state are ignored as long as the ship stays active.
        MapListener(ship, ShipModelEvent.StateChanged, _ =>
        {
            if (!ship.IsActive)
                Close();
        });
        // A subscription ship is never marked, and ShouldMakeRoom is not even asked for her.
        _isMarkedAsWeakest = !ship.IsSubscription && ShipActions.ShouldMakeRoom(ship);
        if (_isMarkedAsWeakest)
            View.CurrentState = "MARK_WEAKEST";
    }

    protected override void Draw(ShipModel ship)
    {
        lblName.Text = ship.NameLoc.Localized();
        // At most one of the two depot buttons shows, and neither if the ship cannot go. Both lead
        // to OnDepot, which tells the cases apart by the same mark.
        var canGo = ShipActions.CanGoToDepot(ship);
        (btnDepot.Visible, btnDepotMarked.Visible) = (canGo && !_isMarkedAsWeakest, canGo && _isMarkedAsWeakest);
        btnUpgrade.Visible = ShipActions.CanUpgrade(ship);
        UpdateTooltip();
        if (ship.IsSubscription)
            UpdateSubscription(ship);
        else
            UpdateCaptain(ship);
    }

    protected override void OnClosing()
    {
        Data.HasMenu = false;
        ShipDock.LeaveAnchorage(Data);
    }

    /// <summary>A new player sees the hint all the time, the others when they point at the button.</summary>
    private void UpdateTooltip() =>
        tooltipPermaSail.Visible = !Data.IsSubscription && GameContext.PlayerModel.Level <= GameValue.ShipContextTooltipLevel;

    /// <summary>
    /// An active subscription shows captain and countdown, and one that is merely available shows
    /// the offer without a captain. If it is neither, the menu has nothing to show and closes, even
    /// in the middle of a Draw.
    /// </summary>
    private void UpdateSubscription(ShipModel ship)
    {
        var subscription = GameContext.Subscription;
        if (subscription.IsActive(GameContext.SynchronizedTime.Timestamp))
        {
            View.CurrentState = "SUBSCRIPTION_ACTIVE";
            UpdateCaptain(ship);
            // At the end only the label gets a last text; a change of state waits for the next
            // Draw, which SubscriptionModelEvent.Updated can bring.
            CountdownOf(lblCountdown).Start(subscription.EndTime, () => View.Fill(lblCountdown, Utils.CreateEventTimeString(0, 1)), CountdownStyle.Clock);
        }
        else if (subscription.IsAvailable())
        {
            View.CurrentState = "SUBSCRIPTION_AVAIL";
            View.CurrentState = "NO_CAPTAIN";
        }
        else
        {
            Close();
        }
    }

    /// <summary>
    /// The feature switch chooses one of two captain systems, and a captain of the other one is
    /// ignored. With nobody aboard, the player is invited to add one if the tavern is built; in the
    /// older system an unassigned captain is enough.
    /// </summary>
    private void UpdateCaptain(ShipModel ship)
    {
        var newer = GameContext.Features.IsEnabled(Feature.NewCaptains);
        if (newer && ship.CaptainNew is { } lasting)
        {
            ShowCaptain("ASSIGNED_CAPTAIN_NEW", lasting.Texture, lasting.NameLoc, lasting.RarityDef?.Color ?? UnknownRarityColor);
        }
        else if (!newer && ship.Captain is { } hired)
        {
            ShowCaptain("ASSIGNED_CAPTAIN", hired.Definition.Texture, hired.Definition.NameLoc, CaptainUtil.GetCaptainColor(hired.Definition));
            // Only a captain of the older system has charges: 3 of them read "3x".
            lblProgress.Text = $"{hired.Charges}x";
        }
        else if (GameContext.BuildablesModel.TavernBuilt || (!newer && GameContext.CaptainsModel.UnassignedCaptainCount > 0))
        {
            View.CurrentState = "ADD_CAPTAIN";
        }
    }

    private void ShowCaptain(string state, string? texture, string? nameCode, int color)
    {
        View.CurrentState = state;
        imgCaptain.Picture.Show(Thumbnail.Captain, texture);
        (lblNameCaptain.Text, lblNameCaptain.TextColor) = (nameCode.Localized(), color);
    }

    /// <summary>
    /// Checks again, since the ship may have changed after the last Draw. A marked ship is
    /// deactivated and the shop opens on the player's own ships with the same slot usage; any other
    /// goes to the depot by the usual command.
    /// </summary>
    private void OnDepot()
    {
        CloseWithClick();
        if (!ShipActions.CanGoToDepot(Data))
            return;
        if (_isMarkedAsWeakest)
        {
            new DeactivateShipCommand(Data).Execute();
            ShipShop.Open(ShopShipsState.MyShips, Data.SlotUsage);
        }
        else
        {
            new SendShipToDepotCommand(Data).Execute();
        }
    }

    /// <summary>
    /// Unlike the other handlers, this one does not call Close itself; it only takes the ship along
    /// to the map.
    /// </summary>
    private void OnSail()
    {
        PlayFx(FxKey.UiClicked);
        GameContext.ModelsController.GoToMap(Data);
    }

    private void OnUpgrade()
    {
        CloseWithClick();
        ShipActions.OpenUpgrade(Data, UILayerType.Window);
    }

    private void OpenTavern()
    {
        CloseWithClick();
        TavernWindows.Open(Data);
    }

    private void OnSubscribe()
    {
        Close();
        ShipShop.OpenSubscription();
    }

    private void CloseWithClick()
    {
        Close();
        PlayFx(FxKey.UiClicked);
    }
}
