using Ostrel.Game.Foundation;
using Ostrel.Game.Models;
using Ostrel.Game.UI;

namespace Ostrel.Game.Windows;

/// <summary>Puts a window beside the place of the sea map that is its data. It stays there when the camera moves on.</summary>
public sealed class PositionToMapLocation(ISceneScreen? map = null) : BaseViewController
{
    private const double Margin = 50;

    /// <summary>The buttons of the main display stand at the left edge, so wide in units of the interface.</summary>
    private const double LeftMargin = 130;

    /// <summary>The counters and buttons of the main display stand at the top edge.</summary>
    private const double TopMargin = 90;

    /// <summary>Leaves room for the panel of the ship that is being sent.</summary>
    private const double TopMarginWithShip = 180;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (data is MapLocationModel place && (map ?? GameContext.MapScreen) is { } scene)
            PlaceBeside(place, scene);
    }

    private void PlaceBeside(MapLocationModel place, ISceneScreen scene)
    {
        var root = View.Root!;
        var stage = GameContext.NativeStage;
        var scale = GameContext.UIFramework.DeviceScale;
        var topMargin = GameContext.VesselsModel.GetSendShipData() is null ? TopMargin : TopMarginWithShip;
        var (left, right) = (ToUnits(place.Left, scene.CameraX, stage.StageWidth), ToUnits(place.Right, scene.CameraX, stage.StageWidth));
        var (top, bottom) = (ToUnits(place.Top, scene.CameraY, stage.StageHeight), ToUnits(place.Bottom, scene.CameraY, stage.StageHeight));
        root.X = left - root.Width > LeftMargin ? left - root.Width
            : Fits(root.Width, right, stage.StageWidth - Margin) ? right
            : LeftMargin;
        root.Y = Fits(root.Height, bottom, stage.StageHeight - Margin) ? bottom
            : Fits(root.Height, top, topMargin) ? top - root.Height
            : topMargin;

        double ToUnits(double world, double camera, int stageSize) => (((world - camera) * scene.CameraZoom) + (stageSize * 0.5)) / scale;

        bool Fits(double size, double edge, double limitInPixels) => Math.Abs(limitInPixels - (edge * scale)) > size * scale;
    }
}
