using System.Globalization;
using System.Text.Json;

namespace Ostrel.Game.Foundation;

/// <summary>
/// Numbers of a saved row. A missing one is 0, but something that is no number makes the row unreadable:
/// read as 0 it would be saved as 0, and the true value would be gone for good.
/// </summary>
public static class SavedRow
{
    /// <exception cref="InvalidDataException">The value is no number.</exception>
    public static int SavedInt(this JsonView row, string key) => JsonView.ToInt(row.Checked(key));

    /// <inheritdoc cref="SavedInt"/>
    public static double SavedNumber(this JsonView row, string key) => JsonView.ToNumber(row.Checked(key));

    private static JsonElement Checked(this JsonView row, string key) => row.Value(key) switch
    {
        null => default,
        { ValueKind: JsonValueKind.True or JsonValueKind.False } flag => flag,
        { ValueKind: JsonValueKind.Number } number when number.TryGetInt32(out _) || double.IsFinite(number.GetDouble()) => number,
        { ValueKind: JsonValueKind.String } text
            when double.TryParse(text.GetString(), CultureInfo.InvariantCulture, out var number) && double.IsFinite(number) => text,
        _ => throw new InvalidDataException($"\"{key}\" is no number."),
    };
}
