using Ostrel.Game.Foundation;
using Ostrel.Game.Models;
using Ostrel.Game.UI;

namespace Ostrel.Game.Windows;

/// <summary>
/// Puts a window beside the place of the sea map that is its data. It stays there when the camera moves on, but makes room for the
/// chosen ship and for the list from which she is chosen.
/// </summary>
public sealed class PositionToMapLocation(ISceneScreen? map = null) : BaseViewController
{
    private const double Margin = 50;

    /// <summary>The buttons of the main display stand at the left edge, so wide in units of the interface.</summary>
    private const double LeftMargin = 130;

    /// <summary>The counters and buttons of the main display stand at the top edge.</summary>
    private const double TopMargin = 90;

    /// <summary>The ship that is being sent stands at the bottom edge, so high in units of the interface.</summary>
    private const double ShipPanel = 176;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (data is not MapLocationModel place || (map ?? GameContext.MapScreen) is not { } scene)
            return;
        PlaceBeside(place, scene);
        MapTicker(MakeRoom);
        MakeRoom(0);
    }

    private void MakeRoom(double elapsed)
    {
        var root = View.Root!;
        var scale = GameContext.UIFramework.DeviceScale;
        root.X = Math.Max(root.X, (GameContext.MapScreen?.ListEdge ?? 0) / scale);
        if (GameContext.VesselsModel.GetSendShipData() is not null)
            root.Y = Math.Min(root.Y, Math.Max(TopMargin, (GameContext.NativeStage.StageHeight / scale) - ShipPanel - root.Height));
    }

    private void PlaceBeside(MapLocationModel place, ISceneScreen scene)
    {
        var root = View.Root!;
        var stage = GameContext.NativeStage;
        var scale = GameContext.UIFramework.DeviceScale;
        var (left, right) = (ToUnits(place.Left, scene.CameraX, stage.StageWidth), ToUnits(place.Right, scene.CameraX, stage.StageWidth));
        var (top, bottom) = (ToUnits(place.Top, scene.CameraY, stage.StageHeight), ToUnits(place.Bottom, scene.CameraY, stage.StageHeight));
        root.X = left - root.Width > LeftMargin ? left - root.Width
            : Fits(root.Width, right, stage.StageWidth - Margin) ? right
            : LeftMargin;
        root.Y = Fits(root.Height, bottom, stage.StageHeight - Margin) ? bottom
            : Fits(root.Height, top, TopMargin) ? top - root.Height
            : TopMargin;

        double ToUnits(double world, double camera, int stageSize) => (((world - camera) * scene.CameraZoom) + (stageSize * 0.5)) / scale;

        bool Fits(double size, double edge, double limitInPixels) => Math.Abs(limitInPixels - (edge * scale)) > size * scale;
    }
}
