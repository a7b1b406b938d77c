namespace Ostrel.Game.Models;

/// <summary>The batches of one recipe factory: first those that are finished, then the one in the making, then those that wait.</summary>
public sealed class ProductionQueue(int buildingInstId, int availableSlots, int totalSlots)
{
    private readonly List<ProductionQueueItem> _items = [];

    public int BuildingInstId { get; } = buildingInstId;

    /// <summary>The free slots and the bought ones.</summary>
    public int AvailableSlots { get; private set; } = availableSlots;

    public int TotalSlots { get; private set; } = totalSlots;

    /// <summary>The live list. Who collects while walking takes <see cref="GetItemsCopy"/>.</summary>
    public IReadOnlyList<ProductionQueueItem> Items => _items;

    public int TotalItems => _items.Count;

    /// <summary>A finished batch holds its slot until it is collected.</summary>
    public bool IsOutOfSlots => TotalItems >= AvailableSlots;

    public int LastItemProductionEnd => _items is [.., var last] ? last.ProductionEnd : 0;

    public ProductionQueueItem AddItem(int id, int materialId, int materialAmount, int startTime, int duration)
    {
        var item = new ProductionQueueItem
        {
            Id = id,
            MaterialId = materialId,
            MaterialAmount = materialAmount,
            StartTime = startTime,
            Duration = duration,
        };
        _items.Add(item);
        return item;
    }

    public void CollectItem(int itemId) => Remove(itemId);

    /// <summary>The item leaves, and those behind it follow one another from now on.</summary>
    public void SpeedupItem(int itemId, int timenow)
    {
        for (var i = Remove(itemId); i < _items.Count; i++)
        {
            _items[i].StartTime = timenow;
            timenow = _items[i].ProductionEnd;
        }
    }

    /// <summary>Marks what is finished by now, and answers whether there was anything.</summary>
    public bool Update(int timenow)
    {
        var changed = false;
        while (GetInProductionItem() is { } item && timenow >= item.ProductionEnd)
            item.Collectable = changed = true;
        return changed;
    }

    public void IncreaseAvailableSlots() => AvailableSlots++;

    /// <summary>They come on top of those that are for sale.</summary>
    public void AddFreeSlots(int count) => (AvailableSlots, TotalSlots) = (AvailableSlots + count, TotalSlots + count);

    public List<ProductionQueueItem> GetItemsCopy() => [.. _items];

    public ProductionQueueItem? GetInProductionItem() => _items.Find(static item => !item.Collectable);

    public ProductionQueueItem? GetCollectableItem() => _items.Find(static item => item.Collectable);

    /// <summary>The item in the making counts too.</summary>
    public int GetItemsWaitingCount() => _items.FindIndex(static item => !item.Collectable) is >= 0 and var first ? TotalItems - first : 0;

    public List<ProductionQueueItem> GetItemsByMaterial(int materialId) => _items.FindAll(item => item.MaterialId == materialId);

    /// <summary>Answers where the items begin that stood behind it.</summary>
    private int Remove(int itemId)
    {
        var index = _items.FindIndex(item => item.Id == itemId);
        if (index < 0)
            return _items.Count;
        _items.RemoveAt(index);
        for (var i = index; i < _items.Count; i++)
            _items[i].Id--;
        return index;
    }
}
