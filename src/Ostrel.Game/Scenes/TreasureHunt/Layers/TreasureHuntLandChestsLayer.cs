/*
 * Lists at construction the chests that stand on obstacle tiles, and draws a bobbing mark over
 * each while it is unopened and free of fog. Update only moves the shared clock; Render writes
 * each view's height from it. FindAt reads the height last written, so a tap is tested against the
 * mark where it was drawn.
 */
namespace Ostrel.Game.Scenes;

/// <summary>A chest on land is not seen: a mark dances over it.</summary>
public sealed class TreasureHuntLandChestsLayer : TreasureHuntLayer
{
    private readonly ItemIdleGroupAnimation _animation = new();
    private readonly List<(TreasureHuntTile Tile, IsoPoint At, GPoint Point, AnimationViewStruct View)> _marks = [];
    private readonly GTexture? _exclamationMark;

    public TreasureHuntLandChestsLayer(TreasureHuntConfigData config, TreasureHuntTile?[][] tiles)
        : base(config, tiles)
    {
        _exclamationMark = Mark("EXP_Icon_Exclamation");
        foreach (var at in new TileMapIterator(config.RealSize))
        {
            // The tile itself is kept, so that ShowsChest sees later changes to its chest or fog;
            // the list is not built again.
            if (TileAt(at) is { IsChest: true } tile and ({ IsObstacle: true } or { IsLinkedObstacle: true }))
                _marks.Add((tile, at, PointOf(at), AnimationViewStruct.OutOfStep()));
        }
    }

    public override void Update(double delta, TreasureHuntModel data) => _animation.MoveForward(delta);

    public override void Render(GContext context, TreasureHuntCameraData cameraData)
    {
        foreach (var (tile, _, point, view) in _marks)
        {
            if (!ShowsChest(tile))
                continue;
            _animation.UpdateTarget(view);
            context.Draw(_exclamationMark, point.X, point.Y + view.IsoY, DrawScale, DrawScale);
        }
    }

    public override IsoPoint? FindAt(GPoint point)
    {
        foreach (var (tile, at, place, view) in _marks)
        {
            if (ShowsChest(tile) && IsSeenAt(point, _exclamationMark, place.X, place.Y + view.IsoY, DrawScale))
                return at;
        }
        return null;
    }
}
