using System.Xml;
using System.Xml.Linq;

namespace Ostrel.UI;

/// <summary>Reads the XML files of UI packages.</summary>
public static class XmlUtils
{
    private static readonly XmlReaderSettings Settings = new() { DtdProcessing = DtdProcessing.Ignore, XmlResolver = null };

    /// <summary>The document element. White space is kept, because it tells a text from an element that only holds others.</summary>
    public static XElement Parse(string text)
    {
        using var reader = XmlReader.Create(new StringReader(text), Settings);
        return XDocument.Load(reader, LoadOptions.PreserveWhitespace).Root!;
    }

    /// <summary>The trimmed text of the element, or of its first child of that name; null when there is none.</summary>
    public static string? GetText(XElement? element, string? childName = null)
    {
        var node = childName is null ? element : element?.Element(childName);
        return node?.FirstNode switch
        {
            null => null,
            XText text => text.Value.Trim(),
            XComment comment => comment.Value.Trim(),
            XElement => throw new UIError("Bad node type, unexpected Element"),
            _ => "",
        };
    }

    /// <summary>The number at the start of an attribute; not a number when it is missing or does not begin with one.</summary>
    public static double GetNumber(XElement element, string attribute) =>
        LeadingNumber.ParseFloat(element.Attribute(attribute)?.Value);
}
