namespace Ostrel.UI;

/// <summary>Keeps a text with markup and its settings for the overlay that draws it; it draws nothing itself.</summary>
public sealed class RichLabel(UIFactory factory) : GroupUIControl(factory), IHaveText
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

    public override UIClass UIClass => Class;

    public string? Text { get; set; }

    public string? HtmlText { get; set; }

    public UITextFormat? TextFormat { get; set; }

    public bool WordWrap { get; set; }

    public int TextColor { get; set; } = 0xFFFFFF;

    public double MaxMeasuredWidth { get; set; } = 2000;

    public double TextWidth => 0;

    public double TextHeight => 0;
}
