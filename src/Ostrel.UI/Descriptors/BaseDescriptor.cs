namespace Ostrel.UI;

/// <summary>
/// The description of one object of a layout: its class, values, ids and children. It is read once; every view makes
/// its own objects from it.
/// </summary>
public class BaseDescriptor(string name, DescriptorFactory factory)
{
    private readonly UIClass? _class = factory.ClassOf(name);
    private readonly List<(UIProperty Property, DescribedValue Value)> _values = [];
    private readonly List<BaseDescriptor> _children = [];

    public string Name { get; } = name;

    /// <summary>Where it begins in its layout; 0 for what no layout has written.</summary>
    public int Line { get; set; }

    public string? ModelId { get; private set; }

    /// <summary>The values that change with the states of the view or of the control.</summary>
    public List<StatesMap>? AllStates { get; set; }

    public IReadOnlyList<BaseDescriptor> Children => _children;

    private IReadOnlyList<string> Ids { get; set; } = [];

    /// <summary>One id, or several parted by commas.</summary>
    public void SetId(string? id)
    {
        if (id is null)
            return;
        Ids = id.Split(',');
        ModelId = Ids[0];
    }

    public UIProperty? FindProperty(string property) => _class?.Find(property);

    public DescribedValue? FindValue(UIProperty property)
    {
        foreach (var (own, value) in _values)
        {
            if (own == property)
                return value;
        }
        return null;
    }

    public virtual void SetValue(string property, DescribedValue value) => _values.Add((
        FindProperty(property) ?? throw new UIError($"{Name} has no property {property}."),
        value));

    public void AddChild(BaseDescriptor child) => _children.Add(child);

    /// <summary>
    /// Makes the object with everything in it. References to other controls and the values of states follow when the
    /// whole view stands.
    /// </summary>
    public virtual object Instantiate(InstantiateContext context)
    {
        try
        {
            return Make(context);
        }
        catch (InvalidCastException error)
        {
            throw new UIError($"{Name} is given something of a wrong type (line {UIText.Of(Line)}): {error.Message}", cause: error) { Line = Line };
        }
    }

    private object Make(InstantiateContext context)
    {
        var instance = factory.Instantiate(Name, context.Factory);
        foreach (var (property, value) in _values)
        {
            if (value.Type == PropertyValueType.Reference)
                context.RegisterReference(instance, property, value);
            else
                property.SetValue(instance, value.Resolve(context));
        }
        foreach (var id in Ids)
            context.Components[id] = instance;
        foreach (var child in _children)
            ((ICanHaveChildren)instance).AddChild((IBaseControl)child.Instantiate(context));
        if (AllStates is not null)
            context.RegisterStates(instance, AllStates);
        return instance;
    }
}
