namespace Ostrel.Game.Models;

/// <summary>The small shop of the treasure hunt. The server says what its slots hold.</summary>
public sealed class TreasureHuntShopModel : ContextEventDispatcher, IDisposable
{
    private readonly SortedList<int, TreasureHuntShopItem> _items = [];
    private ITreasureHuntShopWatcher? _watcher;

    /// <summary>Something has come since the player looked in.</summary>
    public bool HasNotification { get; set; }

    /// <summary>The first one stays.</summary>
    public void SetWatcher(ITreasureHuntShopWatcher watcher)
    {
        if (_watcher is not null)
            return;
        _watcher = watcher;
        watcher.Watch(this);
    }

    public void SetItem(int slot, TreasureHuntShopItem item)
    {
        if (slot > 0)
            _items[slot] = item;
    }

    public TreasureHuntShopItem? GetItem(int slot) => _items.GetValueOrDefault(slot);

    /// <summary>The slot may have been emptied, restocked or closed since the player saw that price.</summary>
    public bool Sells(TreasureHuntShopItem item, TreasureHuntCost? price) =>
        GetItem(item.SlotId) == item && item.Cost == price && item.IsAvailable(GameContext.SynchronizedTime.Timestamp);

    /// <summary>Seconds, 0 for goods that are there. Null when none come before the hunt closes.</summary>
    public int? TimeUntilSaleOf(int materialId)
    {
        var now = GameContext.SynchronizedTime.Timestamp;
        return _items.Values.Where(item => (item.IsAvailable(now) || item.ComesAgain) && item.Rewards.Any(reward => reward.ObjectType == ObjectType.Material && reward.DefId == materialId))
            .Min(item => item.IsAvailable(now) ? 0 : (int?)item.CooldownLeft(now));
    }

    /// <summary>In the order of their slots, without gaps.</summary>
    public IReadOnlyList<TreasureHuntShopItem> GetItems() => [.. _items.Values];

    public void ClearItems() => _items.Clear();

    public void Dispose() => _watcher?.Dispose();

    public void DispatchChanged() => DispatchEvent(new TreasureHuntShopModelEvent(TreasureHuntShopModelEvent.Changed));
}

/// <summary>Keeps the shop stocked.</summary>
public interface ITreasureHuntShopWatcher : IDisposable
{
    void Watch(TreasureHuntShopModel model);
}

public sealed class TreasureHuntShopModelEvent(EventType<TreasureHuntShopModelEvent> type, int slotId = -1) : ContextEvent(type.Name)
{
    public static readonly EventType<TreasureHuntShopModelEvent> Changed = new("TreasureHuntShopModelEvent.CHANGED");
    public static readonly EventType<TreasureHuntShopModelEvent> Bought = new("TreasureHuntShopModelEvent.BOUGHT");

    public int AffectedSlotId => slotId;
}
