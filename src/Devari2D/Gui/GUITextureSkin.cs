namespace Devari2D;

/// <summary>Shows a texture over its element: stretched, with caps that keep their size, or tiled.</summary>
public sealed class GUITextureSkin(string id, GTexture? texture) : GUISkin(id)
{
    /// <summary>In one direction: more than any screen shows. A size without sense must not stop the game.</summary>
    private const int MostTiles = 1024;

    public GTexture? Texture { get; set; } = texture;

    public double ScaleX { get; set; } = 1;

    public double ScaleY { get; set; } = 1;

    /// <summary>Radians, about the centre.</summary>
    public double Rotation { get; set; }

    /// <summary>Puts a trimmed picture where its untrimmed one would be.</summary>
    public bool UsePivot { get; set; }

    public GFilter? Filter { get; set; }

    /// <summary>Repeats the texture at its own size and cuts it at the right and bottom edge.</summary>
    public bool Tiled { get; set; }

    /// <summary>
    /// Places on the texture, in units from its left or top edge. What lies outside the two of an axis keeps its size;
    /// both 0 stretches all of it.
    /// </summary>
    public double SliceLeft { get; set; }

    public double SliceRight { get; set; }

    public double SliceTop { get; set; }

    public double SliceBottom { get; set; }

    public override double GetMinWidth() => Texture is { } texture ? texture.Width * ScaleX : 0;

    public override double GetMinHeight() => Texture is { } texture ? texture.Height * ScaleY : 0;

    public override void Render(
        double left, double top, double right, double bottom, double red, double green, double blue, double alpha)
    {
        if (Texture is not { Width: > 0, Height: > 0 } texture)
            return;
        if (UsePivot)
        {
            var shiftX = texture.PivotX * ScaleX;
            var shiftY = texture.PivotY * ScaleY;
            left -= shiftX;
            right -= shiftX;
            top -= shiftY;
            bottom -= shiftY;
        }
        var context = Engine.Instance.Context;
        var rgba = GContext.Pack(red * Red, green * Green, blue * Blue, alpha * Alpha);
        if (Rotation != 0)
            context.DrawTurnedRectangle(texture, left, top, right, bottom, Rotation, rgba, Filter);
        else if (Tiled)
            RenderTiled(context, texture, left, top, right, bottom, rgba);
        else if (SliceLeft != 0 || SliceRight != 0 || SliceTop != 0 || SliceBottom != 0)
            RenderSliced(context, texture, left, top, right, bottom, rgba);
        else
            context.DrawRectangle(texture, texture.Uv, left, top, right, bottom, rgba, Filter);
    }

    private void RenderTiled(
        GContext context, GTexture texture, double left, double top, double right, double bottom, uint rgba)
    {
        var width = texture.Width;
        var height = texture.Height;
        var rows = Math.Min(MostTiles, (bottom - top) / height);
        var columns = Math.Min(MostTiles, (right - left) / width);
        for (var row = 0; row < rows; row++)
        {
            var y = top + row * height;
            var partY = Math.Min(1, (bottom - y) / height);
            for (var column = 0; column < columns; column++)
            {
                var x = left + column * width;
                var partX = Math.Min(1, (right - x) / width);
                context.DrawRectangle(
                    texture, Part(texture.Uv, 0, 0, partX, partY), x, y, x + width * partX, y + height * partY, rgba, Filter);
            }
        }
    }

    private void RenderSliced(
        GContext context, GTexture texture, double left, double top, double right, double bottom, uint rgba)
    {
        Span<Cut> columns = stackalloc Cut[4];
        Span<Cut> rows = stackalloc Cut[4];
        SetCuts(columns, SliceLeft, SliceRight, texture.Width, left, right);
        SetCuts(rows, SliceTop, SliceBottom, texture.Height, top, bottom);
        for (var row = 0; row < 3; row++)
        {
            if (rows[row + 1].Place <= rows[row].Place)
                continue;
            for (var column = 0; column < 3; column++)
            {
                if (columns[column + 1].Place <= columns[column].Place)
                    continue;
                var part = Part(
                    texture.Uv, columns[column].Part, rows[row].Part, columns[column + 1].Part, rows[row + 1].Part);
                context.DrawRectangle(
                    texture, part, columns[column].Place, rows[row].Place, columns[column + 1].Place, rows[row + 1].Place, rgba, Filter);
            }
        }
    }

    private static void SetCuts(Span<Cut> cuts, double first, double second, double size, double start, double end)
    {
        cuts[0] = new Cut(0, start);
        cuts[3] = new Cut(1, end);
        if (first == 0 && second == 0)
        {
            cuts[1] = cuts[0];
            cuts[2] = cuts[3];
            return;
        }
        var endCap = size - second;
        // Caps that do not fit together share what there is.
        var shrink = Math.Min(1, (end - start) / Math.Max(first + endCap, double.Epsilon));
        cuts[1] = new Cut(first / size, start + first * shrink);
        cuts[2] = new Cut(second / size, end - endCap * shrink);
    }

    private static UvRectangle Part(in UvRectangle uv, double left, double top, double right, double bottom)
    {
        var width = uv.Right - uv.Left;
        var height = uv.Bottom - uv.Top;
        return new UvRectangle(
            uv.Left + (float)left * width, uv.Top + (float)top * height, uv.Left + (float)right * width, uv.Top + (float)bottom * height);
    }

    /// <summary>A cut through the texture, as a fraction of it, and where it lands.</summary>
    private readonly record struct Cut(double Part, double Place);
}
