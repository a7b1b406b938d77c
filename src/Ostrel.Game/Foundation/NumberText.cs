using System.Globalization;

namespace Ostrel.Game.Foundation;

/// <summary>Numbers as they stand in data texts, where an unfinished or spoilt number is no error.</summary>
public static class NumberText
{
    /// <summary>The leading whole number: "12px" is 12, "1.5" is 1. A text without one, or with a blank behind its digits, is 0.</summary>
    public static int ParseInt(ReadOnlySpan<char> text)
    {
        text = text.TrimStart();
        var negative = text is ['-', ..];
        if (text is ['-' or '+', ..])
            text = text[1..];
        long value = 0;
        foreach (var character in text)
        {
            if (char.IsWhiteSpace(character))
                return 0;
            if (!char.IsAsciiDigit(character))
                break;
            value = Math.Min(value * 10 + (character - '0'), uint.MaxValue);
        }
        return (int)Math.Clamp(negative ? -value : value, int.MinValue, int.MaxValue);
    }

    /// <summary>The longest number at the start of the text, or not-a-number.</summary>
    public static double ParseNumber(ReadOnlySpan<char> text)
    {
        text = text.TrimStart();
        return double.TryParse(text[..NumberLength(text)], NumberStyles.Float, CultureInfo.InvariantCulture, out var value)
            ? value
            : double.NaN;
    }

    private static int NumberLength(ReadOnlySpan<char> text)
    {
        var length = text is ['-' or '+', ..] ? 1 : 0;
        length += Digits(text[length..]);
        if (length < text.Length && text[length] == '.')
            length += 1 + Digits(text[(length + 1)..]);
        if (length < text.Length && text[length] is 'e' or 'E')
        {
            var sign = length + 1 < text.Length && text[length + 1] is '-' or '+' ? 1 : 0;
            var exponent = Digits(text[(length + 1 + sign)..]);
            if (exponent > 0)
                length += 1 + sign + exponent;
        }
        return length;
    }

    private static int Digits(ReadOnlySpan<char> text)
    {
        var end = text.IndexOfAnyExceptInRange('0', '9');
        return end < 0 ? text.Length : end;
    }
}
