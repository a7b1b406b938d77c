using Ostrel.Game.Foundation;
using Ostrel.Game.UI;

namespace Ostrel.Game.Windows;

public static class FleetWindows
{
    /// <summary>The list of all ships, in the generation that the player has; never two of it.</summary>
    public static void ShowFleetOverview()
    {
        var view = GameContext.PlayerModel.FleetID;
        if (GameContext.UI.ControllerFor(view) is FleetOverview2 panel)
            panel.Show();
        else if (!GameContext.UI.IsAnyShown(view))
            GameContext.UI.ShowView(view, UILayerType.LastWorldLayer);
    }
}
