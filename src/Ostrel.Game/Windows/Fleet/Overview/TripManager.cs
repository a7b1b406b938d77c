/*
 * Keeps the trip part of a fleet row up to date. Reset brings the view to a known start,
 * UpdateState follows the ship's events and redraws the destination when the phase changes, and
 * Tick follows the clock. Both compare with what is already shown and act on the difference, so
 * Reset has to come first for each new item.
 */
namespace Ostrel.Game.Windows;

/// <summary>Where a ship is bound, what it carries, and whether it can be called back or sped up.</summary>
public sealed class TripManager(FleetRenderer2 parent) : FleetManager(parent)
{
    public const string ToDest = "TO_DEST";
    public const string FromDest = "FROM_DEST";
    public const string Pending = "PENDING";
    public const string AtDocks = "AT_DOCKS";

    /// <summary>
    /// The phase last shown; null makes the next UpdateState write it in any case.
    /// </summary>
    private string? _shipState;

    [Component] private Image imgDestination = null!, imgSpeedUpGem = null!, imgMaterial = null!;
    [Component] private IHaveText lblTime = null!, lblCancelTime = null!, lblSpeedUp = null!, lblAmount = null!;

    public static string GetDestinationType(MapLocationModel? place) => place switch
    {
        UpgradeableModel or MarketplaceModel or DealerModel or SupplierModel or RefresheableModel => "DESTINATION",
        SalvageModel => "SHIPWRECK",
        ContractorModel => "CONTRACTOR",
        SocialContractorModel friend => friend.IsRandomFriend ? "SOCIAL_RANDOM" : "SOCIAL",
        GlobalContractorModel => "GLOBAL",
        OutpostModel => "OUTPOST",
        EndlessContractorModel => "ENDLESS_CONTRACTOR",
        _ => "EMPTY",
    };

    /// <summary>
    /// Also called for rows without a ship, hence the tolerant test of Parent.Ship.
    /// </summary>
    public void Reset()
    {
        _shipState = null;
        View.CurrentState = "CANCEL_OFF";
        View.CurrentState = Parent.Ship is { IsSubscription: true } ? "SUBSCRIPTION" : "REGULAR";
        View.CurrentState = "NO_CARGO";
        SetSpeedup(false);
    }

    public void UpdateState()
    {
        var state = Ship.State is ShipState.Pending or ShipState.ToDocks ? Pending
            : !ShipActions.IsUnderWay(Ship) ? AtDocks
            : Ship.HalfwayPassed ? FromDest
            : ToDest;
        // Deselecting only on the change to "AT_DOCKS" lets the player select a docked ship
        // afterwards without the next redraw undoing it.
        if (state != _shipState)
        {
            View.CurrentState = _shipState = state;
            UpdateDestination();
            if (state == AtDocks && Ship == Fleet.Selected)
                Fleet.Deselect();
        }
        View.CurrentState = Ship.Cargo is null ? "NO_CARGO" : "CARGO";
        ShipUiUtil.UpdateShipCargoInUi(Ship, imgMaterial, lblAmount);
        Tick();
    }

    public void Tick()
    {
        var rest = ShipActions.RecallSecondsLeft(Ship);
        // Reads as (rest > 0) != shown. The signal makes rows work out their width again, so it
        // goes out only when the switch flips and not at each tick.
        if (rest > 0 != View.IsCurrentState("CANCEL_ON"))
        {
            View.SetSwitch("CANCEL", rest > 0);
            Fleet.OnWidthChange.Dispatch();
        }
        var price = ShipActions.SpeedupPrice(Ship);
        if (price > 0 != View.IsCurrentState("SPEEDUP_ON"))
            SetSpeedup(price > 0);
        if (!ShipActions.IsUnderWay(Ship))
            return;
        var remaining = Ship.GetTimeRemaining(Now);
        lblTime.Text = remaining < 1 ? "" : Utils.CreateTimeString(0, remaining);
        // Shows at least 1: a calculated cost of 0 reads "1".
        lblSpeedUp.Text = Utils.FormatNumber(Math.Max(1, BussinessEquation.GetShipSpeedupCost(remaining)));
        if (rest > 0)
            View.Fill(lblCancelTime, Utils.CreateTimeString(0, rest));
    }

    private void UpdateDestination()
    {
        View.CurrentState = GetDestinationType(Ship.MapLocation);
        // The picture appears only under way, while the state above follows the location even in
        // port.
        imgDestination.Picture.ShowPlace(ShipActions.IsUnderWay(Ship) ? Ship.MapLocation : null);
    }

    private void SetSpeedup(bool on)
    {
        View.SetSwitch("SPEEDUP", on);
        imgSpeedUpGem.SetGrey(!on);
    }
}
