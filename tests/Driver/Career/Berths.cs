namespace Ostrel.Tests;

/// <summary>Keeps the ships in service that can carry most for their berths; the others go to the depot, and from there to the museum.</summary>
internal static class Berths
{
    private static IEnumerable<ShipModel> Owned => GameContext.VesselsModel.Ships.Where(static ship => !ship.IsSubscription);

    /// <summary>What the fleet would carry more with such a ship, if each that it replaces counts so many times.</summary>
    public static double Gain(int capacity, int berths, double loyalty)
    {
        var best = Best();
        var free = GameContext.GameValue.ShipSlots - best.Sum(static ship => ship.SlotUsage);
        List<double> loads = [.. Enumerable.Repeat(0.0, free), .. best.SelectMany(static ship => Enumerable.Repeat((double)ship.GetMaxCapacity() / ship.SlotUsage, ship.SlotUsage)).Order()];
        return loads.Count < berths ? 0 : capacity - loyalty * loads.Take(berths).Sum();
    }

    /// <returns>The number of things done.</returns>
    public static int Arrange()
    {
        var best = Best();
        var spare = Owned.Except(best).ToList();
        return spare.Count(static ship => ShipActions.CanGoToDepot(ship) && new SendShipToDepotCommand(ship).Do())
            + best.Count(static ship => ShipActions.CanActivate(ship) && new ActivateShipCommand(ship).Do())
            + spare.Count(static ship => ship.Level == ship.TotalLevels && ShipActions.CanGoToMuseum(ship) && new StoreShipInMuseumCommand(ship).Do());
    }

    private static List<ShipModel> Best()
    {
        var free = GameContext.GameValue.ShipSlots;
        List<ShipModel> best = [];
        // The largest ship stays whatever it carries: some places take no smaller one.
        var largest = Owned.OrderByDescending(static ship => ship.SlotUsage).ThenByDescending(static ship => ship.GetMaxCapacity()).ThenBy(static ship => ship.ObjectId).First();
        foreach (var ship in Owned.OrderByDescending(ship => ship == largest).ThenByDescending(static ship => ship.GetMaxCapacity() / ship.SlotUsage).ThenBy(static ship => ship.ObjectId))
        {
            if (ship.SlotUsage > free)
                continue;
            best.Add(ship);
            free -= ship.SlotUsage;
        }
        return best;
    }
}
