/*
 * Turns the batches of a layer's config into a flat list of tiles, which Render draws in the order
 * of the config and GetPixelAlpha searches in the same order. Init and SwapTheme do the same work,
 * so a new theme replaces every tile. A subclass may set Filter, which is then applied to each
 * tile drawn.
 */
namespace Ostrel.Game.Scenes;

/// <summary>Pictures of atlases at fixed places: the ground, and under the waves the sea.</summary>
public class TileLayerRenderer(string type) : CityLayerRenderer(type)
{
    private const int ValuesPerPiece = 5;

    private static readonly Logger Log = Logger.Of<TileLayerRenderer>();

    private readonly List<TileView> _tiles = [];

    protected GFilter? Filter { get; set; }

    public override void Init(JsonView entry) => SwapTheme(entry);

    public override void SwapTheme(JsonView entry)
    {
        _tiles.Clear();
        foreach (var batch in entry.Array("batch"))
            CreateBatch(batch);
    }

    public override void Render(in CityFrame frame)
    {
        foreach (var tile in _tiles)
        {
            var (x, y) = (tile.IsoX, tile.IsoY);
            // Tiles outside the view are skipped, measured by their scaled size.
            if (frame.Sees(x, y, x + tile.IsoWidth * tile.ScaleX, y + tile.IsoHeight * tile.ScaleY))
                frame.Context.Draw(tile.Texture, x, y, tile.ScaleX, tile.ScaleY, filter: Filter);
        }
    }

    /// <summary>How opaque the first piece at the point is, 0 to 255; 0 where there is none.</summary>
    public int GetPixelAlpha(int isoX, int isoY)
    {
        foreach (var tile in _tiles)
        {
            var (x, y) = (isoX - tile.IsoX, isoY - tile.IsoY);
            var (width, height) = (tile.IsoWidth * tile.ScaleX, tile.IsoHeight * tile.ScaleY);
            // The first rectangle that holds the point decides, even if its picture is clear there
            // and a later tile covers it. A tile at x 100, 200 wide at scale 0.5, covers 100 to
            // 200, so 150 reads the picture at 0.5.
            if (x >= 0 && x <= width && y >= 0 && y <= height)
                return tile.Texture!.GetAlphaAtUV(x / width, y / height);
        }
        return 0;
    }

    // Pieces are name, x, y and the two scales, one after the other.
    private void CreateBatch(JsonView batch)
    {
        var atlas = batch.Text("atlas");
        var values = (batch.Text("pieces") ?? "").Split(',');
        List<string>? missing = null;
        // Only whole groups of five are read: of seven values the last two are dropped, and an
        // empty text gives one value and so no tile.
        for (var i = 0; i + ValuesPerPiece <= values.Length; i += ValuesPerPiece)
        {
            // A missing picture costs only its own tile; the names are gathered for one warning
            // per batch.
            if (GTextureManager.GetTexture(atlas + "_" + values[i]) is not { } texture)
            {
                (missing ??= []).Add(values[i]);
                continue;
            }
            var (x, y) = (NumberText.ParseInt(values[i + 1]), NumberText.ParseInt(values[i + 2]));
            var tile = new TileView(texture);
            tile.SetPosition(x, y, x, y);
            tile.SetScale(NumberText.ParseNumber(values[i + 3]), NumberText.ParseNumber(values[i + 4]));
            _tiles.Add(tile);
        }
        if (missing is not null)
            Log.Warn("Missing city tiles from atlas {0} ids: {1}", atlas, string.Join(',', missing));
    }
}
