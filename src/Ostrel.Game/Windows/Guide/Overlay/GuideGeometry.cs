using Devari2D;
using Ostrel.Game.Foundation;
using Ostrel.Game.Models;
using Ostrel.Game.Scenes;
using Ostrel.Game.UI;
using Ostrel.UI;

namespace Ostrel.Game.Windows;

/// <summary>Where the guide's targets are, in units of the interface.</summary>
public static class GuideGeometry
{
    /// <summary>Windows and texts get some room around them.</summary>
    private const double Roomy = 1.5;

    /// <summary>The room that the hand needs below a button.</summary>
    private const int HandLength = PersonalGuideNew.SpineScale * 100;

    public static int ScreenWidth => (int)(GameContext.NativeStage.StageWidth / Scale);

    public static int ScreenHeight => (int)(GameContext.NativeStage.StageHeight / Scale);

    private static double Scale => GameContext.UIFramework.DeviceScale;

    /// <summary>Fills the result, which the overlay uses again in every frame. A target of an unknown kind lies at 0, 0.</summary>
    public static void GetCenterSizeAndPositionData(GuideTarget target, string? orientation, CenterSizeAndPositionData result)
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
            Button button => Around(button, 2 * button.Width, 2 * button.Height),
            Label label => new Area(label.LocalToGlobal(new GPoint(0, label.Height / 2)), width * Roomy, height * Roomy),
            ListControl list => Around(list, width, height),
            NestedView nested => Around(nested, nested.Width, nested.Height),
            Group group => Around(group, Math.Max(target.Width, group.Width), Math.Max(target.Height, group.Height)),
            IPointProvider provider when provider.GetPoint() is { } point => new Area(new GPoint(point.X / Scale, point.Y / Scale), width, height),
            _ => default,
        };
        (result.CenterX, result.CenterY) = ((int)Math.Floor(area.Center.X), (int)Math.Floor(area.Center.Y));
        (result.CenterWidth, result.CenterHeight) = ((int)area.Width, (int)area.Height);
        result.Offset = target.Thing is Button pointed ? HandOffset(pointed, orientation, area.Center.Y) : null;
    }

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

    /// <summary>Beside the middle, so that the button's word can still be read.</summary>
    private static Vector2D HandOffset(Button button, string? orientation, double centerY)
    {
        var side = orientation switch { PersonalTaskControllerNew.Left => 1, PersonalTaskControllerNew.Right => -1, _ => 0 };
        var down = centerY + HandLength > ScreenHeight ? -1 : 1;
        return new Vector2D(side * button.Width * 0.25, Math.Abs(side) * down * button.Height * 0.25);
    }

    private readonly record struct Area(GPoint Center, double Width, double Height);
}
