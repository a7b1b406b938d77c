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
            GPoint first = PointOf(at), last = PointOf(new IsoPoint(at.X + land.SizeX - 1, at.Y + land.SizeY - 1));
            _islands.Add(new Island(texture, (first.X + last.X) / 2, (first.Y + last.Y) / 2));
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

    private sealed record Island(GTexture Texture, double X, double Y)
    {
        public GRectangle Bounds { get; } = new(
            X - (Texture.PivotX + Texture.Width / 2) * SpritesScale, Y - (Texture.PivotY + Texture.Height / 2) * SpritesScale,
            Texture.Width * SpritesScale, Texture.Height * SpritesScale);
    }
}
