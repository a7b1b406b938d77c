namespace Ostrel.Game.Windows;

/// <summary>All about one of the player's ships, in the window of the newer shop or on the page of the classic one.</summary>
public sealed class OwnedShipView(IView view) : ViewPart(view)
{
    private const double GlideSeconds = 0.8;

    [Component] private Label lblShipName = null!, lblRequirement = null!;

    /// <summary>Takes the ship out of the depot if it may. True: that has filled the fleet, so the player is done with the shop.</summary>
    public static bool Use(ShipModel ship)
    {
        if (!ShipActions.CanActivate(ship))
            return false;
        new ActivateShipCommand(ship).Execute();
        return GameContext.VesselsModel.GetSlotUsage() >= GameContext.GameValue.ShipSlots;
    }

    /// <summary>Shows the ship where it is, on the sea map or at its berth.</summary>
    /// <returns>False for one that waits for a berth. A hint over the button says so, and the shop stays.</returns>
    public static bool LookAt(ShipModel ship, IBaseControl button)
    {
        switch (ship.State)
        {
            case ShipState.Pending:
                TextHint.ShowAt(button, TextHint.NoFreeBerth);
                return false;
            case ShipState.FromDocks or ShipState.AtSea:
                GameContext.ModelsController.GoToMap(null);
                GameContext.VesselsModel.SetFocusOnShip(ship.ObjectId);
                FleetWindows.ShowFleetOverview();
                return true;
            default:
                GameContext.ModelsController.GoToCity();
                LookAtBerth(ship);
                return true;
        }
    }

    /// <summary>Why a ship has to stay in the depot.</summary>
    public static string NoRoomFor(ShipModel ship) => BerthNote.Explain(ship.Definition, TextHint.NoFreeBerth, "SHIP_FULL_FOR");

    /// <summary>Why a ship of the fleet can't go to the depot.</summary>
    public static string ObstacleToDepot(ShipModel ship) =>
        ShipActions.CanUnload(ship) ? "SHIP_UNLOAD_FIRST"
        : ship.Cargo is not null ? "SHIP_STILL_OUT"
        : ship.IsSubscription ? "SHIP_LENT_SHORT"
        : "SHIP_NEEDS_NO_DEPOT";

    /// <summary>In the city, which is on the screen.</summary>
    public static void LookAtBerth(ShipModel ship) => GameContext.CityScreen?.GlideTo(ship.IsoX, ship.IsoY, GlideSeconds);

    /// <summary>Leads whoever has bought a ship to her berth, where she is celebrated.</summary>
    public static void Celebrate(ShipModel ship)
    {
        if (ship.State != ShipState.AtDocks || GameContext.Control.City is not { Started: true })
            return;
        LookAtBerth(ship);
        GameContext.EffectsScreen?.SpawnFireworks();
    }

    public void Show(ShipModel ship)
    {
        var (shown, marks) = (new MyShipDTO(ship), new ShopMarks(View));
        lblShipName.Text = shown.Name;
        new ShipStats(View).Show(shown.Tax, shown.TaxMax, shown.Capacity, shown.CapacityMax, ship.SlotUsage);
        new Stars(View).ShowShip(shown.Definition, shown.CurrentLevel);
        marks.ShowDefId(shown.DefId);

        var onlyOnShow = ship.IsSubscription && !GameContext.Subscription.IsActive(GameContext.SynchronizedTime.Timestamp);
        View.CurrentState = onlyOnShow ? "SUBSCRIPTION_AVAIL"
            : ship.IsSubscription ? "SUBSCRIPTION_ACTIVE"
            : ship.IsActive ? "default"
            : ShipActions.HasRoomFor(ship) ? "FREE_SLOTS"
            : "FLEET_FULL";
        View.SetSwitch("ANCHOR", ship.IsAtAnchor);
        lblRequirement.Text = ship.IsAtAnchor ? "SHIP_ANCHORED".Localized()
            : ship.IsActive ? "SHIP_READY".Localized()
            : ShipActions.HasRoomFor(ship) ? "SHIP_BERTH_FREE".Localized()
            : NoRoomFor(ship);
        if (onlyOnShow)
            marks.ShowSubscriptionBadge();
    }
}
