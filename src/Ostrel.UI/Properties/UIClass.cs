namespace Ostrel.UI;

/// <summary>The table of properties that layouts, states and tweens may reach by name on one class and its bases.</summary>
public sealed class UIClass
{
    private readonly Dictionary<string, UIProperty> _properties;

    public UIClass(string name, UIClass? parent, params UIProperty[] properties)
    {
        Name = name;
        Parent = parent;
        OwnProperties = properties;
        _properties = parent is null ? [] : new Dictionary<string, UIProperty>(parent._properties);
        foreach (var property in properties)
            _properties[property.Name] = property;
    }

    public string Name { get; }

    public UIClass? Parent { get; }

    public IReadOnlyList<UIProperty> OwnProperties { get; }

    public UIProperty? Find(string name) => _properties.GetValueOrDefault(name);
}
