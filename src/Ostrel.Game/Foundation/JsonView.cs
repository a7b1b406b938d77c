using System.Text.Json;

namespace Ostrel.Game.Foundation;

/// <summary>Reads the values of one JSON object by the rules of the game's data: what is missing is 0, false or null.</summary>
public readonly struct JsonView(JsonElement element)
{
    public JsonElement Element => element;

    /// <summary>The object that a text holds; null when it is anything else.</summary>
    public static JsonView? Parse(string text)
    {
        try
        {
            return JsonElement.Parse(text) is { ValueKind: JsonValueKind.Object } data ? new JsonView(data) : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    /// <summary>Whether the key is there with a value.</summary>
    public bool Has(string key) => Get(key) is not null;

    /// <summary>A number with a fraction goes to the nearest whole one, halves to the even one.</summary>
    public int Int(string key) => ToInt(Get(key));

    /// <inheritdoc cref="Int"/>
    public static int ToInt(JsonElement? value) => value switch
    {
        { ValueKind: JsonValueKind.Number } number => number.TryGetInt32(out var whole) ? whole : (int)Math.Round(number.GetDouble()),
        { ValueKind: JsonValueKind.String } text => NumberText.ParseInt(StringOf(text)),
        { ValueKind: JsonValueKind.True } => 1,
        _ => 0,
    };

    public double Number(string key) => Get(key) switch
    {
        { ValueKind: JsonValueKind.Number } number => number.GetDouble(),
        { ValueKind: JsonValueKind.String } text => NumberText.ParseNumber(StringOf(text)),
        { ValueKind: JsonValueKind.True } => 1,
        _ => 0,
    };

    /// <summary>A number to go on counting with: what is no finite number is 0.</summary>
    public double Amount(string key) => Number(key) is var number && double.IsFinite(number) ? number : 0;

    public string? Text(string key) => Get(key) switch
    {
        null => null,
        { ValueKind: JsonValueKind.String } text => StringOf(text),
        { } value => value.ToString(),
    };

    /// <summary>Only the number 1 (or true) switches a flag on.</summary>
    public bool Flag(string key) => Get(key) switch
    {
        { ValueKind: JsonValueKind.Number } number => number.GetDouble() == 1,
        { ValueKind: JsonValueKind.True } => true,
        _ => false,
    };

    /// <summary>The value as it stands.</summary>
    public JsonElement? Value(string key) => Get(key);

    public JsonView? Object(string key) =>
        Get(key) is { ValueKind: JsonValueKind.Object } value ? new JsonView(value) : null;

    /// <summary>The objects of a plain list; an object that stands alone counts as a list of one.</summary>
    public IEnumerable<JsonView> Array(string key) => Get(key) switch
    {
        { ValueKind: JsonValueKind.Array } array => array.EnumerateArray().Select(static item => new JsonView(item)),
        { ValueKind: JsonValueKind.Object } single => [new JsonView(single)],
        _ => [],
    };

    /// <summary>The texts of a plain list.</summary>
    public IEnumerable<string> Texts(string key) => Array(key).Select(static item => item.Element.ToString());

    /// <summary>The records of a list, which stands as an array under its singular name in an object under its plural name.</summary>
    public List<T> List<T>(string plural, string singular, Func<JsonView, T> read) =>
        ListOrNull(plural, singular, read) ?? [];

    /// <summary>As <see cref="List{T}"/>, but null when the plural name is missing.</summary>
    public List<T>? ListOrNull<T>(string plural, string singular, Func<JsonView, T> read)
    {
        if (Get(plural) is not { } holder)
            return null;
        if (new JsonView(holder).Get(singular) is not { ValueKind: JsonValueKind.Array } array)
            return [];
        var records = new List<T>(array.GetArrayLength());
        foreach (var item in array.EnumerateArray())
            records.Add(read(new JsonView(item)));
        return records;
    }

    /// <summary>JSON can spell half a character, which no text can hold: that counts as missing.</summary>
    private static string? StringOf(JsonElement text)
    {
        try
        {
            return text.GetString();
        }
        catch (InvalidOperationException)
        {
            return null;
        }
    }

    private JsonElement? Get(string key) =>
        element.ValueKind == JsonValueKind.Object
        && element.TryGetProperty(key, out var value)
        && value.ValueKind != JsonValueKind.Null
            ? value
            : null;
}
