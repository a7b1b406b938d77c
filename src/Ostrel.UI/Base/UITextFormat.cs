/*
 * Holds the font, size, colour, weight, alpha and alignment of a text as a mutable object whose
 * values can also be read and set by name through Class.
 */
namespace Ostrel.UI;

/// <summary>How a label draws its text.</summary>
public sealed class UITextFormat : IHaveUIProperties
{
    public const string Left = "left";
    public const string Right = "right";
    public const string Center = "center";
    public const string DefaultFontFace = "DejaVuSans Bold";

    /// <summary>
    /// A null font or align written by name turns into the default, so neither string becomes null
    /// this way.
    /// </summary>
    public static readonly UIClass Class = new(
        "UITextFormat",
        null,
        UIProperty.Text<UITextFormat>("font", f => f.Font, (f, v) => f.Font = v ?? DefaultFontFace),
        UIProperty.Int<UITextFormat>("size", f => f.Size, (f, v) => f.Size = v),
        UIProperty.Int<UITextFormat>("color", f => f.Color, (f, v) => f.Color = v),
        UIProperty.Bool<UITextFormat>("bold", f => f.Bold, (f, v) => f.Bold = v),
        UIProperty.Float<UITextFormat>("alpha", f => f.Alpha, (f, v) => f.Alpha = v),
        UIProperty.Text<UITextFormat>("align", f => f.Align, (f, v) => f.Align = v ?? Left));

    public UIClass UIClass => Class;

    public string Font { get; set; } = DefaultFontFace;

    public int Size { get; set; } = 12;

    public int Color { get; set; } = 0xFFFFFF;

    public bool Bold { get; set; }

    public double Alpha { get; set; } = 1;

    public string Align { get; set; } = Left;

    /// <summary>
    /// A property added to this class has to be added here too, or copies fall back to its default.
    /// </summary>
    public UITextFormat Clone() => new() { Font = Font, Size = Size, Color = Color, Bold = Bold, Alpha = Alpha, Align = Align };
}
