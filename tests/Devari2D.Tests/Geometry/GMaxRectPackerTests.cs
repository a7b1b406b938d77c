/*
 * Fixes which places a packer picks around rectangles that were set by hand. The assertions name
 * exact positions, so a different choice among the free places fails them even where nothing
 * overlaps.
 */
namespace Devari2D.Tests;

public sealed class GMaxRectPackerTests
{
    [Fact]
    public void PlacesStayTheSameForEver()
    {
        var packer = new GMaxRectPacker(10, 6);
        packer.PackRectangleFixed(new GPackerRectangle(0, 0, 3, 2));
        packer.PackRectangleFixed(new GPackerRectangle(6, 1, 2, 2));
        packer.PackRectangleFixed(new GPackerRectangle(9, 5, 4, 4)); // reaches out
        packer.PackRectangleFixed(new GPackerRectangle(-5, 0, 2, 2)); // wholly outside

        // Columns 3 to 5 are free in rows 0 to 2, just between the first two fixed rectangles.
        Assert.Equal((3, 0), Place(3, 3));
        Assert.Equal((8, 0), Place(2, 2));
        Assert.Equal((6, 0), Place(1, 1));
        Assert.Equal((0, 2), Place(3, 4));
        Assert.Equal((3, 3), Place(6, 3));
        Assert.Null(Place(2, 2));
        Assert.Equal((7, 0), Place(1, 1));

        packer.Clear();
        Assert.Equal((0, 0), Place(10, 6));

        (int, int)? Place(int width, int height)
        {
            var rectangle = new GPackerRectangle(0, 0, width, height);
            return packer.PackRectangle(rectangle) ? (rectangle.X, rectangle.Y) : null;
        }
    }
}
