namespace Ostrel.Game.Windows;

public static class FleetWindows
{
    /// <summary>The list of all ships, in the generation that the player has; never two of it.</summary>
    /// <param name="place">Whoever then chooses a ship is led back there.</param>
    public static void ShowFleetOverview(MapLocationModel? place = null)
    {
        var view = GameContext.PlayerModel.FleetID;
        if (GameContext.UI.ControllerFor(view) is FleetOverview2 panel)
            panel.Show();
        else if (!GameContext.UI.IsAnyShown(view))
            GameContext.UI.ShowView(view, UILayerType.LastWorldLayer);
        (GameContext.UI.ControllerFor(view) as FleetOverview2)?.Place = place;
    }

    /// <summary>The player looks at a place: its window has a button that brings the list back for that one.</summary>
    public static void HideFleetOverview() => (GameContext.UI.ControllerFor(GameContext.PlayerModel.FleetID) as FleetOverview2)?.Hide();
}
