namespace Ostrel.Game.Models;

/// <summary>The ships that were retired for good. Visitors pay for each of them, turn after turn, until a cycle is full.</summary>
public sealed partial class MuseumModel : ContextEventDispatcher, ISavedModel, IDisposable
{
    private static readonly Logger Log = Logger.Of<MuseumModel>();

    private readonly SynchronizedTime _time = GameContext.SynchronizedTime;
    private readonly List<MuseumVO> _items = [];
    private List<MuseumLevelDefinition>? _levelDefinitions;
    private MuseumLevelDefinition? _level;
    private int _autoIncrement = 1;

    public IReadOnlyList<MuseumVO> Items => _items;

    public int ItemsCount => _items.Count;

    /// <summary>0 without a museum.</summary>
    public int MuseumLevel { get; private set; }

    /// <summary>Places for ships.</summary>
    public int Capacity { get; private set; }

    public int PassedTurns { get; private set; }

    /// <summary>When the present cycle began; 0 while none runs.</summary>
    public int StartTime
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            if (value > 0)
                Log.Debug("Museum production started: {0}", DateTimeOffset.FromUnixTimeSeconds(value).LocalDateTime);
            UpdatePassedTurns();
        }
    }

    public bool IsFinished => PassedTurns == AllTurns;

    public bool HasProduction => PassedTurns != 0;

    /// <summary>The coins that wait.</summary>
    public double ProductionAmount => PassedTurns * AmountPerTurn;

    public double MaxProductAmount => AllTurns * AmountPerTurn;

    /// <summary>Until the cycle is full; negative after that.</summary>
    public int RemainingSeconds => StartTime == 0 ? 0 : StartTime + TurnTime * AllTurns - _time.Timestamp;

    private static BuildingModel? Building => GameContext.BuildablesModel.GetBuildingByType(BuildingType.Museum);

    private int AllTurns => _level?.TurnsCount ?? 0;

    private int TurnTime => _level?.TurnTime ?? 0;

    private double AmountPerTurn => (double)(_level?.OutputAmount ?? 0) * ItemsCount;

    public void AddShip(ShipModel ship)
    {
        var item = new MuseumVO(_autoIncrement++, ship) { StoredTimestamp = _time.Timestamp };
        _items.Add(item);
        DispatchEvent(new MuseumModelEvent(MuseumModelEvent.ShipsAdded) { Ships = [item] });
    }

    /// <summary>The finest ships first.</summary>
    public void SortItems()
    {
        var sorted = _items.OrderByDescending(static item => item.ShipModel!.Definition.ShopOrderId).ThenByDescending(static item => item.DefId).ToList();
        _items.Clear();
        _items.AddRange(sorted);
    }

    /// <param name="sourceType">Only ships that came one of these ways; null counts all.</param>
    public int GetShipDefIdCount(int defId, IReadOnlyCollection<string?>? sourceType = null) =>
        _items.Count(item => item.DefId == defId && (sourceType is null || sourceType.Contains(item.ShipModel!.SourceType)));

    /// <param name="level">-1 for the present one.</param>
    public MuseumLevelDefinition? GetLevelDefinition(int level = -1)
    {
        _levelDefinitions ??= [.. GameContext.Definitions.GetAll<MuseumLevelDefinition>(ObjectType.MuseumLevel).OrderBy(static record => record.LevelId)];
        return _levelDefinitions.ElementAtOrDefault((level == -1 ? MuseumLevel : level) - 1);
    }

    /// <summary>Follows the building. The cycle goes on; its turns are counted anew at the next tick.</summary>
    public void UpdateLevel()
    {
        var (level, places) = Building is { } museum ? (museum.Level, Math.Max(0, museum.MuseumSlots)) : (0, 0);
        Log.Debug("New level: {0}", level);
        if (level == MuseumLevel && places == Capacity)
            return;
        (MuseumLevel, Capacity, PassedTurns) = (level, places, 0);
        _level = GetLevelDefinition(level);
        DispatchEvent(new MuseumModelEvent(MuseumModelEvent.MuseumUpgrade));
    }

    public void UpdatePassedTurns()
    {
        if (_items.Count == 0)
            return;
        var turns = StartTime < 1 || TurnTime < 1 ? 0 : Math.Max(0, Math.Min((_time.Timestamp - StartTime) / TurnTime, AllTurns));
        if (turns == PassedTurns)
            return;
        Log.Info("Update passed turns: old {0}, new {1}", PassedTurns, turns);
        PassedTurns = turns;
        // The building's state is what makes the city show that coins wait.
        if (turns == 0 && Building is { HasProduction: true } emptied)
            GameContext.BuildablesModel.FinishBuildingProduction(emptied.ObjectId);
        else if (turns > 0 && Building is { State: BuildingModel.Idle } museum)
            GameContext.BuildablesModel.StartBuildingProduction(museum.ObjectId, _time.Timestamp, 1);
        DispatchEvent(new MuseumModelEvent(MuseumModelEvent.ProductionUpdate));
    }

    /// <summary>Begins the next cycle after a claim. The time already spent on an unfinished turn is kept.</summary>
    public void StartCycles()
    {
        UpdatePassedTurns();
        var now = _time.Timestamp;
        if (_items.Count == 0 || IsFinished)
        {
            StartTime = _items.Count == 0 ? 0 : now;
            return;
        }
        var start = StartTime < 1 ? now : StartTime + PassedTurns * TurnTime;
        Log.Debug("Start cycles, remaining from previous: {0}", Utils.CreateEventTimeString(start, now));
        StartTime = start;
    }

    public void Dispose() => _time.RemoveTrigger(UpdatePassedTurns);
}

public sealed class MuseumModelEvent(EventType<MuseumModelEvent> type) : ContextEvent(type.Name)
{
    public static readonly EventType<MuseumModelEvent> MuseumUpgrade = new("MuseumModelEvent.MUSEUM_UPGRADE");
    public static readonly EventType<MuseumModelEvent> ShipsAdded = new("MuseumModelEvent.SHIPS_ADDED");
    public static readonly EventType<MuseumModelEvent> ProductionUpdate = new("MuseumModelEvent.PRODUCTION_UPDATE");

    public IReadOnlyList<MuseumVO> Ships { get; init; } = [];
}
