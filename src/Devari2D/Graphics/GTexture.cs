namespace Devari2D;

/// <summary>
/// A picture to draw: a region of a page. Pivot and repeat origin belong to the shared object, and each user sets them
/// before its draws.
/// </summary>
public sealed class GTexture
{
    private readonly GRectangle? _frame;
    private readonly float _left;
    private readonly float _top;
    private readonly float _uvWidth;
    private readonly float _uvHeight;
    private UvRectangle _uv;
    private double _u;
    private double _v;

    internal GTexture(
        string id, GNativeImage image, ITexture page, GRectangle region, double scaleFactor, GRectangle? frame, bool rotate)
    {
        Id = id;
        NativeImage = image;
        Page = page;
        Region = region;
        ScaleFactor = scaleFactor;
        Rotate = rotate;
        _frame = frame is { } f
            ? new GRectangle(f.X * scaleFactor, f.Y * scaleFactor, f.Width * scaleFactor, f.Height * scaleFactor)
            : null;
        HalfWidth = region.Width * scaleFactor / 2;
        HalfHeight = region.Height * scaleFactor / 2;
        _left = (float)(region.X / image.Width);
        _top = (float)(region.Y / image.Height);
        _uvWidth = (float)(region.Width / image.Width);
        _uvHeight = (float)(region.Height / image.Height);
        UpdateUv();
    }

    public string Id { get; }

    public GNativeImage NativeImage { get; }

    /// <summary>The rectangle on the page in pixels.</summary>
    public GRectangle Region { get; }

    public double NativeWidth => Region.Width;

    public double NativeHeight => Region.Height;

    /// <summary>Units per pixel.</summary>
    public double ScaleFactor { get; }

    public double Width => Region.Width * ScaleFactor;

    public double Height => Region.Height * ScaleFactor;

    /// <summary>The point of the picture, relative to its centre, that lands on the drawing position; in units.</summary>
    public double PivotX { get; set; }

    public double PivotY { get; set; }

    /// <summary>The same pivot in pixels.</summary>
    public double NativePivotX
    {
        get => PivotX / ScaleFactor;
        set => PivotX = value * ScaleFactor;
    }

    public double NativePivotY
    {
        get => PivotY / ScaleFactor;
        set => PivotY = value * ScaleFactor;
    }

    /// <summary>The origin of a repeating picture as a fraction of its size.</summary>
    public double U
    {
        get => _u;
        set
        {
            _u = value;
            UpdateUv();
        }
    }

    public double V
    {
        get => _v;
        set
        {
            _v = value;
            UpdateUv();
        }
    }

    /// <summary>The region is stored turned by a quarter, clockwise.</summary>
    public bool Rotate { get; }

    internal ITexture Page { get; }

    /// <summary>The region with the repeat origin, as fractions of the page.</summary>
    internal ref readonly UvRectangle Uv => ref _uv;

    internal double HalfWidth { get; }

    internal double HalfHeight { get; }

    /// <summary>The untrimmed rectangle relative to the region in units, or null when nothing was trimmed.</summary>
    public GRectangle? GetFrame() => _frame;

    /// <summary>The picture is then drawn from its top-left corner.</summary>
    public void PivotOnCorner() => (PivotX, PivotY) = (-Width / 2, -Height / 2);

    /// <summary>The picture is then drawn where it would be if nothing had been trimmed from it.</summary>
    public void PivotOnFrameCenter() =>
        (PivotX, PivotY) = _frame is { } frame ? (frame.X + (frame.Width - Width) / 2, frame.Y + (frame.Height - Height) / 2) : (0, 0);

    /// <summary>0 to 255 at a place of the region, where (0, 0) is its top-left pixel and (1, 1) the bottom-right one.</summary>
    public int GetAlphaAtUV(double u, double v)
    {
        var x = (int)(Math.Clamp(u, 0, 1) * (Region.Width - 1) + 0.5);
        var y = (int)(Math.Clamp(v, 0, 1) * (Region.Height - 1) + 0.5);
        return NativeImage.GetAlpha((int)Region.X + x, (int)Region.Y + y);
    }

    /// <summary>0 to 255 so many units beside the drawing position; 0 outside the picture.</summary>
    public int GetAlphaAt(double x, double y)
    {
        var (u, v) = ((x + PivotX) / Width + 0.5, (y + PivotY) / Height + 0.5);
        return u is >= 0 and <= 1 && v is >= 0 and <= 1 ? GetAlphaAtUV(u, v) : 0;
    }

    /// <summary>Forgets the id. With its source the whole page is freed; other textures of the page must be gone then.</summary>
    public void Dispose(bool disposeSource = false)
    {
        GTextureManager.Remove(this);
        if (disposeSource)
            NativeImage.Dispose();
    }

    private void UpdateUv()
    {
        var left = _left + (float)_u * _uvWidth;
        var top = _top + (float)_v * _uvHeight;
        _uv = new UvRectangle(left, top, left + _uvWidth, top + _uvHeight);
    }
}
