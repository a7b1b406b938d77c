/*
 * Lists the testers' console entries and copies either the whole log or the picked rows to the
 * clipboard. UpdateList takes a fresh snapshot of the entries, and the selection is held as
 * indexes into that snapshot, so the two have to change together. Each change of either ends in
 * UpdateButtons, which hides the buttons that have nothing to act on.
 */
namespace Ostrel.Game.Windows;

/// <summary>The traffic with the server, for a tester to read and to copy. The log has covered all secrets already.</summary>
public sealed class TestersConsoleWindow : BaseViewController
{
    private readonly TestersConsole? _testersConsole = GameContext.TestersConsole;
    /// <summary>
    /// Sorted, so that picking row 4 and then row 1 still copies them in the order of the list.
    /// </summary>
    private readonly SortedSet<int> _indexes = [];
    private IReadOnlyList<string> _entries = [];

    [Component] private ListControl lstConsoles = null!;
    [Component] private Button btnClear = null!, btnAll = null!, btnSelected = null!, btnRefresh = null!;

    public TestersConsoleWindow() => AddTrait(KeyboardTrait.CloseStatic());

    public bool IsSelected(int index) => _indexes.Contains(index);

    public void ToggleSelected(int index)
    {
        // Remove returns false when the index was not there, so one call both tests and clears it.
        if (!_indexes.Remove(index))
            _indexes.Add(index);
        UpdateButtons();
    }

    public override void Start()
    {
        base.Start();
        lstConsoles.RendererContext = this;
        MapButton(btnClear, OnBtnClear);
        MapButton(btnRefresh, UpdateList);
        MapButton(btnSelected, () => Copy(string.Concat(_indexes.Select(index => _entries[index] + "\n"))));
        MapButton(btnAll, () => Copy(_testersConsole?.GetStringEntries() ?? ""));
        UpdateList();
    }

    private static void Copy(string text) => Engine.Instance.Context.Window.Clipboard = text;

    private void OnBtnClear()
    {
        _testersConsole?.CleanEntries();
        UpdateList();
    }

    private void UpdateList()
    {
        // The snapshot is replaced before the selection is pruned. With 3 entries left, indexes
        // from 3 upwards go, which keeps _entries[index] in range when the selection is copied.
        _entries = _testersConsole?.GetEntries() ?? [];
        // The log forgets its oldest lines, so it may have become shorter.
        _indexes.RemoveWhere(index => index >= _entries.Count);
        lstConsoles.Show<TestersConsoleRenderer>(_entries);
        lstConsoles.ScrollToItem(_entries.Count - 1);
        UpdateButtons();
    }

    private void UpdateButtons()
    {
        btnSelected.Visible = _indexes.Count > 0;
        btnClear.Visible = btnAll.Visible = _entries.Count > 0;
    }
}
