/*
 * Hands out the bytes of a file unchanged; the key itself has to carry any extension.
 */
namespace Ostrel.Game.Services;

internal sealed class BinaryLoader(AssetRequest request, ContentSource source) : BaseLoader(request, source)
{
    protected override async Task<object> LoadAsync(CancellationToken stop)
    {
        var bytes = await GetContentAsync(Path, stop);
        Size = bytes.Length;
        return bytes;
    }
}
