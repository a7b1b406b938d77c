namespace Ostrel.Game.Windows;

/// <summary>One place of a factory's queue: it holds a batch, is free, or is the next one for sale.</summary>
public sealed record QueuePlace(BuildingModel Factory, ProductionQueueItem? Batch = null, BuildingProductionSlotDefinition? ForSale = null)
{
    /// <summary>The events after which the places are others.</summary>
    public static readonly IReadOnlyList<EventType<BuildablesModelEvent>> Changes =
    [
        BuildablesModelEvent.ProductionQueueAddedItem,
        BuildablesModelEvent.ProductionQueueCollectedItem,
        BuildablesModelEvent.ProductionQueueFinishedProduction,
        BuildablesModelEvent.ProductionQueueAddedSlot,
    ];

    /// <summary>The batch in the making, those that wait, the finished ones, the free places, and one more to buy.</summary>
    public static List<QueuePlace> Of(BuildingModel factory)
    {
        if (GameContext.BuildablesModel.GetProductionQueue(factory.ObjectId) is not { } queue)
            return [];
        var batches = queue.Items.OrderBy(static batch => (batch.Collectable, batch.Id)).ToList();
        var places = Enumerable.Range(0, queue.AvailableSlots).Select(index => new QueuePlace(factory, batches.ElementAtOrDefault(index)));
        return GameContext.BuildablesModel.GetSlotForSale(factory) is { } next ? [.. places, new QueuePlace(factory, ForSale: next)] : [.. places];
    }

    public static string LayoutAt(int index) => index == 0 ? "productionQueueFirstRenderer" : "productionQueueRenderer";
}
