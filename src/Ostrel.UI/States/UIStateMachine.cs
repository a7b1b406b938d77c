using Devari2D;

namespace Ostrel.UI;

/// <summary>
/// The active states of one view, or of one control together with its view, and the properties that follow them.
/// A property is written only when another value wins.
/// </summary>
public sealed class UIStateMachine : IDisposable
{
    private const int DefaultValue = -1;

    private readonly StateGroups _groups;
    private readonly UIStateMachine? _view;
    private readonly List<UIStateMachine> _followers = [];
    private readonly List<StatefulProperty> _properties = [];
    private UISignal0? _interactionObservers;
    private uint _current;

    public UIStateMachine(StateGroups groups) => _groups = groups;

    /// <summary>A control's own states in front of those of its view. The view's groups are the last ones of both.</summary>
    public UIStateMachine(StateGroups groups, UIStateMachine view)
    {
        _groups = groups;
        _view = view;
        _current = view._current;
        view._followers.Add(this);
    }

    /// <summary>Some value depends on the pointer being over the control.</summary>
    public bool Interaction { get; private set; }

    /// <summary>Fires once, when the first such value arrives.</summary>
    public UISignal0 InteractionObservers => _interactionObservers ??= new UISignal0();

    /// <summary>Adds a property that has its default now, with its other values in the order of the map.</summary>
    public void AddProperty(object target, StatesMap map, object? defaultValue, object?[] values)
    {
        var property = new StatefulProperty(target, map, defaultValue, values);
        _properties.Add(property);
        property.Update(_current);
        if (Interaction || !map.UsesMouseOver)
            return;
        Interaction = true;
        _interactionObservers?.Dispatch();
    }

    public void SetState(string name)
    {
        var state = _groups[name];
        Change((_current & ~state.Mask) | state.Value);
    }

    public void Dispose()
    {
        _interactionObservers?.RemoveAll();
        _view?._followers.Remove(this);
        while (_followers.Count > 0)
            _followers[^1].Dispose();
        foreach (var property in _properties)
            property.Dispose();
        _properties.Clear();
    }

    private void Change(uint current)
    {
        if (_current == current)
            return;
        var changed = _current ^ current;
        _current = current;
        // A property that is written may make somebody change the state again, or end the view.
        for (var i = 0; i < _properties.Count; i++)
            _properties[i].Update(_current);
        for (var i = 0; i < _followers.Count; i++)
            _followers[i].Change(_followers[i]._current ^ changed);
    }

    private sealed class StatefulProperty(object target, StatesMap map, object? defaultValue, object?[] values)
    {
        // The default was set when the object was made.
        private int _winner = DefaultValue;

        public void Update(uint current)
        {
            var winner = DefaultValue;
            for (var i = 0; i < values.Length && winner == DefaultValue; i++)
            {
                if (map.Entries[i].Code.IsActive(current))
                    winner = i;
            }
            var written = ValueOf(_winner);
            _winner = winner;
            if (!Equals(written, ValueOf(winner)))
                map.Property.SetValue(target, ValueOf(winner));
        }

        /// <summary>Ends the controls that were made for this property and are not shown now.</summary>
        public void Dispose()
        {
            if (map.Default is { Type: PropertyValueType.Descriptor })
                (defaultValue as IBaseControl)?.Dispose();
            for (var i = 0; i < values.Length; i++)
            {
                if (map.Entries[i].Value.Type == PropertyValueType.Descriptor)
                    (values[i] as IBaseControl)?.Dispose();
            }
        }

        private object? ValueOf(int winner) => winner == DefaultValue ? defaultValue : values[winner];
    }
}
