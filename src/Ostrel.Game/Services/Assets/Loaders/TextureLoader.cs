namespace Ostrel.Game.Services;

internal sealed class TextureLoader(AssetRequest request, ContentSource source) : BaseLoader(request, source)
{
    protected override async Task<object> LoadAsync(CancellationToken stop)
    {
        var data = Request.Data as TextureLoaderData ?? new TextureLoaderData();
        // A texture already known under this id comes back as it is: scale and repeat count only
        // when it is made, so variants need different suffixes.
        var texture = await GetTextureAsync(
            Request.Key + data.GTextureManagerKeySuffix, Path, stop, scaleFactor: data.ScaleFactor, repeat: data.Repeatable);
        Size = SizeOf(texture);
        return texture;
    }
}
