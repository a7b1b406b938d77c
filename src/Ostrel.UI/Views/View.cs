/*
 * Holds the live state of one built layout: its root control, its components by id, and the
 * current state of each state group. Setting CurrentState changes one group and passes the state
 * on to the state machine. Texts are looked up by component id, property and the groups'
 * non-default states, then cached until a state changes. Show fills the values into the text and
 * writes it to the component's property. Dispose ends the root and the state machine and empties
 * the component map.
 */
using Devari2D;

namespace Ostrel.UI;

/// <summary>One live view of a layout. It belongs to whoever asked for it.</summary>
public sealed class View : IView
{
    private static readonly Logger Log = Logger.Of<View>();

    private readonly ParsingContext _model;
    private readonly Dictionary<string, object> _components;
    private readonly string[] _currentStates;

    // For each group the state that its texts follow; none in the group's first state.
    private readonly string?[] _nonDefaultStates;
    private UIStateMachine? _stateMachine;

    // What was looked up since the states last changed: a countdown asks every second.
    private Dictionary<(object Component, string Property), string?>? _texts;

    internal View(IBaseControl root, Dictionary<string, object> components, UIStateMachine stateMachine, ParsingContext model)
    {
        Root = root;
        _components = components;
        _stateMachine = stateMachine;
        _model = model;
        _currentStates = [.. model.ParsedStates.Select(static group => group[0])];
        _nonDefaultStates = new string?[_currentStates.Length];
    }

    public IBaseControl Root { get; }

    /// <summary>The entries of the layout's "config".</summary>
    public Dictionary<string, string?>? Config { get; init; }

    public IReadOnlyDictionary<string, object> ComponentsMap => _components;

    public IReadOnlyList<string> States => _model.AllStates;

    public IReadOnlyList<string> CurrentStates => _currentStates;

    /// <summary>
    /// Reading gives the state of the first group, but setting looks for the group that holds the
    /// value. After a state of the second group is set, the getter still returns the first group's.
    /// </summary>
    public string? CurrentState
    {
        get => _currentStates[0];
        set
        {
            var group = value is null ? -1 : _model.ParsedStates.FindIndex(states => states.Contains(value));
            if (group < 0)
            {
                Log.Info("Unknown state: " + value);
                return;
            }
            // Repeating the first group's state does nothing; repeating one of a later group keeps
            // the cached texts but still reaches the state machine.
            if (group == 0 && _currentStates[0] == value)
                return;
            if (_currentStates[group] != value)
                _texts?.Clear();
            _currentStates[group] = value!;
            _nonDefaultStates[group] = value == _model.ParsedStates[group][0] ? null : value;
            _stateMachine?.SetState(value!);
        }
    }

    public bool IsCurrentState(string state) => Array.IndexOf(_currentStates, state) >= 0;

    public void ChangeStateToDefault() => CurrentState = ParsingContext.DefaultState;

    public string? GetLocalizedProperty(object component, string property)
    {
        // A missing text is cached as null too, so the walk through the components in IdOf is not
        // repeated for it.
        if (!(_texts ??= []).TryGetValue((component, property), out var text))
            _texts[(component, property)] = text = FindText(LocalizationKey(IdOf(component), property));
        return text;
    }

    public void UpdateLocalizedProperty(object component, string property, params IReadOnlyList<object?> values) =>
        Show(component, property, GetLocalizedProperty(component, property), values);

    public void UpdateLocalizedPropertyWithState(object component, string property, IReadOnlyList<object?> values, string state)
    {
        // This goes past the cache and the current states: it takes the text of the given state,
        // else the one without a state.
        var key = LocalizationKey(IdOf(component), property);
        var text = _model.Localization.GetValueOrDefault(key + UISerializer.GetStateSuffix([state]));
        Show(component, property, text ?? _model.Localization.GetValueOrDefault(key), values);
    }

    public void Dispose()
    {
        Root.Dispose();
        _components.Clear();
        _texts = null;
        _stateMachine?.Dispose();
        _stateMachine = null;
    }

    /// <summary>Controls without an id share one key for each property.</summary>
    internal static string LocalizationKey(string? id, string property) => $"{id}_{property}";

    private static void Show(object component, string property, string? text, IReadOnlyList<object?> values)
    {
        // Without a text the values themselves are shown, joined by commas.
        text = text is null ? string.Join(',', values.Select(UIText.Of)) : LocalizationUtil.ReplaceSpecials(text, values);
        if ((component as IHaveUIProperties)?.UIClass.Find(property) is { } target)
            target.SetValue(component, UISerializer.ParsePrimitive(target.TypeName, text));
    }

    private string? FindText(string key)
    {
        string? text = null;
        // The longest key is tried first. With three groups and only the second off its first
        // state, counts 3 and 1 are skipped, count 2 looks up the key with the suffix of the first
        // two groups, and the plain key comes last.
        for (var count = _nonDefaultStates.Length; count > 0 && text is null; count--)
        {
            // Without a state of its own the group adds nothing to the key.
            if (_nonDefaultStates[count - 1] is not null)
                text = _model.Localization.GetValueOrDefault(key + UISerializer.GetStateSuffix(_nonDefaultStates.Take(count)));
        }
        return text ?? _model.Localization.GetValueOrDefault(key);
    }

    private string? IdOf(object component)
    {
        foreach (var (id, known) in _components)
        {
            if (ReferenceEquals(known, component))
                return id;
        }
        return null;
    }
}
