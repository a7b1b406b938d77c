using Ostrel.Game.Definitions;
using Ostrel.Game.Foundation;
using Ostrel.Game.Models;
using Ostrel.Game.Server;

namespace Ostrel.Game.Commands;

/// <summary>A ship has reached its place and does its business there. Nothing of it goes into the player's stock yet.</summary>
/// <param name="reportFirst">Whether the task comes before those that the change of the place sets off.</param>
public abstract class ShipHalfwayCommand(ShipModel ship, BaseTask task, bool reportFirst) : BaseCommand
{
    /// <summary>Null for dealers, marketplaces and suppliers: their business is settled at the quay.</summary>
    public static ShipHalfwayCommand? For(ShipModel ship) => ship.MapLocation switch
    {
        ContractorModel => new UnloadShipContractorCommand(ship),
        EndlessContractorModel => new UnloadShipEndlessContractorCommand(ship),
        GlobalContractorModel => new UnloadShipGlobalContractorCommand(ship),
        OutpostModel => new UnloadShipOutpostCommand(ship),
        SocialContractorModel => new UnloadShipSocialContractorCommand(ship),
        UpgradeableModel => new LoadShipUpgradeableCommand(ship),
        RefresheableModel => new LoadShipRefresheableCommand(ship),
        ShiptreasureModel => new LoadShiptreasureCommand(ship),
        ShipwreckModel => new LoadShipwreckCommand(ship),
        _ => null,
    };

    /// <summary>What the ship's arrival does to its place.</summary>
    /// <param name="speedup">It arrives before its time.</param>
    internal static void Deliver(ShipModel ship, bool speedup)
    {
        var map = GameContext.MapModel;
        switch (ship.MapLocation)
        {
            case ContractorModel contractor:
                GameContext.ContractorsModel.UpdateContract(contractor.UniqueId, Arrive(contractor, GoodsFor(contractor)));
                break;
            case GlobalContractorModel contractor:
                GameContext.GlobalContractorsModel.UpdateObjective(contractor.UniqueId, Arrive(contractor, GoodsFor(contractor)));
                break;
            case EndlessContractorModel contractor:
                map.UpdateLocation(contractor.UniqueId, contractor.ObjectType, ship, speedup);
                break;
            case OutpostModel outpost:
                GameContext.OutpostsModel.UpdateOutpost(outpost.UniqueId, Arrive(outpost, ship.SailorsUsed));
                break;
            case SocialContractorModel neighbour:
                GameContext.SocialContracts.UpdateContract(neighbour.UniqueId, Arrive(neighbour, ship.CapacityUsed), ship.SocialContractorId);
                break;
            case { } source and (UpgradeableModel or RefresheableModel):
                Arrive(source, ship.CapacityUsed);
                map.UpdateLocation(source.UniqueId, source.ObjectType, ship, speedup);
                break;
            case ShiptreasureModel treasure:
                Arrive(treasure, 1);
                GameContext.OutpostsModel.HideShiptreasures([treasure.UniqueId]);
                break;
            case ShipwreckModel wreck:
                Arrive(wreck, 1);
                wreck.Done = true;
                map.HideLocations([wreck.UniqueId], wreck.ObjectType);
                ShipwreckDebugLog.AddLog(
                    Now,
                    speedup ? nameof(SpeedupShipCommand) : nameof(LoadShipwreckCommand),
                    $"shipId {ship.ObjectId} shipwreckId {wreck.ObjectId} progressOnTheWay {wreck.ProgressOnTheWay} isHidden {(wreck.IsHidden ? "true" : "false")}");
                break;
        }

        int GoodsFor(MapLocationModel contractor) => contractor.ObjectiveType == ObjectType.Sailor ? ship.SailorsUsed : ship.CapacityUsed;
    }

    protected override void Run()
    {
        if (reportFirst)
            Tasks.AddTask(task);
        Deliver(ship, speedup: false);
        if (!reportFirst)
            Tasks.AddTask(task);
    }

    /// <summary>So much is no longer on its way.</summary>
    private static int Arrive(MapLocationModel place, int amount)
    {
        place.ProgressOnTheWay -= amount;
        return amount;
    }
}
