using System.Diagnostics.CodeAnalysis;
using System.Reflection;

namespace Ostrel.UI;

/// <summary>Puts the controls of a view into the fields that are marked for them.</summary>
public static class ComponentBinder
{
    private const BindingFlags Declared =
        BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly Dictionary<Type, Binding[]> Bindings = [];

    /// <summary>A control that a field needs and the layout does not have is an error; a nullable field stays empty.</summary>
    public static void Bind(object target, IReadOnlyDictionary<string, object> components)
    {
        var type = target.GetType();
        if (!Bindings.TryGetValue(type, out var bindings))
            Bindings.Add(type, bindings = Find(type));
        foreach (var (field, optional) in bindings)
        {
            if (components.TryGetValue(field.Name, out var component) && field.FieldType.IsInstanceOfType(component))
                field.SetValue(target, component);
            else if (!optional)
                throw new UIError($"{type.Name} needs a {field.FieldType.Name} named {field.Name}.");
        }
    }

    /// <summary>The controls that a class asks of its layout.</summary>
    public static IEnumerable<(string Id, Type Kind, bool Optional)> FieldsOf(Type type) =>
        Find(type).Select(static binding => (binding.Field.Name, binding.Field.FieldType, binding.Optional));

    // The fields of the base classes come first.
    [SuppressMessage("Trimming", "IL2070", Justification = "The marked fields are kept with their classes.")]
    private static Binding[] Find(Type type)
    {
        var nullability = new NullabilityInfoContext();
        var bindings = new List<Binding>();
        for (var current = type; current is not null && current != typeof(object); current = current.BaseType)
        {
            bindings.InsertRange(0, current.GetFields(Declared)
                .Where(static field => field.IsDefined(typeof(ComponentAttribute)))
                .Select(field => new Binding(field, nullability.Create(field).ReadState == NullabilityState.Nullable)));
        }
        return [.. bindings];
    }

    private readonly record struct Binding(FieldInfo Field, bool Optional);
}
