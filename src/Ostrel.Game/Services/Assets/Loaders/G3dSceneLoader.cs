using Devari2D;

namespace Ostrel.Game.Services;

/// <summary>3D models with their textures, which lie beside the scene and get the ids of its name and their number.</summary>
internal sealed class G3dSceneLoader(AssetRequest request, ContentSource source) : BaseLoader(request, source)
{
    /// <summary>Textures that tile end their names in this.</summary>
    private const string RepeatMark = "_R";

    protected override async Task<object> LoadAsync(CancellationToken stop)
    {
        var (scene, size) = await ReadAsync(
            Path + FileExtensions.G3DModel, static file => (G3DImporter.Import(file), (double)file.Length), stop);
        var count = 0;
        foreach (var node in scene.GetNodes())
        {
            if (node is not G3DTexture textureNode)
                continue;
            var name = GetFileName(textureNode.RelativePath);
            textureNode.RelativePath = Request.Key + count++;
            var texture = await LoadTextureAsync(name, textureNode.RelativePath, stop);
            size += Math.Ceiling(texture.Width * texture.Height) * 4;
        }
        scene.Invalidate();
        Size = (int)size;
        return scene;
    }

    protected override void Free(object asset) => ((G3DScene)asset).Dispose();

    /// <summary>The modelling tool stores whole paths, with backslashes.</summary>
    private static string GetFileName(string path)
    {
        var start = path.LastIndexOf('\\') + 1;
        var end = path.LastIndexOf('.');
        return end > start ? path[start..end] : path[start..];
    }

    private async Task<GTexture> LoadTextureAsync(string name, string id, CancellationToken stop)
    {
        if (TakeTexture(id) is { } known)
            return known;
        var image = await ReadAsync(
            Request.Subfolder + name + FileExtensions.Bitmap, file => GNativeImage.Decode(file, id, mipmaps: true), stop);
        return TakeTexture(
            id, () => GTextureManager.CreateTexture(id, image, repeat: name.EndsWith(RepeatMark, StringComparison.Ordinal)));
    }
}
