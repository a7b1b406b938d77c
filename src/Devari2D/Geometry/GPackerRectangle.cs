/*
 * Carries a fixed size into GMaxRectPacker, whose PackRectangle writes the found X and Y back.
 */
namespace Devari2D;

public sealed class GPackerRectangle(int x, int y, int width, int height, string id = "")
{
    public string Id { get; } = id;

    public int X { get; set; } = x;

    public int Y { get; set; } = y;

    public int Width { get; } = width;

    public int Height { get; } = height;
}
