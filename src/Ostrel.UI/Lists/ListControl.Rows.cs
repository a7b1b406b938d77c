/*
 * Builds the pool of rows and feeds it: rows are created up to the number needed, given layout,
 * signal, context, place and controller, and then handed items from the provider by index. A
 * changed setting is passed on to the rows that exist, while a row made later reads the current
 * values. The layout must reach a row before its controller, because a row calls Create on its
 * controller only when its view has a model.
 */
using Devari2D;

namespace Ostrel.UI;

/// <content>The pool of rows and what the list hands to each.</content>
public sealed partial class ListControl
{
    /// <summary>The layout of a row.</summary>
    public string? ModelRenderer
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            UpdateModel();
        }
    }

    /// <summary>Null until the window fills the list: cards are slow to build, and on its first tab a window needs only some of its lists.</summary>
    private string? BuiltModel => ControlClass is null && _provider == NullDataProvider ? null : ModelRenderer;

    /// <summary>The <see cref="BaseListController"/> of a row; each row makes one.</summary>
    public Type? ControlClass
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            // Null skips this step, so the rows lose their controllers but keep the layout they
            // have.
            if (value is not null)
                UpdateModel();
            foreach (var renderer in _pool)
                renderer.SetController(NewController());
        }
    }

    /// <summary>What rows report to the window.</summary>
    public UISignal1<object?>? ControlSignal
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            foreach (var renderer in _pool)
                renderer.SetSignal(value);
        }
    }

    /// <summary>Whatever all rows need from the window.</summary>
    public object? RendererContext
    {
        get;
        set
        {
            if (Equals(field, value))
                return;
            field = value;
            foreach (var renderer in _pool)
                renderer.SetContext(value);
        }
    }

    /// <summary>Rebuilds the rows for another layout and another controller.</summary>
    public ListControl UpdateListNew(Type controlClass, string modelRenderer)
    {
        // Clearing both first makes the setters below see a change even when the same values are
        // passed, and the new rows start without a controller that would have to be replaced.
        ControlClass = null;
        ModelRenderer = null;
        for (var i = _pool.Count - 1; i >= 0; i--)
            _pool[i].Destroy();
        _pool.Clear();
        UpdateNeededRenderers();
        ModelRenderer = modelRenderer;
        ControlClass = controlClass;
        return this;
    }

    public ListControl UpdateListNew<TController>(string modelRenderer)
        where TController : BaseListController, new() => UpdateListNew(typeof(TController), modelRenderer);

    private void UpdateModel()
    {
        foreach (var renderer in _pool)
            renderer.SetModel(BuiltModel);
        CalculatePageSize();
    }

    private void IndentRows()
    {
        // ViewRight leaves the indent out, so repeated calls do not add up. With a width of 300
        // and a right edge at 200 the rows move by 50; when nothing is to be centred, right stays
        // 0 and an earlier indent is taken back.
        var right = 0.0;
        for (var i = 0; CenterItems && _provider.Length <= ItemsPerPage && i < _provider.Length && i < _pool.Count; i++)
            right = Math.Max(right, _pool[i].ViewRight);
        var indent = right > 0 && right < Width ? NumberUtils.Round((Width - right) / 2) : 0;
        foreach (var renderer in _pool)
            renderer.Indent = indent;
    }

    private void UpdateRows(bool force = false)
    {
        var first = FirstItem;
        for (var i = 0; i < _pool.Count; i++)
            ShowItem(_pool[i], i < NeededRenderers ? first + i : -1, force);
    }

    private void ShowItem(ListRenderer renderer, int index, bool force)
    {
        // As uint, -1 becomes 4294967295, so one comparison rejects negative indexes and those
        // past the end.
        var exists = (uint)index < (uint)_provider.Length;
        renderer.SetIndex(exists ? index : -1, exists ? _provider.GetItemAt(index) : null, force);
    }

    private void UpdateNeededRenderers()
    {
        while (_pool.Count < NeededRenderers)
            CreateRenderer();
        // Rows left over from fluent mode or a longer set of places are emptied, not destroyed.
        for (var i = NeededRenderers; i < _pool.Count; i++)
            ShowItem(_pool[i], -1, force: false);
    }

    private void CreateRenderer()
    {
        var index = _pool.Count;
        var renderer = new ListRenderer(new NestedView(Factory), index > 0 ? _pool[index - 1] : null, isNeeded: index < ItemsPerPage)
        {
            ViewportWidth = Width,
            ViewportHeight = Height,
        };
        renderer.SetListProperties(PageWidth, PageHeight, Orientation);
        renderer.SetModel(BuiltModel);
        renderer.SetSignal(ControlSignal);
        renderer.SetContext(RendererContext);
        renderer.SetPosition(PositionOf(index));
        renderer.SetController(NewController());
        _pool.Add(renderer);
        Viewport.AddChildAt(renderer.View, index);
        ShowItem(renderer, FirstItem + index, force: false);
    }

    /// <summary>
    /// A type without a public parameterless constructor fails here at run time; the generic
    /// UpdateListNew rules that out at compile time.
    /// </summary>
    private BaseListController? NewController() =>
        ControlClass is null ? null : (BaseListController)Activator.CreateInstance(ControlClass)!;

    /// <summary>
    /// With three places, row 4 gets a copy of place 1 on the next page. The remainder also covers
    /// rows beyond two pages, left when the places became fewer.
    /// </summary>
    private Position PositionOf(int index) =>
        index < ItemsPerPage ? _positions[index] : _positions[index % ItemsPerPage].CloneOffset();
}
