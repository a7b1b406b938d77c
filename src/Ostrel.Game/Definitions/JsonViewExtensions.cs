using Ostrel.Game.Foundation;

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

    private static InvalidDataException Missing(string key) => new($"The key \"{key}\" is missing.");
}
