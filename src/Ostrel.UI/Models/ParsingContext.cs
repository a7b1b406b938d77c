namespace Ostrel.UI;

/// <summary>What is gathered while one layout is read: its states, the values that depend on them, and its texts.</summary>
public sealed class ParsingContext
{
    public const string DefaultState = "default";

    /// <summary>The states that a control switches by itself, before those of its view.</summary>
    internal static readonly IReadOnlyList<IReadOnlyList<string>> ControlGroups =
    [
        [ControlStates.Enabled, ControlStates.Disabled],
        [ControlStates.Unselected, ControlStates.Selected],
        [ControlStates.MouseOut, ControlStates.MouseOver],
    ];

    private readonly List<StatesMap> _statesMaps = [];

    /// <summary>The groups of states; the first one holds the base states and begins with "default".</summary>
    public List<List<string>> ParsedStates { get; private set; } = [[DefaultState]];

    /// <summary>Every state of the view, in the order in which the layout names them.</summary>
    public List<string> AllStates { get; } = [];

    /// <summary>Texts by control, property and state.</summary>
    public Dictionary<string, string> Localization { get; } = [];

    public StateGroups ViewStateGroups { get; private set; } = null!;

    public StateGroups ControlStateGroups { get; private set; } = null!;

    public void SetStates(List<List<string>> groups) => ParsedStates = groups;

    public StatesMap GetStates(BaseDescriptor descriptor, UIProperty property)
    {
        descriptor.AllStates ??= [];
        if (descriptor.AllStates.Find(known => known.Property == property) is { } map)
            return map;
        map = new StatesMap(descriptor, property);
        descriptor.AllStates.Add(map);
        _statesMaps.Add(map);
        return map;
    }

    /// <summary>
    /// Ends the reading: states that are used without being declared join the base states, and every value that depends
    /// on states gets its default.
    /// </summary>
    public void Complete()
    {
        foreach (var group in ParsedStates)
            AddStates(group);
        var declared = AllStates.Count;
        foreach (var map in _statesMaps)
        {
            foreach (var entry in map.Entries)
                AddStates(entry.States);
        }
        ParsedStates[0].AddRange(AllStates.Skip(declared));
        ViewStateGroups = new StateGroups(ParsedStates);
        ControlStateGroups = new StateGroups([.. ControlGroups, .. ParsedStates]);
        foreach (var map in _statesMaps)
        {
            map.RealizeDefaultValue();
            map.Compile(map.HasInternalStates ? ControlStateGroups : ViewStateGroups);
        }
    }

    private void AddStates(IEnumerable<string> states)
    {
        foreach (var state in states)
        {
            if (!ControlStates.IsInternalState(state) && !AllStates.Contains(state))
                AllStates.Add(state);
        }
    }
}
