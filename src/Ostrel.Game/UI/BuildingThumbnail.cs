namespace Ostrel.Game.UI;

/// <summary>The picture of a building in one image, which stays hidden until there is something to see.</summary>
public sealed class BuildingThumbnail : IDisposable
{
    private readonly string _textureName;
    private readonly Image _image;
    private readonly AssetHandle _assetHandle;

    public BuildingThumbnail(string textureName, Image image)
    {
        (_textureName, _image) = (textureName, image);
        image.Visible = false;
        _assetHandle = GameContext.AssetStorage.GetBuildingAtlas(textureName);
        _assetHandle.AddObserver(this, Draw);
    }

    public void Dispose() => _assetHandle.RemoveObserver(this);

    private void Draw()
    {
        if (Thumbnail.SkinFromAtlas(_textureName) is not { } skin)
            return;
        _image.Visible = true;
        _image.Skin = skin;
    }
}
