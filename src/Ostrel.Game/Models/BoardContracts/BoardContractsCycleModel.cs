namespace Ostrel.Game.Models;

/// <summary>The rounds in which the board's contracts add up to a chest. Only the server adds points.</summary>
public sealed class BoardContractsCycleModel : ContextEventDispatcher
{
    private readonly SortedDictionary<int, BoardContractCycleData> _map = [];
    private int _currentCycleId;
    private int _nextCycleId;

    public BoardContractCycleData? CurrentCycle => GetCycle(_currentCycleId);

    public BoardContractCycleData? NextCycle => GetCycle(_nextCycleId);

    /// <summary>Every contract that is handed in brings some.</summary>
    public bool HasEverHadRenown => _map.Values.Any(static cycle => cycle.PrestigePoints > 0 || cycle.ConfirmedChest);

    public BoardContractCycleData? GetCycle(int cycleId) => _map.GetValueOrDefault(cycleId);

    /// <summary>A cycle whose chest waits; of several, the one with the lowest id.</summary>
    public BoardContractCycleData? GetUnconfirmedCycle(int now) => _map.Values.FirstOrDefault(cycle => cycle.IsReadyForCollect(now) && cycle.HasRewards);

    /// <summary>The one to which renown can go.</summary>
    public BoardContractCycleData? GetOpenCycle(int now) => BoardContractCycleData.FindCurrentCycle(now, _map.Values);

    public bool HasUnconfirmedCycle(int now) => GetUnconfirmedCycle(now) is not null;

    public void SetData(IEnumerable<BoardContractCycleData> value)
    {
        foreach (var cycle in value)
            _map[cycle.CycleId] = cycle;
    }

    /// <summary>A cycle that is known keeps its points, and one that is done does not come back.</summary>
    public void SetCurrentCycle(BoardContractCycleData? value)
    {
        if (value is null)
            _currentCycleId = 0;
        else if (_map.TryAdd(value.CycleId, value) || !_map[value.CycleId].IsDone)
            _currentCycleId = value.CycleId;
    }

    /// <summary>Null changes nothing.</summary>
    public void SetNextCycle(BoardContractCycleData? value)
    {
        if (value is not null)
            (_map[value.CycleId], _nextCycleId) = (value, value.CycleId);
    }

    public void ClearNextCycle() => _nextCycleId = 0;

    /// <summary>The chest is collected; the points above it remain.</summary>
    public void ConfirmCycle(int cycleId, int time)
    {
        if (GetCycle(cycleId) is not { } cycle)
            return;
        (cycle.ConfirmedChest, cycle.ConfirmedTime, cycle.Rewards) = (true, time, []);
        cycle.PrestigePoints = Math.Max(0, cycle.PrestigePoints - (cycle.CurrentChest?.PrestigePoints ?? 0));
    }

    public void SetWatcher(IBoardWatcher<BoardContractsCycleModel> watcher) => watcher.Watch(this);

    public void DispatchChanged() => DispatchEvent(new BoardContractsCycleModelEvent(BoardContractsCycleModelEvent.Changed));
}

public sealed class BoardContractsCycleModelEvent(EventType<BoardContractsCycleModelEvent> type) : ContextEvent(type.Name)
{
    public static readonly EventType<BoardContractsCycleModelEvent> Changed = new("BoardContractsCycleModelEvent.CHANGED");
}
