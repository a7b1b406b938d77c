namespace Ostrel.Game.Windows;

/// <content>The one menu that is open over a building or a ship.</content>
public sealed partial class CityScreenUIControl
{
    /// <summary>Pixels that the camera keeps free between a menu and the sides of the screen.</summary>
    private const double MenuMarginSide = 150;

    private const double MenuGlideTime = 0.4;

    /// <summary>Units of layouts from the middle of a ship to the lower edge of her menu.</summary>
    private const double ShipMenuDepth = 400;

    /// <summary>Where the middle of a ship without that room lies, in parts of the height of the menu above her.</summary>
    private const double MenuAboveShip = 1.05;

    private UIView? _contextMenu;
    private IInteractable? _contextMenuTarget;

    /// <summary>Null when this very menu is open already.</summary>
    /// <param name="target">A building or a ship.</param>
    /// <param name="id">In the place of the target's usual menu.</param>
    public BaseViewController? ShowContextMenu(IInteractable target, UIView? id = null)
    {
        // The camera cannot lift the lowest berth clear of the main display, whose buttons would cover those of the menu.
        var layer = target is ShipModel ? UILayerType.BuildingMenuLayer : UILayerType.AlwaysOn;
        if (id is null && target is BuildingModel { Type: BuildingType.RecipeFactory })
            (id, layer) = (UIView.BuildingMenuNew, UILayerType.BuildingMenuLayer);
        id ??= target is ShipModel ? UIView.ShipContextMenu : UIView.BuildingMenu;
        if (_contextMenu?.ModelName == id.ModelName && target == _contextMenuTarget)
            return null;
        HideContextMenu();
        if (_decorationsControl.IsDecorating)
            _decorationsControl.HandleNone();

        // The neighbours stand where the camera may bring a ship.
        if (target is ShipModel)
            _uiService.HideAll(UIView.FriendsList);
        var menu = ShowViewTest(id, layer, target.Bounds, target);
        if (UIService.IsBuildingOrDecorationMenuId(id))
        {
            HandTooltipToMenu();
            menu?.OnClosed.AddOnce(ClearTooltipBuilding);
        }
        (_contextMenu, _contextMenuTarget) = (menu?.Id ?? id, target);
        menu?.OnClosed.AddOnce(ClearContextMenu);
        menu?.SetData(target);
        return menu;
    }

    public void HideContextMenu()
    {
        if (_contextMenu is { } open)
            _uiService.HideOnTarget(open, _contextMenuTarget!);
        _contextMenu = null;
    }

    /// <summary>The player turns to something else in the town. What he has moved to a free place stays there; what is new has not been bought.</summary>
    public void LeaveMenus()
    {
        if (BuildingWasMoved && Builder!.Building is { IsNew: false, CollisionType: not BuildingModel.Colliding })
            FinishBuildingPlacement();
        else
            CancelBuildingPlacement();
        HideContextMenu();
        if (_decorationsControl.IsDecorating)
            _decorationsControl.HandleNone();
    }

    /// <summary>The player turns to something beside the town. Buildings that are being placed or dressed may wait for what he fetches.</summary>
    public void LeaveShip()
    {
        if (_contextMenu is not null && _contextMenuTarget is ShipModel)
            HideContextMenu();
    }

    /// <summary>Moves the camera until the menu is clear of the edges of the screen, and of the counters at the upper one.</summary>
    public void TweenCameraToShowContextMenu(UIRectangle? viewBounds)
    {
        if (viewBounds is not { } bounds)
            return;
        var scale = GameContext.UIFramework.DeviceScale;
        var rest = _cityScreen.RestingPlace;
        var (x, y, width, height) = AtRest(bounds, rest);
        var overLeft = MenuMarginSide - scale * x;
        var overRight = scale * (x + width) - (_stage.StageWidth - MenuMarginSide);
        var overTop = scale * (_uiService.FreeArea.Y - y);
        var overBottom = scale * (y + height - _uiService.FreeArea.Bottom);
        var (dx, dy) = (Shift(overLeft, overRight), Shift(overTop, overBottom));
        // A glide on the spot would still swallow the next tap.
        if (dx != 0 || dy != 0)
            _cityScreen.TweenCameraToPosition(rest.X + dx / rest.Zoom, rest.Y + dy / rest.Zoom, rest.Zoom, MenuGlideTime, easing: GQuad.EaseInOut);
    }

    /// <summary>Of a menu that is larger than its room the end is in sight: the buttons stand there, and the name finds its own place.</summary>
    private static double Shift(double overStart, double overEnd) => overEnd > 0 ? overEnd : -Math.Min(Math.Max(0, overStart), -overEnd);

    /// <summary>Where the menu will be when a running glide has ended, such as the way back from the last menu. It keeps its margins around its target.</summary>
    private UIRectangle AtRest(UIRectangle menu, (double X, double Y, double Zoom) rest)
    {
        if (!_cityScreen.IsTweening() || _contextMenuTarget is not { } target)
            return menu;
        var now = OnStage((_cityScreen.CameraX, _cityScreen.CameraY, _cityScreen.CameraZoom));
        var then = OnStage(rest);
        return new UIRectangle(menu.X + then.X - now.X, menu.Y + then.Y - now.Y, menu.Width + then.Width - now.Width, menu.Height + then.Height - now.Height);

        UIRectangle OnStage((double X, double Y, double Zoom) camera)
        {
            var (bounds, zoom) = (target.Bounds, camera.Zoom / GameContext.UIFramework.DeviceScale);
            return new UIRectangle((bounds.X - camera.X) * zoom, (bounds.Y - camera.Y) * zoom, bounds.Width * zoom, bounds.Height * zoom);
        }
    }

    /// <summary>The camera shows nothing beyond the world.</summary>
    private bool HasRoomBelow(ShipModel ship)
    {
        var scale = GameContext.UIFramework.DeviceScale;
        return ship.IsoY + (_stage.StageHeight + scale * (ShipMenuDepth - _uiService.FreeArea.Bottom)) / _cityScreen.CameraZoom <= _cityScreen.Height;
    }

    private void ClearContextMenu(UIView id)
    {
        if (id == _contextMenu)
            _contextMenu = null;
    }
}
