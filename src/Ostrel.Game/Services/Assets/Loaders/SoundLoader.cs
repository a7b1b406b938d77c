/*
 * Opens a clip by the path of its stored file instead of its bytes, and leaves Size at zero.
 */
namespace Ostrel.Game.Services;

internal sealed class SoundLoader(AssetRequest request, ContentSource source) : BaseLoader(request, source)
{
    protected override async Task<object> LoadAsync(CancellationToken stop)
    {
        var file = await GetStoredFileAsync(Path + FileExtensions.Sound, stop);
        return await Workers.Run(() => GAudioClip.Open(file), stop);
    }
}
