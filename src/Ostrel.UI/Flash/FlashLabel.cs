/*
 * Accepts the properties of a label but measures nothing: text reads back as null and its size as
 * 0, while format, colour and native size are stored.
 */
namespace Ostrel.UI;

/// <summary>A display list has no letters: the label takes what a layout says, and keeps neither a text nor a size.</summary>
public class FlashLabel(UIFramework framework) : FlashUIControl(framework), Label
{
    public static new readonly UIClass Class = new("Label", UIControl.Class, TextProperties.Of<FlashLabel>());

    private const double MaxWidth = 2000;

    /// <summary>
    /// Shared with text inputs, which use two numbers each: the prompt label is made first, so the
    /// first input of all has 1 and its prompt 0.
    /// </summary>
    private static int _debugCounter;

    public override UIClass UIClass => Class;

    public int DebugId { get; } = _debugCounter++;

    public virtual string? Text { get => null; set { } }

    public UITextFormat? TextFormat { get; set; }

    public bool WordWrap { get => false; set { } }

    public int TextColor { get; set; }

    public double MaxMeasuredWidth { get; set; } = MaxWidth;

    public double TextWidth => 0;

    public double TextHeight => 0;

    public override double NativeWidth { get; set; }

    public override double NativeHeight { get; set; }

    public override double NativeAlpha { get; set; } = 1;

    /// <summary>
    /// The same value as TextColor, so setting either changes both.
    /// </summary>
    public override int NativeColor { get => TextColor; set => TextColor = value; }

    public virtual Label Clone() => CopyTextTo(Framework.CreateLabel());

    public override string ToString() => "";

    /// <summary>
    /// Returns the caller's own type, so FlashTextInput can use it for its clone too.
    /// </summary>
    protected T CopyTextTo<T>(T copy)
        where T : Label
    {
        this.CopyLookTo(copy);
        (copy.TextFormat, copy.TextColor) = (TextFormat, TextColor);
        return copy;
    }
}
