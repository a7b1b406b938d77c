using Devari2D;

namespace Ostrel.UI;

/// <summary>
/// A window on content that may be larger: by code, wheel or finger it moves freely ("fluent") or page by page ("page").
/// </summary>
public class Scroller : GroupUIControl, ICanHaveChildren, ICanScroll
{
    public const string PageMode = "page";
    public const string FluentMode = "fluent";

    public static new readonly UIClass Class = new(
        "Scroller",
        GroupUIControl.Class,
        UIProperty.Text<Scroller>("scrollMode", s => s.ScrollMode, (s, v) => s.ScrollMode = v ?? FluentMode),
        UIProperty.Text<Scroller>("orientation", s => s.Orientation, (s, v) => s.Orientation = v ?? Axis.Horizontal),
        UIProperty.Int<Scroller>("scrollStep", s => s.ScrollStep, (s, v) => s.ScrollStep = v),
        UIProperty.Int<Scroller>("dragTolerance", s => s.DragTolerance, (s, v) => s.DragTolerance = v),
        UIProperty.Int<Scroller>("maxScrollPosition", s => s.MaxScrollPosition, (s, v) => s.MaxScrollPosition = v),
        UIProperty.Int<Scroller>("scrollPosition", s => s.ScrollPosition, (s, v) => s.ScrollPosition = v),
        UIProperty.Int<Scroller>("page", s => s.Page, (s, v) => s.Page = v),
        UIProperty.Int<Scroller>("pageWidth", s => s.PageWidth, (s, v) => s.PageWidth = v),
        UIProperty.Int<Scroller>("pageHeight", s => s.PageHeight, (s, v) => s.PageHeight = v),
        UIProperty.Int<Scroller>("snapPosition", s => s.SnapPosition, (s, v) => s.SnapPosition = v),
        UIProperty.Int<Scroller>("mouseWheelSteps", s => s.MouseWheelSteps, (s, v) => s.MouseWheelSteps = v),
        UIProperty.Bool<Scroller>("snapToPage", s => s.SnapToPage, (s, v) => s.SnapToPage = v),
        UIProperty.Bool<Scroller>("dragEnabled", s => s.DragEnabled, (s, v) => s.DragEnabled = v),
        UIProperty.Bool<Scroller>("elastic", s => s.Elastic, (s, v) => s.Elastic = v),
        UIProperty.Bool<Scroller>("mouseWheelEnabled", s => s.MouseWheelEnabled, (s, v) => s.MouseWheelEnabled = v),
        UIProperty.Float<Scroller>("wildScrollPosition", s => s.WildScrollPosition, (s, v) => s.WildScrollPosition = v),
        UIProperty.Of<Scroller, DragValues>("dragValues", "DragValues", s => s.DragValues, (s, v) => s.DragValues = v ?? DragValues.Default));

    private const int Automatic = -1;
    private const double TurnWay = 80;
    private const int TurnDuration = 220;

    private UISignal0? _onScrollPositionChanged;
    private UISignal0? _onMaxScrollPositionChanged;
    private UISignal0? _onOrientationChanged;
    private UISignal0? _onPageChanged;
    private int _scrollPosition;
    private double _wildScrollPosition;
    private int _explicitMax = Automatic;
    private int _wheelOffset;
    private UITween? _turn;
    private bool _invisibleSkin;

    public Scroller(UIFactory factory)
        : base(factory)
    {
        Container.ClipContent = true;
        Viewport = Framework.CreateGroup();
        Viewport.Width = Width;
        Viewport.Height = Height;
        Container.AddChildAt(Viewport, ChildrenStartIndex);
        DragControl = new ScrollerDragging(this);
    }

    public override UIClass UIClass => Class;

    public ScrollerDragging DragControl { get; }

    public DragValues DragValues { get; set; } = DragValues.Default;

    public virtual string Orientation
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            _onOrientationChanged?.Dispatch();
        }
    } = Axis.Horizontal;

    public virtual string ScrollMode
    {
        get;
        set
        {
            if (value is not (PageMode or FluentMode))
                throw new UIError($"Unsupported scroll mode {value}, use fluent or page.");
            field = value;
        }
    } = FluentMode;

    /// <summary>The position that pages, sliders and listeners see, always between 0 and the maximum. Setting it ends a glide.</summary>
    public int ScrollPosition
    {
        get => _scrollPosition;
        set
        {
            value = Clamp(value);
            var ended = DragControl.Halt();
            UpdateScroll(value, value);
            if (ended)
                OnScrollEnded.Dispatch();
        }
    }

    /// <summary>Where the content is drawn: while it is pulled or bounces it may lie beyond the ends.</summary>
    public double WildScrollPosition
    {
        get => _wildScrollPosition;
        set
        {
            if (_wildScrollPosition != value)
                UpdateScroll(Clamp((int)Math.Clamp(value, int.MinValue, int.MaxValue)), value);
        }
    }

    /// <summary>The maximum set, or the calculated one while that is negative.</summary>
    public virtual int MaxScrollPosition
    {
        get => _explicitMax >= 0 ? _explicitMax : CalculatedMax;
        set
        {
            if (_explicitMax == value)
                return;
            _explicitMax = value;
            _onMaxScrollPositionChanged?.Dispatch();
            FollowMax();
        }
    }

    public virtual int PageWidth { get; set => field = Math.Max(value, Automatic); } = 1;

    public virtual int PageHeight { get; set => field = Math.Max(value, Automatic); } = 1;

    public double PageSize => Orientation switch
    {
        Axis.Horizontal => PageWidth,
        Axis.Vertical => PageHeight,
        _ => 1,
    };

    public double ViewportSize => Orientation switch
    {
        Axis.Horizontal => Width,
        Axis.Vertical => Height,
        _ => 0,
    };

    public virtual int Page
    {
        get => MaxScrollPosition != 0 && ScrollPosition == MaxScrollPosition ? LastPage : PageAt(ScrollPosition);
        set
        {
            if (value == Page)
                return;
            var place = ScrollPosition;
            ScrollPosition = (int)(PageSize * value);
            if (ScrollMode == PageMode && ScrollPosition != place)
                ShowTurn(Math.Sign(ScrollPosition - place));
        }
    }

    public virtual int LastPage => PageSize == 0 ? 0 : (int)(MaxScrollPosition / PageSize) + 1;

    /// <summary>Units for one notch of the wheel in "fluent" mode.</summary>
    public int ScrollStep { get; set; } = 20;

    /// <summary>Who has a mouse also turns what a finger pulls.</summary>
    public bool MouseWheelEnabled
    {
        get => field || DragEnabled;
        set
        {
            field = value;
            UpdateWheel();
        }
    }

    /// <summary>How many notches of the wheel make one step or turn one page; -1 leaves that to the mode.</summary>
    public int MouseWheelSteps
    {
        get => field != Automatic ? field : ScrollMode == PageMode ? WheelStepsPerPage : 1;
        set
        {
            field = value;
            _wheelOffset = 0;
        }
    } = Automatic;

    public bool DragEnabled
    {
        get => DragControl.Enabled;
        set
        {
            DragControl.Enabled = value;
            UpdateWheel();
        }
    }

    public bool Elastic { get => DragControl.Elastic; set => DragControl.Elastic = value; }

    public int DragTolerance { get => (int)DragControl.DragTolerance; set => DragControl.DragTolerance = value; }

    public bool SnapToPage { get => DragControl.SnapToPage; set => DragControl.SnapToPage = value; }

    public int SnapPosition { get => DragControl.SnapPosition; set => DragControl.SnapPosition = value; }

    public UISignal0 OnScrollPositionChanged => _onScrollPositionChanged ??= new UISignal0();

    public UISignal0 OnMaxScrollPositionChanged => _onMaxScrollPositionChanged ??= new UISignal0();

    public UISignal0 OnOrientationChanged => _onOrientationChanged ??= new UISignal0();

    public UISignal0 OnPageChanged => _onPageChanged ??= new UISignal0();

    /// <summary>A press on the scroller began, whether or not a drag follows.</summary>
    public UISignal0 OnScrollStarted { get; } = new();

    /// <summary>A press, drag, fling, bounce or snap ended.</summary>
    public UISignal0 OnScrollEnded { get; } = new();

    public int NumChildren => Viewport.NumChildren;

    public override UILayout? Layout { get => Viewport.Layout; set => Viewport.Layout = value; }

    public override UITexture? Skin
    {
        get => _invisibleSkin ? null : base.Skin;
        set
        {
            base.Skin = value;
            _invisibleSkin = false;
            UpdateInvisibleSkin();
        }
    }

    public override double NativeWidth
    {
        get => base.NativeWidth;
        set
        {
            Viewport.Width = base.NativeWidth = value;
            if (Orientation == Axis.Horizontal)
                CalculateMaxScrollPosition();
        }
    }

    public override double NativeHeight
    {
        get => base.NativeHeight;
        set
        {
            Viewport.Height = base.NativeHeight = value;
            if (Orientation == Axis.Vertical)
                CalculateMaxScrollPosition();
        }
    }

    /// <summary>The inner group that moves with the content.</summary>
    protected UIGroup Viewport { get; }

    protected virtual int WheelStepsPerPage => (int)PageSize;

    protected int CalculatedMax { get; private set; }

    protected double ContentWidth { get; private set; }

    protected double ContentHeight { get; private set; }

    public IBaseControl AddChild(IBaseControl child) => AddChildAt(child, NumChildren);

    public IBaseControl AddChildAt(IBaseControl child, int index)
    {
        WatchChild(child);
        Viewport.AddChildAt(child, index);
        RecalculateMeasuredSize();
        return child;
    }

    public IBaseControl? RemoveChild(IBaseControl child) => RemoveChildAt(GetChildIndex(child));

    public IBaseControl? RemoveChildAt(int index)
    {
        if (GetChildAt(index) is not { } child)
            return null;
        UnwatchChild(child);
        Viewport.RemoveChildAt(index);
        RecalculateMeasuredSize();
        return child;
    }

    /// <summary>Keeps the old maximum until the next child comes.</summary>
    public void RemoveChildren()
    {
        for (var i = 0; i < NumChildren; i++)
            UnwatchChild(GetChildAt(i)!);
        Viewport.RemoveChildren();
    }

    public IBaseControl? GetChildAt(int index) => Viewport.GetChildAt(index);

    public int GetChildIndex(IBaseControl child) => Viewport.GetChildIndex(child);

    public override void Dispose()
    {
        _onOrientationChanged?.RemoveAll();
        _onPageChanged?.RemoveAll();
        _onScrollPositionChanged?.RemoveAll();
        _onMaxScrollPositionChanged?.RemoveAll();
        _onOrientationChanged = _onPageChanged = _onScrollPositionChanged = _onMaxScrollPositionChanged = null;
        OnScrollStarted.RemoveAll();
        OnScrollEnded.RemoveAll();
        DragControl.Dispose();
        _turn?.Stop();
        base.Dispose();
    }

    /// <summary>Of scrollers inside each other the innermost that can scroll takes the turn.</summary>
    internal void TurnWheel(int delta)
    {
        if (Framework.WheelTaken || MaxScrollPosition == 0)
            return;
        Framework.WheelTaken = true;
        _wheelOffset += delta;
        if (_wheelOffset == 0 || Math.Abs(_wheelOffset) < MouseWheelSteps)
            return;
        var step = -Math.Sign(_wheelOffset);
        _wheelOffset = 0;
        if (ScrollMode == PageMode)
            Page += step;
        else
            DragControl.ScrollBy(step * ScrollStep);
    }

    protected virtual void WatchChild(IBaseControl child)
    {
        child.OnRightBoundMoved.Add(OnChildMoved);
        child.OnBottomBoundMoved.Add(OnChildMoved);
    }

    protected virtual void UnwatchChild(IBaseControl child)
    {
        child.OnRightBoundMoved.Remove(OnChildMoved);
        child.OnBottomBoundMoved.Remove(OnChildMoved);
    }

    /// <summary>Draws the content at the new place and reports what changed, the page first.</summary>
    protected virtual void UpdateScroll(int scroll, double wildScroll)
    {
        var moved = scroll != ScrollPosition;
        var turned = moved && StorePosition(scroll);
        if (wildScroll != WildScrollPosition)
        {
            StoreWildPosition(wildScroll);
            MoveViewport(-wildScroll);
        }
        ReportScroll(moved, turned);
    }

    /// <summary>True when the page changed with the position.</summary>
    protected bool StorePosition(int scroll)
    {
        var page = Page;
        _scrollPosition = scroll;
        return page != Page;
    }

    protected void StoreWildPosition(double position) => _wildScrollPosition = position;

    protected void ReportScroll(bool moved, bool turned)
    {
        if (turned)
            _onPageChanged?.Dispatch();
        if (moved)
            _onScrollPositionChanged?.Dispatch();
    }

    protected void MoveViewport(double place)
    {
        if (Orientation == Axis.Horizontal)
            Viewport.X = place;
        else
            Viewport.Y = place;
    }

    protected virtual void CalculateMaxScrollPosition() => StoreCalculatedMax(Math.Max(0, (int)(Orientation == Axis.Horizontal
        ? ContentWidth - Width
        : ContentHeight - Height)));

    protected void StoreCalculatedMax(int max)
    {
        if (max == CalculatedMax)
            return;
        CalculatedMax = max;
        if (_explicitMax < 0)
            _onMaxScrollPositionChanged?.Dispatch();
        FollowMax();
    }

    protected void RecalculateMeasuredSize()
    {
        ContentWidth = ContentHeight = 0;
        for (var i = 0; i < Viewport.NumChildren; i++)
        {
            var child = Viewport.GetChildAt(i)!;
            ContentWidth = Math.Max(ContentWidth, child.X + child.Width);
            ContentHeight = Math.Max(ContentHeight, child.Y + child.Height);
        }
        CalculateMaxScrollPosition();
    }

    /// <summary>The page at a position; a page without a size, before a list is measured, is page 0.</summary>
    protected int PageAt(int position) => PageSize == 0 ? 0 : (int)Math.Floor(position / PageSize);

    private int Clamp(int position) => Math.Max(0, Math.Min(position, MaxScrollPosition));

    private void FollowMax()
    {
        if (ScrollPosition > MaxScrollPosition)
            ScrollPosition = MaxScrollPosition;
    }

    private void OnChildMoved(IBaseControl child) => RecalculateMeasuredSize();

    private void UpdateWheel()
    {
        if (MouseWheelEnabled)
            Interaction.OnMouseWheel.Add(TurnWheel);
        else
            Interaction.OnMouseWheel.Remove(TurnWheel);
        UpdateInvisibleSkin();
    }

    /// <summary>The whole area takes presses and the wheel, also where no child lies.</summary>
    private void UpdateInvisibleSkin()
    {
        if (!MouseWheelEnabled || base.Skin is not null)
            return;
        base.Skin = Framework.QuadFrom(0, 0);
        _invisibleSkin = true;
    }

    /// <summary>The new page is there at once; it is seen to slide in from the side where it was.</summary>
    private void ShowTurn(int side)
    {
        _turn?.Stop();
        var animation = Viewport.AnimationData;
        animation.Reset();
        var isHorizontal = Orientation == Axis.Horizontal;
        if (isHorizontal)
            animation.X = side * TurnWay;
        else
            animation.Y = side * TurnWay;
        _turn = new UITween(Framework) { Target = animation, Property = isHorizontal ? "x" : "y" };
        _turn.Start(0, TurnDuration, UITween.DefaultUITween);
    }
}
