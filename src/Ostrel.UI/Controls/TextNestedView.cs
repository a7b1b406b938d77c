/*
 * Lets a nested view be used like a label by passing its text settings on to a control inside its
 * layout. Each setter stores the value and forwards it if the label exists. ResetView looks the
 * label up again and replays the stored values, so properties may be set before or after the
 * layout is there.
 */
namespace Ostrel.UI;

/// <summary>A nested view that stands where a label is expected: its layout has a text control "mainText".</summary>
public sealed class TextNestedView(UIFactory factory) : NestedView(factory), IHaveText
{
    public static new readonly UIClass Class = new(
        "TextNestedView",
        NestedView.Class,
        UIProperty.Text<TextNestedView>("text", v => v.Text, (v, value) => v.Text = value),
        UIProperty.Of<TextNestedView, UITextFormat>("textFormat", "UITextFormat", v => v.TextFormat, (v, value) => v.TextFormat = value),
        UIProperty.Bool<TextNestedView>("wordWrap", v => v.WordWrap, (v, value) => v.WordWrap = value),
        UIProperty.Int<TextNestedView>("textColor", v => v.TextColor, (v, value) => v.TextColor = value),
        UIProperty.Float<TextNestedView>("maxMeasuredWidth", v => v.MaxMeasuredWidth, (v, value) => v.MaxMeasuredWidth = value));

    private const string MainText = "mainText";

    private IHaveText? _label;
    private string? _text;
    private UITextFormat? _textFormat;
    private bool _wordWrap;
    /// <summary>
    /// Null means never set, which leaves the layout's own colour in force; the getter then gives
    /// 0, not the label's colour.
    /// </summary>
    private int? _textColor;
    private double? _maxMeasuredWidth;

    public override UIClass UIClass => Class;

    public string? Text
    {
        get => _text;
        set
        {
            _text = value;
            _label?.Text = value;
        }
    }

    public UITextFormat? TextFormat
    {
        get => _textFormat;
        set
        {
            _textFormat = value;
            _label?.TextFormat = value;
        }
    }

    public bool WordWrap
    {
        get => _wordWrap;
        set
        {
            _wordWrap = value;
            _label?.WordWrap = value;
        }
    }

    public int TextColor
    {
        get => _textColor ?? 0;
        set
        {
            _textColor = value;
            _label?.TextColor = value;
        }
    }

    public double MaxMeasuredWidth
    {
        get => _maxMeasuredWidth ?? -1;
        set
        {
            _maxMeasuredWidth = value;
            _label?.MaxMeasuredWidth = value;
        }
    }

    public double TextWidth => _label?.TextWidth ?? 0;

    public double TextHeight => _label?.TextHeight ?? 0;

    protected override void ResetView()
    {
        // Dropped first, so that a setter called while the base resets the view does not reach the
        // old label.
        _label = null;
        base.ResetView();
        // A missing "mainText", or one that is no IHaveText, gives null; values are then only
        // stored.
        _label = ComponentsMap?.GetValueOrDefault(MainText) as IHaveText;
        if (_label is null)
            return;
        // Text and word wrap are written even if never set, so empty text and no wrapping replace
        // what the layout says.
        _label.Text = _text ?? "";
        if (_textFormat is not null)
            _label.TextFormat = _textFormat;
        _label.WordWrap = _wordWrap;
        if (_textColor is { } color)
            _label.TextColor = color;
        if (_maxMeasuredWidth is { } width)
            _label.MaxMeasuredWidth = width;
    }
}
