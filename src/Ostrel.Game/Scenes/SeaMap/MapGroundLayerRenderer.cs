/*
 * Builds the ground from one text of the theme, in which name, left and top follow each other for
 * each piece, separated by commas. SwapTheme makes the tiles and ties each to its nearest islet.
 * The Alpha of that islet, set from outside, then decides in Render and GetIsletAt whether they
 * are there.
 */
using System.Globalization;

namespace Ostrel.Game.Scenes;

/// <summary>Shallows and islets that nobody sails to.</summary>
public sealed class MapGroundLayerRenderer() : MapLayerRenderer(Ground)
{
    private static readonly Logger Log = Logger.Of<MapGroundLayerRenderer>();

    /// <summary>The pictures of mere water begin so.</summary>
    private const string Shallows = "shallows";

    /// <summary>Each with its islet, whose shallows are hidden with it.</summary>
    private readonly List<(TileView Tile, TileView Islet)> _tiles = [];
    private readonly List<TileView> _islets = [];

    /// <summary>Without the shallows. One with no alpha is hidden by clouds.</summary>
    public IReadOnlyList<TileView> Islets => _islets;

    public override void SwapTheme(JsonView entry)
    {
        var tiles = new List<TileView>();
        // Emptied before the early return, so a theme without pieces leaves nothing of the last
        // one.
        _tiles.Clear();
        _islets.Clear();
        if (entry.Object("batch") is not { } batch || batch.Text("pieces") is not { Length: > 0 } pieces)
            return;
        var skipped = new List<string>();
        // A text that ends too early leaves a short last chunk, which fails the pattern below and
        // is logged as skipped.
        foreach (var piece in pieces.Split(',').Chunk(3))
        {
            if (piece is [var name, var left, var top] && Picture(batch.Text("atlas"), name) is { } texture
                && int.TryParse(left, CultureInfo.InvariantCulture, out var x) && int.TryParse(top, CultureInfo.InvariantCulture, out var y))
            {
                var tile = new TileView(texture);
                tile.SetPosition(0, 0, x, y);
                tiles.Add(tile);
                if (!name.StartsWith(Shallows, StringComparison.Ordinal))
                    _islets.Add(tile);
            }
            else
            {
                skipped.Add(string.Join(',', piece));
            }
        }
        // Done after the loop, as shallows may stand in the text before their islet. An islet is
        // at distance 0 from itself; where there are no islets, each tile stands for itself and is
        // drawn.
        _tiles.AddRange(tiles.Select(tile => (tile, _islets.DefaultIfEmpty(tile).MinBy(islet => DistanceBetween(islet, tile))!)));
        if (skipped.Count > 0)
            Log.Warn("Pieces of the sea's ground without a picture or a place: {0}", string.Join(' ', skipped));
    }

    /// <summary>
    /// The edges count as inside, and where two overlap the one that comes first in the text is
    /// found.
    /// </summary>
    public TileView? GetIsletAt(double isoX, double isoY) =>
        _islets.Find(tile => tile.Alpha > 0 && tile.IsoX <= isoX && isoX <= tile.IsoX + tile.IsoWidth && tile.IsoY <= isoY && isoY <= tile.IsoY + tile.IsoHeight);

    public override void Render(in MapScreenRenderData frame)
    {
        foreach (var (tile, islet) in _tiles)
        {
            if (islet.Alpha > 0 && frame.Sees(tile.IsoX, tile.IsoY, tile.IsoX + tile.IsoWidth, tile.IsoY + tile.IsoHeight))
                frame.Context.Draw(tile.Texture, tile.IsoX, tile.IsoY);
        }
    }

    private static double DistanceBetween(TileView a, TileView b) =>
        double.Hypot(a.IsoX + a.IsoWidth / 2 - b.IsoX - b.IsoWidth / 2, a.IsoY + a.IsoHeight / 2 - b.IsoY - b.IsoHeight / 2);
}
