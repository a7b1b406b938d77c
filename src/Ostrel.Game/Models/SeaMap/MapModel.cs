/*
 * Holds one list of places, wrecks included, and tells listeners of changes to it through
 * MapModelEvent. Init reads the level offset that AddLocations and UnhideLocations need, so it
 * comes before them. InitLocations then rebuilds the places that have saved rows, and AddLocations
 * adds those whose conditions are met and sets the hidden and locked flags of old and new alike.
 * Ships' deliveries and the player's confirmations go to the place itself, after which the alarm
 * for the next place to wake is set again. That alarm leads to RefreshMapLocations, which ends the
 * rests that are over.
 */
using System.Text.Json;

namespace Ostrel.Game.Models;

/// <summary>The places of the sea map that have no collection of their own: which exist, which are shown, which rest.</summary>
public sealed partial class MapModel : ContextEventDispatcher, ISavedModel, IDisposable
{
    private static readonly Logger Log = Logger.Of<MapModel>();

    /// <summary>
    /// New places go to the end. AddWrecks relies on this when it takes all behind the former count
    /// as the new ones.
    /// </summary>
    private readonly List<MapLocationModel> _locations = [];

    /// <summary>
    /// Each kind keeps the same SavedList for reading and writing. Kinds that are not listed, such
    /// as dealers and marketplaces, get no row here and come back through AddLocations; wrecks have
    /// their own rows and reader.
    /// </summary>
    private readonly (ObjectType Type, SavedList Rows)[] _savedKinds =
    [
        (ObjectType.Upgradeable, new("upgradeables")),
        (ObjectType.Crossroad, new("crossroad")),
        (ObjectType.Supplier, new("suppliers")),
        (ObjectType.EndlessContractor, new("endless_contractor")),
        (ObjectType.Refresheable, new("refresheable")),
    ];

    /// <summary>
    /// Rings at the earliest WakeTime in the list; UpdateNearestRefresh sets it.
    /// </summary>
    private readonly Alarm _refresh;

    /// <summary>A place is shown so many levels before it can be served.</summary>
    private int _requiredPlayerLevelOffset;

    public MapModel()
    {
        _refresh = new Alarm(() => RefreshMapLocations());
        _regenerate = new Alarm(OnRegenerateTrigger);
    }

    private static int Now => GameContext.SynchronizedTime.Timestamp;

    private static int PlayerLevel => GameContext.PlayerModel.Level;

    /// <summary>Whether <see cref="AddLocations"/> makes places of that kind for those who unlock them.</summary>
    public static bool CanUnlock(ObjectType? type) =>
        type == ObjectType.Crossroad || type == ObjectType.Dealer || type == ObjectType.EndlessContractor || type == ObjectType.Marketplace
        || type == ObjectType.Refresheable || type == ObjectType.Supplier || type == ObjectType.Upgradeable;

    /// <summary>
    /// Without the setting the offset is 0, and a place shows only at its full level.
    /// </summary>
    public void Init() => _requiredPlayerLevelOffset =
        SettingsDefinition.RetrieveDefaultDefinition(GameContext.Definitions)?.GetInt(SettingsDefinition.ReqPlayerLevelOffset) ?? 0;

    /// <summary>Makes the places that have a saved row. <see cref="AddLocations"/> hides and locks them afterwards.</summary>
    public void InitLocations(JsonView login)
    {
        foreach (var (type, rows) in _savedKinds)
        {
            rows.Read(login, row =>
            {
                if (GameContext.Definitions.GetDefinition<MapLocationDefinition>(type, row.Int("def_id"), logMissingDefinition: false) is not { } definition)
                    return false;
                var location = Create(definition);
                // Create has already run Init, which clears Done and the times, so the saved state
                // must be read after it.
                location.UpdateFromServer(row, Now);
                _locations.Add(location);
                return true;
            });
        }
    }

    public void Write(Utf8JsonWriter json)
    {
        foreach (var (type, rows) in _savedKinds)
            WriteKind(json, type, rows);
        // Wrecks are not among the saved kinds because AddWrecks reads them, but they are saved in
        // the same way.
        WriteKind(json, ObjectType.Shipwreck, _wreckRows);
    }

    /// <summary>Makes the places of a kind whose conditions are met, and hides or locks all that were asked for.</summary>
    /// <param name="defIds">Null for all.</param>
    /// <returns>The new ones.</returns>
    public List<MapLocationModel> AddLocations(IReadOnlyCollection<int>? defIds, ObjectType type, bool dispatchAdded = true)
    {
        var added = new List<MapLocationModel>();
        foreach (var definition in LocationRules.Definitions<MapLocationDefinition>(type, defIds))
        {
            // A place that exists is not made twice, and its conditions are not asked again; only
            // its flags are worked out anew below.
            if (GetLocation(definition.DefId, type) is not { } location)
            {
                if (!MayExist(definition))
                    continue;
                location = Create(definition);
                // Only a new place is sized here. One that came from a saved row keeps the figures
                // it was read with.
                location.UpdateStats(PlayerLevel);
                _locations.Add(location);
                added.Add(location);
            }
            location.ApplyCalendar(Now);
            // ApplyCalendar overwrites IsHidden, so the level can only be added after it. In the
            // other order a place that is too advanced would show as soon as its calendar allows.
            location.IsHidden |= IsTooAdvanced(location);
        }
        // Places that were there before are not in the event, even when their flags have changed.
        if (dispatchAdded)
            Announce(MapModelEvent.LocationsAdded, added, type);
        return added;
    }

    /// <summary>Finds a place that others can require, in whichever collection keeps it.</summary>
    /// <param name="type">The wire name of its kind.</param>
    public MapLocationModel? GetMapLocation(string? type, int defId) => ObjectType.From(type) switch
    {
        var kind when kind == ObjectType.Contractor => GameContext.ContractorsModel.GetContractor(defId),
        var kind when kind == ObjectType.Crossroad => GetLocation(defId, ObjectType.Crossroad),
        var kind when kind == ObjectType.GlobalContractor => GameContext.GlobalContractorsModel.GetContractor(defId),
        var kind when kind == ObjectType.Outpost => GameContext.OutpostsModel.GetOutpost(defId),
        _ => null,
    };

    /// <summary>
    /// Searches from the end, so the newest wins if two share kind and id. The kind must match as
    /// well, since an id is unique only within its kind.
    /// </summary>
    public MapLocationModel? GetLocation(int uniqueId, ObjectType? type)
    {
        for (var i = _locations.Count - 1; i >= 0; i--)
        {
            if (_locations[i].ObjectType == type && _locations[i].UniqueId == uniqueId)
                return _locations[i];
        }
        return null;
    }

    /// <summary>A copy: all in the order of their coming, or those of one kind with the newest first.</summary>
    public List<MapLocationModel> GetLocations(ObjectType? type = null) =>
        type is null ? [.. _locations] : [.. _locations.Where(location => location.ObjectType == type).Reverse()];

    public void RemoveLocation(int uniqueId, ObjectType type)
    {
        if (GetLocation(uniqueId, type) is not { } location)
            return;
        _locations.Remove(location);
        Announce(MapModelEvent.LocationsRemoved, [location], type);
    }

    /// <summary>Books what a ship has brought to the place or loaded there.</summary>
    /// <param name="speedup">The ship arrives now, before its time.</param>
    public void UpdateLocation(int uniqueId, ObjectType type, ShipModel ship, bool speedup = false)
    {
        if (GetLocation(uniqueId, type) is not { } location)
            return;
        // An endless contractor counts progress by slot, so the ship's sub-target and the level it
        // sailed for pick the slot. If that requirement is gone, nothing is booked, but the steps
        // below still run.
        if (location is not EndlessContractorModel endless)
        {
            location.UpdateProgress(ship.CapacityUsed);
        }
        else if (endless.GetRequirement(ship.TargetSubId, ship.MapLocationLevel) is { } slot)
        {
            slot.AddProgress(ship.SailorsUsed, ship.CapacityUsed);
        }
        // The rest counts from the ship's arrival, not from this call. With arrival at 1000, a
        // call at 1200 and a RefreshTime of 600, the base RefreshEndTime is 1600, not 1800. A ship
        // that was sped up arrives now, so its planned time does not count.
        if (location.GetConfirmationPending(Now))
            location.FinishedTime = speedup || location is EndlessContractorModel ? Now : ship.TimeAtPlace;
        // WakeTime is derived from FinishedTime, so the alarm is set only after that is written.
        UpdateNearestRefresh();
        Announce(MapModelEvent.LocationsUpdated, [location], type);
    }

    public void UpdateLocationFromServer(ObjectType type, JsonView data)
    {
        if (GetLocation(data.Int("def_id"), type) is not { } location)
            return;
        location.UpdateFromServer(data, Now);
        Announce(MapModelEvent.LocationsUpdated, [location], type);
    }

    public void ConfirmLocation(int uniqueId, ObjectType type)
    {
        if (GetLocation(uniqueId, type) is not { } location)
            return;
        location.Confirm(Now);
        // The result is collected first; then the place is sized for the player's present level,
        // which may have risen since the last order.
        location.UpdateStats(PlayerLevel);
        UpdateNearestRefresh();
        Announce(MapModelEvent.LocationsConfirmed, [location], type);
    }

    public void HideLocations(IReadOnlyCollection<int> uniqueIds, ObjectType type)
    {
        // Ids without a place are dropped. Places that are hidden already stay in the list and are
        // announced again.
        var hidden = Find(uniqueIds, type);
        foreach (var location in hidden)
            location.IsHidden = true;
        Announce(MapModelEvent.LocationsHidden, hidden, type);
        // A hidden wreck no longer holds its spot, so one that waits without a spot may now get
        // it. This must follow the loop that sets the flags.
        if (type == ObjectType.Shipwreck)
            AssignFreedSpots();
    }

    /// <summary>Shows those whose event, level and time have come: the listed ones, all of a kind, or all.</summary>
    public void UnhideLocations(IReadOnlyCollection<int>? uniqueIds = null, ObjectType? type = null)
    {
        // Only places that are really hidden pass, so the event names just those that change. A
        // place that is done stays hidden, and IsLocked is not touched.
        var shown = (uniqueIds is null ? GetLocations(type) : Find(uniqueIds, type)).FindAll(location =>
            location is { Done: false, IsHidden: true } && !location.WaitsForEvent() && !IsTooAdvanced(location) && !location.IsOutOfTime(Now));
        foreach (var location in shown)
            location.IsHidden = false;
        Announce(MapModelEvent.LocationsUnhidden, shown, type);
    }

    /// <summary>Sizes the sources for the player's level. One that ships have begun to serve keeps its figures.</summary>
    public void UpdateLocationStats(IEnumerable<MapLocationModel>? locations = null)
    {
        foreach (var location in locations ?? _locations)
        {
            // Only upgradeables are resized. New figures in the midst of an order would move the
            // goal after goods were given.
            if (location is UpgradeableModel source && source.CurrentProgress() == 0)
                source.UpdateStats(PlayerLevel);
        }
    }

    /// <summary>Wakes the places whose rest is over.</summary>
    public void RefreshMapLocations(IEnumerable<MapLocationModel>? locations = null) =>
        Refresh([.. (locations ?? _locations).Where(static location => location.WakeTime <= Now)], speedup: false);

    /// <summary>
    /// WakeTime is null for a place that does not rest. InitLocations does not call this, so a rest
    /// read from a saved row has no alarm until someone does.
    /// </summary>
    public void UpdateNearestRefresh() =>
        _refresh.SetToFirstOf(_locations.Select(static location => location.WakeTime));

    /// <summary>
    /// Takes the same way as a rest that ends by itself, but the place remembers that it was cut
    /// short. An unknown place is logged here, where the other methods pass over it in silence.
    /// </summary>
    public void SpeedupRefreshLocation(int uniqueId, ObjectType type)
    {
        if (GetLocation(uniqueId, type) is { } location)
        {
            Refresh([location], speedup: true);
            return;
        }
        Log.Verbose(
            LogLevel.Warn,
            $"speedupRefreshLocation: Location uniqueId {uniqueId} type {type} doesn't exist",
            tags: ["MapModel.speedupRefreshLocation"]);
    }

    /// <summary>
    /// The default count is at least any crew, so it asks for the path of every place. Landmarks
    /// ignore the setter and stay without one.
    /// </summary>
    public void ShowPathsForSailorsCount(int sailorsCount = int.MaxValue) => _locations.ShowPathsForSailorsCount(sailorsCount);

    public void ShowPathForLocation(int uniqueId, ObjectType? type) => _locations.ShowPathForLocation(uniqueId, type);

    /// <summary>The places that wait for the player to collect their result.</summary>
    public int GetConfirmationCount()
    {
        var count = 0;
        foreach (var location in _locations)
        {
            // A hidden place may have a result waiting, but the player cannot see it, so it does
            // not count.
            if (!location.IsHidden && location.GetConfirmationPending(Now))
                count++;
        }
        return count;
    }

    public void Dispose()
    {
        _locations.DisposeAll();
        _refresh.Dispose();
        _regenerate.Dispose();
    }

    /// <summary>
    /// The class of the definition picks the model, not its ObjectType. Wrecks are built in
    /// AddWreck instead, as they need the instance id from their row.
    /// </summary>
    private static MapLocationModel Create(MapLocationDefinition definition)
    {
        MapLocationModel location = definition switch
        {
            HometownDefinition hometown => new HometownModel(hometown),
            DealerDefinition dealer => new DealerModel(dealer),
            MarketplaceDefinition marketplace => new MarketplaceModel(marketplace),
            UpgradeableDefiniton upgradeable => new UpgradeableModel(upgradeable),
            CrossroadDefinition crossroad => new CrossroadModel(crossroad),
            SupplierDefinition supplier => new SupplierModel(supplier),
            EndlessContractorDefinition endless => new EndlessContractorModel(endless),
            RefresheableDefiniton refresheable => new RefresheableModel(refresheable),
            MapEditorLocationDefinition placeholder => new MapEditorLocationModel(placeholder),
            _ => throw new ArgumentException($"The map does not make places of the kind {definition.ObjectType}.", nameof(definition)),
        };
        // Leaves the place shown, open and not done; callers set the real state afterwards.
        location.Init();
        return location;
    }

    /// <summary>
    /// All conditions must hold together, and an id of 0 asks for nothing. RequiredLocations wants
    /// each of its places done, RequiredOne at least one. A null list is no bar, but an empty
    /// RequiredOne keeps the place from ever being made. A contractor or outpost that does not
    /// exist counts as not done.
    /// </summary>
    private static bool MayExist(MapLocationDefinition definition) =>
        !LocationRules.MissingRequiredLocations(definition.DefId, definition.RequiredLocations)
        && !LocationRules.MissingRequiredOne(definition.DefId, definition.RequiredOne)
        && (definition.ContractorId == 0 || GameContext.ContractorsModel.GetContractor(definition.ContractorId) is { Done: true })
        && (definition.GlobalContractorId == 0 || GameContext.GlobalContractorsModel.GetContractor(definition.GlobalContractorId) is { Done: true })
        && (definition.OutpostId == 0 || GameContext.OutpostsModel.GetOutpost(definition.OutpostId) is { Done: true });

    /// <summary>
    /// With a required level of 10 and an offset of 2, level 7 is too low and level 8 is enough. A
    /// required level of 0 sets no bound.
    /// </summary>
    private bool IsTooAdvanced(MapLocationModel location) =>
        location.ReqPlayerLevel > 0 && PlayerLevel < location.ReqPlayerLevel - _requiredPlayerLevelOffset;

    private List<MapLocationModel> Find(IEnumerable<int> uniqueIds, ObjectType? type) =>
        [.. uniqueIds.Select(id => GetLocation(id, type)).OfType<MapLocationModel>()];

    private void Refresh(List<MapLocationModel> locations, bool speedup)
    {
        foreach (var location in locations)
        {
            // The rest ends before the figures are sized, so UpdateStats sees a place that is
            // ready for a new order.
            location.Refresh(speedup);
            location.UpdateStats(PlayerLevel);
        }
        // The places may be of several kinds, so the event names none.
        Announce(MapModelEvent.LocationsRefreshed, locations, null);
        // Runs even when nothing was woken, so that the alarm is set again after each ring.
        UpdateNearestRefresh();
    }

    private void WriteKind(Utf8JsonWriter json, ObjectType type, SavedList rows)
    {
        // The list is disposed when the method ends, so the rows below are written while it is
        // open. A kind without places still opens and closes its list.
        using var list = rows.Write(json);
        foreach (var location in _locations)
        {
            if (location.ObjectType == type)
                json.WriteRow(location);
        }
    }

    private void Announce(EventType<MapModelEvent> change, IReadOnlyList<MapLocationModel> locations, ObjectType? type)
    {
        // An empty change is not sent, so callers need not check, and listeners get at least one
        // place.
        if (locations.Count > 0)
            DispatchEvent(new MapModelEvent(change) { Locations = locations, ObjectType = type });
    }
}
