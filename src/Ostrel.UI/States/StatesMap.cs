using Devari2D;

namespace Ostrel.UI;

/// <summary>The values that one property of a description takes in different states.</summary>
public sealed class StatesMap(BaseDescriptor descriptor, UIProperty property)
{
    private static readonly Logger Log = Logger.Of<StatesMap>();

    private readonly List<Entry> _entries = [];

    public UIProperty Property { get; } = property;

    /// <summary>After <see cref="Compile"/> the values stand in the order in which they win.</summary>
    public IReadOnlyList<Entry> Entries => _entries;

    /// <summary>The value outside all listed states; null when the description gives none.</summary>
    public DescribedValue? Default { get; private set; }

    /// <summary>Some value depends on a state that the control switches by itself.</summary>
    public bool HasInternalStates { get; private set; }

    public bool UsesMouseOver { get; private set; }

    public void Add(IReadOnlyList<string> states, DescribedValue value)
    {
        _entries.Add(new Entry(states, value, default));
        HasInternalStates |= states.Any(ControlStates.IsInternalState);
        UsesMouseOver |= states.Contains(ControlStates.MouseOver);
    }

    public void RealizeDefaultValue()
    {
        Default = descriptor.FindValue(Property);
        if (Default is null)
            Log.Info($"Missing default value: {Property.Name}{(descriptor.ModelId is { } id ? " on " + id : "")}.");
    }

    /// <summary>Turns state names into bits, once all groups of the layout are known.</summary>
    public void Compile(StateGroups groups)
    {
        for (var i = 0; i < _entries.Count; i++)
            _entries[i] = _entries[i] with { Code = groups.Combine(_entries[i].States) };
        _entries.Sort(static (first, second) => second.Code.Value.CompareTo(first.Code.Value));
    }

    public readonly record struct Entry(IReadOnlyList<string> States, DescribedValue Value, StateCode Code);
}
