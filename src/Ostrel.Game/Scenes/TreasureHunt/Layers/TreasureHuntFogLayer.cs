namespace Ostrel.Game.Scenes;

/// <summary>A cloud on every tile that the ship has not been near, and on all that lies beyond the board.</summary>
public sealed class TreasureHuntFogLayer : TreasureHuntLayer
{
    private const double FadeoutDuration = 0.81;

    /// <summary>How much larger a cloud may be than its tile asks for.</summary>
    private const double Growth = 0.65;

    /// <summary>Half of the diamond that a cloud is sure to cover, and that of its tile as a share of it.</summary>
    private const double Width = 110, Height = 55, TileShare = 1 / 1.1;

    /// <summary>Open water is felt by clouds that are so many tiles away, and by the last of them less.</summary>
    private const int Reach = 2;

    private const double OrderAtReach = 0.6;

    private readonly FogAnimation _fogAnimation = new();
    private readonly TreasureHuntScreenLock _lock;
    private readonly GTexture?[] _fogTextures;

    /// <summary>By x and y. The model uncovers a tile at once; its cloud takes its time.</summary>
    private readonly double[,] _alpha;

    /// <summary>
    /// By x and y, from two beyond the board on: how much a cloud keeps to its tile. Beside open water it must, or it would hide arrows and
    /// chests. Elsewhere no two are alike, because a grid of clouds looks like a wallpaper.
    /// </summary>
    private readonly double[,] _order;

    public TreasureHuntFogLayer(TreasureHuntConfigData config, TreasureHuntTile?[][] tiles, TreasureHuntScreenLock screenLock)
        : base(config, tiles)
    {
        _lock = screenLock;
        _fogTextures = [Picture("EXP_Cloud_1"), Picture("EXP_Cloud_2"), Picture("EXP_Cloud_3")];
        _alpha = new double[config.RealSize, config.RealSize];
        _order = new double[config.RealSize + 2 * Reach, config.RealSize + 2 * Reach];
        foreach (var at in new TileMapIterator(config.RealSize))
            SetAlpha(at, TileAt(at) is { HasFog: false } ? 0 : 1);
        screenLock.LockChanged.Add(OnFogLockChanged);
    }

    /// <summary>The whole map is closing or opening.</summary>
    public bool IsMoving => _fogAnimation.Active;

    public void FinishMoving() => _fogAnimation.Finish();

    public override void Update(double delta, TreasureHuntModel data)
    {
        _fogAnimation.MoveForward(delta);
        foreach (var at in new TileMapIterator(Config.RealSize))
        {
            if (_alpha[at.X, at.Y] is > 0 and var alpha && TileAt(at) is { HasFog: false })
                SetAlpha(at, Math.Max(0, alpha - delta / FadeoutDuration));
        }
    }

    public override void Render(GContext context, TreasureHuntCameraData cameraData)
    {
        if (!Config.FogEnabled)
            return;
        var overAll = IsMoving ? _fogAnimation.Alpha : _lock.IsLocked ? 1 : 0;
        foreach (var at in cameraData.CameraIsoRect)
        {
            var alpha = TileAt(at) is null ? 1 : Math.Max(_alpha[at.X, at.Y], overAll);
            if (alpha <= 0)
                continue;
            var (x, y) = PointOf(at);
            var look = LookOf(at);
            var freedom = 1 - OrderAt(at.X + Reach, at.Y + Reach);
            var scale = 1 + freedom * Growth * Share(look, 4) * Share(look, 4);
            // As far aside as it still covers its tile.
            var (aside, right, down) = (freedom * (scale - TileShare), 2 * Share(look, 8) - 1, 2 * Share(look, 12) - 1);
            context.Draw(
                _fogTextures[look % _fogTextures.Length],
                x + aside * Width * (right - down) / 2, y + aside * Height * (right + down) / 2, look % 2 == 0 ? scale : -scale, scale, alpha: alpha);
        }
    }

    public override IsoPoint? FindAt(GPoint point) =>
        TileUnder(point) is var at && Config.FogEnabled && TileAt(at) is not { HasFog: false } ? at : null;

    public override void Dispose()
    {
        _lock.LockChanged.Remove(OnFogLockChanged);
        base.Dispose();
    }

    /// <summary>Any number of 16 bits, but always the same one for a tile.</summary>
    private static int LookOf(IsoPoint tile)
    {
        var mixed = unchecked((uint)(tile.X * 73856093 ^ tile.Y * 19349663) * 2654435761);
        return (int)(mixed >> 16);
    }

    /// <summary>Four of its bits as a number from 0 to 1.</summary>
    private static double Share(int look, int bit) => (look >> bit & 15) / 15.0;

    private double OrderAt(int x, int y) => (uint)x < (uint)_order.GetLength(0) && (uint)y < (uint)_order.GetLength(1) ? _order[x, y] : 0;

    /// <summary>As the cloud of a tile goes, those around it draw back.</summary>
    private void SetAlpha(IsoPoint at, double alpha)
    {
        _alpha[at.X, at.Y] = alpha;
        for (var x = -Reach; x <= Reach; x++)
        {
            for (var y = -Reach; y <= Reach; y++)
            {
                ref var order = ref _order[at.X + x + Reach, at.Y + y + Reach];
                order = Math.Max(order, (1 - alpha) * (Math.Max(Math.Abs(x), Math.Abs(y)) < Reach ? 1 : OrderAtReach));
            }
        }
    }

    private void OnFogLockChanged(bool locked) => _fogAnimation.SetIsShowingLand(!locked);
}
