using System.Globalization;
using System.Runtime.InteropServices;
using System.Text;

namespace Devari2D;

/// <summary>Lays out a text in a bitmap font and draws it. A change only marks it; the next measure or draw lays it out.</summary>
public sealed class GTextureTextRenderer(GTextureFont font)
{
    // Whoever places a text rounds its width to whole units: that must not break a line that was measured to fit.
    private const double WrapTolerance = 0.5;

    private readonly List<Glyph> _glyphs = [];
    private ReadOnlyMemory<char> _letters;
    private bool _dirty = true;
    private double _textWidth;
    private double _textHeight;
    private GRectangle _inked;

    public GTextureFont Font { get; } = font;

    public string Text
    {
        get => _letters.ToString();
        set
        {
            if (!_letters.Span.SequenceEqual(value))
                Show(value.AsMemory());
        }
    }

    /// <summary>Drawn and measured instead of every letter.</summary>
    public char? Mask
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>Lines are aligned inside this width and, with word wrap, end at it.</summary>
    public double Width
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>The width of the longest line.</summary>
    public double TextWidth
    {
        get
        {
            Update();
            return _textWidth;
        }
    }

    public double TextHeight
    {
        get
        {
            Update();
            return _textHeight;
        }
    }

    public GHAlignType HAlign
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>Multiplies every measure of the font.</summary>
    public double FontScale
    {
        get;
        set => Set(ref field, value);
    } = 1;

    /// <summary>Added to the advance of every letter, in units.</summary>
    public double Tracking
    {
        get;
        set => Set(ref field, value);
    }

    public bool WordWrap
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>Lines break after a space or a full stop; without it at the letter that no longer fits.</summary>
    public bool WordWrapWhitespace
    {
        get;
        set => Set(ref field, value);
    }

    public double PivotX { get; set; }

    public double PivotY { get; set; }

    /// <summary>From one line to the next, in units.</summary>
    internal double LineHeight => Font.LineHeight * FontScale;

    /// <summary>A text that is no string. The letters stay their owner's, who shows them again when he has changed them.</summary>
    public void Show(ReadOnlyMemory<char> letters) => (_letters, _dirty) = (letters, true);

    public GTextureTextRenderer Clone() => new(Font)
    {
        Text = Text,
        Mask = Mask,
        Width = Width,
        HAlign = HAlign,
        FontScale = FontScale,
        Tracking = Tracking,
        WordWrap = WordWrap,
        WordWrapWhitespace = WordWrapWhitespace,
        PivotX = PivotX,
        PivotY = PivotY,
    };

    /// <summary>Draws from a top-left corner in units. A rotation turns the text about a point given from that corner.</summary>
    internal void Render(GContext context, double left, double top, uint rgba, double rotation, double centerX, double centerY)
    {
        Update();
        left -= PivotX;
        top -= PivotY;
        if (_glyphs.Count > 0 && (rotation == 0 ? context.IsInSight(_inked, left, top) : !context.IsHidden))
            context.DrawGlyphs(Font.Texture, CollectionsMarshal.AsSpan(_glyphs), left, top, rgba, rotation, centerX, centerY);
    }

    /// <summary>The width of the text up to a place in its first line.</summary>
    internal double MeasureTo(int place)
    {
        MeasureLine(Shown(_letters.Span[..Math.Min(place, _letters.Length)]), out var width, out _);
        return width;
    }

    private ReadOnlySpan<char> Shown(ReadOnlySpan<char> text) =>
        Mask is { } mask ? new string(mask, new StringInfo(text.ToString()).LengthInTextElements) : text;

    private void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        _dirty = true;
    }

    private void Update()
    {
        if (!_dirty)
            return;
        _dirty = false;
        _glyphs.Clear();
        _textWidth = 0;
        var lines = 0;
        var rest = Shown(_letters.Span);
        while (!rest.IsEmpty)
        {
            var length = MeasureLine(rest, out var width, out var next);
            PlaceLine(rest[..length], width, lines * LineHeight);
            _textWidth = Math.Max(_textWidth, width);
            lines++;
            rest = rest[next..];
        }
        _textHeight = lines * LineHeight;
        _inked = MeasureInk();
    }

    /// <summary>The number of characters of the first line; next is where the following line begins.</summary>
    private int MeasureLine(ReadOnlySpan<char> text, out double width, out int next)
    {
        var previous = 0;
        var x = 0d;
        width = 0;
        var breakLength = 0;
        var breakWidth = 0d;
        for (var i = 0; i < text.Length;)
        {
            Rune.DecodeFromUtf16(text[i..], out var rune, out var used);
            if (rune.Value is '\n' or '\r')
            {
                next = i + (rune.Value == '\r' && i + 1 < text.Length && text[i + 1] == '\n' ? 2 : 1);
                return i;
            }
            if (Font.TryGetChar(rune.Value, out var letter))
            {
                x += Advance(letter, previous, rune.Value);
                // A space at the end of a line may stand outside.
                if (WordWrap && i > 0 && x > Width + WrapTolerance && rune.Value != ' ')
                {
                    var atWord = WordWrapWhitespace && breakLength > 0;
                    next = atWord ? breakLength : i;
                    width = atWord ? breakWidth : width;
                    return next;
                }
                previous = rune.Value;
                if (rune.Value != ' ')
                    width = x;
            }
            i += used;
            if (rune.Value is ' ' or '.' && !IsInsideNumber(text, i - 1))
            {
                breakLength = i;
                breakWidth = width;
            }
        }
        next = text.Length;
        // Spaces behind the last word count, so that a text with one is as wide as it was typed.
        width = x;
        return next;
    }

    /// <summary>"18 962" and "4.50" stay on one line.</summary>
    private static bool IsInsideNumber(ReadOnlySpan<char> text, int index) =>
        index > 0 && index + 1 < text.Length && char.IsAsciiDigit(text[index - 1]) && char.IsAsciiDigit(text[index + 1]);

    private void PlaceLine(ReadOnlySpan<char> line, double width, double top)
    {
        var x = HAlign switch
        {
            GHAlignType.Center => (Width - width) / 2,
            GHAlignType.Right => Width - width,
            _ => 0,
        };
        var previous = 0;
        foreach (var rune in line.EnumerateRunes())
        {
            if (!Font.TryGetChar(rune.Value, out var letter))
                continue;
            var advance = Advance(letter, previous, rune.Value);
            var kerning = Font.GetKerning(previous, rune.Value) * FontScale;
            if (letter.Width > 0)
            {
                _glyphs.Add(new Glyph(
                    letter.Uv,
                    RoundUp(x + kerning + letter.OffsetX * FontScale),
                    RoundUp(top + letter.OffsetY * FontScale),
                    (float)(letter.Width * FontScale),
                    (float)(letter.Height * FontScale)));
            }
            x += advance;
            previous = rune.Value;
        }
    }

    // Outlines reach beyond the lines.
    private GRectangle MeasureInk()
    {
        var (left, top, right, bottom) = (float.MaxValue, float.MaxValue, float.MinValue, float.MinValue);
        foreach (ref readonly var glyph in CollectionsMarshal.AsSpan(_glyphs))
        {
            left = Math.Min(left, glyph.X);
            top = Math.Min(top, glyph.Y);
            right = Math.Max(right, glyph.X + glyph.Width);
            bottom = Math.Max(bottom, glyph.Y + glyph.Height);
        }
        return new GRectangle(left, top, right - left, bottom - top);
    }

    // Whole places keep small letters sharp. What is whole but for an error of calculation stays.
    private static float RoundUp(double place) => (float)Math.Ceiling(place - 0.001);

    private double Advance(in GTextureChar letter, int previous, int code) =>
        (letter.Advance + Font.GetKerning(previous, code)) * FontScale + Tracking;

    internal readonly record struct Glyph(UvRectangle Uv, float X, float Y, float Width, float Height);
}
