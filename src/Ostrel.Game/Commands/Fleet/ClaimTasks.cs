/*
 * Builds the two kinds of report that ClaimShipCargoCommand files for a cargo. Both take the trade
 * or player level from the cargo, the debug values from the ship and the place, and the material
 * gains from DeedOf. They only read, so they must be called before the claim clears the ship.
 */
namespace Ostrel.Game.Commands;

/// <summary>The tasks that report a claimed cargo. They tell the voyage as the cargo keeps it: a berthed ship has forgotten it.</summary>
internal static class ClaimTasks
{
    /// <summary>For places that the ship brought something to.</summary>
    public static DockShipTask DockShip(ShipCargoModel cargo, bool isCollectAll)
    {
        var (ship, place) = (cargo.Ship, cargo.MapLocation);
        // A ship without a captain reports 0 for both captain ids.
        var task = new DockShipTask(place.ObjectType)
        {
            InstId = ship.ObjectId,
            PlayerLevel = cargo.PlayerLevel,
            AsCollectAll = isCollectAll ? 1 : 0,
            DebugUniqueId = place.UniqueId,
            DebugCapacity = ship.Capacity,
            DebugCapacityUsed = ship.LastCapacityUsed,
            DebugSailors = ship.Sailors,
            DebugSailorsUsed = ship.LastSailorsUsed,
            DebugLocationLevel = ship.MapLocationLevel,
            DebugCaptainId = ship.Captain?.ObjectId ?? 0,
            DebugCaptainDefId = ship.Captain?.DefId ?? 0,
            Deed = DeedOf(cargo),
        };
        // Only contractors and outposts fill in progress here; for the other places those fields
        // keep the task's defaults.
        if (place is ContractorModel contractor)
        {
            (task.DebugProgress, task.DebugGoalProgress) = (contractor.Progress, contractor.GoalProgress);
            task.DebugContractId = contractor.ContractId;
            // A contractor without an objective type sends an empty text instead of null.
            task.DebugObjectiveTypeId = contractor.ObjectiveType?.ToString() ?? "";
        }
        else if (place is OutpostModel outpost)
        {
            (task.DebugProgress, task.DebugGoalProgress) = (outpost.Progress, outpost.GoalProgress);
        }
        return task;
    }

    /// <summary>For places that the ship fetched something from.</summary>
    public static UnloadShipTask UnloadShip(ShipCargoModel cargo, bool isCollectAll)
    {
        // The voyage says what was agreed when the ship left, so the trade is read from it and not
        // from the place.
        var (ship, place, voyage) = (cargo.Ship, cargo.MapLocation, cargo.Voyage);
        // Fields that do not apply are null. A voyage with a dealer trade fills the amount, the
        // trade id and the input id, and leaves the marketplace id null if it has no such output;
        // with neither trade the amount is null too. A supplier material of 0 also becomes null.
        return new UnloadShipTask(place.ObjectType)
        {
            InstId = ship.ObjectId,
            PlayerLevel = cargo.PlayerLevel,
            AsCollectAll = isCollectAll ? 1 : 0,
            TradeAmount = voyage.DealerTradeDef is null && voyage.MkpOutputDef is null ? null : voyage.TradeAmount,
            DealerTradeDefId = voyage.DealerTradeDef?.DefId,
            DealerTradeInputId = voyage.DealerTradeDef is null ? null : voyage.DealerInputId,
            MarketplaceOutputDefId = voyage.MkpOutputDef?.DefId,
            SupplierMaterialId = voyage.SupplierMaterialId > 0 ? voyage.SupplierMaterialId : null,
            DebugUniqueId = place.UniqueId,
            DebugProgress = (place as UpgradeableModel)?.Progress ?? 0,
            DebugCapacity = ship.Capacity,
            DebugCapacityUsed = ship.LastCapacityUsed,
            DebugSailors = ship.Sailors,
            DebugSailorsUsed = ship.LastSailorsUsed,
            DebugLocationLevel = ship.MapLocationLevel,
            DebugCaptainId = ship.Captain?.ObjectId ?? 0,
            DebugCaptainDefId = ship.Captain?.DefId ?? 0,
            Deed = DeedOf(cargo),
        };
    }

    /// <summary>
    /// Keeps only materials with a positive amount: gains of 40 of a material, 0 of another and 15
    /// experience yield a single entry of 40. Entries are not merged, so a material gained twice
    /// appears twice.
    /// </summary>
    private static Deed DeedOf(ShipCargoModel cargo) =>
        new(cargo.Ship.DefId, Goods: [.. cargo.Gains.Where(static gain => gain.Type == ObjectType.Material && gain.Amount > 0).Select(static gain => new Goods(gain.DefId, gain.Amount))]);
}
