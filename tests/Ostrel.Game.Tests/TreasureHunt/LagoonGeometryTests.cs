/*
 * Checks two pieces of map geometry without a running game: which tiles a camera rectangle yields,
 * and how a ship moves and turns between two neighbouring tiles.
 */
using Ostrel.Game.Scenes;

namespace Ostrel.Game.Tests;

public sealed class LagoonGeometryTests
{
    /// <summary>
    /// A row is x + y and a column is x - y, both with the upper bound left out. A tile exists only
    /// where row and column are both even or both odd: rows 0 to 1 and columns 0 to 2 give 0/0,
    /// 1/-1 and 1/0.
    /// </summary>
    [Theory]
    [InlineData(0, 2, 0, 3, "[0/0] [1/-1] [1/0]")]
    [InlineData(-3, -1, -2, 1, "[-2/-1] [-2/0] [-1/-1]")]
    [InlineData(0, 3, 1, 2, "[1/0]")] // rows without a tile
    [InlineData(4, 4, 0, 6, "")]
    [InlineData(0, 4, 2, 2, "")]
    public void TheTilesInViewComeRowByRow(int top, int bottom, int left, int right, string tiles)
    {
        List<IsoPoint> seen = [.. new CameraIsoRect(top, bottom, left, right)];

        Assert.Equal(tiles, string.Join(' ', seen));
    }

    /// <summary>
    /// From 315 to 45 the short way leads up through 360, and the angle is brought back into the
    /// circle only at the end. A step along both axes keeps the heading.
    /// </summary>
    [Theory]
    [InlineData(45, 1, 0, 45, 45)]
    [InlineData(45, 0, 1, 0, 315)]
    [InlineData(315, 1, 0, 360, 45)]
    [InlineData(135, -1, 0, 180, 225)]
    [InlineData(135, 1, 1, 135, 135)]
    public void AShipTurnsTheShortWayWhileItSails(double heading, int dx, int dy, double halfWay, double settled)
    {
        var config = new TreasureHuntConfigData(20, null, 1);
        var path = new OneTilePathFollow(config, duration: 1, heading);

        path.Start(new IsoPoint(10, 10), new IsoPoint(10 + dx, 10 + dy));
        path.Update(0.5);
        Assert.Equal(halfWay, path.Rotation, 6);
        // The time adds up to 1.1 of 1, and the ship must still stop exactly on its tile.
        path.Update(0.6);

        Assert.Equal((1050.0 + 100 * (dx - dy), 600.0 + 50 * (dx + dy), settled, true), (path.X, path.Y, path.Rotation, path.Completed));
    }
}
