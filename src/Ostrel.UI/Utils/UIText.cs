/*
 * Formats in the invariant culture, so 1.5 is "1.5" under any system language.
 */
using System.Globalization;

namespace Ostrel.UI;

/// <summary>Values as the texts that labels show.</summary>
public static class UIText
{
    public static string Of(int value) => value.ToString(CultureInfo.InvariantCulture);

    public static string Of(double value) => value.ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// Null gives an empty text, as does a ToString that returns null.
    /// </summary>
    public static string Of(object? value) => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";
}
