using System.Text;
using System.Xml.Linq;

namespace Ostrel.Game.Services;

internal sealed class XMLLoader(AssetRequest request, ContentSource source) : BaseLoader(request, source)
{
    public static XDocument Parse(byte[] file)
    {
        using var stream = new MemoryStream(file);
        return XDocument.Load(stream);
    }

    protected override async Task<object> LoadAsync(CancellationToken stop)
    {
        (var document, Size) = await ReadAsync(
            Path + FileExtensions.Xml, static file => (Parse(file), Encoding.UTF8.GetCharCount(file)), stop);
        return document;
    }
}
