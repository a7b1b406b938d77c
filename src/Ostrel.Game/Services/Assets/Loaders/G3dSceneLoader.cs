namespace Ostrel.Game.Services;

/// <summary>3D models with their textures, which lie beside the scene and get the ids of its name and their number.</summary>
internal sealed class G3dSceneLoader(AssetRequest request, ContentSource source) : BaseLoader(request, source)
{
    /// <summary>Textures that tile end their names in this.</summary>
    private const string RepeatMark = "_R";

    protected override async Task<object> LoadAsync(CancellationToken stop)
    {
        var (scene, size) = await ReadAsync(
            Path + FileExtensions.G3DModel, static file => (G3DImporter.Import(file), file.Length), stop);
        var count = 0;
        foreach (var node in scene.GetNodes())
        {
            if (node is not G3DTexture textureNode)
                continue;
            var name = GetFileName(textureNode.RelativePath);
            textureNode.RelativePath = Request.Key + count++;
            size += SizeOf(await GetTextureAsync(
                textureNode.RelativePath, Request.Subfolder + name, stop, repeat: name.EndsWith(RepeatMark, StringComparison.Ordinal)));
        }
        scene.Invalidate();
        Size = size;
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
}
