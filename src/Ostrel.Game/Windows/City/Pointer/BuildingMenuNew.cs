namespace Ostrel.Game.Windows;

/// <summary>
/// The plainer menu of a building, for pointers that hover: a row of buttons that move it, upgrade it or open its window. No view
/// id leads to it; the menus that drag their goods serve mouse and finger alike.
/// </summary>
public class BuildingMenuNew : Window<BuildingModel>
{
    private const int ButtonGap = 8;

    [Component] private Group grpRoot = null!;
    [Component] private Button btnMove = null!, btnActivateShip = null!, btnAction = null!, btnUpgrade = null!;
    [Component] private Image imgAction = null!;
    [Component] private IBaseControl tooltipPermaProduction = null!, tooltipPermaUpgrade = null!;

    public BuildingMenuNew() => AddTrait(new HideOnWindowOpened());

    protected override void Begin(BuildingModel building)
    {
        PlayFx(FxKey.BuildingClick);
        building.IsSelected = true;
        MapChoice(btnMove, () => CityScreenUIControl.Current?.StartBuildingPlacement(building));
        MapChoice(btnActivateShip, static () => ShipShop.Open(ShopShipsState.MyShips));
        MapChoice(btnUpgrade, () => GameContext.UI.Show(UIView.BuildingUpgrade, UILayerType.Window, building));
        MapChoice(btnAction, OnAction);
        MapListener(GameContext.MaterialModel, MaterialModelEvent.Updated, Redraw);
        MapSignal(GameContext.CityScreen!.OnCameraUpdate, UpdateRootGroupSize);
        UpdateRootGroupSize(0, 0, GameContext.CityScreen.CameraZoom);
        Advise(tooltipPermaProduction, btnAction, building.Type == BuildingType.Factory);
        Advise(tooltipPermaUpgrade, btnUpgrade, BuildingWindows.AdvertisesUpgrade(building) && CanUpgrade);
    }

    protected override void Draw(BuildingModel building)
    {
        btnUpgrade.Visible = CanUpgrade;
        btnActivateShip.Visible = building.Type == BuildingType.BigWorkshop && GameContext.VesselsModel.GetSlotUsage() < GameContext.GameValue.ShipSlots;
        View.CurrentState = ActionState;
        if (building.DefId == Refinery.DefId)
            imgAction.Picture.ShowIcon("refinery-icon");
        else if (building.Type == BuildingType.Factory)
            imgAction.Picture.ShowMaterial(building.ProductionOutputId);
    }

    /// <summary>A factory shows what it makes in the place of a state's picture.</summary>
    protected virtual string ActionState => Data.Type switch
    {
        BuildingType.Storage => "OPEN",
        BuildingType.Museum => "MUSEUM",
        BuildingType.Tavern => "INN",
        BuildingType.Factory => "default",
        _ => "INFO",
    };

    private bool CanUpgrade => Data.UpgradeAvailable(GameContext.SynchronizedTime.Timestamp);

    protected virtual void OnAction() => BuildingWindows.OpenOwnWindow(Data);

    protected override void OnClosing()
    {
        if (HasData)
            Data.IsSelected = false;
    }

    /// <summary>A new player sees the hint all the time, the others when they point at the button.</summary>
    private void Advise(IBaseControl hint, Button button, bool applies)
    {
        hint.Visible = applies && BuildingWindows.PlayerIsNew;
        if (!applies || BuildingWindows.PlayerIsNew)
            return;
        MapSignal(button.OnMouseOver, () => hint.Visible = true);
        MapSignal(button.OnMouseOut, () => hint.Visible = false);
    }

    private void MapChoice(Button button, Action choice) => MapButton(button, () =>
    {
        PlayFx(FxKey.UiClicked);
        choice();
        Close();
    });

    private void UpdateRootGroupSize(double x, double y, double zoom) =>
        grpRoot.Height = Data.Bounds.Height * zoom / GameContext.UIFramework.DeviceScale + (btnMove.Height + ButtonGap) * 2;
}
