/*
 * Sends a ship to fetch a supplier's chosen material; only sailors are charged.
 */
namespace Ostrel.Game.Commands;

public sealed class SupplierSendShipCommand(ShipModel ship, SupplierModel supplier, SupplierMaterialDefinition material, int capacityUsed, int sailorsUsed)
    : SendShipCommand(ship, sailorsUsed)
{
    protected override BaseTask CreateTask() => new SendShipSupplierTask
    {
        ObjectId = Ship.ObjectId,
        SupplierDefId = supplier.DefId,
        MaterialId = material.Id,
        Amount = capacityUsed,
    };

    /// <summary>
    /// This is the Id of the supplier's offer, as in the task, not the OutputId of the goods it
    /// yields.
    /// </summary>
    protected override BaseShipData CreateVoyage() => new() { MapLocation = supplier, SupplierMaterialId = material.Id, CapacityUsed = capacityUsed };
}
