/*
 * Loads the museum from saved data and writes it back as two lists: one slot row with the counter
 * and the cycle's start, and one row per ship. Init reads both, then sets the level and starts the
 * repeating count of turns; ParseResponse reads ships only and announces them. Field names in
 * Write must match those in ReadSlot and ReadShip, or values are lost on the next load.
 */
using System.Text.Json;

namespace Ostrel.Game.Models;

public sealed partial class MuseumModel
{
    private readonly SavedList _savedSlots = new("slot");
    private readonly SavedList _savedShips = new("museum");
    private bool _slotRead;

    public void Init(JsonView initialData)
    {
        Log.Debug("Init.");
        _savedSlots.Read(initialData, ReadSlot);
        Parse(initialData);
        // Turns need the level's TurnTime; without a level they count as 0, so the level is set
        // before the trigger.
        UpdateLevel();
        _time.AddTrigger(UpdatePassedTurns, 1, repeat: true);
    }

    /// <summary>Adds the ships of a list that a server sends, and announces them.</summary>
    public void ParseResponse(JsonView responseData)
    {
        var added = Parse(responseData);
        Log.Info("{0} ships were added to the museum.", added.Count);
        DispatchEvent(new MuseumModelEvent(MuseumModelEvent.ShipsAdded) { Ships = added });
    }

    public void Write(Utf8JsonWriter json)
    {
        using (_savedSlots.Write(json))
        {
            json.WriteStartObject();
            json.WriteString("type", ObjectType.MuseumShip.ToString());
            json.WriteNumber("ai", _autoIncrement);
            json.WriteNumber("last_used", StartTime);
            json.WriteEndObject();
        }
        // Opened only after the slot list above has been disposed, so the two lists stand side by
        // side and not nested.
        using var list = _savedShips.Write(json);
        foreach (var item in _items)
        {
            var ship = item.ShipModel!;
            json.WriteStartObject();
            json.WriteNumber("inst_id", item.InstId);
            json.WriteNumber("def_id", item.DefId);
            json.WriteString("source_type", ship.SourceType);
            json.WriteNumber("capacity_level", ship.CapacityLevel);
            json.WriteNumber("sailors_level", ship.SailorsLevel);
            json.WriteNumber("stored", item.StoredTimestamp);
            json.WriteEndObject();
        }
    }

    private List<MuseumVO> Parse(JsonView data)
    {
        var before = _items.Count;
        _savedShips.Read(data, ReadShip);
        // ReadShip only appends, so the new ships are the tail: with 3 before and 2 read, the
        // items at 3 and 4 are returned.
        return _items[before..];
    }

    private bool ReadSlot(JsonView row)
    {
        // The first MuseumShip row is the museum's own; rows of other types, and any later one of
        // this type, go to Keep.
        if (_slotRead || row.ObjectType("type") != ObjectType.MuseumShip)
        {
            _savedSlots.Keep(row);
            return true;
        }
        (_autoIncrement, StartTime, _slotRead) = (row.SavedInt("ai"), row.SavedInt("last_used"), true);
        return true;
    }

    private bool ReadShip(JsonView row)
    {
        var (instId, defId) = (row.SavedInt("inst_id"), row.SavedInt("def_id"));
        if (GameContext.Definitions.GetDefinition<ShipDefinition>(ObjectType.Ship, defId, logMissingDefinition: false) is not { } definition)
        {
            Log.Verbose(LogLevel.Warn, $"parse: Ship definition defId{defId} doesn't exist!", tags: ["MuseumModel.parse"]);
            return false;
        }
        var ship = new ShipModel(definition, instId, row.SavedInt("capacity_level"), row.SavedInt("sailors_level"), row.Text("source_type"));
        _items.Add(new MuseumVO(instId, ship) { StoredTimestamp = row.SavedInt("stored") });
        return true;
    }
}
