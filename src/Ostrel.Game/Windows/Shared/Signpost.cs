using Ostrel.Game.Scenes;

namespace Ostrel.Game.Windows;

/// <summary>Leads the player to a thing of the harbour or the sea, and opens what is to be done there.</summary>
public static class Signpost
{
    /// <summary>Over a boat and its catch, or below a corner, in units of the scene.</summary>
    private const int HeightOfWords = 80;

    /// <summary>The player has yet to find out where he is.</summary>
    private const double SecondsToRead = 3;
    private const double GlideSeconds = 0.8;

    private static CityScreenUIControl City => CityScreenUIControl.Current!;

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
        // Its own menu stays, and with it what is being placed.
        if (!GameContext.UI.BuildingMenuHasTarget(building))
            City.LeaveMenus();
        LookAt(building.HorizontalCenter, building.VerticalCenter);
        City.HandleUp(building);
    }

    /// <summary>Closes the windows and leads to the best building of that kind. While there is none, it leads to where it can be built.</summary>
    public static void LeadToBuilding(int defId)
    {
        if (GameContext.BuildablesModel.Buildings.Where(building => !building.IsRuin && building.DefId == defId).MaxBy(static building => building.Level) is not { } best)
        {
            LeadToShopFor(defId);
            return;
        }
        GameContext.UI.HideWindows();
        Lead(best);
    }

    /// <summary>A ruin that can be rebuilt comes first.</summary>
    public static void LeadToShopFor(int defId)
    {
        GameContext.UI.HideWindows();
        if (GameContext.BuildablesModel.Buildings.FirstOrDefault(building => building.IsRuin && building.DefId == defId) is { } ruin)
        {
            Lead(ruin);
            return;
        }
        GameContext.ModelsController.GoToCity();
        GameContext.UI.ShowView(UIView.ShopBuildings, UILayerType.Window);
    }

    /// <summary>To the largest catch. While there is none, to a boat that can be sent for it, or to where the next one will lie.</summary>
    public static void LeadToBoat()
    {
        var fleet = GameContext.VesselsModel;
        var (boat, fish) = fleet.GetBoats().Select(boat => (boat, fish: fleet.GetBoatCargoByObjectId(boat.ObjectId)))
            .OrderByDescending(static one => one.fish?.Collected).ThenByDescending(static one => one.boat.IsIdle).First();
        var (x, y) = fish is null ? boat.DockPosition : new Vector2D(fish.IsoX, fish.IsoY);
        City.LeaveMenus();
        LookAt(x, y);
        var words = fish is not null ? "BOAT_FULL" : boat.IsIdle ? "BOAT_ASLEEP" : "BOAT_OUT";
        GameContext.UI.Show(UIView.TextHint, UILayerType.World, new TextHintData(words) { Stays = true, Longer = SecondsToRead }, new GRectangle(x, y - HeightOfWords, 0, 0));
    }

    /// <summary>To the corner of the town that must be renovated before others.</summary>
    public static void Lead(DecorationPosition corner)
    {
        var (x, y) = (corner.Bounds.X + corner.Bounds.Width / 2, corner.Bounds.Y + corner.Bounds.Height / 2);
        City.LeaveMenus();
        City.GlideTo(x, y, GlideSeconds);
        // Its bubble stands above it.
        var below = new GRectangle(x, corner.Bounds.Y + corner.Bounds.Height + HeightOfWords, 0, 0);
        GameContext.UI.Show(UIView.TextHint, UILayerType.World, new TextHintData(TextHint.DecorationComesLater) { Stays = true, Longer = GlideSeconds }, below);
    }

    private static void LookAt(double x, double y)
    {
        var city = GameContext.CityScreen!;
        if (!city.IsRendered)
            GameContext.ModelsController.GoToCity();
        // A menu that closes zooms out over its own building, and holds the camera meanwhile.
        city.StopTween();
        city.CameraLock = false;
        city.SetCameraToPosition(x, y, 1);
    }
}
