using Devari2D;
using Ostrel.Game.Definitions;
using Ostrel.Game.Models;

namespace Ostrel.Game.Scenes;

/// <summary>A cloud on every tile that the ship has not been near, and on all that lies beyond the board.</summary>
public sealed class TreasureHuntFogLayer : TreasureHuntLayer
{
    private const double FadeoutDuration = 0.81;

    private readonly FogAnimation _fogAnimation = new();
    private readonly TreasureHuntScreenLock _lock;
    private readonly GTexture?[] _fogTextures;

    /// <summary>By x and y. The model uncovers a tile at once; its cloud takes its time.</summary>
    private readonly double[,] _alpha;

    public TreasureHuntFogLayer(TreasureHuntConfigData config, TreasureHuntTile?[][] tiles, TreasureHuntScreenLock screenLock)
        : base(config, tiles)
    {
        _lock = screenLock;
        _fogTextures = [Picture("EXP_Cloud_1"), Picture("EXP_Cloud_2"), Picture("EXP_Cloud_3")];
        _alpha = new double[config.RealSize, config.RealSize];
        foreach (var at in new TileMapIterator(config.RealSize))
            _alpha[at.X, at.Y] = TileAt(at) is { HasFog: false } ? 0 : 1;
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
            ref var alpha = ref _alpha[at.X, at.Y];
            if (alpha > 0 && TileAt(at) is { HasFog: false })
                alpha = Math.Max(0, alpha - delta / FadeoutDuration);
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
            context.Draw(_fogTextures[look % _fogTextures.Length], x, y, look % 2 == 0 ? 1 : -1, alpha: alpha);
        }
    }

    public override void Dispose()
    {
        _lock.LockChanged.Remove(OnFogLockChanged);
        base.Dispose();
    }

    /// <summary>Any number, but always the same one for a tile: three pictures, half of them mirrored, make a sky without a pattern.</summary>
    private static int LookOf(IsoPoint tile)
    {
        var mixed = unchecked((uint)(tile.X * 73856093 ^ tile.Y * 19349663) * 2654435761);
        return (int)(mixed >> 16);
    }

    private void OnFogLockChanged(bool locked) => _fogAnimation.SetIsShowingLand(!locked);
}
