/*
 * Holds the index of the selected control and keeps the controls' own Selected flags in step with
 * it. A control that is switched on reports to its Entry, which sets Index; the Index setter then
 * switches the others off and notifies listeners. Entries are only appended or all cleared
 * together, so the position stored in each stays valid.
 */
using Devari2D;

namespace Ostrel.UI;

/// <summary>Keeps one of several controls selected, like a row of tabs.</summary>
public sealed class ToggleGroup : IDisposable
{
    private readonly List<Entry> _entries = [];
    private UISignal1<int>? _onSelectedIndexChanged;
    private UISignal1<ICanBeSelected?>? _onSelectedChanged;

    /// <summary>The position of the selected control, -1 for none.</summary>
    public int Index
    {
        get;
        set
        {
            // -1 is accepted and clears the selection; other values out of range are ignored
            // without an exception.
            if (value < -1 || value == field || value >= _entries.Count)
                return;
            // Stored before the loop, because each change calls back into Entry.OnSelected. Going
            // from 0 to 2, control 0 sees that Index is no longer 0 and stays off, and control 2
            // sets Index to 2 again, which returns at once.
            field = value;
            for (var i = 0; i < _entries.Count; i++)
                _entries[i].Control.Selected = i == value;
            _onSelectedChanged?.Dispatch(SelectedControl);
            _onSelectedIndexChanged?.Dispatch(value);
        }
    } = -1;

    public ICanBeSelected? SelectedControl
    {
        get => Index < 0 ? null : _entries[Index].Control;
        // A control outside the group, or null, is not found, and the resulting -1 clears the
        // selection.
        set => Index = _entries.FindIndex(entry => entry.Control == value);
    }

    public UISignal1<int> OnSelectedIndexChanged => _onSelectedIndexChanged ??= new UISignal1<int>();

    public UISignal1<ICanBeSelected?> OnSelectedChanged => _onSelectedChanged ??= new UISignal1<ICanBeSelected?>();

    public static ToggleGroup Of(params ReadOnlySpan<ICanBeSelected> controls)
    {
        var group = new ToggleGroup();
        foreach (var control in controls)
            group.AddToggle(control);
        return group;
    }

    public void AddToggle(ICanBeSelected? control)
    {
        if (control is null)
            return;
        control.Selected = false;
        _entries.Add(new Entry(this, control, _entries.Count));
    }

    public void ClearToggles()
    {
        foreach (var entry in _entries)
            entry.Release();
        // With the entries released, this switches the controls off without their answering; it
        // needs the list still filled.
        Index = -1;
        _entries.Clear();
    }

    public void Dispose()
    {
        // Dropped first, so that ClearToggles reports nothing.
        _onSelectedIndexChanged?.RemoveAll();
        _onSelectedChanged?.RemoveAll();
        _onSelectedIndexChanged = null;
        _onSelectedChanged = null;
        ClearToggles();
    }

    /// <summary>One control at its position in the group.</summary>
    private sealed class Entry
    {
        private readonly ToggleGroup _group;
        private readonly int _position;

        public Entry(ToggleGroup group, ICanBeSelected control, int position)
        {
            _group = group;
            _position = position;
            Control = control;
            control.OnSelected.Add(OnSelected);
        }

        public ICanBeSelected Control { get; }

        public void Release() => Control.OnSelected.Remove(OnSelected);

        private void OnSelected(bool selected)
        {
            if (selected)
                _group.Index = _position;
            else if (_group.Index == _position)
                Control.Selected = true; // a click on the selected one leaves it selected
        }
    }
}
