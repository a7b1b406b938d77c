/*
 * Shows a clipped part of a larger content by moving an inner group, Viewport, against the scroll
 * position. Two positions are kept: a whole one held between 0 and the maximum, and a wild one
 * that says where the content is drawn. Changes to either go through UpdateScroll, which stores
 * them, moves the group and then dispatches the signals. A new size or content leads to
 * CalculateMaxScrollPosition, and a lower maximum pulls the position back. Presses and glides are
 * left to DragControl, which writes back through these same properties.
 */
using Devari2D;

namespace Ostrel.UI;

/// <summary>
/// A window on content that may be larger: by code, wheel or finger it moves freely ("fluent") or page by page ("page").
/// </summary>
public partial class Scroller : GroupUIControl, ICanHaveChildren, ICanScroll
{
    public const string PageMode = "page";
    public const string FluentMode = "fluent";

    /// <summary>
    /// A null mode, orientation or set of drag values falls back to its default here, so the
    /// setters do not receive null by this way.
    /// </summary>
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
    /// <summary>
    /// A turned page starts this far from its place and needs TurnDuration milliseconds to reach
    /// it.
    /// </summary>
    private const double TurnWay = 80;
    private const int TurnDuration = 220;

    /// <summary>
    /// These four signals are created when first asked for; while one is null there is no listener
    /// and its dispatch is skipped.
    /// </summary>
    private UISignal0? _onScrollPositionChanged;
    private UISignal0? _onMaxScrollPositionChanged;
    private UISignal0? _onOrientationChanged;
    private UISignal0? _onPageChanged;
    private int _scrollPosition;
    private double _wildScrollPosition;
    /// <summary>
    /// Negative means that no maximum was set and CalculatedMax counts.
    /// </summary>
    private int _explicitMax = Automatic;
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
        // Dragging, elasticity, snapping and the wheel check all read DragControl, so none of them
        // can be used before this line.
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
            // Clamped first: with a maximum of 250, a value of 999 becomes 250.
            value = Clamp(value);
            // A running glide would go on writing its own positions, so it is dropped before the
            // new one is stored. Its end is reported only after the update, when listeners can
            // read the final place.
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
            // Does not halt a glide, because the glide's own tween writes this property. The value
            // is cut to the range of int before the cast. At -30.5 the whole position is 0 while
            // the content is drawn 30.5 beyond its start.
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
            // A negative value hands control back to the calculated maximum.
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
        // The end counts as the last page even if it lies inside one. With a page size of 100 and
        // a maximum of 250, position 249 is on page 2 and 250 is on page 3.
        get => MaxScrollPosition != 0 && ScrollPosition == MaxScrollPosition ? LastPage : PageAt(ScrollPosition);
        set
        {
            if (value == Page)
                return;
            var place = ScrollPosition;
            // The position setter cuts off what lies too far: page 3 of size 100 asks for 300 and
            // gets 250. The slide is shown only if the position really changed.
            ScrollPosition = (int)(PageSize * value);
            if (ScrollMode == PageMode && ScrollPosition != place)
                ShowTurn(Math.Sign(ScrollPosition - place));
        }
    }

    public virtual int LastPage => PageSize == 0 ? 0 : (int)(MaxScrollPosition / PageSize) + 1;

    public bool DragEnabled
    {
        get => DragControl.Enabled;
        set
        {
            DragControl.Enabled = value;
            // MouseWheelEnabled is also true while dragging is enabled, so the wheel listener must
            // follow this switch.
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

    /// <summary>
    /// The children lie in Viewport, so the layout has to work there.
    /// </summary>
    public override UILayout? Layout { get => Viewport.Layout; set => Viewport.Layout = value; }

    public override UITexture? Skin
    {
        get => _invisibleSkin ? null : base.Skin;
        set
        {
            base.Skin = value;
            // The flag is cleared before UpdateInvisibleSkin, which sets it again if the new skin
            // is null and the wheel is in use.
            _invisibleSkin = false;
            UpdateInvisibleSkin();
        }
    }

    public override double NativeWidth
    {
        get => base.NativeWidth;
        set
        {
            // The inner group takes the same size, but the maximum depends only on the size along
            // the scrolling axis.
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

    /// <summary>
    /// Kept up to date even while an explicit maximum hides it, so it is ready when that one is
    /// withdrawn.
    /// </summary>
    protected int CalculatedMax { get; private set; }

    public override void Dispose()
    {
        // Listeners are removed before the press, glide and page slide are stopped, and the base
        // is disposed last.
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

    /// <summary>Draws the content at the new place and reports what changed, the page first.</summary>
    protected virtual void UpdateScroll(int scroll, double wildScroll)
    {
        // Compared before anything is stored, or the difference would be lost. The reports come
        // last, so listeners find both positions and the drawing up to date.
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
        // The page is derived from the position, so it is read before and after the change: with a
        // page size of 100, going from 199 to 200 turns it, from 150 to 199 does not.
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

    /// <summary>
    /// The content's overhang along the scrolling axis, without its fraction: 350.7 in a width of
    /// 100 gives 250, and content that fits gives 0.
    /// </summary>
    protected virtual void CalculateMaxScrollPosition() => StoreCalculatedMax(Math.Max(0, (int)(Orientation == Axis.Horizontal
        ? ContentWidth - Width
        : ContentHeight - Height)));

    protected void StoreCalculatedMax(int max)
    {
        if (max == CalculatedMax)
            return;
        CalculatedMax = max;
        // Behind an explicit maximum the visible value has not changed, so nothing is dispatched.
        if (_explicitMax < 0)
            _onMaxScrollPositionChanged?.Dispatch();
        FollowMax();
    }

    /// <summary>The page at a position; a page without a size, before a list is measured, is page 0.</summary>
    protected int PageAt(int position) => PageSize == 0 ? 0 : (int)Math.Floor(position / PageSize);

    private int Clamp(int position) => Math.Max(0, Math.Min(position, MaxScrollPosition));

    private void FollowMax()
    {
        // Only a position beyond the new maximum moves. It goes through the setter, which also
        // ends a glide and reports the change.
        if (ScrollPosition > MaxScrollPosition)
            ScrollPosition = MaxScrollPosition;
    }

    /// <summary>The new page is there at once; it is seen to slide in from the side where it was.</summary>
    private void ShowTurn(int side)
    {
        // An earlier slide is stopped and its offset reset, so quick turns do not run against each
        // other or leave a shift on the other axis.
        _turn?.Stop();
        var animation = Viewport.AnimationData;
        animation.Reset();
        var isHorizontal = Orientation == Axis.Horizontal;
        // Going forward, side is 1 and the page starts 80 to the right or below; going back, it
        // starts at -80. The tween brings this offset to 0 and leaves the scroll position alone.
        if (isHorizontal)
            animation.X = side * TurnWay;
        else
            animation.Y = side * TurnWay;
        _turn = new UITween(Framework) { Target = animation, Property = isHorizontal ? "x" : "y" };
        _turn.Start(0, TurnDuration, UITween.DefaultUITween);
    }
}
