namespace Ostrel.Game.Windows;

/// <content>Tells a tap from a drag, and finds what it meant.</content>
public sealed partial class CityScreenUIControl
{
    private readonly IStage _stage = GameContext.NativeStage;

    /// <summary>What lay under the pointer when it was pressed.</summary>
    private IInteractable? _rememberMouseDown;

    /// <summary>Every release that reaches the city. Its listeners last for one visit.</summary>
    public UISignal0 OnMouseUpSignal { get; } = new();

    private IBuildingMenuMobile? BuildingMenu => _uiService.ControllerForBuildingMenu() as IBuildingMenuMobile;

    /// <summary>In pixels of the stage.</summary>
    public IInteractable? GetInteractableAt(double mouseX, double mouseY) =>
        mouseX < 0 || mouseY < 0 || mouseX > _stage.StageWidth || mouseY > _stage.StageHeight
            ? null
            : _cityScreen.GetInteractable(mouseX, mouseY);

    private void StartPointer()
    {
        MapSignal(GameContext.SharedDispatcher.BoatCargoCollect, boat => HandleUp((IInteractable)boat));
        MapSignal(_stage.OnMouseDown, OnMouseDown);
        MapSignal(_stage.OnMouseMove, OnMouseMove);
        OnMouseUpSignal.RemoveAll();
    }

    private void OnMouseDown(int stageX, int stageY)
    {
        var interactable = GetHeldAt(stageX, stageY) ?? GetInteractableAt(stageX, stageY);
        if (_uiService.HitTest(stageX, stageY))
            return;
        _rememberMouseDown = interactable;
        TakeInHand(interactable);
        if (Builder is { Building: not null })
            Builder.OnMouseDown(interactable);
        if (!_cityScreen.CameraLock)
        {
            _cityScreen.StopInertia();
            MapSignal(_cityScreen.OnCameraUpdate, OnCameraUpdate);
        }
        MapSignal(_stage.OnMouseUp, OnMouseUp);
        HandleDownMobile(interactable);
    }

    /// <summary>The building whose menu is open, by one of the arrows around it.</summary>
    private BuildingModel? GetHeldAt(double stageX, double stageY) =>
        _uiService.ControllerFor(UIView.BuildingOverlay) is BuildingOverlay overlay && overlay.HasArrowAt(stageX, stageY) ? BuildingMenu?.Building : null;

    /// <summary>A building can be moved for as long as its menu is open, also when an action has put it down meanwhile.</summary>
    private void TakeInHand(IInteractable? target)
    {
        if (target is BuildingModel { IsOnGrid: true } building && BuildingMenu?.Building == building)
            StartBuildingPlacement(building);
    }

    /// <summary>The menu gets out of the way of a building that is picked up.</summary>
    private void HandleDownMobile(IInteractable? target)
    {
        if (target is BuildingModel { IsOnGrid: true } && BuildingMenu is { } menu && menu.Building == target)
            menu.Hide();
    }

    /// <summary>A press during which the player moves the camera is no tap.</summary>
    private void OnCameraUpdate(double x, double y, double scale)
    {
        if (!_cityScreen.IsTweening())
            EndPress();
    }

    private void EndPress()
    {
        UnmapSignal(_cityScreen.OnCameraUpdate, OnCameraUpdate);
        UnmapSignal(_stage.OnMouseUp, OnMouseUp);
    }

    private void OnMouseUp(int stageX, int stageY)
    {
        EndPress();
        var isAtPress = IsAtPress(stageX, stageY);
        (stageX, stageY) = AimOf(stageX, stageY);
        // A building that is let go over a button, or while another program comes in between, must not stick to the pointer.
        if ((Clicks.IsPressLost || _uiService.HitTest(stageX, stageY)) && Builder is not { IsDragging: true })
            return;
        OnMouseUpSignal.Dispatch();
        // A thing that the gliding view has moved on is still the one that was meant.
        var interactable = isAtPress && Builder?.Building is null ? _rememberMouseDown : GetInteractableAt(stageX, stageY);
        if (Builder is { Building: { } held })
        {
            // Held by an arrow, it does not lie under the pointer.
            if (Builder.IsDragging)
                interactable = held;
            Builder.OnMouseUp(interactable);
            if (BuildingMenu is { } menu)
            {
                if (interactable == held || held.IsNew)
                    menu.Show();
                else
                    LeaveMenus();
                return;
            }
        }
        if (_decorationsControl.IsDecorating)
            _decorationsControl.HandleNone();
        else if ((interactable is null || interactable == _rememberMouseDown) && !IsOnSnore(stageX, stageY))
            HandleUp(interactable);
    }

    /// <summary>The pointer finds the catch behind a snoring fisherman, but a tap there wakes him.</summary>
    private bool IsOnSnore(int stageX, int stageY) => _uiService.AllControllersFor(UIView.BoatIdleInfo)
        .Any(snore => GameContext.UIFramework.HitTest(snore.View.Root!, stageX, stageY));

    private void OnMouseMove(int stageX, int stageY, bool buttonDown)
    {
        // A finger that is lifted would leave its tooltip behind.
        if (_stage.PointerIsTouch || _uiService.HitTest(stageX, stageY))
            HandleMouseOver(null);
        else if (Builder?.Building is null)
            HandleMouseOver(GetInteractableAt(stageX, stageY));
    }
}
