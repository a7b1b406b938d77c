/*
 * Keeps a bubble over an idle building and settles anew, on each redraw, whether it may be seen.
 * Begin ties it to the building and wires the redraws and the button; Draw reads selection,
 * builder, city and windows afresh, so no flag is kept here.
 */
namespace Ostrel.Game.Windows;

/// <summary>The snoring of a building that has nothing to do. It stops while the building is chosen or looked into.</summary>
public sealed class BuildingIdleInfo : BuildingBubble<BuildingModel>
{
    [Component] private IHaveInteraction btnZZZ = null!;

    public BuildingIdleInfo() => AddTrait(new Snoring());

    protected override void Begin(BuildingModel building)
    {
        Follow(building, BuildingModel.Idle);
        GivesWay.Callback = Redraw;
        MapListener(building, BuildingModelEvent.SelectionChanged, Redraw);
        // Draw asks whether BuildingInfo is shown, so it must look again once a view is hidden.
        MapListener(GameContext.UI, UIServiceEvent.HideView, Redraw);
        MapButton(btnZZZ, () => CityScreenUIControl.Current?.ShowContextMenu(building));
        MapSignal(btnZZZ.OnMouseOver, () => CityScreenUIControl.Current?.ShowTooltipOverBuilding(building));
        MapSignal(btnZZZ.OnMouseOut, () => CityScreenUIControl.Current?.HideTooltipOverBuilding(building));
    }

    protected override void Draw(BuildingModel building) => View.Root!.Visible =
        !(building.IsSelected || GivesWay.BuilderStarted || GameContext.Control.City is { IsBuilding: true } || GameContext.UI.IsAnyShown(UIView.BuildingInfo));
}
