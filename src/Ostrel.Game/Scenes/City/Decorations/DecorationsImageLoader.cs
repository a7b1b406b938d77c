namespace Ostrel.Game.Scenes;

/// <summary>The picture of one slot. Each slot loads by itself, so that a missing picture hides no other.</summary>
public sealed class DecorationsImageLoader : IDisposable
{
    private SceneAsset _shown = new();
    private SceneAsset _wanted = new();

    /// <summary>That of the last load that succeeded.</summary>
    public GTexture? Texture { get; private set; }

    /// <summary>A load that is still under way is given up.</summary>
    public void Load(string name, Action onLoaded)
    {
        _wanted.Release();
        _wanted.Hold(GameContext.AssetStorage.GetDecorationAtlas(name), () =>
        {
            Texture = FindPicture(name);
            (_shown, _wanted) = (_wanted, _shown);
            _wanted.Release();
            onLoaded();
        });
    }

    public void Dispose()
    {
        Texture = null;
        _shown.Release();
        _wanted.Release();
    }

    /// <summary>Its middle is that of the whole picture, with the margins that were cut off.</summary>
    private static GTexture? FindPicture(string name)
    {
        var texture = GTextureManager.GetTexture(name + "_main");
        texture?.PivotOnFrameCenter();
        return texture;
    }
}
