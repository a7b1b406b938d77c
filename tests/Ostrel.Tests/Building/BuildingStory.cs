namespace Ostrel.Tests;

/// <summary>What the stories about buildings share.</summary>
public abstract class BuildingStory : Story
{
    protected const int TownHall = 1;
    protected const int Sawmill = 3;
    protected const int Quarry = 5;
    protected const int Pier = 7;
    protected const int Storehouse = 8;
    protected const int House = 9;
    protected const int Lighthouse = 10;
    protected const int MachineShop = 11;
    protected const int Bakery = 16;
    protected const int Cookhouse = 17;
    protected const int Wheat = 42;
    protected const int Salt = 43;
    protected const int Biscuits = 45;

    protected static BuildablesModel Town => GameContext.BuildablesModel;

    /// <summary>Taps the building, and waits until the camera has brought its menu into view.</summary>
    protected static ViewOnScreen OpenMenu(GamePlayer player, int defId)
    {
        player.TapOn(player.Building(defId));
        player.WaitFor(() => !GameContext.CityScreen!.IsTweening());
        player.Wait(seconds: 0.5);
        return player.In(defId is Bakery or Cookhouse ? UIView.BuildingMenuNew : UIView.BuildingMenu);
    }

    /// <summary>Brings a bubble into view, as a player would before he presses it.</summary>
    protected static ViewOnScreen Bubble(GamePlayer player, UIView kind, Game.Definitions.IInteractable under, object? target = null)
    {
        var bounds = under.Bounds;
        GameContext.CityScreen!.SetCameraToPosition(bounds.X + bounds.Width / 2, bounds.Y + bounds.Height / 2, 0);
        player.Wait(seconds: 0.1);
        return player.In(kind, target ?? under);
    }

    /// <summary>Where no bubble covers it.</summary>
    protected static void TapOnFoot(GamePlayer player, BuildingModel building)
    {
        var scene = GameContext.CityScreen!;
        scene.SetCameraToPosition(building.HorizontalCenter, building.VerticalCenter, 0);
        var middle = player.Thing(building).Place;
        var (x, y) = Enumerable.Range((int)middle.Y, 100).Select(y => (Enumerable.Range((int)middle.X - 150, 150)
            .Where(x => !GameContext.UI.HitTest(x, y) && scene.GetInteractable(x, y) == building).ToList(), y)).First(static row => row.Item1.Count > 0);
        player.TapOn(player.At(x[x.Count / 2], y));
    }

    /// <summary>Drags a building so that its corner comes to a tile.</summary>
    protected static void Carry(GamePlayer player, BuildingModel building, (int X, int Y) tile, bool letGo = true, Spot? by = null)
    {
        var (spot, to, zoom) = (by ?? player.Thing(building), GameContext.GridSettings.ToIso(tile.X, tile.Y), GameContext.CityScreen!.CameraZoom);
        var way = (X: to.X - building.IsoX, Y: to.Y - building.IsoY);
        player.PickUp(spot);
        player.CarryTo(player.At(spot.Place.X + way.X * zoom, spot.Place.Y + way.Y * zoom));
        if (letGo)
            player.LetGo();
    }

    /// <summary>One of those around the building whose menu is open.</summary>
    protected static Spot Arrow(GamePlayer player, int index)
    {
        var arrow = player.In(UIView.BuildingOverlay).Control("grpArrows").As<Group>().GetChildAt(index)!;
        var (middle, scale) = (arrow.LocalToGlobal(new GPoint(arrow.Width / 2, arrow.Height / 2)), GameContext.UIFramework.DeviceScale);
        return player.At(middle.X * scale, middle.Y * scale);
    }

    /// <summary>The nearest other tile at which the building may stand.</summary>
    protected static (int X, int Y) FreeTile(BuildingModel building) => Enumerable.Range(25, 30)
        .SelectMany(static x => Enumerable.Range(25, 30).Select(y => (X: x, Y: y)))
        .Where(tile => tile != (building.TileX, building.TileY) && Town.CanStandAt(building, tile.X, tile.Y))
        .MinBy(tile => Math.Abs(tile.X - building.TileX) + Math.Abs(tile.Y - building.TileY));
}
