using Ostrel.Game.Scenes;

namespace Ostrel.Game.Windows;

/// <summary>Where the guide's targets are, in units of the interface.</summary>
public static class GuideGeometry
{
    /// <summary>Windows and texts get some room around them.</summary>
    private const double Roomy = 1.5;

    /// <summary>A small button gets as much room on each side as a hasty finger needs, but none reaches over its neighbours.</summary>
    private const double MostRoom = 24;

    public static int ScreenWidth => (int)GameContext.UIFramework.StageArea.Width;

    public static int ScreenHeight => (int)GameContext.UIFramework.StageArea.Height;

    private static double Scale => GameContext.UIFramework.DeviceScale;

    /// <summary>Fills the result, which the overlay uses again in every frame. A target of an unknown kind lies at 0, 0.</summary>
    public static void GetCenterSizeAndPositionData(GuideTarget target, CenterSizeAndPositionData result)
    {
        var (width, height) = (target.Width / Scale, target.Height / Scale);
        var (city, map) = (GameContext.CityScreen!, GameContext.MapScreen!);
        var area = target.Thing switch
        {
            BoatModel boat => InScene(city, boat.IsoX, boat.IsoY, width, height),
            BoatCargoModel fish => InScene(city, fish.IsoX, fish.IsoY, width, height),
            ShipModel ship => InScene(city, ship.IsoX, ship.IsoY, width, height),
            ShipCargoModel cargo => InScene(city, cargo.IsoX, cargo.IsoY, width, height),
            BuildingModel building =>
                InScene(city, building.HorizontalCenter, building.VerticalCenter, building.Bounds.Width / Scale, building.Bounds.Height / Scale),
            MapLocationModel place => InScene(map, place.IsoX, place.IsoY, width, height),
            BaseViewController { View.Root: { } root } and (ShiptreasureCargo or Storage) => Around(root, root.Width * Roomy, root.Height * Roomy),
            BaseViewController { View.Root: { } root } => Around(root, width * Roomy, height * Roomy),
            Button button => Around(button, WithRoom(button.Width), WithRoom(button.Height)),
            Label label => new Area(label.LocalToGlobal(new GPoint(0, label.Height / 2)), width * Roomy, height * Roomy),
            ListControl list => Around(list, width, height),
            NestedView nested => Around(nested, nested.Width, nested.Height),
            Group group => Around(group, Math.Max(target.Width, group.Width), Math.Max(target.Height, group.Height)),
            IInteractable other => InScene(city, other.Bounds.X + other.Bounds.Width / 2, other.Bounds.Y + other.Bounds.Height / 2, other.Bounds.Width / Scale, other.Bounds.Height / Scale),
            IPointProvider provider when provider.GetPoint() is { } point => new Area(new GPoint(point.X / Scale, point.Y / Scale), width, height),
            _ => default,
        };
        (result.CenterX, result.CenterY) = ((int)Math.Floor(area.Center.X), (int)Math.Floor(area.Center.Y));
        (result.CenterWidth, result.CenterHeight) = ((int)area.Width, (int)area.Height);
    }

    /// <summary>What the player sees of it once the camera is at rest, without the room that a click gets.</summary>
    public static GRectangle BoundsOf(GuideTarget target)
    {
        if (target.Thing is IBaseControl control)
        {
            var corner = control.LocalToGlobal(default);
            return new GRectangle(corner.X, corner.Y, control.Width, control.Height);
        }
        var area = new CenterSizeAndPositionData();
        GetCenterSizeAndPositionData(target, area);
        var (x, y) = (area.CenterX - area.CenterWidth / 2.0, area.CenterY - area.CenterHeight / 2.0);
        if (BaseScreen.CurrentScreen is { } screen && FollowsScene(target.Thing))
        {
            var (rest, scale) = (screen.RestingPlace, screen.CameraZoom / Scale);
            (x, y) = (x - (rest.X - screen.CameraX) * scale, y - (rest.Y - screen.CameraY) * scale);
        }
        return new GRectangle(x, y, area.CenterWidth, area.CenterHeight);
    }

    /// <summary>Whether a click there is one on the thing. A bubble and the thing over which it hangs are one to the player.</summary>
    /// <param name="place">In units of the interface.</param>
    public static bool IsOn(object? thing, GPoint place)
    {
        var control = thing as IBaseControl;
        if (control is not null && BoundsOf(new GuideTarget(control)).Contains(place.X, place.Y))
            return true;
        var bubble = GameContext.UI.Views.FirstOrDefault(shown => ThingBelow(shown) is not null && (shown.Controller == thing || IsWithin(control, shown.View.Root)));
        var (found, button) = FindAt(place);
        return found is not null && VesselOf(found) == VesselOf(bubble?.Target ?? thing) && (control is null || button is null);
    }

    /// <summary>What a click there would reach if the pilot did not take it: a thing of the scene, a button, or the button of a thing's bubble.</summary>
    /// <param name="place">In units of the interface.</param>
    public static (object? Thing, GUIElement? Button) FindAt(GPoint place)
    {
        var (x, y) = (place.X * Scale, place.Y * Scale);
        GameContext.UI.LayerVisible(UILayerType.PersonalGuide, visible: false);
        var element = GameContext.UI.Root.ElementAt(x, y);
        GameContext.UI.LayerVisible(UILayerType.PersonalGuide, visible: true);
        if (element is null)
        {
            return (BaseScreen.CurrentScreen switch
            {
                CityScreen city => city.GetInteractable(x, y),
                MapScreen sea => sea.GetInteractable(x, y),
                _ => null,
            }, null);
        }
        GUIElement? button = null;
        ShownView? view = null;
        for (; element is not null && view is null; element = element.Parent)
        {
            if (element.OnMouseClick.HasListeners)
                button ??= element;
            view = GameContext.UI.Views.FirstOrDefault(shown => shown.View.Root.NativePart == element);
        }
        return (view is null ? null : ThingBelow(view), button);
    }

    /// <summary>Whether it moves with the camera.</summary>
    public static bool FollowsScene(object? thing)
    {
        foreach (var shown in GameContext.UI.Views)
        {
            if (IsWithin(thing as IBaseControl, shown.View.Root))
                return !shown.Id.OnStage;
        }
        return thing is IInteractable or TilePointProvider or BaseViewController { Id.OnStage: false };
    }

    private static object? ThingBelow(ShownView shown) => shown.Id is { OnStage: false, IsCoveringScreen: false } ? shown.Target : null;

    /// <summary>What a vessel has brought belongs to her: a click on either unloads her.</summary>
    private static object? VesselOf(object? thing) => thing switch
    {
        CargoModel cargo => cargo.Ship,
        BoatCargoModel fish => fish.Boat,
        _ => thing,
    };

    private static bool IsWithin(IBaseControl? control, IBaseControl root)
    {
        while (control is not null && control != root)
            control = control.Parent;
        return control is not null;
    }

    private static double WithRoom(double size) => Math.Min(2 * size, size + 2 * MostRoom);

    private static Area InScene(BaseScreen screen, double x, double y, double width, double height)
    {
        var zoom = screen.CameraZoom;
        var center = new GPoint(ScreenWidth * 0.5 + (x - screen.CameraX) * zoom / Scale, ScreenHeight * 0.5 + (y - screen.CameraY) * zoom / Scale);
        return new Area(center, width * zoom, height * zoom);
    }

    private static Area Around(IBaseControl control, double width, double height)
    {
        var corner = control.LocalToGlobal(default);
        return new Area(new GPoint(corner.X + control.Width / 2, corner.Y + control.Height / 2), width, height);
    }

    private readonly record struct Area(GPoint Center, double Width, double Height);
}
