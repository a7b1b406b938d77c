namespace Ostrel.Game.Windows;

/// <summary>The menu around a tapped building: its own window, its upgrade, the work that runs in it, and a factory's products.</summary>
public sealed partial class BuildingMenuMobile : BuildingMenuBase
{
    /// <summary>The room between the building and the controls around it.</summary>
    private const int Margin = 30;

    /// <summary>What the plate of the name has around the name itself: a star, and its rim.</summary>
    private const int NamePlateMargins = 96;

    /// <summary>How far the action moves aside for the upgrade.</summary>
    private const int ActionShift = -80;

    /// <summary>Where the action and the running work have room beside each other.</summary>
    private const int ActionBesideWork = -224;
    private const int WorkBesideAction = 60;

    [Component] private Label lblName = null!;
    [Component] private Button btnAction = null!, btnUpgrade = null!;
    [Component] private IBaseControl tooltipPermaUpgrade = null!, imgUpgradeLocked = null!;

    public BuildingMenuMobile() => AddTrait(KeyboardTrait.CloseStatic());

    public Button BtnAction => btnAction;

    public Button BtnUpgrade => btnUpgrade;

    private bool CanUpgrade => Building.UpgradeAvailable(GameContext.SynchronizedTime.Timestamp);

    public override void Start()
    {
        base.Start();
        MapButton(btnAction, OnAction);
        MapButton(btnUpgrade, OnUpgrade);
        MapListener(GameContext.PlayerModel, PlayerModelEvent.LevelChanged, Redraw);
        StartProducts();
    }

    public override void Show()
    {
        FollowBuilding();
        base.Show();
        Root.Visible = true;
        Hand?.Hide();
    }

    protected override void Begin(BuildingModel building)
    {
        Open(building, UILayerType.AlwaysOn, new BuildingHandData(grpInputMaterial1, grpReleaseMaterial));
        var name = building.NameLoc.Localized();
        lblName.Text = building.Type == BuildingType.Tavern ? name : "SPLOG018".Localized(name, building.Level);
        View.CurrentState = BuildingWindows.KindState(building);
        _shownProducts = null;
        UpdateSize();
    }

    protected override void Draw(BuildingModel building)
    {
        base.Draw(building);
        var standsFree = !building.IsNew && !IsBlocked;
        var isIdle = standsFree && building.State == BuildingModel.Idle;
        btnUpgrade.Visible = isIdle && CanUpgrade;
        imgUpgradeLocked.Visible = btnUpgrade.Visible
            && DTOUtil.GetUpgradeBuildingDTO(building) is { PlayerLevelNeed: true } or { RequirementNeed: true };
        btnAction.Visible = isIdle || (standsFree && building is { IsUpgrading: true, Type: BuildingType.Storage or BuildingType.Museum });
        btnAction.LayoutData!.Horizontal = btnUpgrade.Visible ? ActionShift : isIdle ? 0 : ActionBesideWork;
        Work.LayoutData!.Horizontal = btnAction.Visible ? WorkBesideAction : 0;
        tooltipPermaUpgrade.Visible = btnUpgrade.Visible && BuildingWindows.AdvertisesUpgrade(building) && BuildingWindows.PlayerIsNew;
        ShowProducts(isIdle && building.IsProductionBuilding);
    }

    protected override void UpdateSize()
    {
        var (bounds, scale) = (Building.Bounds, Scale);
        var second = _totalInputs > 1 ? btnInputMaterial2.Width : 0;
        var aroundBuilding = bounds.Width * scale + (btnInputMaterial.Width + second + Margin) * 2;

        // The products reach up to the name, so they stand beside it.
        var aroundName = grpProducts.Visible ? lblName.TextWidth + (grpProducts.Width + second + Margin) * 2 + NamePlateMargins : 0;
        Root.Width = Math.Max(aroundBuilding, aroundName);
        Root.Height = bounds.Height * scale + (btnAction.Height + lblName.Height + Margin) * 2;

        // The frame grows on both sides for a second input; the products must not jump from under the pointer then.
        grpProducts.LayoutData!.Right = second;
        Hand?.UpdateSize(Root);
        Overlay?.UpdateSize(Root, scale);
    }

    private void OnAction()
    {
        HandleNotBuilding();
        BuildingWindows.OpenOwnWindow(Building);
        Close();
    }

    private void OnUpgrade()
    {
        PlayFx(FxKey.UiClicked);
        if (!CanUpgrade)
            return;
        HandleNotBuilding();
        GameContext.UI.Show(UIView.BuildingUpgrade, UILayerType.Window, Building);
        Close();
    }
}
