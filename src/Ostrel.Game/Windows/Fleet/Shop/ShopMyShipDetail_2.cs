/*
 * Shows one owned ship in a window of its own over the newer shop, which it reaches only through
 * the signal in its data. Begin maps the buttons and the ship's events, and Draw sets anew what
 * depends on the ship's state. Actions that leave berths free redraw the window and dispatch null,
 * while those that lead out of the shop dispatch true and close this window too.
 */
namespace Ostrel.Game.Windows;

/// <param name="Signal">Null tells the shop that the fleet has changed, true that it shall close.</param>
public sealed record MyShipDetailData(ShipModel Ship, UISignal1<object?> Signal);

/// <summary>One of the player's ships in the newer shop, with all that he can do with it.</summary>
public sealed class ShopMyShipDetail_2 : Window<MyShipDetailData>
{
    [Component] private Button btnUse = null!, btnUseDisabled = null!, btnView = null!, btnToDocks = null!, btnUpgrade = null!, btnSubscribe = null!;

    public ShopMyShipDetail_2()
    {
        AddTrait(KeyboardTrait.CloseStatic());
        // The ship is asked for through a lambda, as there is no Data yet when the constructor
        // runs.
        AddTrait(new LeavesWithShip(this, () => Data?.Ship));
    }

    protected override void Begin(MyShipDetailData data)
    {
        PlayFx(FxKey.UiOpen);
        MapButton(btnView, OnBtnView);
        MapButton(btnUse, OnBtnUse);
        MapButton(btnUseDisabled, () => TextHint.Explain(btnUseDisabled, OwnedShipView.NoRoomFor(data.Ship)));
        MapButton(btnToDocks, OnBtnToDocks);
        MapRefusal(btnToDocks, () => TextHint.ShowAt(btnToDocks, OwnedShipView.ObstacleToDepot(data.Ship)));
        MapButton(btnUpgrade, OnBtnUpgrade);
        MapButton(btnSubscribe, OnBtnSubscribe);
        // Draw leaves the portrait alone, so a new level has to renew it here.
        MapListener(data.Ship, ShipModelEvent.LevelChanged, _ =>
        {
            ShowPortrait();
            Redraw();
        });
        MapListener(data.Ship, ShipModelEvent.UpgradeLevelChanged, Redraw);
        MapListener(data.Ship, ShipModelEvent.StateChanged, Redraw);
        ShowPortrait();
    }

    protected override void Draw(MyShipDetailData data)
    {
        new OwnedShipView(View).Show(data.Ship);
        View.CurrentState = ShipActions.CanUpgrade(data.Ship) ? "CAN_UPGRADE" : "CANT_UPGRADE";
        btnToDocks.Enabled = ShipActions.CanGoToDepot(data.Ship);
        btnUse.Enabled = ShipActions.CanActivate(data.Ship);
    }

    protected override void OnClosing() => PlayFx(FxKey.UiClose);

    private void ShowPortrait() => new ShipPortrait(View).Show(Data.Ship.Definition);

    private void OnBtnUse()
    {
        PlayFx(FxKey.UiClicked);
        if (OwnedShipView.Use(Data.Ship))
            CloseWithShop();
        else
            FleetChanged();
    }

    private void OnBtnToDocks()
    {
        PlayFx(FxKey.UiClicked);
        // Checked again at the click, since the ship may have changed after the last Draw. If she
        // can't go, FleetChanged still brings the buttons up to date.
        if (ShipActions.CanGoToDepot(Data.Ship))
            new SendShipToDepotCommand(Data.Ship).Execute();
        FleetChanged();
    }

    private void OnBtnUpgrade()
    {
        PlayFx(FxKey.UiClicked);
        ShipActions.OpenUpgrade(Data.Ship, UILayerType.Popup);
        // With a token upgrade this window stays open beneath the popup; with any other it makes
        // way.
        if (!Data.Ship.Definition.TokenUpgrade)
            Close();
    }

    private void OnBtnView()
    {
        if (OwnedShipView.LookAt(Data.Ship, btnView))
            CloseWithShop();
    }

    private void OnBtnSubscribe()
    {
        CloseWithShop();
        PlayFx(FxKey.UiClicked);
        ShipShop.OpenSubscription();
    }

    private void FleetChanged()
    {
        Redraw();
        Data.Signal.Dispatch(null);
    }

    private void CloseWithShop()
    {
        // The shop is told while Data still belongs to an open window, and only then does this one
        // close.
        Data.Signal.Dispatch(true);
        Close();
    }
}
