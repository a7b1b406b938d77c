/*
 * Sends a ship with goods or sailors for a global contractor's current objective, whose type and
 * material are read from the contractor each time they are needed.
 */
namespace Ostrel.Game.Commands;

public sealed class GlobalContractorSendShipCommand(ShipModel ship, GlobalContractorModel contractor, int capacityUsed, int sailorsUsed)
    : DeliverySendShipCommand(ship, capacityUsed, sailorsUsed)
{
    protected override ObjectType? ObjectiveType => contractor.ObjectiveType;

    protected override int MaterialId => contractor.ObjectiveDefId;

    /// <summary>
    /// The objective type travels as its name, or as empty text when there is none.
    /// </summary>
    protected override BaseTask CreateTask() => new SendShipGlobalContractorTask
    {
        ObjectId = Ship.ObjectId,
        ContractorId = contractor.DefId,
        Amount = Amount,
        MaterialId = MaterialId,
        ObjectiveAmount = contractor.ObjectiveGoalProgress,
        ObjectiveId = contractor.ObjectiveInstId,
        ObjectiveType = $"{ObjectiveType}",
        Seed = Utils.NumberText(contractor.Seed),
    };

    /// <summary>
    /// MapLocationLevel holds the id of the objective's instance here, not a level.
    /// </summary>
    protected override BaseShipData CreateVoyage() =>
        new() { MapLocation = contractor, MapLocationLevel = contractor.CurrentObjectiveInstId, CapacityUsed = CapacityUsed };
}
