using System.Text.Json;

namespace Ostrel.Game.Models;

/// <summary>The sailors who wait for a ship. A voyage uses its crew up; the houses bring new ones by the hour.</summary>
public sealed class SailorsModel : ContextEventDispatcher, ISavedModel, IDisposable
{
    private const double HourInMs = 3_600_000;

    private readonly Dictionary<int, BuildingModel> _buildings = [];
    private SynchronizedTime? _clock;

    /// <summary>The server time up to which births are counted.</summary>
    private double _lastUpdateTimeMs;

    public double SailorsCount { get; private set; }

    /// <summary>Births in an hour.</summary>
    public double SailorsRegen { get; private set; }

    /// <summary>Births stop here; bought and rewarded sailors may go beyond it.</summary>
    public double SailorsCapacity { get; private set; }

    public void Init(int sailorsCount, IEnumerable<BuildingModel> buildings)
    {
        SailorsCount = sailorsCount;
        _clock = GameContext.SynchronizedTime;
        _lastUpdateTimeMs = _clock.TimestampInMs;
        UpdateProduction(buildings);
        _clock.AddTrigger(Update, 1, repeat: true);
    }

    /// <summary>Takes note of buildings that are new or have changed.</summary>
    public void UpdateProduction(IEnumerable<BuildingModel> buildings)
    {
        foreach (var building in buildings)
            _buildings.TryAdd(building.ObjectId, building);
        RecalculateProduction();
    }

    public void RecalculateProduction()
    {
        var before = (SailorsRegen, SailorsCapacity);
        SailorsRegen = _buildings.Values.Sum(static building => (double)building.SailorsRegen);
        SailorsCapacity = _buildings.Values.Sum(static building => (double)building.SailorsCapacity);
        if (before != (SailorsRegen, SailorsCapacity))
            DispatchEvent(new SailorsModelEvent(SailorsModelEvent.ProductionUpdated));
    }

    /// <summary>Below 0 it takes them.</summary>
    public void AddSailors(double sailors)
    {
        if (sailors == 0)
            return;
        SailorsCount += sailors;
        Ledger.Note(sailors, "sailors");
        DispatchEvent(new SailorsModelEvent(SailorsModelEvent.CountUpdated) { IsBorn = false });
    }

    public void Write(Utf8JsonWriter json) => json.WriteNumber("sailors", (int)SailorsCount);

    public void Dispose()
    {
        _clock?.RemoveTrigger(Update);
        _clock = null;
    }

    private void Update()
    {
        var now = _clock!.TimestampInMs;
        if (SailorsCount >= SailorsCapacity)
        {
            _lastUpdateTimeMs = now;
            return;
        }
        var msForNewSailor = HourInMs / SailorsRegen;
        var elapsed = now - _lastUpdateTimeMs;
        if (elapsed <= msForNewSailor)
            return;
        var born = Math.Floor(elapsed / msForNewSailor);
        _lastUpdateTimeMs += msForNewSailor * born;
        SailorsCount = Math.Min(SailorsCount + born, SailorsCapacity);
        DispatchEvent(new SailorsModelEvent(SailorsModelEvent.CountUpdated));
    }
}
