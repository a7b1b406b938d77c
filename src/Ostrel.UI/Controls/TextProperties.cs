namespace Ostrel.UI;

internal static class TextProperties
{
    /// <summary>What a layout may say of any control that has a text, and what it may say besides.</summary>
    public static UIProperty[] Of<T>(params ReadOnlySpan<UIProperty> others)
        where T : class, IHaveText =>
    [
        UIProperty.Text<T>("text", l => l.Text, (l, v) => l.Text = v),
        UIProperty.Of<T, UITextFormat>("textFormat", "UITextFormat", l => l.TextFormat, (l, v) => l.TextFormat = v),
        UIProperty.Bool<T>("wordWrap", l => l.WordWrap, (l, v) => l.WordWrap = v),
        UIProperty.Int<T>("textColor", l => l.TextColor, (l, v) => l.TextColor = v),
        UIProperty.Float<T>("maxMeasuredWidth", l => l.MaxMeasuredWidth, (l, v) => l.MaxMeasuredWidth = v),
        .. others,
    ];
}
