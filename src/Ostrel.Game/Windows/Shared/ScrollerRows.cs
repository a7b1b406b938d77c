namespace Ostrel.Game.Windows;

/// <summary>A few rows in a plain scroller, all of them alive at once. A new list makes or drops only as many as its length differs.</summary>
/// <param name="layoutAt">The name of the layout of the row at an index.</param>
/// <param name="signal">What the rows tell.</param>
public sealed class ScrollerRows<TRow, TItem>(Scroller scroller, Func<int, string> layoutAt, UISignal1<object?>? signal = null) : IDisposable
    where TRow : Row<TItem>, new()
{
    private readonly List<(TRow Row, NestedView View, IDisposable Host)> _rows = [];

    public int Count => _rows.Count;

    /// <summary>The way from one row to the next.</summary>
    public double Pitch => _rows is [.., var last] ? Length(last.View) + Gap : 0;

    /// <summary>The length of all rows together.</summary>
    public double Extent => _rows.Sum(row => Math.Ceiling(Length(row.View)));

    public double Gap => (scroller.Layout as VerticalLayout)?.Gap ?? (scroller.Layout as HorizontalLayout)?.Gap ?? 0;

    public TRow this[int index] => _rows[index].Row;

    public void Show(IReadOnlyList<TItem> items)
    {
        CutTo(items.Count);
        for (var index = 0; index < items.Count; index++)
        {
            if (index == _rows.Count)
                Add(index);
            _rows[index].Row.SetData(items[index]);
        }
    }

    /// <summary>Lets the scroller go on until the last row stands where the first one did.</summary>
    public void ScrollToLastRow() => scroller.MaxScrollPosition = (int)Math.Ceiling(Pitch * Math.Max(0, Count - 1));

    public void Dispose() => CutTo(0);

    private double Length(NestedView view) => scroller.Orientation == Axis.Horizontal ? view.Width : view.Height;

    private void Add(int index)
    {
        var view = new NestedView(GameContext.UIFactory) { ModelName = layoutAt(index) };
        scroller.AddChild(view);
        var row = new TRow();
        row.SetIndex(index);
        _rows.Add((row, view, row.Host(view, signal)));
    }

    private void CutTo(int count)
    {
        while (_rows.Count > count)
        {
            var (_, view, host) = _rows[^1];
            _rows.RemoveAt(_rows.Count - 1);
            host.Dispose();
            scroller.RemoveChild(view);
            view.Dispose();
        }
    }
}
