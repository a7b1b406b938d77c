/*
 * Listens from its construction on for a ship bound for the depot, and then leads the player to
 * the button for his ships and opens the shop there.
 */
namespace Ostrel.Game.Windows;

/// <summary>The first ship has gone to the depot; the pilot shows where it is found again.</summary>
public sealed class FirstShipDockedControllerNew : PersonalTaskControllerNew
{
    private ShipModel? _ship;

    public FirstShipDockedControllerNew(PersonalTaskNew task)
        : base(task) => Listen(GameContext.VesselsModel, VesselsModelEvent.ShipStateChanged, OnShipStateChanged);

    /// <summary>
    /// Being bound for the depot is not enough; the ship must also have become inactive.
    /// </summary>
    public override bool IsStartable() => _ship is { IsActive: false } && CityIsFree;

    protected override async Task Run()
    {
        await Step();
        await Touch(static () => Usable(ButtonOf(UIView.MainHud, "btnShip")), others: static () => [BigWorkshop]);
        ShipShop.Open(ShopShipsState.MyShips);
    }

    private void OnShipStateChanged(VesselsModelEvent changed)
    {
        // Only the first ship of an event is looked at, and a later match replaces both the ship
        // and its name.
        if (changed.Ships is [{ State: ShipState.ToDepot } ship, ..])
            (_ship, Replace) = (ship, [ship.NameLoc.Localized()]);
    }
}
