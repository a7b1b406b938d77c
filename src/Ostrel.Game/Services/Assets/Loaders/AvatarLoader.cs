namespace Ostrel.Game.Services;

/// <summary>
/// The picture of a player, whose address is the key. It comes from other players' data: only web addresses are asked, and
/// nothing large or slow is taken.
/// </summary>
internal sealed class AvatarLoader(AssetRequest request, ContentSource source) : BaseLoader(request, source)
{
    private const int MaxBytes = 2 * 1024 * 1024;

    private static readonly TimeSpan MaxTime = TimeSpan.FromSeconds(15);

    protected override bool UsesContentServer => false;

    protected override async Task<object> LoadAsync(CancellationToken stop)
    {
        var id = "avatar_" + Request.Key;
        var texture = TakeTexture(id);
        if (texture is null)
        {
            if (!Uri.TryCreate(Request.Key, UriKind.Absolute, out var address) || address.Scheme is not ("http" or "https"))
                throw new GameError("AvatarLoader: not a web address: " + Request.Key);
            var file = await ContentSource.DownloadAsync(Request.Key, MaxTime, stop, MaxBytes);
            var image = await Workers.Run(() => GNativeImage.Decode(file, id), stop);
            stop.ThrowIfCancellationRequested();
            texture = TakeTexture(id, () => GTextureManager.CreateTexture(id, image));
        }
        Size = SizeOf(texture);
        return texture;
    }
}
