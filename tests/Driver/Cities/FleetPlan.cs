using System.Text.Json.Nodes;

namespace Ostrel.Tests;

/// <summary>The ships of a planned city, the largest first.</summary>
internal sealed class FleetPlan(int playerLevel, int now)
{
    private const int FirstShip = 1;

    /// <summary>Seconds: long enough for a ship to lie at its berth.</summary>
    private const int InPortFor = 3600;

    private readonly List<(ShipDefinition Kind, int Level, bool InDepot)> _ships = [];

    private int Taken => _ships.Sum(static ship => ship.InDepot ? 0 : ship.Kind.SlotUsage);

    public void Add(int defId, int level, bool inDepot) => _ships.Add((CityPlan.Get<ShipDefinition>(ObjectType.Ship, defId), level, inDepot));

    public void Clear() => _ships.Clear();

    /// <summary>One of each kind from the newest down, then seconds and thirds, until they take so many places of the fleet.</summary>
    public void FillUp(int places)
    {
        var kinds = CityPlan.World.GetAll<ShipDefinition>(ObjectType.Ship)
            .Where(kind => kind is { Hide: false, EventId: 0 } && (kind.PlayerLevel < playerLevel || kind.DefId == FirstShip))
            .OrderByDescending(static kind => kind.ShopOrderId).ToList();
        while (kinds.Where(kind => Owned(kind) < kind.MaxCount && Taken + kind.SlotUsage <= places).MinBy(Owned) is { } next)
            _ships.Add((next, next.StartLevel, false));
    }

    public void Write(JsonObject city, int places)
    {
        var taken = 0;
        city.SetRows("ship", _ships.Select((ship, index) => new
        {
            inst_id = index + 1,
            def_id = ship.Kind.DefId,
            source_type = ship.Kind.DefId == FirstShip ? "reward" : "shop",
            activated = ship.InDepot || (taken += ship.Kind.SlotUsage) > places ? 0 : now - InPortFor,
            capacity_level = ship.Level,
            sailors_level = ship.Level,
            next_capacity_level = ship.Level,
            next_sailors_level = ship.Level,
            fid_level = playerLevel,
        }));
        city["ai_ship"] = _ships.Count + 1;
    }

    private int Owned(ShipDefinition kind) => _ships.Count(ship => ship.Kind == kind);
}
