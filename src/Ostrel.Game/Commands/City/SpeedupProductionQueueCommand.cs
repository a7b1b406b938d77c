/*
 * Takes the gems, credits the batch's goods at once, ends the batch in the queue and reports the
 * deed with the gems used.
 */
namespace Ostrel.Game.Commands;

/// <summary>Ends the batch in the making for gems, and collects it.</summary>
public sealed class SpeedupProductionQueueCommand(int buildingInstId, ProductionQueueItem queueItem, int speedupCost) : CityCommand
{
    /// <summary>
    /// The batch must still be the one in production; if the queue has moved on or does not exist,
    /// the gems are not spent.
    /// </summary>
    public override bool IsAllowed => City.GetProductionQueue(buildingInstId)?.GetInProductionItem() == queueItem && CanPayGems(speedupCost);

    protected override void Act()
    {
        Materials.SubstractGems(speedupCost);
        Materials.AddMaterialPlayer(queueItem.MaterialId, queueItem.MaterialAmount);
        City.SpeedupProductionQueue(buildingInstId, queueItem.Id);
        Tasks.AddTask(new SpeedupProductionQueueTask
        {
            BuildingInstId = buildingInstId,
            QueueId = queueItem.Id,
            GemsUsed = speedupCost,
            Deed = Made(City.GetBuilding(buildingInstId)!, queueItem.MaterialId, queueItem.MaterialAmount),
        });
    }
}
