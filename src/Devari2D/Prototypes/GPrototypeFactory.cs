using System.Reflection;

namespace Devari2D;

/// <summary>Knows classes by the names that prototypes give them, and carries values between objects and prototypes.</summary>
public static class GPrototypeFactory
{
    private static Lazy<Dictionary<string, Type>> _classes = new([]);

    /// <summary>The table is only read when a name is first asked for.</summary>
    public static void Init(IEnumerable<KeyValuePair<string, Type>> table) => _classes = new(() => new Dictionary<string, Type>(table));

    public static Type? GetPrototypeClass(string name) => _classes.Value.GetValueOrDefault(name);

    public static GPrototype GetPrototype(this IGPrototypable instance, GPrototype? prototype = null)
    {
        prototype ??= new GPrototype();
        foreach (var level in LevelsOf(instance))
            prototype.Levels[level.Name] = PropertiesOf(level).ToDictionary(static property => property.Name, property => property.GetValue(instance));
        return prototype;
    }

    /// <summary>The bases come first. What the prototype does not name stays as it is.</summary>
    public static void BindPrototype(this IGPrototypable instance, GPrototype prototype)
    {
        foreach (var level in LevelsOf(instance).Reverse())
        {
            foreach (var property in PropertiesOf(level))
            {
                if (prototype.Levels.TryGetValue(level.Name, out var values) && values.TryGetValue(property.Name, out var value))
                    property.SetValue(instance, value);
            }
        }
    }

    private static IEnumerable<Type> LevelsOf(IGPrototypable instance)
    {
        for (var level = instance.GetType(); typeof(IGPrototypable).IsAssignableFrom(level); level = level.BaseType)
            yield return level;
    }

    private static IEnumerable<PropertyInfo> PropertiesOf(Type level) => level
        .GetProperties(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly)
        .Where(static property => property.IsDefined(typeof(GPrototypePropertyAttribute)));
}
