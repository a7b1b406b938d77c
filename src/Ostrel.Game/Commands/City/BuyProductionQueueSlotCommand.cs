/*
 * Sells the next production slot of a factory for gems.
 */
namespace Ostrel.Game.Commands;

public sealed class BuyProductionQueueSlotCommand(int buildingInstId, BuildingProductionSlotDefinition slot) : CityCommand
{
    /// <summary>The slots are sold in their order.</summary>
    public override bool IsAllowed =>
        City.GetBuilding(buildingInstId) is { } factory && City.GetSlotForSale(factory) == slot && CanPayGems(slot.GemPrice);

    /// <summary>
    /// The city is given only the building, not the slot, so the check that this slot is the one
    /// for sale keeps the model and the task in agreement.
    /// </summary>
    protected override void Act()
    {
        Materials.SubstractGems(slot.GemPrice);
        City.AddSlotToProductionQueue(buildingInstId);
        Tasks.AddTask(new BuyProductionQueueSlotTask { BuildingInstId = buildingInstId, SlotId = slot.Id });
    }
}
