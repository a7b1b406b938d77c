namespace Ostrel.UI;

/// <summary>The properties that one class offers to layouts, and the names of their types.</summary>
public sealed class PropertyMap
{
    private readonly SortedDictionary<string, string?> _types = new(StringComparer.Ordinal);

    /// <summary>Everything the class table holds, bases included.</summary>
    public static PropertyMap Of(UIClass? type)
    {
        var map = new PropertyMap();
        for (; type is not null; type = type.Parent)
        {
            foreach (var property in type.OwnProperties)
                map._types.TryAdd(property.Name, property.TypeName);
        }
        return map;
    }

    public string? Get(string name) => _types.GetValueOrDefault(name);

    public void Set(string name, string? type) => _types[name] = type;

    public bool Exists(string name) => _types.ContainsKey(name);

    public string Serialize() => string.Join('\n', _types.Select(static pair => $"{pair.Key}\n{pair.Value}"));
}
