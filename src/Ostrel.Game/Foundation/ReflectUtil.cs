/*
 * Reads typed values out of JSON whose fields may come as native values or as texts. The typed
 * getters look a field up through Find, which relies on GetField, and then choose a conversion by
 * the kind of the value. A field that is absent is thereby kept apart from one that holds JSON
 * null, which each getter treats in its own way. A kind that a getter cannot convert ends in
 * Invalid, which warns and passes the default on. The only state is the logger.
 */
using System.Globalization;
using System.Text.Json;

namespace Ostrel.Game.Foundation;

/// <summary>
/// Reads fields of parsed JSON in every form in which the server writes them. A missing or unusable field gives a
/// warning and the default, never an error.
/// </summary>
public static class ReflectUtil
{
    private static readonly Logger Log = Logger.Of(typeof(ReflectUtil));

    /// <summary>The whole number in the text, in any usual notation, or the default.</summary>
    public static int StringToInt(string? value, int defaultValue = 0) =>
        int.TryParse(value, NumberStyles.Any, CultureInfo.InvariantCulture, out var number) ? number : defaultValue;

    /// <summary>The number in the text, in any usual notation, or the default.</summary>
    public static double StringToFloat(string? value, double defaultValue = double.NaN) =>
        double.TryParse(value, NumberStyles.Any, CultureInfo.InvariantCulture, out var number) ? number : defaultValue;

    /// <summary>An array has the fields "0", "1" and so on.</summary>
    public static bool HasField(this JsonElement o, string name) => o.ValueKind switch
    {
        JsonValueKind.Object => o.TryGetProperty(name, out _),
        JsonValueKind.Array => o.GetArrayLength() > 0 && StringToInt(name) < o.GetArrayLength(),
        _ => false,
    };

    /// <summary>
    /// Null means that there is no such field. A field that holds JSON null still comes back, as an
    /// element of kind Null.
    /// </summary>
    public static JsonElement? GetField(this JsonElement o, string name)
    {
        // For an array the name is an index, so "2" gives the third item; the bounds are checked
        // first because the indexer throws outside them.
        if (o.ValueKind == JsonValueKind.Array)
            return StringToInt(name) is var index && index >= 0 && index < o.GetArrayLength() ? o[index] : null;
        // The kind is tested first, since TryGetProperty throws on anything but an object.
        return o.ValueKind == JsonValueKind.Object && o.TryGetProperty(name, out var value) ? value : null;
    }

    /// <summary>
    /// Hands over the value whatever its kind, so the caller must check ValueKind itself, also for
    /// JSON null.
    /// </summary>
    public static JsonElement? GetDynamicField(this JsonElement o, string field, bool mandatory = true) =>
        Find(o, field, mandatory);

    public static bool GetBoolField(this JsonElement o, string field, bool mandatory = true, bool defaultValue = false)
    {
        if (Find(o, field, mandatory) is not { } value)
            return defaultValue;
        // The number 1 is true and other whole numbers are false, while 1.5 fails IsInt and falls
        // through to the warning. Texts other than "1" and "true" are false without a warning, and
        // case counts: "True" is false. JSON null ends in the last arm.
        return value.ValueKind switch
        {
            JsonValueKind.True => true,
            JsonValueKind.False => false,
            JsonValueKind.Number when IsInt(value, out var number) => number == 1,
            JsonValueKind.String => value.GetString() is "1" or "true",
            _ => Invalid(field, "bool", defaultValue),
        };
    }

    /// <summary>A fraction is cut off.</summary>
    public static int GetIntField(this JsonElement o, string field, bool mandatory = true, int defaultValue = 0)
    {
        if (Find(o, field, mandatory) is not { } value)
            return defaultValue;
        // The cast cuts towards zero, so 2.9 gives 2 and -2.9 gives -2, whereas JsonView.ToInt
        // rounds 2.9 to 3.
        return value.ValueKind switch
        {
            JsonValueKind.Number => (int)value.GetDouble(),
            JsonValueKind.String => StringToInt(value.GetString()),
            _ => Invalid(field, "int", defaultValue),
        };
    }

    public static double GetFloatField(this JsonElement o, string field, bool mandatory = true, double defaultValue = 0)
    {
        if (Find(o, field, mandatory) is not { } value)
            return defaultValue;
        // Texts are read by the invariant culture, so "1,234.5" is 1234.5 on every machine.
        return value.ValueKind switch
        {
            JsonValueKind.Number => value.GetDouble(),
            JsonValueKind.String => StringToFloat(value.GetString()),
            _ => Invalid(field, "float", defaultValue),
        };
    }

    public static string? GetStringField(this JsonElement o, string field, bool mandatory = true, string? defaultValue = null)
    {
        if (Find(o, field, mandatory) is not { } value)
            return defaultValue;
        // JSON null is a valid answer here: it gives null, not the default, and no warning. A
        // number is written anew from its double, so 1.50 becomes "1.5".
        return value.ValueKind switch
        {
            JsonValueKind.Null => null,
            JsonValueKind.String => value.GetString(),
            JsonValueKind.Number => value.GetDouble().ToString(CultureInfo.InvariantCulture),
            _ => Invalid(field, "string", defaultValue),
        };
    }

    public static JsonElement? GetObjectField(this JsonElement o, string field, bool mandatory = true) =>
        Find(o, field, mandatory) is { } value ? OfKind(value, JsonValueKind.Object, field, "object") : null;

    public static JsonElement? GetArrayField(this JsonElement o, string field, bool mandatory = true) =>
        Find(o, field, mandatory) is { } value ? OfKind(value, JsonValueKind.Array, field, "array") : null;

    /// <summary>
    /// The mandatory flag decides only whether an absent field is logged; the answer is null either
    /// way. JSON null counts as found and is left to the caller.
    /// </summary>
    private static JsonElement? Find(JsonElement o, string field, bool mandatory)
    {
        if (o.GetField(field) is { } value)
            return value;
        if (mandatory)
            Log.Warn("Mandatory field \"{0}\" is not defined!", field);
        return null;
    }

    private static JsonElement? OfKind(JsonElement value, JsonValueKind kind, string field, string kindName)
    {
        // JSON null stands for "no object" or "no array" and passes without a warning, even for a
        // mandatory field.
        if (value.ValueKind == JsonValueKind.Null)
            return null;
        return value.ValueKind == kind ? value : Invalid<JsonElement?>(field, kindName, null);
    }

    /// <summary>
    /// True when the number survives the trip through int unchanged: 1.0 does, while 1.5 becomes 1
    /// and differs, as does anything beyond the range of int.
    /// </summary>
    private static bool IsInt(JsonElement value, out int number)
    {
        var exact = value.GetDouble();
        number = (int)exact;
        return number == exact;
    }

    /// <summary>
    /// Returns the default so that it can stand as a switch arm for any result type.
    /// </summary>
    private static T Invalid<T>(string field, string kind, T defaultValue)
    {
        Log.Warn("Field \"{0}\" does not contains valid {1} value!", field, kind);
        return defaultValue;
    }
}
