/*
 * Works out which buildings the player still lacks and adds a ruin to the city for each that finds
 * a spot. Generate reads the saved data, lists the missing buildings and picks one of three ways:
 * default positions, saved spots, or packing by RuinPacking. Packing may move existing buildings,
 * and its result is kept in _spots and sent off as a task. Write later saves where ruins stand
 * and, if there are any, those spots, which the next Generate uses.
 */
using System.Text.Json;

namespace Ostrel.Game.Models;

/// <summary>
/// Puts a ruin into the city for every building that is still missing, at each start anew: where one stood before, as long as there
/// is room. Spots that it had to search for are saved.
/// </summary>
public sealed class RuinPlacer : ISavedModel
{
    private const string SpotsKey = "building_position";
    private const string StandingKey = "ruin";
    private const int TownHallDefId = 1;

    private static readonly Logger Log = Logger.Of<RuinPlacer>();

    private readonly BuildablesModel _city = GameContext.BuildablesModel;
    private readonly DefinitionsDatabase _definitions = GameContext.Definitions;
    private readonly SavedList _saved = new(SpotsKey);

    /// <summary>Null as long as the ruins were never packed.</summary>
    private List<RuinData>? _spots;

    /// <summary>Where the ruins stood when the city was saved.</summary>
    private List<(int DefId, int TileX, int TileY)> _stood = [];

    /// <summary>
    /// The default positions go before saved spots, and packing is left for a city that has
    /// neither. Both saved lists must be read first, because the choice depends on _spots and the
    /// placing on _stood.
    /// </summary>
    public void Generate(JsonView data)
    {
        if (data.Has(SpotsKey))
        {
            // Even an empty saved list makes this non-null, which means that the ruins were packed
            // once and are not packed again.
            _spots = [];
            _saved.Read(data, ReadSpot);
        }
        _stood = data.List(StandingKey, "item", static row => (row.Int("def_id"), row.Int("x"), row.Int("y")));
        var ruins = GetRuins();
        if (ruins.Count == 0)
            return;
        (Action<List<RuinData>> Place, string Start, string End) way =
            GameContext.PlayerModel.DefaultRuin ? (PlaceAtDefaults, "DEFAULT POS START", "DEFAULT POS END")
            : _spots is not null ? (PlaceAtSavedSpots, "RESTORING SAVED RUINS", "RESTORING END")
            : (Pack, "PLACING STARTED", "PLACING ENDED");
        LogTime(way.Start);
        way.Place(ruins);
        LogTime(way.End);
    }

    /// <summary>All that the highest town hall allows and the player has not begun, the largest first.</summary>
    public List<RuinData> GetRuins()
    {
        var now = GameContext.SynchronizedTime.Timestamp;
        var townHall = FindBuilding(TownHallDefId);
        var ruins = new List<RuinData>();
        // The slots of the town hall's top level are the full set of buildings. Without a town
        // hall definition the list is empty and no ruin is made.
        foreach (var slot in townHall?.GetLevelDefinition(now, townHall.MaxLevel(now))?.Price.Slots ?? [])
        {
            if (slot.TypeId != ObjectType.Building)
                continue;
            // With 4 allowed and 1 place taken, 3 ruins of this building are added to the list.
            var missing = slot.Amount - _city.GetPlacesTaken(slot.DefId);
            if (missing <= 0 || FindBuilding(slot.DefId) is not { Hide: false } definition)
                continue;
            Log.Info("Missing building: {0} count {1}", definition.Name, missing);
            ruins.AddRange(Enumerable.Repeat(new RuinData(definition), missing));
        }
        // Large ones go first because they are the hardest to fit once space is broken up: 3 by 4
        // tiles (12) comes before 3 by 3 (9). Equal areas are ordered by the higher DefId, so the
        // order is the same at each start.
        return [.. ruins.OrderByDescending(static ruin => (ruin.Area, ruin.DefId))];
    }

    public void Write(Utf8JsonWriter json)
    {
        json.WriteStartObject(StandingKey);
        json.WriteStartArray("item");
        for (var i = 0; i < _city.Buildings.Count; i++)
        {
            // Ruins off the grid are left out, as their place does not come from a search.
            if (_city.Buildings[i] is { IsRuin: true, IsNew: true, IsOnGrid: true } ruin)
                WriteSpot(json, ruin.DefId, ruin.TileX, ruin.TileY);
        }
        json.WriteEndArray();
        json.WriteEndObject();
        // Leaving the key out is what makes the next Generate pack again.
        if (_spots is null)
            return;
        using var list = _saved.Write(json);
        foreach (var spot in _spots)
            WriteSpot(json, spot.DefId, spot.TileX, spot.TileY);
    }

    private static void WriteSpot(Utf8JsonWriter json, int defId, int tileX, int tileY)
    {
        json.WriteStartObject();
        json.WriteNumber("def_id", defId);
        json.WriteNumber("x", tileX);
        json.WriteNumber("y", tileY);
        json.WriteEndObject();
    }

    private static void LogTime(string step) => Log.Info("RuinPlacer {0} {1}", step, (long)SynchronizedTime.LocalTime);

    /// <summary>
    /// Switches off the database's own message and logs the missing definition itself; callers
    /// treat null as a reason to skip.
    /// </summary>
    private BuildingDefinition? FindBuilding(int defId)
    {
        var definition = _definitions.GetDefinition<BuildingDefinition>(ObjectType.Building, defId, logMissingDefinition: false);
        if (definition is null)
            Log.Info("Missing building definition defId {0}", defId);
        return definition;
    }

    private bool ReadSpot(JsonView row)
    {
        if (FindBuilding(row.SavedInt("def_id")) is not { } definition)
            return false;
        // Generate has created the list just before it reads the rows.
        _spots!.Add(new RuinData(definition, row.SavedInt("x"), row.SavedInt("y")));
        return true;
    }

    /// <summary>
    /// Building and both tiles must match, so a ruin that stood one tile further does not count.
    /// </summary>
    private bool HadRuin(RuinData spot) => _stood.Contains((spot.DefId, spot.TileX, spot.TileY));

    private bool IsFree(RuinData spot) => !_city.IsCollidingWithBuilding(null, spot.TileX, spot.TileY, spot.TileWidth, spot.TileHeight);

    private void Add(RuinData ruin) => _city.AddBuilding(
        ruin.DefId, level: 0, ruin.TileX, ruin.TileY, BuildingModel.NewBuildingId, visualNumero: ruin.Definition.FirstVisualAt(ruin.TileX, ruin.TileY));

    /// <summary>A ruin off the grid needs no spot: it stands where its picture says.</summary>
    private void Place(List<RuinData> ruins, Func<RuinData, RuinData?> findSpot, string complaint)
    {
        foreach (var ruin in ruins)
        {
            // Each ruin is added before the next one looks for its spot, so later checks of IsFree
            // see it. One without a spot is logged and left out of the city.
            if ((ruin.IsOnGrid ? findSpot(ruin) : ruin) is { } spot)
                Add(spot);
            else
                Log.Warn(complaint, ruin.DefId);
        }
    }

    /// <summary>
    /// Tries a position where this ruin stood before, then the others in the order of the
    /// definition, since the sort is stable. The first free one is taken.
    /// </summary>
    private void PlaceAtDefaults(List<RuinData> ruins) => Place(
        ruins,
        ruin => ruin.Definition.DefaultPositions.Select(tile => ruin with { TileX = (int)tile.X, TileY = (int)tile.Y })
            .OrderByDescending(HadRuin).FirstOrDefault(IsFree),
        "Couldn't found default free pos for defId {0}");

    private void PlaceAtSavedSpots(List<RuinData> ruins)
    {
        // Spots that are built over by now drop out here, and those where a ruin stood when the
        // city was saved are handed out first.
        List<RuinData> free = [.. _spots!.Where(IsFree).OrderByDescending(HadRuin)];
        Place(ruins, GetSaved, "Missing saved spot for ruin defId {0}");

        RuinData? GetSaved(RuinData ruin)
        {
            var spot = free.Find(spot => spot.DefId == ruin.DefId);
            // A spot is given out once. Two ruins of the same building thus need two saved spots,
            // and the second goes without if there is only one.
            if (spot is not null)
                free.Remove(spot);
            return spot;
        }
    }

    /// <summary>While the ruins do not fit, one more of the oldest buildings is allowed to move.</summary>
    private void Pack(List<RuinData> ruins)
    {
        var areas = _definitions.GetAll<BuildareaDefinition>(ObjectType.BuildArea).ToList();
        // A lower ObjectId counts as older. RuinPacking moves buildings from the front of this
        // list, so the order decides who has to make room.
        var buildings = _city.Buildings.Where(static building => building.IsOnGrid)
            .OrderBy(static building => (building.ObjectId, -building.DefId)).ToList();
        // Kept apart from the later attempts, because it is the fallback when none of them fits
        // everything.
        var withoutMoves = new RuinPacking(areas, buildings, movable: 0, ruins);
        var packing = withoutMoves;
        // Each attempt starts from empty ground and moves one building more, stopping at the first
        // that fits. With 5 buildings it goes from 1 to at most 4, so the last in the order stays
        // put.
        for (var movable = 1; movable < buildings.Count && !packing.AllFit; movable++)
            packing = new RuinPacking(areas, buildings, movable, ruins);
        if (packing.AllFit)
        {
            Apply(packing);
            return;
        }
        // Nothing is saved, so that the next start tries again.
        Log.Warn("Only {0} of {1} ruins find room in the city.", withoutMoves.Ruins.Count, ruins.Count);
        // Uses the attempt without moves, so that no building is shifted for an incomplete result.
        // _spots stays null here.
        withoutMoves.Ruins.ForEach(Add);
    }

    private void Apply(RuinPacking packing)
    {
        var task = new SaveBuildingsPositionsTask();
        // Buildings move before the ruins are added, because the ruins may lie on tiles that these
        // buildings give up.
        foreach (var (building, tileX, tileY) in packing.Moves)
        {
            _city.SetPosition(building, tileX, tileY, updateCollision: false);
            building.Settle();
            // A collision is only logged; the move stands and is reported all the same.
            if (_city.IsCollidingWithBuilding(building, tileX, tileY, building.TileWidth, building.TileHeight))
                Log.Info("!!!!!Colliding");
            task.AddMoveBuilding(building.ObjectId, tileX, tileY);
        }
        foreach (var ruin in packing.Ruins)
        {
            // Ruins off the grid carry 0, 0 from RuinPacking and not a real spot, so they are not
            // checked.
            if (ruin.IsOnGrid && !IsFree(ruin))
                Log.Info("!!!!!Colliding");
            Add(ruin);
            task.AddRuinPosition(ruin.DefId, ruin.TileX, ruin.TileY);
        }
        // From here on Write saves the spots, and the next start restores them where it would
        // otherwise pack.
        _spots = packing.Ruins;
        GameContext.CommunicationStack.AddTask(task);
    }
}
