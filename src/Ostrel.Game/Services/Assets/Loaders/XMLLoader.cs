/*
 * Parses XML files into documents off the calling thread, with Size counted in characters;
 * AtlasLoader uses the same Parse for its descriptions.
 */
using System.Text;
using System.Xml;
using System.Xml.Linq;

namespace Ostrel.Game.Services;

internal sealed class XMLLoader(AssetRequest request, ContentSource source) : BaseLoader(request, source)
{
    // Files from a server: a document type could define texts that grow without end.
    private static readonly XmlReaderSettings Settings = new() { DtdProcessing = DtdProcessing.Ignore, XmlResolver = null };

    /// <summary>
    /// Malformed text throws, upon which BaseLoader discards the stored copy, so that a later try
    /// does not read it again.
    /// </summary>
    public static XDocument Parse(byte[] file)
    {
        using var reader = XmlReader.Create(new MemoryStream(file), Settings);
        return XDocument.Load(reader);
    }

    protected override async Task<object> LoadAsync(CancellationToken stop)
    {
        (var document, Size) = await ReadAsync(
            Path + FileExtensions.Xml, static file => (Parse(file), Encoding.UTF8.GetCharCount(file)), stop);
        return document;
    }
}
