using System.Buffers;
using System.Text;
using System.Text.Json;

namespace Ostrel.Game.Foundation;

/// <summary>Reads the values of one JSON object by the rules of the game's data: what is missing is 0, false or null.</summary>
public readonly struct JsonView(JsonElement element)
{
    private const int LongestAsciiKey = 64;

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
    public bool Has(string key) => Get(key).ValueKind is not (JsonValueKind.Undefined or JsonValueKind.Null);

    /// <summary>A number with a fraction goes to the nearest whole one, halves to the even one.</summary>
    public int Int(string key) => ToInt(Get(key));

    /// <inheritdoc cref="Int"/>
    public static int ToInt(JsonElement value) => value.ValueKind switch
    {
        JsonValueKind.Number => value.TryGetInt32(out var whole) ? whole : (int)Math.Round(value.GetDouble()),
        JsonValueKind.String => NumberText.ParseInt(StringOf(value)),
        JsonValueKind.True => 1,
        _ => 0,
    };

    public double Number(string key) => ToNumber(Get(key));

    public static double ToNumber(JsonElement value) => value.ValueKind switch
    {
        JsonValueKind.Number => value.GetDouble(),
        JsonValueKind.String => NumberText.ParseNumber(StringOf(value)),
        JsonValueKind.True => 1,
        _ => 0,
    };

    /// <summary>A number to go on counting with: what is no finite number is 0.</summary>
    public double Amount(string key) => Number(key) is var number && double.IsFinite(number) ? number : 0;

    public string? Text(string key) => Value(key) switch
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
    public JsonElement? Value(string key) => Get(key) is { ValueKind: not (JsonValueKind.Undefined or JsonValueKind.Null) } value ? value : null;

    public JsonView? Object(string key) =>
        Get(key) is { ValueKind: JsonValueKind.Object } value ? new JsonView(value) : null;

    /// <summary>The objects of a plain list; an object that stands alone counts as a list of one.</summary>
    public IEnumerable<JsonView> Array(string key) => Get(key) switch
    {
        { ValueKind: JsonValueKind.Array } array => ItemsOf(array),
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
        if (Value(plural) is not { } holder)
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

    /// <summary>All at once, since walking a plain array is far quicker than asking an enumerator for each.</summary>
    private static JsonView[] ItemsOf(JsonElement array)
    {
        var items = new JsonView[array.GetArrayLength()];
        var count = 0;
        foreach (var item in array.EnumerateArray())
            items[count++] = new JsonView(item);
        return items;
    }

    /// <summary>Undefined when the key is missing. Nearly every key is short ASCII, which needs no encoder to become the bytes that are searched for.</summary>
    private JsonElement Get(string key)
    {
        if (element.ValueKind != JsonValueKind.Object)
            return default;
        Span<byte> name = stackalloc byte[LongestAsciiKey];
        return (Ascii.FromUtf16(key, name, out var length) == OperationStatus.Done
            ? element.TryGetProperty(name[..length], out var value)
            : element.TryGetProperty(key, out value)) ? value : default;
    }
}
