/*
 * Covers the map with copies of a single picture, whose number follows from the size that the
 * theme gives.
 */
namespace Ostrel.Game.Scenes;

/// <summary>The lines of a chart: one picture, repeated over the map.</summary>
public sealed class MapGridLayerRenderer() : MapLayerRenderer(Grid)
{
    private const double TileWidth = 64;
    private const double TileHeight = 32;

    private GTexture? _texture;
    private int _columns, _rows;

    public override void SwapTheme(JsonView entry)
    {
        _texture = Picture(entry.Text("atlas"), "grid_texture");
        // Rounded up, so that the last tile reaches past the edge: a width of 1000 makes 15.625,
        // hence 16 columns.
        _columns = (int)Math.Ceiling(entry.Int("width") / TileWidth);
        _rows = (int)Math.Ceiling(entry.Int("height") / TileHeight);
    }

    public override void Render(in MapScreenRenderData frame)
    {
        if (_texture is not null)
            frame.Tile(_texture, _columns, _rows);
    }
}
