/*
 * Moves a finished item from a factory's queue to the player's materials and reports it.
 */
namespace Ostrel.Game.Commands;

public sealed class CollectProductionFromQueueCommand(int buildingInstId, ProductionQueueItem queueItem) : CityCommand
{
    /// <summary>By the item itself: once it is collected, its id belongs to the next one.</summary>
    public override bool IsAllowed => queueItem.Collectable && City.GetProductionQueue(buildingInstId)?.Items.Contains(queueItem) == true;

    /// <summary>
    /// The goods are added from the item itself, and the same material and amount go into the deed,
    /// so both agree with what was collected.
    /// </summary>
    protected override void Act()
    {
        Materials.AddMaterialPlayer(queueItem.MaterialId, queueItem.MaterialAmount);
        City.CollectProductionQueue(buildingInstId, queueItem.Id);
        Tasks.AddTask(new CollectProductionFromQueueTask
        {
            BuildingInstId = buildingInstId,
            QueueId = queueItem.Id,
            Deed = Made(City.GetBuilding(buildingInstId)!, queueItem.MaterialId, queueItem.MaterialAmount),
        });
    }
}
