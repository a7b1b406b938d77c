namespace Ostrel.Game.Models;

/// <content>The wrecks: the server makes them, the map finds each a spot and asks for more in time.</content>
public sealed partial class MapModel
{
    public const int RegenerateDelay = 5;

    /// <summary>The server is asked so many seconds after the time that it has named.</summary>
    public const int RegenerateGrace = 300;

    private readonly SavedList _wreckRows = new("wreck");
    private readonly Alarm _regenerate;

    /// <summary>When the server has new wrecks; 0 for never.</summary>
    public int NextShipwreck { get; set; }

    /// <summary>The first spot in known waters on which no wreck is seen; -1 when there is none.</summary>
    public static int GetFreeSpotIdx(ShipwreckDefinition definition, IReadOnlyCollection<ShipwreckModel> wrecks)
    {
        if (wrecks.Count == 0)
            return 0;
        for (var spot = 0; spot < definition.TotalSpots; spot++)
        {
            var outpostId = definition.GetSpotOutpostId(spot);
            if ((outpostId == 0 || GameContext.OutpostsModel.GetOutpost(outpostId) is not null)
                && !wrecks.Any(wreck => wreck.SpotIdx == spot && !wreck.IsHidden))
            {
                return spot;
            }
        }
        return ShipwreckModel.NoSpot;
    }

    public void InitShipwrecks(JsonView login)
    {
        if (login.Object("wreck") is { } wrecks)
            AddWrecks(wrecks);
        AssignFreedSpots();
        NextShipwreck = login.Int("next_wreck");
        SetTrigger();
    }

    public void AddWrecks(JsonView data, bool dispatchAdded = false)
    {
        var before = _locations.Count;
        _wreckRows.Read(data.Array("item"), AddWreck);
        if (dispatchAdded)
            DispatchEvent(new MapModelEvent(MapModelEvent.LocationsAdded) { Locations = _locations[before..] });
    }

    /// <summary>Sets the time at which the server is asked for new wrecks.</summary>
    public void SetTrigger(int minDelay = RegenerateDelay)
    {
        if (NextShipwreck > 0)
            _regenerate.Set(Math.Max(Now + minDelay, NextShipwreck + RegenerateGrace));
    }

    private void OnRegenerateTrigger() => DispatchEvent(new MapModelEvent(MapModelEvent.ShipwrecksRegenerate));

    private List<ShipwreckModel> GetWrecks() => [.. GetLocations(ObjectType.Shipwreck).Cast<ShipwreckModel>()];

    private bool AddWreck(JsonView row)
    {
        const string tag = "MapModel.addWrecks";
        var defId = row.Int("def_id");
        if (GameContext.Definitions.GetDefinition<ShipwreckDefinition>(ObjectType.Shipwreck, defId, logMissingDefinition: false) is not { } definition)
            return _wreckRows.SetAside(row, Log, tag, $"addWrecks: Wreck defId {defId} doesn't exist");

        var looted = row.Int("status") > 0;
        int spot;
        if (row.Has(ShipwreckModel.SpotKey))
        {
            // It stays where the player saw it; so does a looted one, from which a ship may still be on its way home.
            spot = row.Int(ShipwreckModel.SpotKey);
            if (spot >= definition.TotalSpots)
                spot = ShipwreckModel.NoSpot;
        }
        else
        {
            spot = looted ? 0 : GetFreeSpotIdx(definition, GetWrecks());
            if (spot == ShipwreckModel.NoSpot)
            {
                Log.Info(ShipwreckDebugLog.GetAllDataAsStr());
                Log.Verbose(LogLevel.Warn, $"addWrecks: Can't find free spot for wreck defId {defId}", tags: [tag]);
            }
        }

        var wreck = new ShipwreckModel(row.Int("inst_id"), definition);
        wreck.Init();
        wreck.IsHidden = wreck.Done = looted;
        wreck.SetSailors(row.Int("sailors"));
        wreck.SpotIdx = spot;
        wreck.Fill(ShipWreckAndTreasureReward.ReadAll(row));
        _locations.Add(wreck);
        ShipwreckDebugLog.AddLog(Now, tag, $"wreckId {wreck.ObjectId} spot {spot} looted {looted}");
        return true;
    }

    private void AssignFreedSpots()
    {
        var wrecks = GetWrecks();
        var placed = new List<MapLocationModel>();
        foreach (var wreck in wrecks)
        {
            if (wreck.IsHidden || wreck.IsSpotValid)
                continue;
            wreck.SpotIdx = GetFreeSpotIdx(wreck.Definition, wrecks);
            if (wreck.IsSpotValid)
                placed.Add(wreck);
        }
        Announce(MapModelEvent.ShipwrecksSpotAssigned, placed, ObjectType.Shipwreck);
    }
}
