/*
 * Shows a strip of three bitmaps along one axis: the ends keep the lengths of their regions and
 * the middle takes the rest. Setting Texture fixes the ends and then runs UpdateWidth and
 * UpdateHeight, which the Width and Height setters run as well. Each of them either stretches the
 * strip or sets its thickness, depending on the direction of the texture.
 */
namespace Ostrel.UI;

/// <summary>Three bitmaps in a line, of which the middle one stretches.</summary>
public sealed class Scale3Image : FImage
{
    private readonly Bitmap _first = new();
    private readonly Bitmap _middle = new();
    private readonly Bitmap _second = new();
    private readonly double _deviceScale;
    private FlashScale3Texture? _texture;

    public Scale3Image(DisplayContainer container, double deviceScale)
        : base(container)
    {
        _deviceScale = deviceScale;
        container.AddChild(_first);
        container.AddChild(_middle);
        container.AddChild(_second);
    }

    public override UITexture? Texture
    {
        get => _texture;
        set
        {
            _texture = value as FlashScale3Texture;
            // A value of another type, like null, has become null in the cast and hides the three
            // bitmaps.
            if (_texture is not { FirstRegion: var first, SecondRegion: var second })
            {
                Show(false);
                return;
            }
            if (_texture.Horizontal)
                (_first.Width, _second.Width, _middle.X, _middle.Y, _second.X, _second.Y) = (first, second, first, 0, _texture.Width - second, 0);
            else
                (_first.Height, _second.Height, _middle.X, _middle.Y, _second.X, _second.Y) = (first, second, 0, first, 0, _texture.Height - second);
            UpdateWidth();
            UpdateHeight();
        }
    }

    public override double Width
    {
        get;
        set
        {
            field = value;
            UpdateWidth();
        }
    }

    public override double Height
    {
        get;
        set
        {
            field = value;
            UpdateHeight();
        }
    }

    private void UpdateWidth()
    {
        if (_texture is null)
            return;
        if (!_texture.Horizontal)
            _first.Width = _middle.Width = _second.Width = Width;
        else if (Show(Width != 0))
            (_middle.Width, _second.X) = Stretch(Width, _texture);
    }

    private void UpdateHeight()
    {
        if (_texture is null || !Show(Height != 0))
            return;
        if (_texture.Horizontal)
            _first.Height = _middle.Height = _second.Height = Height;
        else
            (_middle.Height, _second.Y) = Stretch(Height, _texture);
    }

    private bool Show(bool visible) => _first.Visible = _middle.Visible = _second.Visible = visible;

    /// <summary>The length of the middle and the place of the end, so that no pixel of the screen is left between them.</summary>
    private (double Middle, double Second) Stretch(double length, FlashScale3Texture texture)
    {
        var first = texture.FirstRegion;
        var second = length - texture.SecondRegion;
        var middle = second - first;
        // With less than one unit left, the middle collapses to 0 and the end piece follows
        // directly on the first.
        if (middle < 1)
            return (0, first);
        // Rounding each edge separately can leave the middle short. At scale 1.25 with first 9,
        // middle 82 and second 91, the edges round to 11 and 114 while the middle covers 102, so
        // the gap is 1.
        var gap = _deviceScale == 1
            ? 0
            : NumberUtils.Round(second * _deviceScale) - NumberUtils.Round(first * _deviceScale) - Math.Floor(middle * _deviceScale);
        // Both values grow by the same amount, so the end piece still begins where the middle
        // stops.
        return (middle + _deviceScale * gap, second + _deviceScale * gap);
    }
}
