using Ostrel.Game.Commands;
using Ostrel.Game.Foundation;
using Ostrel.Game.Models;
using Ostrel.UI;

namespace Ostrel.Game.Windows;

/// <summary>All about one of the player's ships, in the window of the newer shop or on the page of the classic one.</summary>
public sealed class OwnedShipView(IView view) : ViewPart(view)
{
    [Component] private Label lblShipName = null!;

    /// <summary>Takes the ship out of the depot if it may. True: that has filled the fleet, so the player is done with the shop.</summary>
    public static bool Use(ShipModel ship)
    {
        if (!ShipActions.CanActivate(ship))
            return false;
        new ActivateShipCommand(ship).Execute();
        return GameContext.VesselsModel.GetSlotUsage() >= GameContext.GameValue.ShipSlots;
    }

    /// <summary>Goes to the sea map for a ship that is under way. Any other lies in the scene behind the shop.</summary>
    public static void LookAt(ShipModel ship)
    {
        if (ship.State is not (ShipState.FromDocks or ShipState.AtSea))
            return;
        GameContext.ModelsController.GoToMapNoShip();
        GameContext.VesselsModel.SetFocusOnShip(ship.ObjectId);
        FleetWindows.ShowFleetOverview();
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
            : ship.IsActive ? "default"
            : ShipActions.HasRoomFor(ship) ? "FREE_SLOTS"
            : "FLEET_FULL";
        if (onlyOnShow)
            marks.ShowSubscriptionBadge();
    }
}
