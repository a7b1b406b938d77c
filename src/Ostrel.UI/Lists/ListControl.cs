/*
 * Shows a provider's items through a small pool of rows that stand at the places of a page and
 * take over other items as the scroll position moves. Setters store one setting and then run the
 * steps that depend on it: rows are created or placed, the page is measured from them, and the
 * furthest scroll position follows from the page size and the number of items. Changes in the
 * provider arrive through its update signal and redraw the rows concerned. Dispose lets go of the
 * provider and destroys the rows.
 */
using Devari2D;

namespace Ostrel.UI;

/// <summary>
/// A list of any length. It holds only as many rows as one page shows, two in "fluent" mode, and gives them other items
/// as it scrolls.
/// </summary>
public sealed partial class ListControl : Scroller
{
    public const string Left = "left";
    public const string Right = "right";
    public const string Center = "center";

    public static new readonly UIClass Class = new(
        "List",
        Scroller.Class,
        UIProperty.Text<ListControl>("modelRenderer", l => l.ModelRenderer, (l, v) => l.ModelRenderer = v),
        UIProperty.Bool<ListControl>("centerItems", l => l.CenterItems, (l, v) => l.CenterItems = v),
        UIProperty.Bool<ListControl>("cropLastPage", l => l.CropLastPage, (l, v) => l.CropLastPage = v),
        UIProperty.Of<ListControl, ListProvider>("dataProvider", "ListProvider", l => l.DataProvider, (l, v) => l.DataProvider = v),
        UIProperty.Of<ListControl, object>("rendererContext", "Dynamic", l => l.RendererContext, (l, v) => l.RendererContext = v),
        UIProperty.Of<ListControl, Type>("controlClass", "Class<Dynamic>", l => l.ControlClass, (l, v) => l.ControlClass = v),
        UIProperty.Of<ListControl, UISignal1<object?>>("controlSignal", "UISignal1<Dynamic>", l => l.ControlSignal, (l, v) => l.ControlSignal = v),
        UIProperty.Of<ListControl, IReadOnlyList<object>>(
            "rendererPositions",
            "Array<Position>",
            l => l.RendererPositions,
            (l, v) => l.RendererPositions = v is null ? null : [.. v.Cast<Position>()]));

    /// <summary>
    /// Stands for no provider, so its length can be read without null checks. All lists share it,
    /// so Follow does not subscribe to it: a static signal would keep the lists alive.
    /// </summary>
    private static readonly ListProvider NullDataProvider = new();
    /// <summary>
    /// This one place, used for null and empty input too, keeps ItemsPerPage at 1 or more, which
    /// matters because it is a divisor.
    /// </summary>
    private static readonly IReadOnlyList<Position> NullPositions = [Position.GetDefault()];

    private readonly List<ListRenderer> _pool = [];
    private ListProvider _provider = NullDataProvider;
    private IReadOnlyList<Position> _positions = NullPositions;
    private UISignal0? _onDataProviderChanged;
    private int _pageWidth;
    private int _pageHeight;
    private int _calculatedPageWidth = 1;
    private int _calculatedPageHeight = 1;

    /// <summary>
    /// Going through base skips the override below, which would already create rows.
    /// </summary>
    public ListControl(UIFactory factory)
        : base(factory) => base.ScrollMode = PageMode;

    public override UIClass UIClass => Class;

    /// <summary>Setting the same provider again draws every row anew.</summary>
    public ListProvider? DataProvider
    {
        get => _provider == NullDataProvider ? null : _provider;
        set
        {
            UpdateProviderPage(value);
            // The same provider makes UpdateProviderPage return early, so this forced pass is what
            // redraws it.
            UpdateData(force: true);
        }
    }

    /// <summary>The places of the rows of one page.</summary>
    public IReadOnlyList<Position>? RendererPositions
    {
        get => _positions == NullPositions ? null : _positions;
        set
        {
            // Null becomes the default before the comparison, which is by reference: a list
            // changed in place and set again is not noticed.
            value ??= NullPositions;
            if (_positions == value)
                return;
            _positions = value.Count == 0 ? NullPositions : value;
            // Missing rows must exist before the places are given out, and the page is measured
            // once they stand. The order of the pool matters, as a place without a coordinate
            // starts where the row before ends.
            UpdateNeededRenderers();
            for (var i = 0; i < _pool.Count; i++)
                _pool[i].SetPosition(PositionOf(i));
            CalculatePageSize();
        }
    }

    /// <summary>The list ends at its last item and not with a whole last page.</summary>
    public bool CropLastPage
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            CalculateMaxScrollPosition();
        }
    }

    /// <summary>Items that do not fill one page stand in the middle of its width.</summary>
    public bool CenterItems
    {
        get;
        set
        {
            field = value;
            IndentRows();
        }
    }

    public int ItemsPerPage => _positions.Count;

    public IReadOnlyList<ListRenderer> RendererPool => _pool;

    public UISignal0 OnDataProviderChanged => _onDataProviderChanged ??= new UISignal0();

    /// <summary>How much of a page the items fill.</summary>
    public double ListSize => PageSize * Math.Min(_provider.Length, ItemsPerPage) / ItemsPerPage;

    public double LastPageSize
    {
        get
        {
            // With 3 items a page, 7 items leave 1, and 6 leave 0, which means a full page of 3;
            // an empty list has size 0. The first rows of the pool are measured, as each page uses
            // the same places.
            var rest = _provider.Length % ItemsPerPage;
            var count = rest == 0 && _provider.Length > 0 ? ItemsPerPage : rest;
            var size = 0.0;
            for (var i = 0; i < Math.Min(count, _pool.Count); i++)
                size = Math.Max(size, Orientation == Axis.Horizontal ? _pool[i].ViewRight : _pool[i].ViewBottom);
            return size;
        }
    }

    public override int Page
    {
        get => CropLastPage ? base.Page : PageAt(ScrollPosition);
        set => base.Page = value;
    }

    /// <summary>
    /// Counts from 0: with 3 items a page, 6 items give 1 and 7 give 2. An empty list gives 0, as
    /// does a single page.
    /// </summary>
    public override int LastPage => _provider.Length == 0 ? 0 : (_provider.Length - 1) / ItemsPerPage;

    /// <summary>0 takes the size of the page from its rows.</summary>
    public override int PageWidth
    {
        get => _pageWidth != 0 ? _pageWidth : _calculatedPageWidth;
        set => SetPageSize(ref _pageWidth, value);
    }

    public override int PageHeight
    {
        get => _pageHeight != 0 ? _pageHeight : _calculatedPageHeight;
        set => SetPageSize(ref _pageHeight, value);
    }

    public override string Orientation
    {
        get => base.Orientation;
        set
        {
            if (base.Orientation == value)
                return;
            base.Orientation = value;
            // A second page of rows is shifted along this axis, so the rows must be placed again.
            SetListProperties();
        }
    }

    public override string ScrollMode
    {
        get => base.ScrollMode;
        set
        {
            if (base.ScrollMode == value)
                return;
            base.ScrollMode = value;
            UpdateNeededRenderers();
            CalculateMaxScrollPosition();
            UpdateData();
        }
    }

    public override double NativeWidth
    {
        get => base.NativeWidth;
        set
        {
            base.NativeWidth = value;
            // Places and sizes in percent depend on this width, so the rows come before the page
            // that is measured from them.
            foreach (var renderer in _pool)
                renderer.ViewportWidth = value;
            CalculatePageSize();
        }
    }

    public override double NativeHeight
    {
        get => base.NativeHeight;
        set
        {
            base.NativeHeight = value;
            foreach (var renderer in _pool)
                renderer.ViewportHeight = value;
            CalculatePageSize();
        }
    }

    protected override int WheelStepsPerPage => ItemsPerPage;

    private bool IsFluent => ScrollMode == FluentMode;

    /// <summary>
    /// Fluent mode can show parts of two pages at once: 3 places need 6 rows.
    /// </summary>
    private int NeededRenderers => IsFluent ? 2 * ItemsPerPage : ItemsPerPage;

    /// <summary>Shows other items, at the given page when there is one.</summary>
    public void UpdateProviderPage(ListProvider? provider, int page = -1)
    {
        provider ??= NullDataProvider;
        if (_provider == provider)
            return;
        // A glide aims at a place among the old items.
        if (DragControl.IsGliding)
            ScrollPosition = (int)WildScrollPosition;
        Follow(provider);
        // Without a controller class the provider alone decides whether the layout is built, so
        // its arrival or loss must reach the rows.
        if (ControlClass is null)
            UpdateModel();
        CalculateMaxScrollPosition();
        if (page < 0)
        {
            UpdateData();
        }
        else
        {
            // No page was shown of these items yet, so the first one counts as a change too.
            StorePosition(-1);
            ScrollPosition = (int)(PageSize * page);
            UpdateRows();
        }
        // Comes last, so that listeners find the new provider and its scroll range in place.
        _onDataProviderChanged?.Dispatch();
    }

    /// <summary>Gives all rows, or the one that shows the item, their data again. Without force only where it changed.</summary>
    public void UpdateData(bool force = false, int index = ListProvider.AllItems)
    {
        if (index == ListProvider.AllItems)
        {
            UpdateRows(force);
            CalculateMaxScrollPosition();
            return;
        }
        // If the first item shown is 6, item 7 is in row 1, while item 5 gives -1 and needs no
        // drawing.
        var row = index - FirstItem;
        if (row >= 0 && row < NeededRenderers && row < _pool.Count)
            ShowItem(_pool[row], index, force);
    }

    public override void Dispose()
    {
        _onDataProviderChanged?.RemoveAll();
        _onDataProviderChanged = null;
        ControlSignal?.RemoveAll();
        ControlSignal = null;
        Follow(NullDataProvider);
        foreach (var renderer in _pool)
            renderer.Destroy();
        _pool.Clear();
        base.Dispose();
    }

    // Rows have their places; nothing follows their size.
    protected override void WatchChild(IBaseControl child)
    {
    }

    /// <summary>
    /// Empty to match WatchChild, which hooks nothing that would have to be undone.
    /// </summary>
    protected override void UnwatchChild(IBaseControl child)
    {
    }

    private void Follow(ListProvider provider)
    {
        if (_provider != NullDataProvider)
            _provider.DataProviderUpdate.Remove(OnDataChanged);
        _provider = provider;
        if (provider != NullDataProvider)
            provider.DataProviderUpdate.Add(OnDataChanged);
    }

    /// <summary>
    /// Forced, because an item changed in place is still the same object and would otherwise be
    /// skipped.
    /// </summary>
    private void OnDataChanged(int index) => UpdateData(force: true, index);

    private void SetPageSize(ref int field, int value)
    {
        value = Math.Max(value, -1);
        if (field == value)
            return;
        field = value;
        CalculateMaxScrollPosition();
        SetListProperties();
    }

    private void SetListProperties()
    {
        foreach (var renderer in _pool)
            renderer.SetListProperties(PageWidth, PageHeight, Orientation);
    }

    /// <summary>
    /// The page reaches to the furthest right and bottom edges of its rows: right edges at 100 and
    /// 210 give a width of 210. Without a layout both sizes are 0. They are measured even when a
    /// fixed size is set, so a later 0 has a value to fall back on.
    /// </summary>
    private void CalculatePageSize()
    {
        var width = 0.0;
        var height = 0.0;
        for (var i = 0; i < ItemsPerPage && i < _pool.Count && !string.IsNullOrEmpty(ModelRenderer); i++)
        {
            width = Math.Max(width, _pool[i].ViewRight);
            height = Math.Max(height, _pool[i].ViewBottom);
        }
        _calculatedPageWidth = (int)NumberUtils.Round(width);
        _calculatedPageHeight = (int)NumberUtils.Round(height);
        SetListProperties();
        CalculateMaxScrollPosition();
    }
}
