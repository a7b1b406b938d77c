namespace Ostrel.Game.Windows;

/// <summary>The first ship has gone to the depot; the pilot shows where it is found again.</summary>
public sealed class FirstShipDockedControllerNew : PersonalTaskControllerNew
{
    private bool _shipDocked;

    public FirstShipDockedControllerNew(PersonalTaskNew task)
        : base(task) => Listen(GameContext.VesselsModel, VesselsModelEvent.ShipStateChanged, OnShipStateChanged);

    public override bool IsStartable() => _shipDocked && CityIsFree;

    protected override async Task Run()
    {
        await Step();
        await Touch(() => Usable(ButtonOf(UIView.MainHud, "btnShip")));
        ShipShop.Open(ShopShipsState.MyShips);
    }

    private void OnShipStateChanged(VesselsModelEvent changed)
    {
        if (!_shipDocked && changed.Ships is [{ State: ShipState.ToDepot } ship, ..])
            (_shipDocked, Replace) = (true, [ship.NameLoc.Localized()]);
    }
}
