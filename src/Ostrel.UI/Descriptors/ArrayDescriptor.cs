/*
 * Collects the values given to SetValue in call order, ignoring their property names, and resolves
 * them anew against the context on each Instantiate into a fresh list, empty if there were none.
 */
namespace Ostrel.UI;

/// <summary>A list: the names of its items play no part.</summary>
public sealed class ArrayDescriptor(DescriptorFactory factory) : BaseDescriptor(ClassName, factory)
{
    public const string ClassName = "Array";

    private readonly List<DescribedValue> _items = [];

    public override void SetValue(string property, DescribedValue value) => _items.Add(value);

    public override object Instantiate(InstantiateContext context)
    {
        var items = new List<object?>(_items.Count);
        foreach (var item in _items)
            items.Add(item.Resolve(context));
        return items;
    }
}
