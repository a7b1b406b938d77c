/*
 * Supplies DeliverySendShipCommand with the contractor's side of a delivery: what is asked for,
 * the level, the server's task and the data of the voyage.
 */
namespace Ostrel.Game.Commands;

public sealed class ContractorSendShipCommand(ShipModel ship, ContractorModel contractor, int capacityUsed, int sailorsUsed)
    : DeliverySendShipCommand(ship, capacityUsed, sailorsUsed)
{
    protected override ObjectType? ObjectiveType => contractor.ObjectiveType;

    protected override int MaterialId => contractor.ObjectiveDefId;

    protected override int VoyageLevel => contractor.PlayerLevel;

    protected override BaseTask CreateTask() => new SendShipContractorTask
    {
        ObjectId = Ship.ObjectId,
        ContractorId = contractor.DefId,
        MaterialId = MaterialId,
        Amount = Amount,
        PlayerLevel = VoyageLevel,
        QuestId = contractor.ContractId,
    };

    /// <summary>
    /// MapLocationLevel carries the contract's id here, the same value that the task sends as
    /// QuestId, and not VoyageLevel.
    /// </summary>
    protected override BaseShipData CreateVoyage() => new() { MapLocation = contractor, MapLocationLevel = contractor.ContractId, CapacityUsed = CapacityUsed };
}
