using System.Xml.Linq;

namespace Ostrel.Game.Services;

/// <summary>Many pictures on one page. Each has the id of the atlas, "_" and its own name.</summary>
internal sealed class AtlasLoader(AssetRequest request, ContentSource source) : BaseLoader(request, source)
{
    protected override async Task<object> LoadAsync(CancellationToken stop)
    {
        var id = Request.Key;
        var texture = TakeTexture(id);
        if (texture is null)
        {
            var description = await ReadAsync(Path + FileExtensions.Xml, XMLLoader.Parse, stop);
            var image = await ReadAsync(Path + FileExtensions.Bitmap, file => GNativeImage.Decode(file, id), stop);
            texture = TakeTexture(id, () => CreateAtlas(id, image, description.Root!));
        }
        Size = SizeOf(texture);
        return texture;
    }

    /// <summary>All pictures or nothing: a page without its pictures would pass for a loaded atlas ever after.</summary>
    private static GTexture CreateAtlas(string id, GNativeImage image, XElement description)
    {
        try
        {
            var atlas = GTextureManager.CreateTexture(id, image);
            GTextureManager.CreateSubTextures(atlas, description);
            return atlas;
        }
        catch
        {
            GTextureManager.DisposePage(image);
            throw;
        }
    }
}
