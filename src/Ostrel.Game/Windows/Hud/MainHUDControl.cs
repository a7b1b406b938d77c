namespace Ostrel.Game.Windows;

/// <summary>
/// The display over every scene, for the whole session. It leads to the other scenes and the main windows, fits itself to the
/// stage and makes room for the menus of builders.
/// </summary>
public sealed partial class MainHUDControl : BaseViewController
{
    [Component] private Button btnBuilding = null!, btnShip = null!, btnCaptains = null!, btnAchievements = null!, btnFriends = null!;
    [Component] private Button btnFleet = null!, btnMap = null!, btnHome = null!;
    [Component] private Button? btnCancel, btnTest;
    [Component] private Label? lblTest;

    private KeyboardTrait? _backButtonTrait;

    public MainHUDControl()
    {
        foreach (var trait in _hudTraits)
            AddTrait(trait);
    }

    /// <summary>Null until the game has a screen.</summary>
    public static MainHUDControl? Current => GameContext.UI?.ControllerFor(UIView.MainHud) as MainHUDControl;

    public bool IsMapActive { get; private set; }

    /// <summary>Leaves the menu of a building.</summary>
    public Button? BtnCancel => btnCancel;

    private static UIService UI => GameContext.UI;

    /// <summary>Chooses the arrangement of the counters; the guide's copy of the display has the same.</summary>
    public static void FitToStage(IView display) => display.CurrentState =
        GameContext.AppService.IsIPhoneX ? "IPHONE_X_LEFT" : display.Root!.Parent is { Width: > UIService.NarrowWidth } ? "WIDE" : "NARROW";

    /// <summary>Moves the parts of a view over the town out from behind the counters.</summary>
    public static void KeepBelowCounters(IView view, IBaseControl parts) => parts.Y = Math.Max(0, UI.FreeArea.Y - view.Root!.Y);

    public override void Start()
    {
        base.Start();
        MapListener(UI, UIServiceEvent.ShowView, OnViewShown);
        MapListener(UI, UIServiceEvent.HideView, OnViewHidden);
        MapListener(GameContext.BuildablesModel, BuildablesModelEvent.BuildingsUpgraded, _ => ShowBuildingButtons());
        MapListener(GameContext.BuildablesModel, BuildablesModelEvent.BuildingPlacementFinished, OnBuildingsPlacementFinished);
        MapSignal(GameContext.SharedDispatcher.PlacementStarted, ShowPlacement);
        MapSignal(GameContext.SharedDispatcher.PlacementDragged, ShowPlacement);
        MapSignal(GameContext.SharedDispatcher.PlacementFinished, ShowPlacement);
        MapSignal(GameContext.NativeStage.OnResize, (_, _) => Resize());
        foreach (var button in View.ComponentsMap!.Values.OfType<Button>())
            MapSignal(button.OnTriggered, static () => CityScreenUIControl.Current?.LeaveShip());
        MapButtons();
        ShowBuildingButtons();
        StartBadges();
        StartLighthouse();
        Resize();
    }

    public void GoToCity()
    {
        IsMapActive = false;
        SetMode("CITY");
        ShowBuildingButtons();
        SetLighthouseBtn();
        if (_backButtonTrait is not null)
            RemoveTrait(_backButtonTrait);
        _backButtonTrait = null;
    }

    public void GoToMap()
    {
        IsMapActive = true;
        SetMode("MAP");
        SetLighthouseBtn();
        LetBackKeyLeadHome();
    }

    public void GoToTreasureHunt()
    {
        SetMode("TREASURE_HUNT");
        LetBackKeyLeadHome();
    }

    public void GoCityIfOnMap()
    {
        if (!View.IsCurrentState("CITY"))
            GameContext.ModelsController.GoToCity();
    }

    public void SetVisible(bool value) => View.Root!.Visible = value;

    private static void OpenFriends()
    {
        if (!UI.IsAnyShown(UIView.FriendsList))
            UI.ShowView(UIView.FriendsList, UILayerType.LastWorldLayer);
    }

    private static void OnCancel()
    {
        PlayFx(FxKey.UiClicked);
        GameContext.Control.City?.CancelBuildingPlacement();

        // A building that has only one place is not held, but its menu is open all the same.
        UI.ControllerForBuildingMenu()?.Close();
    }

    private void MapButtons()
    {
        MapButton(btnFriends, OpenFriends);
        MapButton(btnBuilding, static () => UI.ShowView(UIView.ShopBuildings, UILayerType.Window));
        MapButton(btnShip, static () => ShipShop.Open());
        MapButton(btnMap, GameContext.ModelsController.GoToMapNoShip);
        MapButton(btnCaptains, static () => TavernWindows.Open());
        MapButton(btnFleet, static () => FleetWindows.ShowFleetOverview());
        MapButton(btnHome, GameContext.ModelsController.GoToCity);
        MapButton(btnCancel, OnCancel);
        MapButton(btnAchievements, static () => UI.ShowView(UIView.AchievementsMenu, UILayerType.Window));
        if (btnTest is null || lblTest is null)
            return;
        btnTest.Visible = lblTest.Visible = GameContext.SessionData.IsTester;
        lblTest.Text = GameContext.UIFramework is DevariFramework ? "D2D" : "";
        MapButton(btnTest, static () => UI.ShowView(UIView.TesterSettings, UILayerType.Window));
    }

    private void SetMode(string state)
    {
        View.CurrentState = state;
        foreach (var trait in _hudTraits)
            trait.StateChanged();
    }

    private void LetBackKeyLeadHome() => _backButtonTrait ??= AddTrait(KeyboardTrait.CloseStatic().SetCloseMethod(GoCityIfOnMap));

    /// <summary>Ships and captains are had in buildings of their own. The badges come and go with the buttons.</summary>
    private void ShowBuildingButtons()
    {
        btnShip.Visible = GameContext.BuildablesModel.BigWorkshopBuilt;
        btnCaptains.Visible = GameContext.BuildablesModel.TavernBuilt;
        SetNotification();
    }

    private void OnBuildingsPlacementFinished(BuildablesModelEvent placed)
    {
        foreach (var building in placed.Buildings)
        {
            btnShip.Visible |= building.Type == BuildingType.BigWorkshop;
            btnCaptains.Visible |= building.Type == BuildingType.Tavern;
        }
    }

    private void Resize() => FitToStage(View);

    /// <summary>
    /// Whoever has moved a building is told how it stays, if it can, and that the button takes it back. With a new one the button ends the
    /// purchase, otherwise only the look at the building.
    /// </summary>
    private void ShowPlacement() => View.CurrentState = CityScreenUIControl.Current switch
    {
        { Builder.Building.IsNew: true } => "BUILDING_NEW",
        { BuildingWasMoved: true, Builder: { IsDragging: false, Building.CollisionType: BuildingModel.Colliding } } => "BUILDING_BLOCKED",
        { BuildingWasMoved: true, Builder.IsDragging: false } => "BUILDING_MOVED",
        _ => "BUILDING_HOME",
    };

    private void OnViewShown(UIServiceEvent shown)
    {
        if (UIService.IsBuildingMenuId(shown.Id))
            View.CurrentState = "PLACEMENT_STARTED";
        else if (UIService.IsDecorationMenuId(shown.Id))
            View.CurrentState = "DECORATION_STARTED";
    }

    private void OnViewHidden(UIServiceEvent hidden)
    {
        if (!UIService.IsBuildingOrDecorationMenuId(hidden.Id))
            return;
        if (UIService.IsDecorationMenuId(hidden.Id))
            View.CurrentState = "DECORATION_FINISHED";
        View.CurrentState = "PLACEMENT_FINISHED";
        ShowBuildingButtons();
        SetLighthouseBtn();
    }
}
