namespace Ostrel.Game.Scenes;

/// <summary>The islands, each one picture over all its tiles. Clouds cover them; they know nothing of that.</summary>
public sealed class TreasureHuntObstaclesLayer : TreasureHuntLayer
{
    /// <summary>From the back to the front.</summary>
    private readonly List<Island> _islands = [];
    private readonly Func<double, bool> _isOnThisSide;

    /// <param name="isOnThisSide">Of the ship, by the middle of the island: one lies behind her, the other hides her.</param>
    public TreasureHuntObstaclesLayer(TreasureHuntConfigData config, TreasureHuntTile?[][] tiles, Func<double, bool> isOnThisSide)
        : base(config, tiles)
    {
        _isOnThisSide = isOnThisSide;
        foreach (var at in new TileMapIterator(config.RealSize))
        {
            if (TileAt(at)?.LandProps is not { } land || Picture(land.Texture) is not { } texture)
                continue;
            var end = new IsoPoint(at.X + land.SizeX - 1, at.Y + land.SizeY - 1);
            GPoint first = PointOf(at), last = PointOf(end);
            _islands.Add(new Island(at, end, texture, (first.X + last.X) / 2, (first.Y + last.Y) / 2));
        }
        _islands.Sort(static (a, b) => (a.Y, a.X).CompareTo((b.Y, b.X)));
    }

    public override void Render(GContext context, TreasureHuntCameraData cameraData)
    {
        foreach (var island in _islands)
        {
            if (_isOnThisSide(island.Y) && island.Bounds.Intersects(cameraData.CameraRect))
                context.Draw(island.Texture, island.X, island.Y, SpritesScale, SpritesScale);
        }
    }

    /// <summary>Roofs and trees stand up over the water behind: there the nearest tile of the island is meant.</summary>
    public override IsoPoint? FindAt(GPoint point)
    {
        if (_islands.FindLast(island => _isOnThisSide(island.Y) && IsSeenAt(point, island.Texture, island.X, island.Y, SpritesScale)) is not { } island)
            return null;
        var (x, y) = TileUnder(point);
        return new IsoPoint(Math.Clamp(x, island.First.X, island.Last.X), Math.Clamp(y, island.First.Y, island.Last.Y));
    }

    private sealed record Island(IsoPoint First, IsoPoint Last, GTexture Texture, double X, double Y)
    {
        public GRectangle Bounds { get; } = new(
            X - (Texture.PivotX + Texture.Width / 2) * SpritesScale, Y - (Texture.PivotY + Texture.Height / 2) * SpritesScale,
            Texture.Width * SpritesScale, Texture.Height * SpritesScale);
    }
}
