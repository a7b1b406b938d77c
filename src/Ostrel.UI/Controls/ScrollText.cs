/*
 * Wraps one label in a vertical scroller and passes the text properties on to it. A change of
 * text, format, wrapping or size goes through UpdateViewport, which sets the label's width and
 * then derives the maximum scroll position from the text's height. That maximum replaces the one
 * the base takes from its children, so setting it from outside throws.
 */
namespace Ostrel.UI;

/// <summary>A text that scrolls when it is higher than its place.</summary>
public sealed class ScrollText : Scroller, Label
{
    public static new readonly UIClass Class = new(
        "ScrollText",
        Scroller.Class,
        UIProperty.Text<ScrollText>("text", t => t.Text, (t, v) => t.Text = v),
        UIProperty.Of<ScrollText, UITextFormat>("textFormat", "UITextFormat", t => t.TextFormat, (t, v) => t.TextFormat = v),
        UIProperty.Bool<ScrollText>("wordWrap", t => t.WordWrap, (t, v) => t.WordWrap = v),
        UIProperty.Int<ScrollText>("textColor", t => t.TextColor, (t, v) => t.TextColor = v),
        UIProperty.Float<ScrollText>("maxMeasuredWidth", t => t.MaxMeasuredWidth, (t, v) => t.MaxMeasuredWidth = v));

    // The last line keeps a little distance from the edge.
    private const int BottomMargin = 2;

    private readonly Label _label;

    public ScrollText(UIFactory factory)
        : base(factory)
    {
        Orientation = Axis.Vertical;
        // The label must exist before AddChild, which ends in the overridden
        // CalculateMaxScrollPosition and reads it there.
        _label = Framework.CreateLabel();
        AddChild(_label);
        MouseWheelEnabled = true;
        DragEnabled = true;
        Elastic = false;
    }

    public override UIClass UIClass => Class;

    public string? Text
    {
        get => _label.Text;
        set
        {
            if (_label.Text == value)
                return;
            _label.Text = value;
            UpdateViewport();
        }
    }

    public UITextFormat? TextFormat
    {
        get => _label.TextFormat;
        set
        {
            _label.TextFormat = value;
            UpdateViewport();
        }
    }

    public bool WordWrap
    {
        get => _label.WordWrap;
        set
        {
            _label.WordWrap = value;
            UpdateViewport();
        }
    }

    public int TextColor { get => _label.TextColor; set => _label.TextColor = value; }

    public double MaxMeasuredWidth { get => _label.MaxMeasuredWidth; set => _label.MaxMeasuredWidth = value; }

    public double TextWidth => _label.TextWidth;

    public double TextHeight => _label.TextHeight;

    public override int MaxScrollPosition
    {
        get => base.MaxScrollPosition;
        set => throw new UIError("List calculates its own maxScrollPosition.");
    }

    public override double NativeWidth
    {
        get => base.NativeWidth;
        set
        {
            // The base recalculates on a new width only when horizontal, so the label and the
            // maximum are brought up to date here.
            base.NativeWidth = value;
            UpdateViewport();
        }
    }

    public override double NativeHeight
    {
        get => base.NativeHeight;
        set
        {
            base.NativeHeight = value;
            UpdateViewport();
        }
    }

    public override double NativeRotation { get => _label.Rotation; set => _label.Rotation = value; }

    /// <summary>
    /// The initializer runs in order: the position follows the text because its setter cuts it to
    /// the maximum of that moment.
    /// </summary>
    public Label Clone() => this.CopyLookTo(new ScrollText(Factory)
    {
        Text = Text,
        TextFormat = TextFormat,
        TextColor = TextColor,
        WordWrap = WordWrap,
        ScrollPosition = ScrollPosition,
        MouseWheelEnabled = MouseWheelEnabled,
    });

    // The maximum follows the text alone, so its label is not watched.
    protected override void WatchChild(IBaseControl child)
    {
    }

    protected override void UnwatchChild(IBaseControl child)
    {
    }

    /// <summary>
    /// What does not fit, plus the margin, but at least 0: a text 150 high in a height of 100 gives
    /// 52, one of 98 or less gives 0.
    /// </summary>
    protected override void CalculateMaxScrollPosition() =>
        StoreCalculatedMax((int)NumberUtils.Round(Math.Max(_label.TextHeight - Height + BottomMargin, 0)));

    private void UpdateViewport()
    {
        // The width comes first, since with word wrap it decides how high the text is.
        _label.Width = IsWidthGiven ? Width : _label.TextWidth;
        CalculateMaxScrollPosition();
    }
}
