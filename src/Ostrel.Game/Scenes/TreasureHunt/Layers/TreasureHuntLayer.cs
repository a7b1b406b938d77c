namespace Ostrel.Game.Scenes;

/// <summary>One layer of one map of the treasure hunt. It keeps that map's tiles when the model goes on to the next.</summary>
public abstract class TreasureHuntLayer(TreasureHuntConfigData config, TreasureHuntTile?[][] tiles) : IDisposable
{
    /// <summary>Islands and flat chests are painted half as large again as they are shown.</summary>
    protected const double SpritesScale = 2.0 / 3;

    protected const double DrawScale = TreasureHuntConfigData.DrawScale;

    protected TreasureHuntConfigData Config => config;

    /// <param name="delta">Seconds.</param>
    public virtual void Update(double delta, TreasureHuntModel data)
    {
    }

    public abstract void Render(GContext context, TreasureHuntCameraData cameraData);

    /// <summary>The tile of what this layer shows there; null where it shows nothing that stands on one.</summary>
    public virtual IsoPoint? FindAt(GPoint point) => null;

    public virtual void Dispose() => GC.SuppressFinalize(this);

    /// <summary>Null off the board.</summary>
    protected TreasureHuntTile? TileAt(IsoPoint at) => TileMapUtils.IsInBounds(at.X, at.Y, config.RealSize) ? tiles[at.X][at.Y] : null;

    /// <summary>Whether the picture is seen at that point when it is drawn at the other.</summary>
    protected static bool IsSeenAt(GPoint point, GTexture? picture, double x, double y, double scale) =>
        picture?.GetAlphaAt((point.X - x) / scale, (point.Y - y) / scale) > BaseTileView.SolidAlpha;

    protected GPoint PointOf(IsoPoint at) => TileMapUtils.IsoToScreenVirtual(at.X, at.Y, config);

    protected IsoPoint TileUnder(GPoint point) => TileMapUtils.ScreenToIsoVirtual(point.X - config.TileWidthHalf, point.Y, config);

    /// <summary>It is unopened, and no cloud hides it.</summary>
    protected bool ShowsChest(TreasureHuntTile tile) => tile.IsChest && !(tile.HasFog && config.FogEnabled);

    /// <summary>Of the map's atlas, drawn by the middle of the whole picture, whatever has been trimmed from it.</summary>
    protected GTexture? Picture(string? name)
    {
        var texture = GTextureManager.GetTexture(TreasureHuntLayers.AtlasName(config.MapDefId, name));
        texture?.PivotOnFrameCenter();
        return texture;
    }

    /// <summary>A picture that floats over its point by its own height.</summary>
    protected GTexture? Mark(string name)
    {
        var texture = Picture(name);
        texture?.PivotY += texture.GetFrame()?.Height ?? texture.Height;
        return texture;
    }
}
