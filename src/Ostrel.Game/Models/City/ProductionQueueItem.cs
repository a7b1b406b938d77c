namespace Ostrel.Game.Models;

/// <summary>One batch in the queue of a recipe factory.</summary>
public sealed class ProductionQueueItem : IHasProductionEnd
{
    /// <summary>Its position, counted from 1; it falls when an item before it leaves.</summary>
    public int Id { get; set; }

    public int MaterialId { get; init; }

    public int MaterialAmount { get; init; }

    public int StartTime { get; set; }

    /// <summary>Seconds.</summary>
    public int Duration { get; init; }

    public bool Collectable { get; set; }

    public int ProductionEnd => StartTime + Duration;
}
