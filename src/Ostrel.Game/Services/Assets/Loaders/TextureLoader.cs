using Devari2D;

namespace Ostrel.Game.Services;

internal sealed class TextureLoader(AssetRequest request, ContentSource source) : BaseLoader(request, source)
{
    protected override async Task<object> LoadAsync(CancellationToken stop)
    {
        var data = Request.Data as TextureLoaderData ?? new TextureLoaderData();
        var id = Request.Key + data.GTextureManagerKeySuffix;
        var texture = TakeTexture(id);
        if (texture is null)
        {
            var image = await ReadAsync(Path + FileExtensions.Bitmap, file => GNativeImage.Decode(file, id, mipmaps: true), stop);
            texture = TakeTexture(id, () => GTextureManager.CreateTexture(id, image, data.ScaleFactor, data.Repeatable));
        }
        Size = texture.NativeImage.Width * texture.NativeImage.Height * 4;
        return texture;
    }
}
