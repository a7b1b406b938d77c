/*
 * Derives a state name, an upgrade hint and a window from a building's type and, for the refinery,
 * from its DefId. Nothing is stored here, and BuildingMenuNew takes both its hints and its usual
 * action from these methods.
 */
namespace Ostrel.Game.Windows;

/// <summary>Where the menu of a building leads.</summary>
public static class BuildingWindows
{
    /// <summary>He still gets hints that stay on screen.</summary>
    public static bool PlayerIsNew => GameContext.PlayerModel.Level <= GameValue.BuildingMenuLevel;

    /// <summary>The state of a menu that shows which window the building has.</summary>
    public static string KindState(BuildingModel building) => building.Type switch
    {
        BuildingType.Museum => "MUSEUM",
        BuildingType.Storage => "STORAGE",
        BuildingType.Tavern => "TAVERN",
        _ => "default",
    };

    /// <summary>
    /// Looks at the type alone. BuildingMenuNew joins it with CanUpgrade, so a town hall without an
    /// available upgrade gets no hint.
    /// </summary>
    public static bool AdvertisesUpgrade(BuildingModel building) =>
        building.Type is BuildingType.TownHall or BuildingType.BigWorkshop or BuildingType.SmallWorkshop;

    /// <summary>
    /// The refinery is told by its DefId, not its type, so its branch must stand before the last
    /// one, which shows BuildingInfo for whatever is left.
    /// </summary>
    public static void OpenOwnWindow(BuildingModel building)
    {
        var ui = GameContext.UI;
        if (building.Type == BuildingType.Museum)
            ui.ShowView(UIView.Museum, GameContext.UIFramework is DevariFramework ? UILayerType.Window : UILayerType.DevariWindow);
        else if (building.Type == BuildingType.Storage)
            ui.ShowView(UIView.Storage, UILayerType.Window);
        else if (building.Type == BuildingType.Tavern)
            TavernWindows.Open();
        else if (building.DefId == Refinery.DefId)
            ui.Show(UIView.Refinery, UILayerType.Window, new RefineryData(RefineryState.Production, building));
        else
            ui.Show(UIView.BuildingInfo, UILayerType.Window, building);
    }
}
