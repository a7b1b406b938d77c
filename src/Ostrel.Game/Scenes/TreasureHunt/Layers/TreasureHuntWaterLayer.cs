/*
 * Stretches two gradients over the camera's rectangle, one for each half of its height, then draws
 * the grid picture tile by tile, so that the grid lies over the colours. FindAt passes on what
 * TileUnder finds at the point.
 */
namespace Ostrel.Game.Scenes;

/// <summary>The colours of the lagoon, which stay with the view, and the grid on them.</summary>
public sealed class TreasureHuntWaterLayer : TreasureHuntLayer
{
    private readonly GTexture? _topGradientTexture, _bottomGradientTexture, _gridTexture;

    public TreasureHuntWaterLayer(TreasureHuntConfigData config, TreasureHuntTile?[][] tiles)
        : base(config, tiles) =>
        (_topGradientTexture, _bottomGradientTexture, _gridTexture) = (Picture("waterGradient_top"), Picture("waterGradient_bottom"), Picture("EXP_Grid_400x200"));

    public override IsoPoint? FindAt(GPoint point) => TileUnder(point);

    public override void Render(GContext context, TreasureHuntCameraData cameraData)
    {
        var view = cameraData.CameraRect;
        context.Stretch(_topGradientTexture, view.X, view.Y, view.Width, view.Height / 2);
        context.Stretch(_bottomGradientTexture, view.X, view.Y + view.Height / 2, view.Width, view.Height / 2);
        foreach (var at in cameraData.CameraIsoRect)
        {
            // The camera's range can reach past the map, so only tiles from 0 to RealSize - 1 on
            // both axes get a grid.
            if (at.X < 0 || at.Y < 0 || at.X >= Config.RealSize || at.Y >= Config.RealSize)
                continue;
            var (x, y) = PointOf(at);
            context.Draw(_gridTexture, x, y, DrawScale, DrawScale);
        }
    }
}
