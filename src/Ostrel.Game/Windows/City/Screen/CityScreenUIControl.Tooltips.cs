/*
 * Follows the pointer from thing to thing and keeps the building tooltips in order.
 * HandleMouseOver first closes what belonged to the old target, then shows what suits the new one.
 * A building tooltip is held in one of two fields, one for the pointer and one for the open menu.
 * HandTooltipToMenu and ClearTooltipBuilding move it between them, and that decides whether
 * leaving the building closes it.
 */
namespace Ostrel.Game.Windows;

/// <content>What a building or a boat says while the pointer rests on it.</content>
public sealed partial class CityScreenUIControl
{
    private TooltipBuilding? _tooltipBuildingOver;

    /// <summary>It stays with the open menu, wherever the pointer goes.</summary>
    private TooltipBuilding? _tooltipBuildingContextMenu;

    public IInteractable? MouseOverTarget { get; private set; }

    public void HandleMouseOver(IInteractable? target)
    {
        var previous = MouseOverTarget;
        if (target == previous)
            return;
        // Set before the old target is left, so whoever handles the out event already finds the
        // new one here.
        MouseOverTarget = target;
        if (previous is not null)
            HandleMouseOut(previous);
        if (target is null)
            return;
        GameContext.SharedDispatcher.InteractableOver.Dispatch(target);
        if (_uiService.ViewHasTarget(UIView.TooltipBoatCargo, target))
            return;
        switch (target)
        {
            case BoatModel boat:
                _uiService.HideOnTarget(UIView.BoatIdleInfo, boat);
                if (boat.IsIdle)
                    ShowOver(boat, UIView.TooltipBoatCargo, UILayerType.World, boat);
                break;
            case BoatCargoModel fish:
                // Anchored to the fish but filled with the boat's data. HandleMouseOut hides by
                // target and so needs the fish, not the boat.
                ShowOver(fish, UIView.TooltipBoatCargo, UILayerType.World, fish.Boat);
                break;
            case BuildingModel building:
                ShowTooltipOverBuilding(building);
                break;
        }
    }

    public void ShowTooltipOverBuilding(BuildingModel? buildingModel)
    {
        if (buildingModel is null || _uiService.ViewHasTarget(UIView.TooltipBuilding, buildingModel))
            return;
        _tooltipBuildingOver?.Close();
        _tooltipBuildingOver = null;
        // The result is null if no view came up, and the field then simply stays empty.
        var tooltip = ShowOver(buildingModel, UIView.TooltipBuilding, UILayerType.World, buildingModel) as TooltipBuilding;
        if (_uiService.BuildingMenuHasTarget(buildingModel))
            _tooltipBuildingContextMenu = tooltip;
        else
            _tooltipBuildingOver = tooltip;
    }

    public void HideTooltipOverBuilding(BuildingModel buildingModel)
    {
        // A tooltip held by the menu is left open here; ClearTooltipBuilding is what ends it.
        if (!_uiService.ViewHasTarget(UIView.TooltipBuilding, buildingModel) || _tooltipBuildingContextMenu?.Building == buildingModel)
            return;
        _uiService.HideOnTarget(UIView.TooltipBuilding, buildingModel);
        _tooltipBuildingOver = null;
    }

    private void HandleMouseOut(IInteractable previous)
    {
        GameContext.SharedDispatcher.InteractableOut.Dispatch(previous);
        _uiService.HideOnTarget(UIView.TooltipBoatCargo, previous);
        if (previous is BoatModel boat)
            ProcessBoat(boat);
        else if (previous is BuildingModel building)
            HideTooltipOverBuilding(building);
    }

    private void HandTooltipToMenu()
    {
        if (_tooltipBuildingOver is null)
        {
            // With no tooltip to hand over, one is shown for the building under the pointer.
            // ShowTooltipOverBuilding files it under the menu if the menu is open on that
            // building; a target of another kind becomes null and shows nothing.
            ShowTooltipOverBuilding(MouseOverTarget as BuildingModel);
            return;
        }
        _tooltipBuildingOver.ShowNow();
        (_tooltipBuildingContextMenu, _tooltipBuildingOver) = (_tooltipBuildingOver, null);
    }

    private void ClearTooltipBuilding(UIView id)
    {
        if (_tooltipBuildingContextMenu is not { } tooltip)
            return;
        // While the pointer still rests on the building the tooltip goes back to it, and closes
        // later when the pointer leaves. Otherwise nothing would close it any more, so it is
        // closed now.
        if (MouseOverTarget == tooltip.Building)
            _tooltipBuildingOver = tooltip;
        else
            tooltip.Close();
        _tooltipBuildingContextMenu = null;
    }
}
