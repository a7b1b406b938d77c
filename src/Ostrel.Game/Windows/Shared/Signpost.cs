using Ostrel.Game.Foundation;
using Ostrel.Game.Models;
using Ostrel.Game.UI;

namespace Ostrel.Game.Windows;

/// <summary>Leads the player to a thing of the harbour or the sea, and opens what is to be done there.</summary>
public static class Signpost
{
    public static void Lead(MapLocationModel place)
    {
        GameContext.ModelsController.GoToMap(null);
        GameContext.MapScreen!.SetCameraToPosition(place.IsoX, place.IsoY, 1);
        GameContext.Control.Map!.HandleClick(place);
    }

    public static void Lead(BuildingModel building)
    {
        if (GameContext.UI.ViewHasTarget(UIView.BuildingMenuNew, building))
            return;
        GameContext.UI.HideAll(UIView.BuildingMenuNew);
        var city = GameContext.CityScreen!;
        if (!city.IsRendered)
            GameContext.ModelsController.GoToCity();
        // A menu that closes zooms out over its own building, and holds the camera meanwhile.
        city.StopTween();
        city.CameraLock = false;
        city.SetCameraToPosition(building.HorizontalCenter, building.VerticalCenter, 1);
        GameContext.Control.City!.HandleUp(building);
    }
}
