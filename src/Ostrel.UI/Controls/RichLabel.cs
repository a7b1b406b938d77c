using System.Net;
using System.Text.RegularExpressions;

namespace Ostrel.UI;

/// <summary>Shows a text with markup: its lines and paragraphs break, its other tags leave no trace.</summary>
public sealed partial class RichLabel : GroupUIControl, IHaveText
{
    public static new readonly UIClass Class = new(
        "RichLabel",
        GroupUIControl.Class,
        UIProperty.Text<RichLabel>("text", l => l.Text, (l, v) => l.Text = v),
        UIProperty.Text<RichLabel>("htmlText", l => l.HtmlText, (l, v) => l.HtmlText = v),
        UIProperty.Of<RichLabel, UITextFormat>("textFormat", "UITextFormat", l => l.TextFormat, (l, v) => l.TextFormat = v),
        UIProperty.Bool<RichLabel>("wordWrap", l => l.WordWrap, (l, v) => l.WordWrap = v),
        UIProperty.Int<RichLabel>("textColor", l => l.TextColor, (l, v) => l.TextColor = v),
        UIProperty.Float<RichLabel>("maxMeasuredWidth", l => l.MaxMeasuredWidth, (l, v) => l.MaxMeasuredWidth = v));

    // Room around the text that belongs to the control.
    private const int Margin = 4;

    private readonly Label _label;

    public RichLabel(UIFactory factory)
        : base(factory)
    {
        _label = Framework.CreateLabel();
        _label.MaxMeasuredWidth = MaxMeasuredWidth;
        _label.OnResized.Add(OnLabelResized);
        Container.AddChild(_label);
    }

    public override UIClass UIClass => Class;

    public string? Text
    {
        get;
        set => _label.Text = field = value;
    }

    /// <summary>Takes the place of the plain text.</summary>
    public string? HtmlText
    {
        get;
        set
        {
            field = value;
            _label.Text = value is null ? Text : WebUtility.HtmlDecode(Tag().Replace(LineEnd().Replace(value, "\n"), "")).TrimEnd('\n');
        }
    }

    public UITextFormat? TextFormat { get => _label.TextFormat; set => _label.TextFormat = value; }

    public bool WordWrap { get => _label.WordWrap; set => _label.WordWrap = value; }

    public int TextColor
    {
        get;
        set => _label.TextColor = field = value;
    } = 0xFFFFFF;

    public double MaxMeasuredWidth
    {
        get;
        set => _label.MaxMeasuredWidth = field = value;
    } = 2000;

    public double TextWidth => _label.TextWidth;

    public double TextHeight => _label.TextHeight;

    public override double Width
    {
        get => base.Width;
        set => _label.Width = base.Width = value;
    }

    public override double LayoutWidth
    {
        set => _label.Width = base.LayoutWidth = value;
    }

    [GeneratedRegex(@"<br\s*/?>|</p>", RegexOptions.IgnoreCase)]
    private static partial Regex LineEnd();

    [GeneratedRegex("<[^>]*>")]
    private static partial Regex Tag();

    private void OnLabelResized(IBaseControl label)
    {
        MeasuredWidth = TextWidth + Margin;
        MeasuredHeight = TextHeight + Margin;
    }
}
