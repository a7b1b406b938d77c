namespace Ostrel.Game.Scenes;

/// <summary>What a layer of the sea map needs to draw one frame: where to draw, the world that is seen, the zoom and the milliseconds passed.</summary>
public readonly record struct MapScreenRenderData(
    GContext Context, double CameraLeft, double CameraTop, double CameraRight, double CameraBottom, double Scale, double DeltaTime)
{
    /// <summary>What only touches the edge is not seen.</summary>
    public bool Sees(double left, double top, double right, double bottom) =>
        CameraLeft < right && CameraRight > left && CameraTop < bottom && CameraBottom > top;

    /// <summary>Repeats a picture over a table whose corner is that of the map; only the cells in sight are visited.</summary>
    public void Tile(GTexture texture, int columns, int rows)
    {
        var (width, height) = (texture.Width, texture.Height);
        var (lastColumn, lastRow) = (Math.Min(columns - 1, Math.Floor(CameraRight / width)), Math.Min(rows - 1, Math.Floor(CameraBottom / height)));
        for (var i = Math.Max(0, Math.Ceiling(CameraLeft / width) - 1); i <= lastColumn; i++)
        {
            for (var j = Math.Max(0, Math.Ceiling(CameraTop / height) - 1); j <= lastRow; j++)
                Context.Draw(texture, (i + 0.5) * width, (j + 0.5) * height);
        }
    }
}
