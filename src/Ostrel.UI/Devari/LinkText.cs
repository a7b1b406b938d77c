namespace Ostrel.UI;

/// <summary>Shows "@caption@https://address@" in a text as the plain address.</summary>
internal static class LinkText
{
    private const char Mark = '@';

    /// <summary>Changes the first link only; a link without an end stays as it is.</summary>
    public static string? Show(string? text)
    {
        if (text is null)
            return null;
        var address = text.IndexOf("@http://", StringComparison.Ordinal);
        if (address < 0)
            address = text.IndexOf("@https://", StringComparison.Ordinal);
        var end = address < 0 ? -1 : text.IndexOf(Mark, address + 1);
        var start = address < 1 ? -1 : text.LastIndexOf(Mark, address - 1);
        if (end < 0)
            return text;
        // A link without a caption begins at its address.
        if (start < 0)
            return string.Concat(text.AsSpan(0, address), text.AsSpan(address + 1, end - address - 1), text.AsSpan(end + 1));
        // The blank before the link goes with its caption.
        var before = start > 0 && text[start - 1] == ' ' ? start - 1 : start;
        return string.Concat(text.AsSpan(0, before), text.AsSpan(address + 1, end - address - 1), text.AsSpan(end + 1));
    }
}
