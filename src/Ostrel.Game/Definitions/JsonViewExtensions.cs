using System.Globalization;

namespace Ostrel.Game.Definitions;

internal static class JsonViewExtensions
{
    public static ObjectType? ObjectType(this JsonView data, string key) => Definitions.ObjectType.From(data.Text(key));

    /// <summary>A comma-separated list of ids in one text.</summary>
    public static List<int> Ids(this JsonView data, string key) => Definition.GetValueIntArray(data.Text(key));

    /// <summary>For keys without which the record makes no sense: it is then skipped.</summary>
    public static string RequiredText(this JsonView data, string key) => data.Text(key) ?? throw Missing(key);

    /// <inheritdoc cref="RequiredText"/>
    public static List<T> RequiredList<T>(this JsonView data, string plural, string singular, Func<JsonView, T> read) =>
        data.ListOrNull(plural, singular, read) ?? throw Missing(plural);

    /// <summary>As <see cref="JsonView.List{T}"/>, with a warning when the plural name is there and holds no list.</summary>
    public static List<T> CheckedList<T>(this JsonView data, string plural, string singular, Func<JsonView, T> read) =>
        data.Element.GetObjectField(plural, mandatory: false)?.GetArrayField(singular) is null ? [] : data.List(plural, singular, read);

    /// <summary>A colour as a number or as text, also in the hexadecimal form "0xff8800".</summary>
    public static int Color(this JsonView data, string key)
    {
        var text = data.Text(key);
        return text is not null && text.StartsWith("0x", StringComparison.OrdinalIgnoreCase)
            ? int.TryParse(text.AsSpan(2), NumberStyles.HexNumber, CultureInfo.InvariantCulture, out var color) ? color : 0
            : NumberText.ParseInt(text);
    }

    /// <summary>Things that float are drawn at twice the extent that the data give.</summary>
    public static GVector3D ModelBounds(this JsonView data, bool required = true)
    {
        var bounds = Definition.GetValueVector3D(required ? data.RequiredText("bounds_max") : data.Text("bounds_max"));
        return new GVector3D(bounds.X * 2, bounds.Y * 2, bounds.Z * 2);
    }

    private static InvalidDataException Missing(string key) => new($"The key \"{key}\" is missing.");
}
