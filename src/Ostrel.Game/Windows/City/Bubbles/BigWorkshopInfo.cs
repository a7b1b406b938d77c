/*
 * Shows the used and total ship slots over the workshop while one is free and the building is not
 * selected. Begin listens to ships, buildings and the selection, and each of these events leads to
 * Redraw, which works out visibility and numbers afresh. Low-level players also get a permanent
 * tooltip, until a level-up takes them past the limit.
 */
namespace Ostrel.Game.Windows;

/// <summary>The shipyard tells of a free berth, and leads to the ship that could take it.</summary>
public sealed class BigWorkshopInfo : Window<BuildingModel>
{
    [Component] private IBaseControl grpRoot = null!;
    [Component] private IBaseControl? tooltipPerma;
    [Component] private IHaveText lblShips = null!;
    [Component] private Button btnOpen = null!;

    public BigWorkshopInfo() => AddTrait(new InvisibleOnBuilder());

    /// <summary>The guide points at it.</summary>
    public Button BtnOpen => btnOpen;

    /// <summary>
    /// The limit itself still counts as beginner.
    /// </summary>
    private static bool IsBeginner => GameContext.PlayerModel.Level <= GameValue.WorkshopInfoTooltip;

    protected override void Begin(BuildingModel workshop)
    {
        MapButton(btnOpen, static () => ShipShop.OpenForFreeBerth());
        MapListener(GameContext.VesselsModel, VesselsModelEvent.ShipStateChanged, Redraw);
        MapListener(GameContext.VesselsModel, VesselsModelEvent.ShipActivated, Redraw);
        MapListener(GameContext.BuildablesModel, BuildablesModelEvent.BuildingsUpgraded, Redraw);
        MapListener(GameContext.BuildablesModel, BuildablesModelEvent.BuildingPlacementFinished, Redraw);
        MapListener(workshop, BuildingModelEvent.SelectionChanged, Redraw);
        // Everything below is for beginners in a layout that has the permanent tooltip. Others
        // need no level listener.
        if (tooltipPerma is null || !IsBeginner)
            return;
        MapListener(GameContext.PlayerModel, PlayerModelEvent.LevelChanged, OnLevelChanged);
        tooltipPerma.Visible = true;
        // The permanent tooltip stands in for the button's own.
        btnOpen.Tooltip = null;
    }

    protected override void Draw(BuildingModel workshop)
    {
        var (slotUsage, shipSlots) = (GameContext.VesselsModel.GetSlotUsage(), GameContext.GameValue.ShipSlots);
        // With 3 slots, 2 in use show the bubble and 3 in use hide it.
        grpRoot.Visible = slotUsage < shipSlots && !workshop.IsSelected;
        View.Fill(lblShips, slotUsage, shipSlots);
    }

    private void OnLevelChanged(PlayerModelEvent changed)
    {
        // A level-up that stays within the limit changes nothing.
        if (IsBeginner)
            return;
        // Cannot be null here, since Begin maps this listener only after its null check.
        tooltipPerma!.Visible = false;
        UnmapListener(GameContext.PlayerModel, PlayerModelEvent.LevelChanged, OnLevelChanged);
    }
}
