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
    public static double ParseNumber(ReadOnlySpan<char> text) => LeadingNumber.ParseFloat(text);
}
