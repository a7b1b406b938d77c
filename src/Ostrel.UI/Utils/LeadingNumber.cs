/*
 * Cuts a text down to a prefix that the strict .NET parsers accept and reads it in the invariant
 * culture. ParseFloat shortens its candidate until one parses, while ParseInt finds the end of the
 * digits in one search. Without a number they return NaN and null.
 */
using System.Buffers;
using System.Globalization;

namespace Ostrel.UI;

/// <summary>Reads the number at the start of a text and ignores what follows it.</summary>
public static class LeadingNumber
{
    private static readonly SearchValues<char> HexDigits = SearchValues.Create("0123456789abcdefABCDEF");
    private static readonly SearchValues<char> FloatCharacters = SearchValues.Create("0123456789+-.eE");

    /// <summary>Not-a-number without one.</summary>
    public static double ParseFloat(ReadOnlySpan<char> text)
    {
        var number = text.TrimStart();
        // For "1.5em" the first candidate is "1.5e", which fails; the next, "1.5", is the result.
        for (var length = FloatLength(number); length > 0; length--)
        {
            if (double.TryParse(number[..length], NumberStyles.Float, CultureInfo.InvariantCulture, out var value))
                return value;
        }
        return double.NaN;
    }

    /// <summary>Decimal digits with an optional sign, or "0x" and hexadecimal digits; null without a digit.</summary>
    public static int? ParseInt(string? text)
    {
        var number = text.AsSpan().Trim();
        if (number.StartsWith("0x", StringComparison.OrdinalIgnoreCase))
        {
            var digits = number[2..];
            var end = digits.IndexOfAnyExcept(HexDigits);
            // Read as uint so that eight digits may use the top bit: "0xFFFFFFFF" gives -1. A
            // larger number or a bare "0x" gives null.
            return uint.TryParse(end < 0 ? digits : digits[..end], NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var hex)
                ? unchecked((int)hex)
                : null;
        }
        var signed = number.Length > 0 && number[0] is '-' or '+' ? 1 : 0;
        // The search skips the sign but the slice keeps it: "-12px" parses as "-12". A lone sign
        // or an overflow gives null.
        var stop = number[signed..].IndexOfAnyExceptInRange('0', '9');
        return int.TryParse(stop < 0 ? number : number[..(signed + stop)], NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var value)
            ? value
            : null;
    }

    private static int FloatLength(ReadOnlySpan<char> text)
    {
        var end = text.IndexOfAnyExcept(FloatCharacters);
        return end < 0 ? text.Length : end;
    }
}
