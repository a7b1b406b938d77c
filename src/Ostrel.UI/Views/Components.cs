using System.Collections.Concurrent;
using System.Reflection;
using Devari2D;

namespace Ostrel.UI;

/// <summary>Gives the controls of a view to the <see cref="ComponentAttribute"/> fields of its controller.</summary>
public static class Components
{
    private static readonly Logger Log = Logger.Of(typeof(Components));
    private static readonly ConcurrentDictionary<Type, FieldInfo[]> Fields = new();

    /// <summary>A control that is missing or of another kind leaves its field as it is; one that must be there is logged.</summary>
    public static void Map(object controller, IReadOnlyDictionary<string, object>? components)
    {
        foreach (var field in FieldsOf(controller.GetType()))
        {
            if (components?.GetValueOrDefault(field.Name) is { } component && field.FieldType.IsInstanceOfType(component))
                field.SetValue(controller, component);
            else if (!IsOptional(field))
                Log.Warn("{0} finds no {1} {2}", controller.GetType().Name, field.FieldType.Name, field.Name);
        }
    }

    /// <summary>The bound fields of a controller class, those of its bases first. Tools check layouts against them.</summary>
    public static IReadOnlyList<FieldInfo> FieldsOf(Type controller) => Fields.GetOrAdd(controller, static type => [.. Find(type)]);

    public static bool IsOptional(FieldInfo field) =>
        new NullabilityInfoContext().Create(field).WriteState == NullabilityState.Nullable;

    private static IEnumerable<FieldInfo> Find(Type? type)
    {
        if (type is null)
            return [];
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        return Find(type.BaseType).Concat(type.GetFields(own).Where(static field => field.IsDefined(typeof(ComponentAttribute))));
    }
}
