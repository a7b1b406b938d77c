using Ostrel.Game.Scenes;

namespace Ostrel.Game.Windows;

/// <summary>
/// What the menus of all buildings share: the shade and the hand, and the placement that runs while the menu is open. Only a
/// button or an action of the menu settles that placement; closing the menu in any other way undoes it.
/// </summary>
public abstract class BuildingMenuBase : Window<BuildingModel>, IBuildingMenuMobile
{
    [Component] private Group grpRoot = null!, grpName = null!, grpWork = null!;
    [Component] private Button btnConfirm = null!, btnCancel = null!, btnSpeedup = null!;
    [Component] private Label lblSpeedupCost = null!, lblTime = null!, lblMatAmount = null!;
    [Component] private ProgressBar pbTime = null!;
    [Component] private Image imgMat = null!;

    private BuildingModel? _building;
    private bool _holdsCamera;
    private bool _endsPlacement;

    public BuildingModel Building => Data;

    protected static CityScreen City => GameContext.CityScreen!;

    /// <summary>From the city's units to the menu's.</summary>
    protected static double Scale => City.CameraZoom / GameContext.UIFramework.DeviceScale;

    protected Group Root => grpRoot;

    /// <summary>The time that the running work still takes, and the gems that end it.</summary>
    protected Group Work => grpWork;

    protected BuildingOverlay? Overlay { get; private set; }

    protected BuildingHand? Hand { get; private set; }

    protected bool IsBlocked => Building.CollisionType == BuildingModel.Colliding;

    /// <summary>The pointer, in the units of <see cref="Root"/>.</summary>
    protected GPoint Pointer
    {
        get
        {
            var (stage, scale) = (GameContext.NativeStage, GameContext.UIFramework.DeviceScale);
            return new(stage.StageX / scale - grpRoot.X, stage.StageY / scale - grpRoot.Y);
        }
    }

    /// <summary>The city's control, while it is this menu's building that it places.</summary>
    private CityScreenUIControl? Placement => CityScreenUIControl.Current is { } control && control.Builder?.Building == _building ? control : null;

    public override void Start()
    {
        base.Start();
        var (place, top) = (grpName.LayoutData!, grpName.LayoutData!.Top);

        // The camera cannot show more of the land behind the highest buildings.
        MapSignal(grpRoot.OnMoved, _ => place.Top = Math.Max(top, GameContext.UI.FreeArea.Y - grpRoot.Y));
        MapButton(btnConfirm, OnConfirm);
        MapButton(btnCancel, Close);
        MapButton(btnSpeedup, OnSpeedup);
        MapSignal(City.OnCameraUpdate, OnCameraUpdate);
        MapSignal(GameContext.NativeStage.OnResize, OnResize);
        MapSignal(GameContext.SharedDispatcher.PlacementFinished, OnPlacementFinished);
    }

    /// <summary>The building has been let go.</summary>
    public virtual void Show()
    {
        UnmapSignal(GameContext.NativeStage.OnMouseUp, OnReleaseWhileHidden);
        UnmapTrigger(Show);
        Redraw();
        UpdateSize();
        Overlay?.Show();
    }

    /// <summary>The building has been picked up.</summary>
    public virtual void Hide()
    {
        grpRoot.Visible = false;
        Overlay?.Hide(closeOnComplete: false);
        Hand?.Hide();
        MapSignal(GameContext.NativeStage.OnMouseUp, OnReleaseWhileHidden);
    }

    /// <summary>Edges that only touch do not count.</summary>
    protected static bool Overlaps(IBaseControl dragged, double x, double y, double width, double height) =>
        dragged.X < x + width && x < dragged.X + dragged.Width && dragged.Y < y + height && y < dragged.Y + dragged.Height;

    /// <summary>Fits the menu to the building as the camera shows it.</summary>
    protected abstract void UpdateSize();

    protected void Open(BuildingModel building, UILayerType handLayer, BuildingHandData gesture)
    {
        Leave();
        PlayFx(FxKey.BuildingClick);
        _building = building;
        MapListener(building, BuildingModelStateEvent.StateChanged, OnBuildingStateChanged);
        MapListener(building, BuildingModelEvent.CollisionChanged, Redraw);
        var bounds = building.Bounds;
        Overlay = (BuildingOverlay?)GameContext.UI.Show(UIView.BuildingOverlay, UILayerType.BuildingOverlay, building, bounds, building);
        Overlay?.Show();
        Hand = (BuildingHand?)GameContext.UI.Show(UIView.BuildingHand, handLayer, gesture, bounds, building);
        building.IsSelected = true;
    }

    protected override void Draw(BuildingModel building)
    {
        grpName.Visible = building.IsNew || !IsBlocked;
        btnCancel.Visible = building.IsNew;
        btnConfirm.Visible = building.IsNew && !IsBlocked;
        btnCancel.LayoutData!.Horizontal = btnConfirm.Visible ? -btnConfirm.LayoutData!.Horizontal : 0;
        ShowActivity(building);
    }

    /// <summary>Keeps the menu and its hand at the building, which may have been moved.</summary>
    protected void FollowBuilding()
    {
        GameContext.UI.UpdateBounds(Id, Building.Bounds);
        if (Hand is { } hand)
            GameContext.UI.UpdateBounds(hand.Id, Building.Bounds);
    }

    /// <summary>Before an action: a building that was moved to a free place stays there.</summary>
    protected void HandleNotBuilding()
    {
        if (Building.IsNew || Placement is not { } placement)
            return;
        _endsPlacement = true;
        if (!placement.BuildingWasMoved)
            placement.SetNotBuilding();
        else if (IsBlocked)
            placement.CancelBuildingPlacement();
        else
            placement.FinishBuildingPlacement();
        _endsPlacement = false;
    }

    /// <summary>The camera is free again when the menu goes, at the latest.</summary>
    protected void HoldCamera(bool holds)
    {
        if (holds || _holdsCamera)
            City.CameraLock = _holdsCamera = holds;
    }

    protected void DisposeHand()
    {
        Hand?.Close();
        Hand = null;
    }

    protected override void OnClosing() => Leave();

    private void Leave()
    {
        if (_building is not { } building)
            return;
        UnmapListener(building, BuildingModelStateEvent.StateChanged, OnBuildingStateChanged);
        UnmapListener(building, BuildingModelEvent.CollisionChanged, Redraw);
        DisposeHand();
        Overlay?.Close();
        Overlay = null;
        _endsPlacement = true;
        Placement?.CancelBuildingPlacement();
        _endsPlacement = false;
        HoldCamera(false);
        building.IsSelected = false;
        _building = null;
    }

    private void OnConfirm()
    {
        if (IsBlocked)
            return;
        Placement?.FinishBuildingPlacement();
        Close();
    }

    /// <summary>The main display has a button for that too. The menu must not stay over a building that has gone.</summary>
    private void OnPlacementFinished()
    {
        if (!_endsPlacement)
            Close();
    }

    private void OnBuildingStateChanged(BuildingModelStateEvent change)
    {
        if (change.NewState is BuildingModel.ProductionFinished or BuildingModel.UpgradeFinished)
            Close();
        else
            Redraw();
    }

    private void OnCameraUpdate(double x, double y, double zoom) => OnResize(0, 0);

    private void OnResize(int width, int height)
    {
        if (_building is not null)
            UpdateSize();
    }

    private void ShowActivity(BuildingModel building)
    {
        var isProducing = building.State == BuildingModel.Producing;
        View.CurrentState = isProducing ? "PRODUCTION" : building.IsUpgrading ? "UPGRADE" : "IDLE";
        UnmapTrigger(UpdateSpeedupStats);
        if (!isProducing && !building.IsUpgrading)
            return;
        lblMatAmount.Text = isProducing ? "+" + Utils.FormatNumber(building.ProductionOutputAmount) : "";
        if (!isProducing)
            imgMat.Picture.ShowIcon("58x50-hammer-icon");
        else if (building.ProductionOutputId != 0)
            imgMat.Picture.ShowMaterial(building.ProductionOutputId);
        MapTrigger(UpdateSpeedupStats, 1, repeat: true);
        UpdateSpeedupStats();
    }

    private void UpdateSpeedupStats()
    {
        var (start, duration) = ProductionRules.RunningWork(Building);
        var elapsed = GameContext.SynchronizedTime.Timestamp - start;
        grpWork.Visible = duration > 0;
        if (elapsed >= duration)
            return;
        (pbTime.Min, pbTime.Max, pbTime.Value) = (0, duration, elapsed);
        lblTime.Text = Utils.CreateTimeString(elapsed, duration);
        lblSpeedupCost.Text = Utils.FormatNumber(ProductionRules.SpeedupCost(Building));
    }

    private void OnSpeedup()
    {
        PlayFx(FxKey.UiClicked);
        GemPurchase.Ask(GemPurchase.NoMoreWaiting(Building.NameLoc), Id.ModelName, () => Started ? ProductionRules.SpeedupCost(Building) : 0, BuyForGems);
    }

    private void BuyForGems(int gems)
    {
        HandleNotBuilding();
        ProductionRules.Speedup(Building, gems);
        Close();
    }

    /// <summary>The city brings the menu back only after a placement. Without one it would stay hidden, and keep the camera.</summary>
    private void OnReleaseWhileHidden(int x, int y) => MapTrigger(Show, 0);
}
