using Devari2D;
using Ostrel.Game.Foundation;
using Ostrel.Game.Services;

namespace Ostrel.Game.Scenes;

/// <summary>The flat model that keeps the hulls of ships under water out of sight.</summary>
public sealed class WaterPlane
{
    private AssetHandle? _assetHandle;

    public WaterPlane()
    {
        _assetHandle = GameContext.AssetStorage.GetG3dScene("waterModel");
        _assetHandle.AddObserver(this, AssignG3dScene);
    }

    /// <summary>Null until the model has loaded.</summary>
    public G3DScene? G3dScene { get; private set; }

    public void Dispose()
    {
        _assetHandle?.RemoveObserver(this);
        _assetHandle = null;
    }

    private void AssignG3dScene() => G3dScene = (G3DScene?)_assetHandle?.Asset;
}
