namespace Ostrel.UI;

public static class LocalizationUtil
{
    public const string Placeholder = "%s";

    /// <summary>Puts the values in the places of "%s", in order. A value is never searched for further places.</summary>
    public static string ReplaceSpecials(string text, IReadOnlyList<object?>? values)
    {
        if (values is null)
            return text;
        var from = 0;
        foreach (var value in values)
        {
            var place = text.IndexOf(Placeholder, from, StringComparison.Ordinal);
            if (place < 0)
                break;
            var inserted = UIText.Of(value);
            text = string.Concat(text.AsSpan(0, place), inserted, text.AsSpan(place + Placeholder.Length));
            from = place + inserted.Length;
        }
        return text;
    }

    /// <summary>Shows the text with one value in the place of its "%s", or without a text the value alone. It makes no string.</summary>
    public static void Write(this IHaveText control, string? text, ReadOnlySpan<char> value)
    {
        text ??= Placeholder;
        var place = text.IndexOf(Placeholder, StringComparison.Ordinal);
        if (place < 0)
        {
            control.Text = text;
            return;
        }
        Span<char> filled = stackalloc char[text.Length - Placeholder.Length + value.Length];
        filled.TryWrite($"{text.AsSpan(0, place)}{value}{text.AsSpan(place + Placeholder.Length)}", out _);
        control.Write(filled);
    }
}
