/*
 * Shows text through a font skin that the framework puts on the element. UpdateTextFormat is the
 * central step: it has the skin applied and then writes pivots, alignment, text, scale and
 * wrapping to the renderer, since these live there and not in the control. Until there is a font
 * skin, text, pivots and rotation are only stored, and that step brings them to the screen later.
 * Changes of text, wrapping or width lead to UpdateMeasured, which sets the measured size with the
 * margins included.
 */
using Devari2D;

namespace Ostrel.UI;

/// <summary>The text of the engine's back-end, in the bitmap font that fits its format best.</summary>
public sealed class DevariLabel(DevariFramework framework) : DevariUIControl(framework), Label
{
    public static new readonly UIClass Class = new("Label", UIControl.Class, TextProperties.Of<DevariLabel>());

    private const int FormatColor = -1;
    private const double LetterSpacing = -0.5;

    // Room around the letters that belongs to the text but not to its measures.
    private const int LeftMargin = -2;
    /// <summary>
    /// Added to the width in UpdateMeasured, as BottomMargin is to the height.
    /// </summary>
    private const int RightMargin = 2;
    private const int BottomMargin = 6;

    private static readonly Logger Log = Logger.Of<DevariLabel>();

    /// <summary>
    /// Scale of the font skin as the framework applied it, without the scale of the control.
    /// </summary>
    private double _fontScale = 1;
    /// <summary>
    /// Null when there is no text. After Write it is a view of _written, not a copy.
    /// </summary>
    private ReadOnlyMemory<char>? _text;
    private char[] _written = [];

    public override UIClass UIClass => Class;

    public GUIFontSkin? FontSkin => Element.Skin as GUIFontSkin;

    public string? Text
    {
        get => _text?.ToString();
        set
        {
            // The null check keeps a null text null; AsMemory alone would make it an empty one.
            if (Text != value)
                SetText(LinkText.Show(value)?.AsMemory());
        }
    }

    public UITextFormat? TextFormat
    {
        get;
        set
        {
            field = value;
            UpdateTextFormat();
        }
    }

    /// <summary>-1 takes the colour of the format.</summary>
    public int TextColor
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            ShowColor();
        }
    } = FormatColor;

    public bool WordWrap
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            UpdateWordWrap();
        }
    }

    /// <summary>
    /// Line width used for measuring as long as no width is given.
    /// </summary>
    public double MaxMeasuredWidth
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            UpdateMeasured();
        }
    } = 10000;

    public double TextWidth { get => FontSkin is null ? 0 : field; private set; }

    public double TextHeight { get => FontSkin is null ? 0 : field; private set; }

    public double PivotX
    {
        get;
        set
        {
            // Kept in the control as well, because another font skin brings a renderer that does
            // not know it.
            field = value;
            FontSkin?.TextRenderer.PivotX = value;
        }
    }

    public double PivotY
    {
        get;
        set
        {
            field = value;
            FontSkin?.TextRenderer.PivotY = value;
        }
    }

    public override double Width
    {
        get => base.Width;
        set
        {
            base.Width = value;
            UpdateMeasured();
        }
    }

    public override double LayoutWidth
    {
        set
        {
            base.LayoutWidth = value;
            UpdateMeasured();
        }
    }

    public override double NativeX
    {
        get => Element.AnchorX - LeftMargin;
        // A value of 10.4 is rounded to 10 and gives the anchor 10 - 2 = 8; the getter then
        // returns 10.
        set => Element.AnchorX = NumberUtils.Round(value) + LeftMargin;
    }

    public override double NativeY
    {
        get => Element.AnchorY;
        set => Element.AnchorY = NumberUtils.Round(value);
    }

    public override double NativeWidth
    {
        get => Element.PreferredWidth;
        set => Element.PreferredWidth = NumberUtils.Round(value);
    }

    public override double NativeHeight
    {
        get => Element.PreferredHeight;
        set => Element.PreferredHeight = NumberUtils.Round(value);
    }

    public override double NativeRotation
    {
        get => base.NativeRotation;
        set
        {
            base.NativeRotation = value;
            FontSkin?.Rotation = value * DevariElement.DegreesToRadians;
        }
    }

    /// <summary>The tint is the colour of the text.</summary>
    public override int NativeColor { get => TextColor; set => TextColor = value; }

    /// <summary>
    /// Copies the characters into a reused buffer, so the caller may change the span afterwards and
    /// no string is made.
    /// </summary>
    public void Write(ReadOnlySpan<char> text)
    {
        // A text of 10 letters makes room for 20, so it can grow to that length without a new
        // buffer.
        if (_written.Length < text.Length)
            _written = new char[2 * text.Length];
        text.CopyTo(_written);
        SetText(_written.AsMemory(0, text.Length));
    }

    public Label Clone()
    {
        var copy = this.CopyLookTo(Framework.CreateLabel());
        copy.Text = Text;
        copy.TextFormat = TextFormat;
        copy.TextColor = TextColor;
        copy.WordWrap = WordWrap;
        return copy;
    }

    protected override void OnScaleYUpdated()
    {
        base.OnScaleYUpdated();
        UpdateFontScale();
    }

    /// <summary>A filter on a text only asks for a font with an outline.</summary>
    protected override void UpdateFilter()
    {
        // Engine filters are not applied to a label. Any filter list that is not null, even an
        // empty one, asks for the outline.
        if (Filters?.OfType<GFilter>().Any() == true)
            Log.Warn("WARNING FILTER IGNORED ON LABEL");
        UpdateTextFormat();
    }

    private void UpdateTextFormat()
    {
        if (IsDisposed)
            return;
        ShowColor();
        // FontSkin has to be read after this call, which may put another skin on the element.
        framework.ApplyFontSkin(Element, TextFormat, Filters is not null);
        if (FontSkin is not { } skin)
            return;
        var renderer = skin.TextRenderer;
        // Taken before UpdateFontScale overwrites it; read later, it would contain the scale of
        // the control too.
        _fontScale = renderer.FontScale;
        skin.Rotation = NativeRotation * DevariElement.DegreesToRadians;
        renderer.Tracking = LetterSpacing;
        renderer.PivotX = PivotX;
        renderer.PivotY = PivotY;
        renderer.HAlign = TextFormat?.Align switch
        {
            UITextFormat.Center => GHAlignType.Center,
            UITextFormat.Right => GHAlignType.Right,
            _ => GHAlignType.Left,
        };
        ShowText();
        UpdateFontScale();
        UpdateWordWrap();
    }

    /// <summary>
    /// Black is 0 and a valid colour, so only negative values fall back to the format, and to black
    /// without a format.
    /// </summary>
    private void ShowColor() => Element.SetColor(TextColor >= 0 ? TextColor : TextFormat?.Color ?? 0);

    private void SetText(ReadOnlyMemory<char>? text)
    {
        // Stored even without a font, for UpdateTextFormat to show later.
        _text = text;
        if (FontSkin is null)
            return;
        ShowText();
        UpdateWordWrap();
    }

    /// <summary>
    /// Callers check for a font skin first. A null text is shown as an empty one.
    /// </summary>
    private void ShowText() => FontSkin!.TextRenderer.Show(_text.GetValueOrDefault());

    /// <summary>
    /// A font scale of 0.5 on a control with ScaleY 2 and UpScaleY 1 gives 1. The vertical scale
    /// alone decides the size of the letters.
    /// </summary>
    private void UpdateFontScale() => FontSkin?.TextRenderer.FontScale = UpScaleY.Value * ScaleY * _fontScale;

    private void UpdateWordWrap()
    {
        if (FontSkin is not { TextRenderer: var renderer } || _text is not { } text)
            return;
        renderer.WordWrap = WordWrap;
        // Without a place to break, as in some languages, a line ends at the letter that no longer fits.
        renderer.WordWrapWhitespace = WordWrap && text.Span.ContainsAny(' ', '.');
        UpdateMeasured();
    }

    private void UpdateMeasured()
    {
        // A given width of zero or less leaves the last measures in place.
        if (_text is null || FontSkin is not { TextRenderer: var renderer } || (IsWidthGiven && Width <= 0))
            return;
        // The control is scaled as a whole, so its text is measured without that scale.
        var (shownWidth, shownScale) = (renderer.Width, renderer.FontScale);
        // The renderer is set up for measuring and put back below, so what is shown keeps its
        // width and scale. A text the renderer finds 40 wide and 20 high measures 42 by 26 with
        // the margins.
        renderer.FontScale = _fontScale;
        renderer.Width = IsWidthGiven ? Width : MaxMeasuredWidth;
        TextWidth = renderer.TextWidth + RightMargin;
        TextHeight = renderer.TextHeight + BottomMargin;
        (renderer.Width, renderer.FontScale) = (shownWidth, shownScale);
        MeasuredHeight = TextHeight;
        MeasuredWidth = TextWidth;
    }
}
