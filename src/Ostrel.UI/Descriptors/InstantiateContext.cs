namespace Ostrel.UI;

/// <summary>One view in the making: its controls by id, and what can only be set once all of them exist.</summary>
public sealed class InstantiateContext(UIFactory factory)
{
    private static readonly StateGroups OwnStates = new(ParsingContext.ControlGroups);

    private readonly List<(object Target, UIProperty Property, DescribedValue Value)> _references = [];
    private readonly List<(object Target, List<StatesMap> Maps)> _states = [];

    public UIFactory Factory { get; } = factory;

    public Dictionary<string, object> Components { get; } = [];

    public void RegisterReference(object target, UIProperty property, DescribedValue reference) =>
        _references.Add((target, property, reference));

    public void RegisterStates(object target, List<StatesMap> maps) => _states.Add((target, maps));

    /// <summary>Sets the properties that name other controls; an unknown id gives null.</summary>
    public void MapReferences()
    {
        foreach (var (target, property, reference) in _references)
            property.SetValue(target, reference.Resolve(this));
        _references.Clear();
    }

    /// <summary>Hands the values of states to the view's machine, or to one of the control's own when its own states count.</summary>
    public void MapStates(UIStateMachine? view, StateGroups? controlStates)
    {
        // What is made for a state may have states and references of its own.
        for (var i = 0; i < _states.Count; i++)
        {
            var (target, maps) = _states[i];
            UIStateMachine? own = null;
            foreach (var map in maps)
            {
                var machine = view;
                if (map.HasInternalStates)
                    machine = own ??= view is null ? new UIStateMachine(OwnStates) : new UIStateMachine(controlStates!, view);
                machine?.AddProperty(target, map, DefaultOf(target, map), ResolveAll(map));
            }
            if (own is not null)
                ((IHaveInternalState)target).InternalState = own;
        }
        _states.Clear();
        MapReferences();
    }

    /// <summary>An object that is described as the default was made with its owner, and so was one that is not described.</summary>
    private object? DefaultOf(object target, StatesMap map) => map.Default is { Type: not PropertyValueType.Descriptor } plain
        ? plain.Resolve(this)
        : map.Property.GetValue(target) ?? map.Default?.Resolve(this);

    private object?[] ResolveAll(StatesMap map)
    {
        var values = new object?[map.Entries.Count];
        for (var i = 0; i < values.Length; i++)
            values[i] = map.Entries[i].Value.Resolve(this);
        return values;
    }
}
