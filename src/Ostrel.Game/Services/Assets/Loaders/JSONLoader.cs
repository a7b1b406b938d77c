/*
 * Parses a JSON file off the calling thread and measures its size in decoded characters, not in
 * bytes.
 */
using System.Text;
using System.Text.Json;

namespace Ostrel.Game.Services;

internal sealed class JSONLoader(AssetRequest request, ContentSource source) : BaseLoader(request, source)
{
    protected override async Task<object> LoadAsync(CancellationToken stop)
    {
        (var json, Size) = await ReadAsync(
            Path + FileExtensions.Json, static file => (JsonElement.Parse(file), Encoding.UTF8.GetCharCount(file)), stop);
        return json;
    }
}
