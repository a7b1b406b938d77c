/*
 * Routes child access either to the group's own list or, once a Layout is set, to that layout's
 * inner group; only without a layout is _children used. Swapping the layout carries the children
 * over: they are taken out through the old one and added again through the new one. Scale and size
 * run downwards: a changed scale is multiplied with the one from above and handed to the children,
 * and a new native size refits the skin, then the layout or the bounds of each child. Subclasses
 * supply the native add, remove and skin steps.
 */
namespace Ostrel.UI;

/// <summary>
/// A container: it keeps its children in order and gives each its own size as the area to hang in. With a layout the
/// children live in the layout's inner group, which arranges them and measures this one.
/// </summary>
public abstract class UIGroup(UIFramework framework) : UIControl(framework), Group
{
    public static new readonly UIClass Class = new(
        "Group",
        UIControl.Class,
        UIProperty.Bool<UIGroup>("blocking", g => g.Blocking, (g, v) => g.Blocking = v),
        UIProperty.Bool<UIGroup>("clipContent", g => g.ClipContent, (g, v) => g.ClipContent = v),
        UIProperty.Of<UIGroup, UITexture>("skin", "UITexture", g => g.Skin, (g, v) => g.Skin = v),
        UIProperty.Of<UIGroup, UILayout>("layout", "UILayout", g => g.Layout, (g, v) => g.Layout = v));

    /// <summary>
    /// Empty while a Layout is set, since the children then live in the inner group.
    /// </summary>
    private readonly List<IBaseControl> _children = [];
    private bool _measureWidth = true;
    private bool _measureHeight = true;
    private UIFloat _downScaleX = UIFloat.Identity;
    private UIFloat _downScaleY = UIFloat.Identity;

    public override UIClass UIClass => Class;

    public abstract UITexture? Skin { get; set; }

    public abstract bool Blocking { get; set; }

    public abstract bool ClipContent { get; set; }

    public int NumChildren => Layout?.Group.NumChildren ?? _children.Count;

    public UILayout? Layout
    {
        get;
        set
        {
            if (field == value)
                return;
            // Has to run while the old layout is still in place, because the children are read and
            // removed through it.
            var children = TakeChildren();
            if (field is { } old)
            {
                // The inner group is attached by hand in Install and never enters _children, so it
                // is detached by hand too.
                old.Group.Parent = null;
                RemoveChildNative(old.Group);
                old.Dispose();
            }
            // Set before the children return, because AddChild looks at Layout to decide where
            // they go.
            field = value;
            if (value is not null)
                Install(value, children);
            else
                AddAll(children);
        }
    }

    public override double Width
    {
        get => base.Width;
        set
        {
            // Giving a width ends measuring on this axis, also for a layout that is set later. The
            // height has a flag of its own.
            SetMeasureWidthNeeded(false);
            base.Width = value;
        }
    }

    public override double Height
    {
        get => base.Height;
        set
        {
            SetMeasureHeightNeeded(false);
            base.Height = value;
        }
    }

    public override double LayoutWidth
    {
        set
        {
            SetMeasureWidthNeeded(false);
            base.LayoutWidth = value;
        }
    }

    public override double LayoutHeight
    {
        set
        {
            SetMeasureHeightNeeded(false);
            base.LayoutHeight = value;
        }
    }

    public override double NativeWidth
    {
        get;
        set
        {
            field = value;
            UpdateSkinSize();
            UpdateLayerBounds();
        }
    }

    public override double NativeHeight
    {
        get;
        set
        {
            field = value;
            UpdateSkinSize();
            UpdateLayerBounds();
        }
    }

    public IBaseControl? GetChildAt(int index)
    {
        if (Layout is { } layout)
            return layout.Group.GetChildAt(index);
        // As uint a negative index becomes a huge number, so one comparison rejects both ends; -1
        // gives null.
        return (uint)index < (uint)_children.Count ? _children[index] : null;
    }

    public int GetChildIndex(IBaseControl child) => Layout?.Group.GetChildIndex(child) ?? _children.LastIndexOf(child);

    public IBaseControl AddChild(IBaseControl child) => AddChildAt(child, NumChildren);

    public IBaseControl AddChildAt(IBaseControl child, int index)
    {
        if (Layout is { } layout)
        {
            layout.AddChildAt(child, index);
            HandScaleTo(child);
            return child;
        }
        // Leaves the old parent first, which may be this very group. The index is clamped only
        // afterwards, as the list may have shrunk: moving the first of three children to index 3
        // leaves two, so 3 becomes 2 and the child goes last.
        if (child.Parent is { } parent && parent.GetChildIndex(child) >= 0)
            parent.RemoveChild(child);
        index = Math.Clamp(index, 0, _children.Count);
        _children.Insert(index, child);
        child.SetLayerBounds(Width, Height);
        child.Parent = this;
        HandScaleTo(child);
        AddChildNative(child, index);
        return child;
    }

    public IBaseControl? RemoveChild(IBaseControl child) => RemoveChildAt(GetChildIndex(child));

    public IBaseControl? RemoveChildAt(int index)
    {
        if (Layout is { } layout)
            return layout.RemoveChildAt(index);
        if (GetChildAt(index) is not { } child)
            return null;
        _children.RemoveAt(index);
        child.Parent = null;
        RemoveChildNative(child);
        // Comes last, so the listener sees a child that has already lost its parent and its native
        // place.
        ChildLeft?.Invoke(child);
        return child;
    }

    public void RemoveChildren()
    {
        for (var i = NumChildren - 1; i >= 0; i--)
            RemoveChildAt(i);
    }

    /// <summary>Hears of every child that leaves, also when it is disposed or goes to another group.</summary>
    internal Action<IBaseControl>? ChildLeft { get; set; }

    public void SetMeasureWidthNeeded(bool needed)
    {
        _measureWidth = needed;
        Layout?.DoWidthLayout = needed;
    }

    public void SetMeasureHeightNeeded(bool needed)
    {
        _measureHeight = needed;
        Layout?.DoHeightLayout = needed;
    }

    public override void Dispose()
    {
        Layout?.Dispose();
        // Clearing the layout moves whatever children it still holds into _children, where the
        // loop below finds them.
        Layout = null;
        for (var i = _children.Count - 1; i >= 0; i--)
            _children[i].Dispose();
        base.Dispose();
    }

    protected abstract void AddChildNative(IBaseControl child, int index);

    protected abstract void RemoveChildNative(IBaseControl child);

    /// <summary>Fits the background to the native size.</summary>
    protected abstract void UpdateSkinSize();

    protected override void OnScaleXUpdated()
    {
        base.OnScaleXUpdated();
        // With a scale of 2 under one of 1.5 the children get 3. NumChildren and GetChildAt reach
        // through the layout, so the children in it are served too; a child that is no UIControl
        // is passed over.
        ShareScale(ref _downScaleX, ScaleX * UpScaleX.Value);
        for (var i = 0; i < NumChildren; i++)
        {
            if (GetChildAt(i) is UIControl child)
                child.UpScaleX = _downScaleX;
        }
        Layout?.ScaleX = _downScaleX.Value;
    }

    protected override void OnScaleYUpdated()
    {
        base.OnScaleYUpdated();
        ShareScale(ref _downScaleY, ScaleY * UpScaleY.Value);
        for (var i = 0; i < NumChildren; i++)
        {
            if (GetChildAt(i) is UIControl child)
                child.UpScaleY = _downScaleY;
        }
        Layout?.ScaleY = _downScaleY.Value;
    }

    private static void ShareScale(ref UIFloat box, double scale)
    {
        // Identity is static and shared, so it must not be written to: the first change replaces
        // it by a new box, later ones overwrite the value in that box.
        if (box == UIFloat.Identity)
            box = new UIFloat(scale);
        else
            box.Value = scale;
    }

    private void HandScaleTo(IBaseControl child)
    {
        if (child is not UIControl control)
            return;
        if (control.UpScaleX != _downScaleX)
            control.UpScaleX = _downScaleX;
        if (control.UpScaleY != _downScaleY)
            control.UpScaleY = _downScaleY;
    }

    private void UpdateLayerBounds()
    {
        if (Layout is { } layout)
        {
            layout.FitGroup();
            return;
        }
        for (var i = _children.Count - 1; i >= 0; i--)
            _children[i].SetLayerBounds(Width, Height);
    }

    private List<IBaseControl> TakeChildren()
    {
        var children = new List<IBaseControl>(NumChildren);
        for (var i = 0; i < NumChildren; i++)
            children.Add(GetChildAt(i)!);
        RemoveChildren();
        return children;
    }

    private void AddAll(List<IBaseControl> children)
    {
        foreach (var child in children)
            AddChild(child);
    }

    private void Install(UILayout layout, List<IBaseControl> children)
    {
        // AddChild already routes to the new layout here, as the setter has stored it. The scales
        // are handed over below because OnScaleXUpdated and OnScaleYUpdated tell a layout only of
        // later changes.
        AddAll(children);
        layout.DoWidthLayout = _measureWidth;
        layout.DoHeightLayout = _measureHeight;
        layout.Target = this;
        layout.FitGroup();
        layout.Group.Parent = this;
        AddChildNative(layout.Group, 0);
        layout.ScaleX = ScaleX * UpScaleX.Value;
        layout.ScaleY = ScaleY * UpScaleY.Value;
        layout.MarkDirty();
    }
}
