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

    /// <summary>The ship has arrived.</summary>
    /// <param name="speedup">It does so before its time.</param>
    internal static void Deliver(ShipModel ship, bool speedup)
    {
        ship.MapLocation!.Receive(ship, speedup);
        if (ship.MapLocation is ShipwreckModel wreck)
        {
            ShipwreckDebugLog.AddLog(
                Now,
                speedup ? nameof(SpeedupShipCommand) : nameof(LoadShipwreckCommand),
                $"shipId {ship.ObjectId} shipwreckId {wreck.ObjectId} progressOnTheWay {wreck.ProgressOnTheWay}"
                + $" isHidden {(wreck.IsHidden ? "true" : "false")}");
        }
    }

    protected override void Run()
    {
        if (reportFirst)
            Tasks.AddTask(task);
        Deliver(ship, speedup: false);
        if (!reportFirst)
            Tasks.AddTask(task);
    }
}
