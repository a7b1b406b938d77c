namespace Devari2D;

/// <summary>
/// A rectangle of the user interface, in units from its parent's top-left corner. It has a skin, children above it, and reacts
/// to the pointer.
/// </summary>
public sealed class GUIElement
{
    /// <summary>Most elements have nothing below them, and share this.</summary>
    private static readonly List<GUIElement> NoChildren = [];

    private List<GUIElement> _children = NoChildren;
    private GUISkin? _skin;
    private GUISkin? _failedSkin;
    private UISignal1<GMouseInput>? _onMouseOver;
    private UISignal1<GMouseInput>? _onMouseOut;
    private UISignal1<GMouseInput>? _onMouseDown;
    private UISignal1<GMouseInput>? _onMouseUp;
    private UISignal1<GMouseInput>? _onMouseClick;
    private UISignal1<GMouseInput>? _onMouseWheel;

    public GUIElement? Parent { get; private set; }

    public double AnchorX { get; set; }

    public double AnchorY { get; set; }

    /// <summary>The element is as large as this or as its skin needs, whichever is more.</summary>
    public double PreferredWidth { get; set; }

    public double PreferredHeight { get; set; }

    public double Width => _skin is null ? PreferredWidth : Math.Max(PreferredWidth, _skin.GetMinWidth());

    public double Height => _skin is null ? PreferredHeight : Math.Max(PreferredHeight, _skin.GetMinHeight());

    /// <summary>The global position in units.</summary>
    public double WorldLeft => AnchorX + (Parent?.WorldLeft ?? 0);

    public double WorldTop => AnchorY + (Parent?.WorldTop ?? 0);

    /// <summary>The colour tints this element only.</summary>
    public double Red { get; set; } = 1;

    public double Green { get; set; } = 1;

    public double Blue { get; set; } = 1;

    /// <summary>Fades this element and everything below it.</summary>
    public double Alpha { get; set; } = 1;

    /// <summary>How far off its place the element and everything below it are drawn, and how much larger.</summary>
    public double DrawnX { get; set; }

    public double DrawnY { get; set; }

    public double DrawnScaleX { get; set; } = 1;

    public double DrawnScaleY { get; set; } = 1;

    /// <summary>False hides this element and everything below it, from the pointer too.</summary>
    public bool Visible { get; set; } = true;

    /// <summary>What lies below is seen and hit only inside this element's rectangle.</summary>
    public bool UseMask { get; set; }

    /// <summary>Whether this element takes pointer events.</summary>
    public bool MouseEnabled { get; set; } = true;

    /// <summary>Whether elements below may take them.</summary>
    public bool MouseChildren { get; set; } = true;

    /// <summary>Enlarge the rectangle that reacts to the pointer.</summary>
    public double MousePaddingRight { get; set; }

    public double MousePaddingBottom { get; set; }

    public UISignal1<GMouseInput> OnMouseOver => _onMouseOver ??= new();

    public UISignal1<GMouseInput> OnMouseOut => _onMouseOut ??= new();

    public UISignal1<GMouseInput> OnMouseDown => _onMouseDown ??= new();

    public UISignal1<GMouseInput> OnMouseUp => _onMouseUp ??= new();

    public UISignal1<GMouseInput> OnMouseClick => _onMouseClick ??= new();

    public UISignal1<GMouseInput> OnMouseWheel => _onMouseWheel ??= new();

    public bool IsDisposed { get; private set; }

    /// <summary>The element shows a clone of the skin set, and gives that clone back when read.</summary>
    public GUISkin? Skin
    {
        get => _skin;
        set
        {
            if (IsDisposed || value == _skin || (_skin is not null && value == _skin.Origin))
                return;
            _skin?.Detach();
            _skin = value?.Clone();
        }
    }

    public void AddChild(GUIElement child) => AddChildAt(child, int.MaxValue);

    /// <summary>An index past the end appends. A child of another element moves here.</summary>
    public void AddChildAt(GUIElement child, int index)
    {
        for (var above = this; above is not null; above = above.Parent)
        {
            if (above == child)
                throw new InvalidOperationException("An element cannot hang below itself.");
        }
        child.Parent?.RemoveChild(child);
        if (_children == NoChildren)
            _children = [];
        _children.Insert(Math.Clamp(index, 0, _children.Count), child);
        child.Parent = this;
    }

    public void RemoveChild(GUIElement child)
    {
        if (child.Parent != this)
            return;
        _children.Remove(child);
        child.Parent = null;
    }

    /// <summary>Disposes the skin and everything below, and leaves the parent.</summary>
    public void Dispose()
    {
        if (IsDisposed)
            return;
        IsDisposed = true;
        Parent?.RemoveChild(this);
        while (_children.Count > 0)
            _children[^1].Dispose();
        _skin?.Dispose();
        _skin = null;
    }

    /// <summary>Whether the pointer meets it, or anything below it, at that point of the tree.</summary>
    public bool IsAt(double x, double y)
    {
        FindTarget(x - (Parent?.WorldLeft ?? 0), y - (Parent?.WorldTop ?? 0), out var inside);
        return inside;
    }

    internal void DispatchOver(in GMouseInput input) => _onMouseOver?.Dispatch(input);

    internal void DispatchOut(in GMouseInput input) => _onMouseOut?.Dispatch(input);

    internal void DispatchDown(in GMouseInput input) => _onMouseDown?.Dispatch(input);

    internal void DispatchUp(in GMouseInput input) => _onMouseUp?.Dispatch(input);

    internal void DispatchClick(in GMouseInput input) => _onMouseClick?.Dispatch(input);

    internal void DispatchWheel(in GMouseInput input) => _onMouseWheel?.Dispatch(input);

    internal void Render(GContext context, double parentLeft, double parentTop, double parentAlpha)
    {
        var alpha = parentAlpha * Alpha;
        if (!Visible || alpha <= 0)
            return;
        var left = parentLeft + AnchorX;
        var top = parentTop + AnchorY;
        if (DrawnX == 0 && DrawnY == 0 && DrawnScaleX == 1 && DrawnScaleY == 1)
        {
            RenderMasked(context, left, top, alpha);
            return;
        }
        var outer = context.Shift(left + DrawnX, top + DrawnY);
        context.View = context.View with { ScaleX = outer.ScaleX * DrawnScaleX, ScaleY = outer.ScaleY * DrawnScaleY };
        RenderMasked(context, 0, 0, alpha);
        context.View = outer;
    }

    /// <summary>
    /// Finds the topmost element that takes the pointer at a point given from the parent's corner. Inside tells whether the
    /// pointer is on this element or on anything visible below it; what has faded away is not. An element is hit at its place,
    /// wherever it is drawn: a button that shrinks when it is pressed near its edge stays pressed.
    /// </summary>
    internal GUIElement? FindTarget(double x, double y, out bool inside)
    {
        inside = false;
        if (!Visible || Alpha <= 0)
            return null;
        x -= AnchorX;
        y -= AnchorY;
        var own = Covers(x, y);
        if (UseMask && !own)
            return null;
        inside = own && (_skin is not null || MouseEnabled);
        for (var i = _children.Count - 1; i >= 0; i--)
        {
            var child = _children[i];
            if (child._children == NoChildren && !child.Covers(x - child.AnchorX, y - child.AnchorY))
                continue;
            var target = child.FindTarget(x, y, out var insideChild);
            inside |= insideChild;
            if (target is not null && MouseChildren)
                return target;
        }
        return inside && MouseEnabled ? this : null;
    }

    private bool Covers(double x, double y) => x >= 0 && y >= 0 && x < Width + MousePaddingRight && y < Height + MousePaddingBottom;

    private void RenderMasked(GContext context, double left, double top, double alpha)
    {
        if (!UseMask)
        {
            RenderContent(context, left, top, alpha);
            return;
        }
        var outer = context.MaskRectangle;
        var view = context.View;
        var mask = new GRectangle(
            left * view.ScaleX + view.OffsetX, top * view.ScaleY + view.OffsetY, Width * view.ScaleX, Height * view.ScaleY);
        context.MaskRectangle = outer is { } rectangle ? rectangle.Intersect(mask) : mask;
        RenderContent(context, left, top, alpha);
        context.MaskRectangle = outer;
    }

    /// <summary>A skin that fails is drawn no more: it would fail in every frame, and must not take the rest of the window with it.</summary>
    private void RenderSkin(GContext context, GUISkin skin, double left, double top, double alpha)
    {
        var view = context.View;
        var mask = context.MaskRectangle;
        try
        {
            skin.Render(left, top, left + Width, top + Height, Red, Green, Blue, alpha);
        }
        catch (Exception error)
        {
            _failedSkin = skin;
            (context.View, context.MaskRectangle) = (view, mask);
            Engine.Instance.ReportError(error);
        }
    }

    private void RenderContent(GContext context, double left, double top, double alpha)
    {
        if (_skin is not null && _skin != _failedSkin)
            RenderSkin(context, _skin, left, top, alpha);
        // A skin may change the tree while it draws.
        for (var i = 0; i < _children.Count; i++)
            _children[i].Render(context, left, top, alpha);
    }
}
