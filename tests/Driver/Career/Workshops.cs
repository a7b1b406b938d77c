/*
 * Runs the town during a visit: it collects what is done, sends boats, starts production and
 * clears a full store. Needs supplies the worth of goods, and open tasks can override it. Commands
 * run inside Count, Sum and Any, so those calls do the work as well as the counting. The boats'
 * entry among the ways serves planning only, as its Take always returns false; Fish is what sends
 * them.
 */
namespace Ostrel.Tests;

/// <summary>The town in a career. Each method returns the number of things that it did.</summary>
internal static class Workshops
{
    /// <summary>The boats' runs count as one way, which needs no choosing.</summary>
    public static IEnumerable<Way> Ways => Town.Buildings.SelectMany(Way.In).Concat(GameContext.VesselsModel.GetBoats().Take(1)
        .Select(static boat => new Way(boat.OutputId, boat.OutputAmount * boat.TurnsCount, [], boat.TurnTime * boat.TurnsCount, static () => false)));

    private static BuildablesModel Town => GameContext.BuildablesModel;

    /// <summary>
    /// For a building the upgrade is tried first, and its production is tried only if that did not
    /// succeed.
    /// </summary>
    public static int Collect() =>
        Town.GetBuildings().Count(static building => new BuildingUpgradeCommand(building).TryExecute() || new FinishBuildingProductionCommand(building).TryExecute())
        + Town.GetProductionQueues().Sum(static queue => queue.GetItemsCopy().Count(item => new CollectProductionFromQueueCommand(queue.BuildingInstId, item).TryExecute()))
        + GameContext.Decorations.SlotsKeys.Count(static key => new DecorationConfirmRenovationCommand(key).TryExecute())
        + GameContext.Barrels.GetBarrels().Count(static barrel => new ClickBarrelCommand(barrel).TryExecute())
        + (GameContext.MuseumModel.HasProduction && new ClaimMuseumProductionCommand(startNextCycle: true).Do() ? 1 : 0);

    /// <summary>Fish that nobody needs stay on the quay while the store is tight.</summary>
    public static int Fish(Needs needs)
    {
        // With room for 1000, fish are wanted while their surplus is below 100, or at any surplus
        // if a task asks for boat runs.
        var wanted = needs.Surplus(Material.Fish) < 0.1 * StorageRoom.Capacity || Moves.IsAskedFor(ProgressTypes.CollectTimesFromAnyBoat, 0);
        // FindAll makes a list of its own, so the count stays the same when the boats leave.
        var boats = GameContext.VesselsModel.GetBoats().FindAll(boat => wanted && boat.IsIdle);
        boats.ForEach(GameContext.Control.City!.HandleUp);
        return boats.Count;
    }

    /// <param name="resting">It is to be upgraded.</param>
    public static int Start(Needs needs, Action replan, double secondsLeft, BuildingModel? resting)
    {
        var started = 0;
        foreach (var building in Town.GetBuildings().Where(building => building != resting && building is { IsProductionBuilding: true, State: BuildingModel.Idle }))
        {
            var asked = Moves.IsAskedFor(ProgressTypes.StartProductionInBuildingX, building.DefId) || Moves.IsAskedFor(ProgressTypes.CollectTimesAnythingFromBuildingX, building.DefId);
            // A task adds 1 to the gain, which can lift a way that is otherwise worth nothing
            // above zero. Inputs free their own space: with 20 places left and 30 taken out, 50
            // fit. Time beyond the visit's remaining seconds is not counted: gain 3 in 270 seconds
            // scores 3/300, but 3/90 when 60 are left.
            var ways = Way.In(building).Select(way => (Way: way, Gain: needs.Gain(way) + (asked || IsAskedFor(way) ? 1 : 0)))
                .Where(option => option.Gain > 0 && needs.CanSpare(option.Way.Inputs) && option.Way.Amount <= StorageRoom.Capacity - StorageRoom.Taken + option.Way.Inputs.Sum(static input => input.Amount))
                .OrderByDescending(option => option.Gain / (Math.Min(option.Way.Seconds, secondsLeft) + 30));
            // Tries the best way first and stops at the first that the game accepts, so a building
            // starts one run at most.
            if (!ways.Any(static option => option.Way.Take()))
                continue;
            started++;
            // The start has changed what is in stock and under way, so the caller plans again
            // before the next building is weighed.
            replan();
        }
        return started;

        static bool IsAskedFor(Way way) => Moves.IsAskedFor(ProgressTypes.CollectTimesMaterialXFromAnyBuilding, way.Output);
    }

    /// <summary>A store that is full of what nobody needs would hold everything up.</summary>
    public static int MakeRoom(Needs needs)
    {
        if (!StorageRoom.IsFull)
            return 0;
        var goods = StorageList.Warehouse.Select(static good => good.Id).ToList();
        // With room for 1000, a surplus above 50 in some good makes surplus the measure; otherwise
        // it is what can be spared.
        Func<int, double> useless = goods.Exists(good => needs.Surplus(good) > 0.05 * StorageRoom.Capacity) ? needs.Surplus : needs.Spare;
        var most = goods.MaxBy(useless);
        // Removes half, and only from 2 upwards, so at least 1 goes: of 40 useless, 20 are
        // removed.
        return useless(most) >= 2 && new RemoveMaterialCommand(most, useless(most) / 2).Do() ? 1 : 0;
    }
}
