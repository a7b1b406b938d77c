/*
 * Shows text through an inner label, which is created when the framework is a FlashFramework and
 * is otherwise null. The text properties keep their values here and pass them on to the label if
 * there is one. OnLabelResized runs on the label's own signal and after a change of text or
 * format. It turns the text size plus a margin into the measured size, and fits the label to it on
 * each side that has no fixed size.
 */
namespace Ostrel.UI;

/// <summary>
/// A text with markup. Only in a display list does it have a label of its own; elsewhere it keeps the values for an overlay
/// that shows them in its place.
/// </summary>
public sealed class RichLabel : GroupUIControl, IHaveText
{
    public static new readonly UIClass Class = new(
        "RichLabel",
        GroupUIControl.Class,
        TextProperties.Of<RichLabel>(UIProperty.Text<RichLabel>("htmlText", l => l.HtmlText, (l, v) => l.HtmlText = v)));

    // Room around the text that belongs to the control.
    private const int Margin = 4;

    /// <summary>
    /// Set by the first size given to the control or by its layout, and not cleared again. From
    /// then on that side of the label no longer follows the text.
    /// </summary>
    private bool _fixedWidth;
    private bool _fixedHeight;

    public RichLabel(UIFactory factory)
        : base(factory)
    {
        if (Framework is not FlashFramework)
            return;
        FlLabel = Framework.CreateLabel();
        Container.AddChild(FlLabel);
        FlLabel.OnResized.Add(OnLabelResized);
    }

    public override UIClass UIClass => Class;

    public Label? FlLabel { get; }

    public string? Text
    {
        get;
        set
        {
            field = value;
            FlLabel?.Text = value;
            OnLabelResized(this);
        }
    }

    public string? HtmlText
    {
        get;
        set
        {
            field = value;
            // Text and HtmlText are stored apart but feed the same label property, so the one set
            // last is shown.
            FlLabel?.Text = value;
            OnLabelResized(this);
        }
    }

    public UITextFormat? TextFormat
    {
        get;
        set
        {
            field = value;
            FlLabel?.TextFormat = value;
            // A format can change the size of the text, so it is measured again. The argument just
            // fills the listener's signature and is not read.
            OnLabelResized(this);
        }
    }

    public bool WordWrap
    {
        get;
        set
        {
            field = value;
            FlLabel?.WordWrap = value;
        }
    }

    public int TextColor
    {
        get;
        set
        {
            field = value;
            FlLabel?.TextColor = value;
        }
    } = 0xFFFFFF;

    public double MaxMeasuredWidth
    {
        get;
        set
        {
            field = value;
            FlLabel?.MaxMeasuredWidth = value;
        }
    } = 2000;

    public double TextWidth => FlLabel?.TextWidth ?? 0;

    public double TextHeight => FlLabel?.TextHeight ?? 0;

    /// <summary>
    /// Width and LayoutWidth both go through FixWidth, so a size from a layout counts as fixed too;
    /// the heights work alike.
    /// </summary>
    public override double Width { get => base.Width; set => base.Width = FixWidth(value); }

    public override double Height { get => base.Height; set => base.Height = FixHeight(value); }

    public override double LayoutWidth { set => base.LayoutWidth = FixWidth(value); }

    public override double LayoutHeight { set => base.LayoutHeight = FixHeight(value); }

    private double FixWidth(double width)
    {
        _fixedWidth = true;
        FlLabel?.Width = width;
        return width;
    }

    private double FixHeight(double height)
    {
        _fixedHeight = true;
        FlLabel?.Height = height;
        return height;
    }

    private void OnLabelResized(IBaseControl control)
    {
        // Without a label there is nothing to measure, and the measured size stays as it is.
        if (FlLabel is null)
            return;
        // A text 96 wide measures 100. The label becomes 100 wide too, unless a width was fixed;
        // the measured size is updated either way.
        MeasuredWidth = TextWidth + Margin;
        MeasuredHeight = TextHeight + Margin;
        if (!_fixedWidth)
            FlLabel.Width = TextWidth + Margin;
        if (!_fixedHeight)
            FlLabel.Height = TextHeight + Margin;
    }
}
