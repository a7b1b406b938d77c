namespace Ostrel.UI;

/// <summary>A value as a layout gives it.</summary>
public readonly record struct DescribedValue(object? Value, PropertyValueType Type)
{
    /// <summary>The value for one view: the same object, a new one, or another control of the view.</summary>
    public object? Resolve(InstantiateContext context) => Type switch
    {
        PropertyValueType.Descriptor => ((BaseDescriptor)Value!).Instantiate(context),
        PropertyValueType.Reference => context.Components.GetValueOrDefault((string)Value!),
        _ => Value,
    };
}
