using Ostrel.Game.Scenes;

namespace Ostrel.Tests;

/// <content>The lagoon of the treasure hunt.</content>
public sealed partial class GamePlayer
{
    public TreasureHuntScreen Lagoon => GameContext.TreasureHuntScreen as TreasureHuntScreen ?? throw Failure("There is no treasure hunt.");

    private static TreasureHuntModel Hunt => GameContext.TreasureHunt;

    /// <summary>The ship's own tile and the eight around it.</summary>
    private IEnumerable<Spot> TilesInReach =>
        from x in Enumerable.Range(Hunt.LastShipPosition.X - 1, 3) from y in Enumerable.Range(Hunt.LastShipPosition.Y - 1, 3) select LagoonTile(x, y);

    /// <summary>By the button of the main display, and until the camera is with the ship.</summary>
    public void EnterLagoon()
    {
        Press("btnTreasureHunt");
        WaitFor(() => Lagoon.IsRendered && !Lagoon.IsTweening());
    }

    public Spot LagoonTile(int x, int y) => InScene($"the tile {x}, {y}", () => TileMapUtils.IsoToScreenVirtual(x, y, Lagoon.ConfigData));

    /// <summary>Waits until ship and clouds are at rest, before the tap and after it.</summary>
    public void TapTile(int x, int y)
    {
        WaitFor(() => Lagoon.IsAtRest && !Lagoon.IsTweening());
        TapOn(LagoonTile(x, y));
        WaitFor(() => Lagoon.IsAtRest);
    }

    /// <summary>The shortest way, as if he could see through the clouds.</summary>
    public void SailTo(int x, int y) => Sail(WayTo(tile => tile == new IsoPoint(x, y)) ?? throw Failure($"No way leads to {x}, {y}."));

    /// <summary>To where a chest on that tile can be opened.</summary>
    public void SailBeside(int x, int y) => Sail(WayBeside(x, y) ?? throw Failure($"No way leads beside {x}, {y}."));

    /// <summary>The tiles that <see cref="SailBeside"/> would tap; null when land or chests are in the way.</summary>
    public IReadOnlyList<IsoPoint>? WayBeside(int x, int y) => WayTo(tile => TileMapUtils.InTravelDistance(tile, new IsoPoint(x, y), 1));

    private static List<IsoPoint>? WayTo(Func<IsoPoint, bool> isGoal)
    {
        HashSet<IsoPoint> seen = [Hunt.LastShipPosition];
        Queue<(IsoPoint End, List<IsoPoint> Way)> ways = new([(Hunt.LastShipPosition, [])]);
        while (ways.TryDequeue(out var known))
        {
            if (isGoal(known.End))
                return known.Way;
            foreach (var next in Enum.GetValues<TreasureHuntShipOrientation>().Select(direction => known.End.Neighbour(direction)))
            {
                if (Hunt.CanNavigateToTileAt(next.X, next.Y) && seen.Add(next))
                    ways.Enqueue((next, [.. known.Way, next]));
            }
        }
        return null;
    }

    private void Sail(IReadOnlyList<IsoPoint> way)
    {
        foreach (var tile in way)
        {
            TapTile(tile.X, tile.Y);
            if (Hunt.LastShipPosition != tile)
                throw Failure($"The ship did not sail to {tile}; it has {Hunt.FuelAmount} fuel. {Describe()}");
        }
    }
}
