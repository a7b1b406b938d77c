using System.Globalization;
using Devari2D;
using Ostrel.Game.Foundation;

namespace Ostrel.Game.Scenes;

/// <summary>Shallows and islets that nobody sails to.</summary>
public sealed class MapGroundLayerRenderer() : MapLayerRenderer(Ground)
{
    private static readonly Logger Log = Logger.Of<MapGroundLayerRenderer>();

    /// <summary>The pictures of mere water begin so.</summary>
    private const string Shallows = "shallows";

    private readonly List<TileView> _tiles = [];
    private readonly List<TileView> _islets = [];

    /// <summary>Without the shallows. One with no alpha is hidden by clouds.</summary>
    public IReadOnlyList<TileView> Islets => _islets;

    public override void SwapTheme(JsonView entry)
    {
        _tiles.Clear();
        _islets.Clear();
        if (entry.Object("batch") is not { } batch || batch.Text("pieces") is not { Length: > 0 } pieces)
            return;
        var skipped = new List<string>();
        foreach (var piece in pieces.Split(',').Chunk(3))
        {
            if (piece is [var name, var left, var top] && Picture(batch.Text("atlas"), name) is { } texture
                && int.TryParse(left, CultureInfo.InvariantCulture, out var x) && int.TryParse(top, CultureInfo.InvariantCulture, out var y))
            {
                var tile = new TileView(texture);
                tile.SetPosition(0, 0, x, y);
                _tiles.Add(tile);
                if (!name.StartsWith(Shallows, StringComparison.Ordinal))
                    _islets.Add(tile);
            }
            else
            {
                skipped.Add(string.Join(',', piece));
            }
        }
        if (skipped.Count > 0)
            Log.Warn("Pieces of the sea's ground without a picture or a place: {0}", string.Join(' ', skipped));
    }

    public TileView? GetIsletAt(double isoX, double isoY) =>
        _islets.Find(tile => tile.Alpha > 0 && tile.IsoX <= isoX && isoX <= tile.IsoX + tile.IsoWidth && tile.IsoY <= isoY && isoY <= tile.IsoY + tile.IsoHeight);

    public override void Render(in MapScreenRenderData frame)
    {
        foreach (var tile in _tiles)
        {
            if (tile.Alpha > 0 && frame.Sees(tile.IsoX, tile.IsoY, tile.IsoX + tile.IsoWidth, tile.IsoY + tile.IsoHeight))
                frame.Context.Draw(tile.Texture, tile.IsoX, tile.IsoY);
        }
    }
}
