/*
 * Shows one owned ship as a page of the classic shop and lets the player use, view or upgrade it.
 * Begin wires the buttons and the ship's level events once, and Draw fills the page again after
 * each change. OwnedShipView decides whether an action ends the visit, and then CloseShop tells
 * the window.
 */
namespace Ostrel.Game.Windows;

/// <summary>One of the player's ships in the classic shop.</summary>
public sealed class ShopMyShipDetail : ShopPage<ShipModel>
{
    [Component] private Image imgShip = null!;
    [Component] private Button btnUse = null!, btnUseDisabled = null!, btnView = null!, btnUpgrade = null!;
    [Component] private IBaseControl lblUpgrade = null!;

    public override void Create() => PlayFx(FxKey.UiOpen);

    protected override void Begin(ShipModel ship)
    {
        base.Begin(ship);
        MapButton(btnUse, OnBtnUse);
        MapButton(btnUseDisabled, () => TextHint.Explain(btnUseDisabled, OwnedShipView.NoRoomFor(ship)));
        MapButton(btnView, OnBtnView);
        MapButton(btnUpgrade, OnBtnUpgrade);
        MapListener(ship, ShipModelEvent.LevelChanged, Redraw);
        MapListener(ship, ShipModelEvent.UpgradeLevelChanged, Redraw);
    }

    protected override void Draw(ShipModel ship)
    {
        imgShip.Picture.ShowShip(ship.Definition);
        new OwnedShipView(View).Show(ship);
        btnUpgrade.Visible = lblUpgrade.Visible = ShipActions.CanUpgrade(ship);
    }

    private void OnBtnUse()
    {
        PlayFx(FxKey.UiClicked);
        // True only if the ship was taken into service and filled the fleet. Otherwise the page
        // stays and is redrawn, as it listens to changes of level only.
        if (OwnedShipView.Use(Item))
            CloseShop();
        else
            Redraw();
    }

    private void OnBtnView()
    {
        if (OwnedShipView.LookAt(Item, btnView))
            CloseShop();
    }

    private void OnBtnUpgrade()
    {
        PlayFx(FxKey.UiClicked);
        ShipActions.OpenUpgrade(Item, UILayerType.Popup);
    }
}
