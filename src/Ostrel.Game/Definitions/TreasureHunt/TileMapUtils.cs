namespace Ostrel.Game.Definitions;

/// <summary>The geometry of the treasure hunt's board.</summary>
public static class TileMapUtils
{
    /// <summary>On which side of the line from <paramref name="p2"/> to <paramref name="p3"/> the first point lies.</summary>
    public static double Sign(GPoint p1, GPoint p2, GPoint p3) => (p1.X - p3.X) * (p2.Y - p3.Y) - (p2.X - p3.X) * (p1.Y - p3.Y);

    public static bool PointInTriangle(GPoint point, GPoint a, GPoint b, GPoint c)
    {
        var side = Sign(point, a, b) < 0;
        return side == Sign(point, b, c) < 0 && side == Sign(point, c, a) < 0;
    }

    /// <summary>The corners go round the shape.</summary>
    public static bool PointInRectangle(GPoint point, GPoint a, GPoint b, GPoint c, GPoint d) =>
        PointInTriangle(point, a, b, c) || PointInTriangle(point, a, d, c);

    /// <summary>The tile under a point of the scene that has been moved half a tile to the left.</summary>
    public static IsoPoint ScreenToIsoVirtual(double x, double y, TreasureHuntConfigData config)
    {
        var across = (x + (config.TileWidthHalf * config.VirtualSize - config.MarginLeft)) / config.TileWidthHalf;
        var down = (y + (config.TileHeightHalf * config.VirtualSize - config.MarginTop)) / config.TileHeightHalf;
        return new IsoPoint((int)((down + (1 - config.RealSize) + across) * 0.5), (int)((config.RealSize - 1 - across + down) * 0.5));
    }

    /// <summary>The middle of a tile in the scene.</summary>
    public static GPoint IsoToScreenVirtual(int x, int y, TreasureHuntConfigData config) => new(
        config.TileWidthHalf * (x + config.RealSize - y) - (config.TileWidthHalf * config.VirtualSize - config.MarginLeft),
        config.TileHeightHalf * (x + y + 1) - (config.TileHeightHalf * config.VirtualSize - config.MarginTop));

    /// <summary>The degrees to turn by to head from one tile to another; 0 unless they share a row or a column.</summary>
    public static double CalculateSmallestAngle(IsoPoint fromCell, IsoPoint toCell, double currentRotation) =>
        (toCell.X - fromCell.X, toCell.Y - fromCell.Y) switch
        {
            ( > 0, 0) => CalculateSmallestAngleDiff(currentRotation, 45),
            (0, < 0) => CalculateSmallestAngleDiff(currentRotation, 135),
            ( < 0, 0) => CalculateSmallestAngleDiff(currentRotation, 225),
            (0, > 0) => CalculateSmallestAngleDiff(currentRotation, 315),
            _ => 0,
        };

    public static double CalculateSmallestAngleDiff(double fromAngle, double toAngle) => (toAngle - fromAngle) switch
    {
        > 180 and var turn => turn - 360,
        < -180 and var turn => turn + 360,
        var turn => turn,
    };

    /// <summary>The board is the diamond within the square grid, which makes it a rectangle on screen.</summary>
    public static bool IsInBounds(int x, int y, int size)
    {
        var half = size >> 1;
        return x + y >= half && x + y < size + half - 1 && x - y > -half && x - y < half;
    }

    public static bool InTravelDistance(IsoPoint from, IsoPoint to, int maxDistance) =>
        InTravelDistanceScalar(from.X, from.Y, to.X, to.Y, maxDistance);

    /// <summary>A ship sails along a row or a column, never across.</summary>
    public static bool InTravelDistanceScalar(int fromX, int fromY, int toX, int toY, int maxDistance) =>
        fromX == toX != (fromY == toY) && Math.Abs(fromX - toX) + Math.Abs(fromY - toY) <= maxDistance;

    public static int CalculateMaxTiles(int gridSize) => (gridSize & ~1) * ((gridSize >> 1) - 1);
}
