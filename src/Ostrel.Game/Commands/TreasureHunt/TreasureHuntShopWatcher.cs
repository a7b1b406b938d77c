namespace Ostrel.Game.Commands;

/// <summary>Asks the server for new goods when a slot's time is up, and clears the shop when the hunt is over.</summary>
public sealed class TreasureHuntShopWatcher : ITreasureHuntShopWatcher
{
    /// <summary>
    /// Looks one second past the boundary, so that the state or cooldown has changed by then.
    /// </summary>
    private const int CheckOffsetSeconds = 1;

    private readonly Alarm _alarm;
    private readonly Pause _pause = new();
    private TreasureHuntShopModel _model = null!;

    public TreasureHuntShopWatcher() => _alarm = new Alarm(Check);

    public void Watch(TreasureHuntShopModel model)
    {
        _model = model;
        model.AddEventListener(TreasureHuntShopModelEvent.Changed, OnChanged);
        // The first check sets the alarm; later ones come from the alarm or from changes to the
        // shop.
        Check();
    }

    public void Dispose() => _alarm.Dispose();

    private void OnChanged(TreasureHuntShopModelEvent changed) => Check();

    private void Check()
    {
        var (hunt, now) = (GameContext.TreasureHunt, GameContext.SynchronizedTime.Timestamp);
        switch (hunt.CalculateState(now))
        {
            case TileMapState.Running:
                _alarm.Set(Restock(hunt, now) + CheckOffsetSeconds);
                break;
            case TileMapState.HiddenFuture or TileMapState.Waiting:
                _alarm.Set(hunt.TimeWindow!.StartTime + CheckOffsetSeconds);
                break;
            default:
                // The alarm is cleared before the reset, because the reset's change event leads
                // back into Check.
                _alarm.Set(null);
                new TreasureHuntShopModelReset().Execute();
                break;
        }
    }

    /// <summary>Answers when to look again.</summary>
    private int Restock(TreasureHuntModel hunt, int now)
    {
        var items = _model.GetItems();
        // The hunt's end is always among the candidates, so Min has a value even for an empty
        // shop.
        var next = items.Where(item => item.CooldownLeft(now) > 0).Select(static item => item.EndTime).Append(hunt.TimeWindow!.EndTime).Min();
        // An empty shop asks for the current map. Otherwise the last expired item names the map,
        // and null means nothing needs restocking.
        var mapToRefresh = items.Count == 0 ? hunt.CurrentMapDefId : items.LastOrDefault(item => item.IsExpired(now))?.MapDefId;
        if (mapToRefresh is not { } mapDefId)
        {
            _pause.Reset();
            return next;
        }
        if (_pause.Take(now))
            new TreasureHuntShopRefreshItems(mapDefId).Execute();
        // With cooldowns ending at 500 and 800, the hunt at 2000 and the pause at 430, this gives
        // 430, and Check sets the alarm to 431.
        return Math.Min(next, _pause.End);
    }
}
