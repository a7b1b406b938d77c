namespace Ostrel.Game.Services;

internal sealed class ZipLoader(AssetRequest request, ContentSource source) : BaseLoader(request, source)
{
    protected override async Task<object> LoadAsync(CancellationToken stop)
    {
        var bytes = await GetContentAsync(Path, stop);
        // A cut archive shows here, where it can still be loaded again.
        ZipReader.GetEntries(bytes);
        Size = bytes.Length;
        return new ZipReader(bytes);
    }
}
