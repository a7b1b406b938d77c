using Devari2D;

namespace Ostrel.UI;

/// <summary>
/// Arranges the children of a group and measures the group from them. This one leaves the children where they are;
/// the others place them. Changes only mark it; the work happens once on the next frame.
/// </summary>
public class UILayout : IHaveUIProperties
{
    public static readonly UIClass Class = new(
        "UILayout",
        null,
        UIProperty.Float<UILayout>("gap", l => l.Gap, (l, v) => l.Gap = v),
        UIProperty.Float<UILayout>("paddingLeft", l => l.PaddingLeft, (l, v) => l.PaddingLeft = v),
        UIProperty.Float<UILayout>("paddingTop", l => l.PaddingTop, (l, v) => l.PaddingTop = v),
        UIProperty.Float<UILayout>("paddingRight", l => l.PaddingRight, (l, v) => l.PaddingRight = v),
        UIProperty.Float<UILayout>("paddingBottom", l => l.PaddingBottom, (l, v) => l.PaddingBottom = v),
        UIProperty.Float<UILayout>("horizontalWeight", l => l.HorizontalWeight, (l, v) => l.HorizontalWeight = v),
        UIProperty.Float<UILayout>("verticalWeight", l => l.VerticalWeight, (l, v) => l.VerticalWeight = v),
        UIProperty.Float<UILayout>("scaleX", l => l.ScaleX, (l, v) => l.ScaleX = v),
        UIProperty.Float<UILayout>("scaleY", l => l.ScaleY, (l, v) => l.ScaleY = v),
        UIProperty.Bool<UILayout>("layoutTarget", l => l.LayoutTarget, (l, v) => l.LayoutTarget = v),
        UIProperty.Bool<UILayout>("measureTarget", l => l.MeasureTarget, (l, v) => l.MeasureTarget = v),
        UIProperty.Bool<UILayout>("doWidthLayout", l => l.DoWidthLayout, (l, v) => l.DoWidthLayout = v),
        UIProperty.Bool<UILayout>("doHeightLayout", l => l.DoHeightLayout, (l, v) => l.DoHeightLayout = v));

    /// <summary>How often a size may change in one measure before the layout counts as endless.</summary>
    protected const int MaxCycles = 200;

    private const int WatchedFrames = 3;

    private static readonly Logger Log = Logger.Of<UILayout>();

    private readonly UIFramework _framework;
    private readonly Action _onEnterFrame;
    private readonly List<int> _lastChildren = [];
    private bool _dirty;
    private int _framesToWatch;

    public UILayout(UIFactory factory)
    {
        _framework = factory.Framework;
        _onEnterFrame = OnEnterFrame;
        Group = _framework.CreateGroup();
        Group.ChildLeft = OnChildLeft;
    }

    public virtual UIClass UIClass => Class;

    /// <summary>The inner group that holds the children.</summary>
    public UIGroup Group { get; }

    public UIGroup? Target
    {
        get;
        set
        {
            field?.OnRightBoundMoved.Remove(OnTargetResize);
            field?.OnBottomBoundMoved.Remove(OnTargetResize);
            field = value;
            value?.OnRightBoundMoved.Add(OnTargetResize);
            value?.OnBottomBoundMoved.Add(OnTargetResize);
            MarkDirty();
        }
    }

    public double Gap { get; set => SetAndMark(ref field, value); }

    /// <summary>The scale of the target with everything above it.</summary>
    public double ScaleX { get; set => SetAndMark(ref field, value); } = 1;

    public double ScaleY { get; set => SetAndMark(ref field, value); } = 1;

    public double PaddingLeft
    {
        get;
        set
        {
            field = value;
            Group.X = value;
        }
    }

    public double PaddingTop
    {
        get;
        set
        {
            field = value;
            Group.Y = value;
        }
    }

    public double PaddingRight
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            TargetWidth = Group.Width + PaddingLeft + PaddingRight;
        }
    }

    public double PaddingBottom
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            TargetHeight = Group.Height + PaddingTop + PaddingBottom;
        }
    }

    /// <summary>Where free width goes: 0 behind the children, 1 before them, 0.5 to both sides.</summary>
    public double HorizontalWeight { get; set => SetWeight(ref field, value); } = 0.5;

    public double VerticalWeight { get; set => SetWeight(ref field, value); } = 0.5;

    /// <summary>The measured size is only an offer to the target, which a fixed size beats.</summary>
    public bool MeasureTarget { get; set; } = true;

    /// <summary>The measured size binds the target as a layout above it would.</summary>
    public bool LayoutTarget { get; set; }

    /// <summary>The target hangs on the screen, and neither it nor anything around it is hidden.</summary>
    public bool IsTargetVisible
    {
        get
        {
            IBaseControl? control = Target;
            while (control is { Visible: true } && !Target!.Framework.IsRoot(control))
                control = control.Parent as IBaseControl;
            return control is { Visible: true };
        }
    }

    public bool DoWidthLayout { get; set; } = true;

    public bool DoHeightLayout { get; set; } = true;

    protected double TargetWidth
    {
        get => Target!.Width;
        set
        {
            if (Target is null)
                return;
            if (LayoutTarget)
                Target.LayoutWidth = value;
            else if (MeasureTarget)
                Target.MeasuredWidth = value;
        }
    }

    protected double TargetHeight
    {
        get => Target!.Height;
        set
        {
            if (Target is null)
                return;
            if (LayoutTarget)
                Target.LayoutHeight = value;
            else if (MeasureTarget)
                Target.MeasuredHeight = value;
        }
    }

    public IBaseControl AddChildAt(IBaseControl child, int index)
    {
        Group.AddChildAt(child, index);
        child.OnResized.Add(OnChildResized);
        MarkDirty();
        return child;
    }

    public IBaseControl? RemoveChildAt(int index) => Group.RemoveChildAt(index);

    /// <summary>Measures on the next frame, however often it is called until then.</summary>
    public void MarkDirty()
    {
        if (Target is null)
            return;
        _dirty = true;
        if (_framesToWatch < 1)
            _framework.AddFrameListener(_onEnterFrame);
        _framesToWatch = WatchedFrames;
    }

    /// <summary>Arranges the children now. A size that never settles is an error of the layout file.</summary>
    public void Measure()
    {
        if (Target is null)
            return;
        MeasureChildren();
        _dirty = false;
    }

    /// <summary>Lets go of the target and ends the children that are still here. A view state may install the layout again.</summary>
    public void Dispose()
    {
        Target = null;
        _framesToWatch = 0;
        _framework.RemoveFrameListener(_onEnterFrame);
        for (var i = Group.NumChildren - 1; i >= 0; i--)
            Group.GetChildAt(i)?.Dispose();
    }

    /// <summary>The inner group takes the target's size without the paddings.</summary>
    internal void FitGroup()
    {
        Group.Width = Target!.Width - PaddingLeft - PaddingRight;
        Group.Height = Target.Height - PaddingTop - PaddingBottom;
    }

    protected virtual void MeasureChildren()
    {
        if (DoWidthLayout)
        {
            Settle(
                static layout => layout.TargetWidth,
                static layout => layout.TargetWidth = layout.FarthestRight() + layout.PaddingLeft + layout.PaddingRight,
                "Width layout cycle detected!");
        }
        if (DoHeightLayout)
        {
            Settle(
                static layout => layout.TargetHeight,
                static layout => layout.TargetHeight = layout.FarthestBottom() + layout.PaddingTop + layout.PaddingBottom,
                "Height layout cycle detected!");
        }
    }

    /// <summary>Sets a size until it no longer changes: children may follow the size that is measured from them.</summary>
    private protected void Settle(Func<UILayout, double> size, Action<UILayout> update, string error)
    {
        for (var changes = 0; changes < MaxCycles; changes++)
        {
            var before = size(this);
            update(this);
            if (size(this) == before)
                return;
        }
        throw new UIError(error);
    }

    private double FarthestRight()
    {
        var right = 0.0;
        for (var i = 0; i < Group.NumChildren; i++)
        {
            if (Group.GetChildAt(i) is { IncludeInLayout: true } child)
                right = Math.Max(right, NumberUtils.Round(child.X + child.Width));
        }
        return right;
    }

    private double FarthestBottom()
    {
        var bottom = 0.0;
        for (var i = 0; i < Group.NumChildren; i++)
        {
            if (Group.GetChildAt(i) is { IncludeInLayout: true } child)
                bottom = Math.Max(bottom, NumberUtils.Round(child.Y + child.Height));
        }
        return bottom;
    }

    private void OnTargetResize(IBaseControl target)
    {
        FitGroup();
        MarkDirty();
    }

    private void OnChildResized(IBaseControl child) => MarkDirty();

    private void OnChildLeft(IBaseControl child)
    {
        child.OnResized.Remove(OnChildResized);
        MarkDirty();
    }

    private void OnEnterFrame()
    {
        try
        {
            if (_dirty || AreChildrenChanged())
                Measure();
        }
        catch (UIError error)
        {
            // Reported once; the layout rests until something changes, and the frame goes on for everybody else.
            Log.Error("{0} ({1})", error.Message, Target?.Id);
            _dirty = false;
            _framesToWatch = 0;
        }
        if (--_framesToWatch <= 0)
            _framework.RemoveFrameListener(_onEnterFrame);
    }

    /// <summary>Whether other children are visible, or in another order, than at the last look.</summary>
    private bool AreChildrenChanged()
    {
        var included = 0;
        var changed = false;
        for (var i = 0; i < Group.NumChildren; i++)
        {
            if (Group.GetChildAt(i) is not { IncludeInLayout: true } child)
                continue;
            if (included == _lastChildren.Count)
                _lastChildren.Add(-1);
            changed |= _lastChildren[included] != child.HashCode;
            _lastChildren[included++] = child.HashCode;
        }
        changed |= included != _lastChildren.Count;
        _lastChildren.RemoveRange(included, _lastChildren.Count - included);
        return changed;
    }

    private void SetAndMark(ref double field, double value)
    {
        if (field == value)
            return;
        field = value;
        MarkDirty();
    }

    private void SetWeight(ref double field, double value)
    {
        value = Math.Clamp(value, 0, 1);
        if (field == value)
            return;
        field = value;
        Measure();
    }
}
