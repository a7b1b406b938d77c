using System.Text.Json;
using SkiaSharp;

namespace Ostrel.Packer;

/// <summary>
/// How a picture of a building stands on its tiles, from the text beside the picture: the lower corner of its
/// footprint, the tiles that it covers and its size.
/// </summary>
public sealed record BuildingPlace(int AnchorX, int AnchorY, int TilesWide, int TilesDeep, int Width, int Height, string Chimney)
{
    private const int HalfTile = 64;
    private const int RoomAbove = 160;

    /// <summary>The pivot of the whole picture: the footprint's lower corner.</summary>
    public int PivotX => TilesWide * HalfTile;

    public int PivotY => (TilesWide + TilesDeep) * HalfTile + RoomAbove;

    /// <summary>The whole picture around the stored part. All pictures of one footprint have the same.</summary>
    public SKRectI Frame => SKRectI.Create(AnchorX - PivotX, AnchorY - PivotY, (TilesWide + TilesDeep) * HalfTile, PivotY);

    /// <summary>The whole picture of a decoration: the middle of its footprint is the middle of the picture.</summary>
    public SKRectI CentredFrame
    {
        get
        {
            int x = AnchorX + (TilesDeep - TilesWide) * HalfTile / 2, y = AnchorY - (TilesWide + TilesDeep) * HalfTile / 4;
            int halfWidth = Math.Max(x, Width - x), halfHeight = Math.Max(y, Height - y);
            return SKRectI.Create(x - halfWidth, y - halfHeight, 2 * halfWidth, 2 * halfHeight);
        }
    }

    /// <summary>Left, right, top and bottom edge of the visible part in the whole picture.</summary>
    public string Bounds => FormattableString.Invariant($"{-Frame.Left},{-Frame.Left + Width},{-Frame.Top},{-Frame.Top + Height}");

    /// <exception cref="BrokenFileException">A figure is missing.</exception>
    public static BuildingPlace Read(SourceFile file)
    {
        try
        {
            return Read(File.ReadAllBytes(file.Path));
        }
        catch (Exception error) when (error is JsonException or KeyNotFoundException or InvalidOperationException or IndexOutOfRangeException)
        {
            throw new BrokenFileException(file.Path, error.Message);
        }
    }

    private static BuildingPlace Read(byte[] text)
    {
        using JsonDocument json = JsonDocument.Parse(text);
        int Number(string key, int index) => json.RootElement.GetProperty(key)[index].GetInt32();
        // The text measures from the lower corner of the footprint, the game from the upper left one of the picture.
        string chimney = json.RootElement.GetProperty("smoke") is var smoke && smoke.GetArrayLength() > 0
            ? FormattableString.Invariant($"{Number("anchor", 0) + smoke[0][0].GetInt32()},{Number("anchor", 1) + smoke[0][1].GetInt32()}")
            : "0,0";
        return new BuildingPlace(Number("anchor", 0), Number("anchor", 1), Number("tiles", 0), Number("tiles", 1), Number("size", 0), Number("size", 1), chimney);
    }
}
