namespace Ostrel.Game.Scenes;

/// <summary>The four ways from a tile, as the screen shows them.</summary>
public enum TreasureHuntShipOrientation
{
    TopLeft,
    TopRight,
    BottomLeft,
    BottomRight,
}

public static class TreasureHuntShipOrientationUtil
{
    /// <summary>What is no move along a row or a column counts as the way that a new ship faces.</summary>
    public static TreasureHuntShipOrientation Points2Orientation(IsoPoint from, IsoPoint to) => (to.X - from.X, to.Y - from.Y) switch
    {
        ( < 0, 0) => TreasureHuntShipOrientation.TopLeft,
        (0, > 0) => TreasureHuntShipOrientation.BottomLeft,
        (0, < 0) => TreasureHuntShipOrientation.TopRight,
        _ => TreasureHuntShipOrientation.BottomRight,
    };

    public static IsoPoint Neighbour(this IsoPoint tile, TreasureHuntShipOrientation direction) => direction switch
    {
        TreasureHuntShipOrientation.TopLeft => tile with { X = tile.X - 1 },
        TreasureHuntShipOrientation.TopRight => tile with { Y = tile.Y - 1 },
        TreasureHuntShipOrientation.BottomLeft => tile with { Y = tile.Y + 1 },
        _ => tile with { X = tile.X + 1 },
    };
}
