/*
 * Sends a ship with goods to a neighbour's contract, known by its ObjectId in both task and
 * voyage.
 */
namespace Ostrel.Game.Commands;

public sealed class SendShipSocialContractorCommand(ShipModel ship, SocialContractorModel contractor, int capacityUsed, int sailorsUsed)
    : SendShipCommand(ship, sailorsUsed)
{
    protected override BaseTask CreateTask() => new SendShipSocialContractorTask
    {
        ObjectId = Ship.ObjectId,
        SocialContractorId = contractor.ObjectId,
        MaterialId = contractor.MaterialId,
        Amount = capacityUsed,
    };

    protected override BaseShipData CreateVoyage() => new() { MapLocation = contractor, SocialContractorId = contractor.ObjectId, CapacityUsed = capacityUsed };

    /// <summary>
    /// With 5 goods and 2 sailors both are taken in one change; with no sailors only the goods are.
    /// </summary>
    public override BaseChangeData? Cost() => GoodsAndSailors(contractor.MaterialId, capacityUsed);
}
