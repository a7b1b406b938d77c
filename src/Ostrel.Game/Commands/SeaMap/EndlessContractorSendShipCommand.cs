/*
 * Sends a ship for one slot of the contractor's current objective, with type and material read
 * from that slot's requirement.
 */
namespace Ostrel.Game.Commands;

public sealed class EndlessContractorSendShipCommand(
    ShipModel ship, EndlessContractorModel contractor, EndlessObjectiveRequirementData requirement, int capacityUsed, int sailorsUsed)
    : DeliverySendShipCommand(ship, capacityUsed, sailorsUsed)
{
    protected override ObjectType? ObjectiveType => requirement.ObjectiveTypeId;

    protected override int MaterialId => requirement.ObjectiveDefId;

    protected override BaseTask CreateTask() =>
        new SendShipEndlessContractorTask(Ship.ObjectId, contractor.DefId, requirement.SlotId, MaterialId, Amount);

    /// <summary>
    /// For a load of sailors CapacityUsed is 0 here, as the errand passes them in sailorsUsed; the
    /// task's Amount holds their number.
    /// </summary>
    protected override BaseShipData CreateVoyage() => new()
    {
        MapLocation = contractor,
        MapLocationLevel = requirement.SlotId,
        TargetSubId = contractor.CurrentObjectiveId,
        CapacityUsed = CapacityUsed,
    };
}
