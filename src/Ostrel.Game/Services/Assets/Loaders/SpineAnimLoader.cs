/*
 * Loads the skeleton, the atlas text and the page one after another from one path with three
 * extensions.
 */
using System.Text;

namespace Ostrel.Game.Services;

internal sealed class SpineAnimLoader(AssetRequest request, ContentSource source) : BaseLoader(request, source)
{
    protected override async Task<object> LoadAsync(CancellationToken stop)
    {
        var anim = await GetContentAsync(Path + FileExtensions.Json, stop);
        var atlas = await GetContentAsync(Path + FileExtensions.Atlas, stop);
        var texture = await GetTextureAsync(Request.Key, Path, stop, mipmaps: false);
        // Files of 1000 and 500 bytes with a 256 x 256 page give 1500 + 262144 = 263644.
        Size = anim.Length + atlas.Length + SizeOf(texture);
        return new SpineData(Encoding.UTF8.GetString(anim), Encoding.UTF8.GetString(atlas), texture);
    }
}
