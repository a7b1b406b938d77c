/*
 * Chooses the buildings that a city of a given level has, and writes them with their ground, plots
 * and totals. The constructor puts the town hall at the head of the list and adds the other kinds
 * by DefId, each tested against the buildings listed so far. SetLevel and Remove edit that list,
 * and the totals are counted from it anew at each call. Write puts buildings of the grid on the
 * sites of ruins while there are any, and the rest on free ground.
 */
using System.Text.Json.Nodes;

namespace Ostrel.Tests;

/// <summary>The buildings and plots of a planned city.</summary>
internal sealed class TownPlan
{
    private const int TownHall = 1;

    /// <summary>
    /// One entry is one building, so a kind with three slots is listed three times. The order also
    /// gives the inst_id and decides who takes free ground first.
    /// </summary>
    private readonly List<(BuildingDefinition Kind, BuildingLevelDefinition Level)> _buildings = [];
    private readonly int _now;

    public TownPlan(int playerLevel, int now)
    {
        _now = now;
        var hall = CityPlan.Get<BuildingDefinition>(ObjectType.Building, TownHall);
        // Last throws if no level qualifies, so even a player of level 1 needs a hall level priced
        // below that.
        _buildings.Add((hall, hall.Levels.Last(level => level.Price.PlayerLevel < playerLevel)));
        if (playerLevel == 1)
            return;
        foreach (var kind in Kinds.Where(static kind => kind.DefId != TownHall))
        {
            // Stops at the first level that is out of reach, without looking at later ones. A
            // required building counts only if it is listed already, so it must be the hall or a
            // kind with a lower DefId.
            var level = kind.Levels
                .TakeWhile(level => level.Price.PlayerLevel < playerLevel && Has(level.Price.RequirementDefId, level.Price.RequirementLevel))
                .LastOrDefault();
            if (level is not null)
                _buildings.AddRange(Enumerable.Repeat((kind, level), _buildings[0].Level.Price.GetSlotCount(ObjectType.Building, kind.DefId)));
        }
    }

    /// <summary>
    /// The best single building decides, whereas storage is summed. Max throws on an empty list, so
    /// at least one building must remain.
    /// </summary>
    public int FleetSize => _buildings.Max(static building => building.Level.ShipSlots());

    public int Store => _buildings.Sum(static building => building.Level.StorageCapacity);

    /// <summary>The goods that its workshops and boats bring.</summary>
    public IEnumerable<int> Products => _buildings.SelectMany(static building => building.Level.Production.Select(static run => run.MaterialDefId))
        .Concat(BoatLevel > 0 ? [Material.Fish] : []);

    private static IEnumerable<BuildingDefinition> Kinds => CityPlan.World.GetAll<BuildingDefinition>(ObjectType.Building).OrderBy(static kind => kind.DefId);

    private int BoatLevel => _buildings.Max(static building => building.Level.BoatLevel);

    public void SetLevel(int defId, int level)
    {
        var kind = CityPlan.Get<BuildingDefinition>(ObjectType.Building, defId);
        var building = (kind, kind.GetLevelDefinition(_now, level) ?? throw new ArgumentException($"The {kind.Name} has no level {level}."));
        // Only the first building of the kind changes, and it keeps its index; a kind that the
        // city lacks is added at the end.
        if (_buildings.FindIndex(built => built.Kind == kind) is >= 0 and var index)
            _buildings[index] = building;
        else
            _buildings.Add(building);
    }

    public void Remove(int defId) => _buildings.RemoveAll(building => building.Kind.DefId == defId);

    public void Write(JsonObject city)
    {
        // The second house stands where the second ruin of a house stood.
        var sites = _buildings.Select((building, index) => RuinSite(building.Kind, _buildings.Take(index).Count(other => other.Kind == building.Kind))).ToList();
        // A plot whose requirement is not met is still included if a building goes to a ruin's
        // site on it.
        var plots = CityPlan.World.GetAll<BuildareaDefinition>(ObjectType.BuildArea)
            .Where(plot => Has(plot.RequirementDefId, plot.RequirementLevel) || sites.OfType<TileDefinition>().Any(plot.Tiles.Contains))
            .OrderBy(static plot => plot.OrderId).ToList();
        // Ruins keep their places free.
        var free = plots.SelectMany(static plot => plot.Tiles)
            .Except(Kinds.SelectMany(static kind => kind.DefaultPositions.SelectMany(place => TilesOf(kind, Anchor(place))))).ToList();
        var rows = new List<object>();
        foreach (var (kind, level) in _buildings)
        {
            // One row is added for each building, so rows.Count is the index of the current one in
            // sites. Off the grid, the default tile is written.
            var place = !kind.IsOnGrid ? default : sites[rows.Count] ?? TakeGround(kind, free);
            rows.Add(new
            {
                inst_id = rows.Count + 1,
                def_id = kind.DefId,
                level = level.LevelId,
                grid_x = place.Column,
                grid_y = place.Row,
                visual_numero = kind.FirstVisualAt(place.Column, place.Row) + level.VisualNumero,
            });
        }
        city.SetRows("building", rows);
        city["ai_building"] = rows.Count + 1;
        city["buildarea"] = string.Join(',', plots.Select(static plot => plot.DefId));
        city["boat_level"] = BoatLevel;
        city["ship_slot_max"] = FleetSize;
        city["mat_slot_max"] = Store;
        city["sailors"] = _buildings.Sum(static building => building.Level.SailorsCapacity);
    }

    private static TileDefinition Anchor(Game.Foundation.Vector2D place) => new((int)place.X, (int)place.Y);

    private static TileDefinition? RuinSite(BuildingDefinition kind, int number) =>
        number < kind.DefaultPositions.Count ? Anchor(kind.DefaultPositions[number]) : null;

    /// <summary>A building's place is its tile with the highest column and row.</summary>
    private static IEnumerable<TileDefinition> TilesOf(BuildingDefinition kind, TileDefinition anchor) =>
        from column in Enumerable.Range(0, kind.TileWidth)
        from row in Enumerable.Range(0, kind.TileHeight)
        select new TileDefinition(anchor.Column - column, anchor.Row - row);

    private static TileDefinition TakeGround(BuildingDefinition kind, List<TileDefinition> free)
    {
        // Takes the first tile whose whole footprint is free: 2 by 2 at column 5, row 7 needs
        // columns 4 and 5 and rows 6 and 7. These leave the caller's list, so that the next
        // building cannot take them.
        var index = free.FindIndex(tile => TilesOf(kind, tile).All(free.Contains));
        var anchor = index >= 0 ? free[index] : throw new ArgumentException($"The city has no room for a {kind.Name}.");
        free.RemoveAll(TilesOf(kind, anchor).Contains);
        return anchor;
    }

    private bool Has(int defId, int level) =>
        level == 0 || _buildings.Exists(building => building.Kind.DefId == defId && building.Level.LevelId >= level);
}
