using System.Drawing;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;

namespace Devari2D;

/// <summary>The drawing half: units of the running camera become pixels here.</summary>
public sealed partial class GContext
{
    /// <summary>The densities at the four corners of a cell that is as dense as the texture.</summary>
    private const float WholeCell = 4;

    private GRectangle? _mask;
    private Rectangle _clip;
    private Vector2 _clipStart;
    private Vector2 _clipEnd;
    private View _view = View.Pixels;
    private DrawState _state;
    private GTexture? _white;

    /// <summary>Nothing is drawn outside it; in stage pixels. Null draws everywhere. Who sets it puts the old one back.</summary>
    public GRectangle? MaskRectangle
    {
        get => _mask;
        set
        {
            _mask = value;
            UpdateClip();
            (_clipStart, _clipEnd) = (new(_clip.Left, _clip.Top), new(_clip.Right, _clip.Bottom));
        }
    }

    /// <summary>The view of the running camera.</summary>
    internal View View
    {
        get => _view;
        set => _view = value;
    }

    /// <summary>The mask in whole pixels, empty without one.</summary>
    internal Rectangle Clip => _state.Clip;

    /// <summary>The mask leaves nothing of the stage.</summary>
    internal bool IsHidden => _clip.Width == 0;

    /// <summary>Draws a texture around a point. Scale, place and pivot are in units, the rotation in radians, clockwise.</summary>
    public void Draw(
        GTexture? texture,
        double x,
        double y,
        double scaleX = 1,
        double scaleY = 1,
        double rotation = 0,
        double red = 1,
        double green = 1,
        double blue = 1,
        double alpha = 1,
        GFilter? filter = null)
    {
        if (texture is null)
            return;
        var rgba = Pack(red, green, blue, alpha);
        var (sin, cos) = rotation == 0 ? (0f, 1f) : MathF.SinCos((float)rotation);
        var pivotX = scaleX * texture.PivotX;
        var pivotY = scaleY * texture.PivotY;
        var halfWidth = (float)(scaleX * texture.HalfWidth);
        var halfHeight = (float)(scaleY * texture.HalfHeight);
        DrawQuad(
            texture,
            x - (cos * pivotX - sin * pivotY),
            y - (sin * pivotX + cos * pivotY),
            new Vector2(cos, sin) * halfWidth,
            new Vector2(-sin, cos) * halfHeight,
            rgba,
            filter);
    }

    /// <summary>Draws a texture that is not as dense everywhere: its place and scale are those of <see cref="Draw"/>.</summary>
    /// <param name="densities">From 0 to 1 at the corners of a grid that is laid over the texture, row by row.</param>
    /// <param name="columns">Of cells in the grid.</param>
    public void DrawVeil(
        GTexture? texture,
        double x,
        double y,
        ReadOnlySpan<float> densities,
        int columns,
        double scaleX = 1,
        double red = 1,
        double green = 1,
        double blue = 1,
        double alpha = 1)
    {
        if (texture is null)
            return;
        var rows = densities.Length / (columns + 1) - 1;
        var cell = new Vector2((float)(2 * scaleX * texture.HalfWidth * _view.ScaleX / columns), (float)(2 * texture.HalfHeight * _view.ScaleY / rows));
        var corner = new Vector2(
            (float)((x - scaleX * (texture.PivotX + texture.HalfWidth)) * _view.ScaleX + _view.OffsetX),
            (float)((y - texture.PivotY - texture.HalfHeight) * _view.ScaleY + _view.OffsetY));
        var uv = texture.Uv;
        var (u, v) = ((uv.Right - uv.Left) / columns, (uv.Bottom - uv.Top) / rows);
        SetTexture(texture, null);
        for (var row = 0; row < rows; row++)
        {
            for (int column = 0, end; column < columns; column = end)
            {
                end = column + 1;
                var sum = SumOf(densities, column, row);
                if (sum == 0)
                    continue;
                // Where the texture is whole, one quad does for many cells.
                while (sum == WholeCell && end < columns && SumOf(densities, end, row) == WholeCell)
                    end++;
                var quad = _frame.Quads(_state, 1);
                Place(ref quad[0], densities, column, row);
                Place(ref quad[1], densities, end, row);
                Place(ref quad[2], densities, end, row + 1);
                Place(ref quad[3], densities, column, row + 1);
            }
        }

        float SumOf(ReadOnlySpan<float> densities, int column, int row)
        {
            var first = row * (columns + 1) + column;
            return densities[first] + densities[first + 1] + densities[first + columns + 1] + densities[first + columns + 2];
        }

        void Place(ref Vertex2D vertex, ReadOnlySpan<float> densities, int column, int row) => Corner(
            ref vertex,
            corner + cell * new Vector2(column, row),
            uv.Left + u * column,
            uv.Top + v * row,
            Pack(red, green, blue, alpha * densities[row * (columns + 1) + column]));
    }

    /// <summary>Draws a texture centred on the origin of a matrix: x' = a·x + c·y + tx, y' = b·x + d·y + ty.</summary>
    public void DrawMatrix(
        GTexture? texture,
        double a,
        double b,
        double c,
        double d,
        double tx,
        double ty,
        double red = 1,
        double green = 1,
        double blue = 1,
        double alpha = 1,
        GFilter? filter = null)
    {
        if (texture is null)
            return;
        var halfWidth = texture.HalfWidth;
        var halfHeight = texture.HalfHeight;
        DrawQuad(
            texture,
            tx,
            ty,
            new Vector2((float)(a * halfWidth), (float)(b * halfWidth)),
            new Vector2((float)(c * halfHeight), (float)(d * halfHeight)),
            Pack(red, green, blue, alpha),
            filter);
    }

    /// <summary>Later 3D draws ignore the depth of the earlier ones.</summary>
    public void ClearDepth() => _frame.ClearDepth();

    /// <summary>Colours from 0 to 1 as the bytes of a vertex, multiplied by the alpha.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    internal static uint Pack(double red, double green, double blue, double alpha)
    {
        var color = Vector128.Narrow(Vector128.Create(red, green), Vector128.Create(blue, alpha));
        color = Vector128.MinNative(Vector128.MaxNative(color, Vector128<float>.Zero), Vector128<float>.One);
        color *= Vector128.Create(color[3], color[3], color[3], 1);
        var shorts = Vector128.Narrow(Vector128.ConvertToInt32Native(color * 255 + Vector128.Create(0.5f)), Vector128<int>.Zero);
        return Vector128.Narrow(shorts, shorts).AsUInt32()[0];
    }

    /// <summary>Fills a rectangle given in units with a part of a page; for what stands upright.</summary>
    internal void DrawRectangle(
        GTexture texture, in UvRectangle uv, double left, double top, double right, double bottom, uint rgba, GFilter? filter)
    {
        var x = (float)(left * _view.ScaleX + _view.OffsetX);
        var y = (float)(top * _view.ScaleY + _view.OffsetY);
        var endX = (float)(right * _view.ScaleX + _view.OffsetX);
        var endY = (float)(bottom * _view.ScaleY + _view.OffsetY);
        if (endX <= _clip.Left || x >= _clip.Right || endY <= _clip.Top || y >= _clip.Bottom)
            return;
        SetTexture(texture, filter);
        var corners = _frame.Quads(_state, 1);
        corners[0] = new Vertex2D { X = x, Y = y, U = uv.Left, V = uv.Top, Rgba = rgba };
        corners[1] = new Vertex2D { X = endX, Y = y, U = uv.Right, V = uv.Top, Rgba = rgba };
        corners[2] = new Vertex2D { X = endX, Y = endY, U = uv.Right, V = uv.Bottom, Rgba = rgba };
        corners[3] = new Vertex2D { X = x, Y = endY, U = uv.Left, V = uv.Bottom, Rgba = rgba };
    }

    /// <summary>Fills a rectangle given in units with one colour.</summary>
    internal void FillRectangle(double left, double top, double right, double bottom, uint rgba)
    {
        if (_white is null)
        {
            var image = new GNativeImage(1, 1, [255, 255, 255, 255]);
            _white = new GTexture(
                "", image, image.Upload(Graphics, false, GTextureFilteringType.Nearest), new GRectangle(0, 0, 1, 1), 1, null, false);
        }
        DrawRectangle(_white, _white.Uv, left, top, right, bottom, rgba, null);
    }

    /// <summary>
    /// Leads what a 3D camera sees to stage pixels, with its depth from 0 (near) to 1. Hulls lie below the water and some
    /// scenes beyond the far distance, so the range is wider than the camera's on both sides.
    /// </summary>
    internal Matrix4x4 ModelView()
    {
        var far = (float)GProjectionMatrix.Far;
        return Matrix4x4.CreateScale((float)_view.ScaleX, (float)_view.ScaleY, 1 / (3 * far))
            * Matrix4x4.CreateTranslation((float)_view.OffsetX, (float)_view.OffsetY, 1 / 3f);
    }

    /// <summary>Like <see cref="DrawRectangle"/> with all of a texture, turned about the centre.</summary>
    internal void DrawTurnedRectangle(
        GTexture texture, double left, double top, double right, double bottom, double rotation, uint rgba, GFilter? filter)
    {
        var (sin, cos) = MathF.SinCos((float)rotation);
        var halfWidth = (float)(right - left) / 2;
        var halfHeight = (float)(bottom - top) / 2;
        DrawQuad(texture, (left + right) / 2, (top + bottom) / 2, new Vector2(cos, sin) * halfWidth, new Vector2(-sin, cos) * halfHeight, rgba, filter);
    }

    /// <summary>Draws laid out letters from a corner in units, turned about a point given from that corner.</summary>
    internal void DrawGlyphs(
        GTexture texture,
        ReadOnlySpan<GTextureTextRenderer.Glyph> glyphs,
        double left,
        double top,
        uint rgba,
        double rotation,
        double centerX,
        double centerY)
    {
        SetTexture(texture, null);
        var corners = _frame.Quads(_state, glyphs.Length);
        var (sin, cos) = rotation == 0 ? (0f, 1f) : MathF.SinCos((float)rotation);
        var scaleX = (float)_view.ScaleX;
        var scaleY = (float)_view.ScaleY;
        var pivotX = (float)centerX;
        var pivotY = (float)centerY;
        var originX = (float)((left + centerX) * _view.ScaleX + _view.OffsetX);
        var originY = (float)((top + centerY) * _view.ScaleY + _view.OffsetY);
        for (var i = 0; i < glyphs.Length; i++)
        {
            ref readonly var glyph = ref glyphs[i];
            var x = glyph.X - pivotX;
            var y = glyph.Y - pivotY;
            var endX = x + glyph.Width;
            var endY = y + glyph.Height;
            var quad = corners.Slice(i * 4, 4);
            Place(ref quad[0], x, y, glyph.Uv.Left, glyph.Uv.Top);
            Place(ref quad[1], endX, y, glyph.Uv.Right, glyph.Uv.Top);
            Place(ref quad[2], endX, endY, glyph.Uv.Right, glyph.Uv.Bottom);
            Place(ref quad[3], x, endY, glyph.Uv.Left, glyph.Uv.Bottom);
        }

        void Place(ref Vertex2D vertex, float x, float y, float u, float v) => Corner(
            ref vertex, new Vector2(originX + (x * cos - y * sin) * scaleX, originY + (x * sin + y * cos) * scaleY), u, v, rgba);
    }

    /// <summary>Whether stage and mask leave anything of a rectangle, given in units from a corner.</summary>
    internal bool IsInSight(in GRectangle part, double left, double top)
    {
        var x = (left + part.X) * _view.ScaleX + _view.OffsetX;
        var y = (top + part.Y) * _view.ScaleY + _view.OffsetY;
        return x < _clip.Right && x + part.Width * _view.ScaleX > _clip.Left
            && y < _clip.Bottom && y + part.Height * _view.ScaleY > _clip.Top;
    }

    /// <summary>Moves the origin of the units; gives the view to put back.</summary>
    internal View Shift(double x, double y)
    {
        var outer = _view;
        _view = outer with { OffsetX = outer.OffsetX + x * outer.ScaleX, OffsetY = outer.OffsetY + y * outer.ScaleY };
        return outer;
    }

    internal void BeginFrame()
    {
        _frame.Begin(0xFF000000);
        SetView(View.Pixels);
    }

    internal void SetView(in View view)
    {
        _view = view;
        MaskRectangle = null;
    }

    // Across and down lead from the centre to the middles of two sides, in units.
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private void DrawQuad(GTexture texture, double x, double y, Vector2 across, Vector2 down, uint rgba, GFilter? filter)
    {
        var scale = new Vector2((float)_view.ScaleX, (float)_view.ScaleY);
        var center = new Vector2((float)(x * _view.ScaleX + _view.OffsetX), (float)(y * _view.ScaleY + _view.OffsetY));
        across *= scale;
        down *= scale;
        var extent = Vector2.Abs(across) + Vector2.Abs(down);
        var (start, end) = (center - extent, center + extent);
        if (end.X <= _clipStart.X || end.Y <= _clipStart.Y || start.X >= _clipEnd.X || start.Y >= _clipEnd.Y)
            return;
        SetTexture(texture, filter);
        var uv = texture.Uv;
        var corners = _frame.Quads(_state, 1);
        Corner(ref corners[0], center - across - down, uv.Left, uv.Top, rgba);
        Corner(ref corners[1], center + across - down, uv.Right, uv.Top, rgba);
        Corner(ref corners[2], center + across + down, uv.Right, uv.Bottom, rgba);
        Corner(ref corners[3], center - across + down, uv.Left, uv.Bottom, rgba);
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private static void Corner(ref Vertex2D vertex, Vector2 place, float u, float v, uint rgba)
    {
        Unsafe.As<float, Vector2>(ref vertex.X) = place;
        vertex.U = u;
        vertex.V = v;
        vertex.Rgba = rgba;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private void SetTexture(GTexture texture, GFilter? filter)
    {
        if (_state.Texture != texture.Page)
            _state.Texture = texture.Page;
        if (filter is not null)
        {
            filter.Bind();
            _state.Effect = filter.Material.GetEffect(Graphics);
            _state.Values = filter.Material.SendValues(Graphics, texture);
        }
        else if (_state.Effect is not null)
        {
            _state.Effect = null;
            _state.Values = 0;
        }
    }

    private void UpdateClip()
    {
        var stage = new Rectangle(Point.Empty, NativeStage);
        _state.Clip = default;
        _clip = stage;
        if (_mask is not { } mask)
            return;
        _clip = Rectangle.Intersect(stage, Rectangle.FromLTRB(
            (int)Math.Round(mask.X), (int)Math.Round(mask.Y), (int)Math.Round(mask.Right), (int)Math.Round(mask.Bottom)));
        if (_clip.Width == 0 || _clip.Height == 0)
            _clip = new Rectangle(int.MaxValue, int.MaxValue, 0, 0);
        else if (_clip != stage)
            _state.Clip = _clip;
    }
}
