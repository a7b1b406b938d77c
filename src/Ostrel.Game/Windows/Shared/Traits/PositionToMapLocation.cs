namespace Ostrel.Game.Windows;

/// <summary>
/// Puts a window beside the place of the sea map that is its data. It stays there when the camera moves on, but makes room for the
/// chosen ship and for the list from which she is chosen.
/// </summary>
public sealed class PositionToMapLocation(ISceneScreen? map = null) : BaseViewController
{
    /// <summary>The ship that is being sent stands at the bottom edge, so high in units of the interface.</summary>
    private const double ShipPanel = 176;

    /// <summary>So far the close button sticks out.</summary>
    private const double Margin = 28;

    /// <summary>Where it stands while no list is open.</summary>
    private double _x;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (data is not MapLocationModel place || (map ?? GameContext.MapScreen) is not { } scene)
            return;
        PlaceBeside(place, scene);
        _x = View.Root!.X;
        MapTicker(MakeRoom);
        MakeRoom(0);
    }

    private void MakeRoom(double elapsed)
    {
        var root = View.Root!;
        root.X = Math.Min(Math.Max(_x, GameContext.MapScreen?.ListEdge ?? 0), GameContext.UIFramework.StageArea.Width - root.Width - Margin);
        if (GameContext.VesselsModel.GetSendShipData() is not null)
            root.Y = Math.Min(root.Y, Math.Max(GameContext.UI.FreeArea.Y, GameContext.UIFramework.StageArea.Height - ShipPanel - root.Height));
    }

    private void PlaceBeside(MapLocationModel place, ISceneScreen scene)
    {
        var (root, free, stage) = (View.Root!, GameContext.UI.FreeArea, GameContext.NativeStage);
        var (left, right) = (ToUnits(place.Left, scene.CameraX, stage.StageWidth), ToUnits(place.Right, scene.CameraX, stage.StageWidth));
        var (top, bottom) = (ToUnits(place.Top, scene.CameraY, stage.StageHeight), ToUnits(place.Bottom, scene.CameraY, stage.StageHeight));
        // The place itself may lie out of sight.
        root.X = UIService.Inside(left - root.Width >= free.X ? left - root.Width : right + root.Width <= free.Right ? right : free.X, root.Width, free.X, free.Right);
        root.Y = UIService.Inside(bottom + root.Height <= free.Bottom ? bottom : top - root.Height >= free.Y ? top - root.Height : free.Y, root.Height, free.Y, free.Bottom);

        double ToUnits(double world, double camera, int stageSize) =>
            (((world - camera) * scene.CameraZoom) + (stageSize * 0.5)) / GameContext.UIFramework.DeviceScale;
    }
}
