/*
 * Holds the decoration slots by the key of their definition and moves them to and from the save.
 * Read passes each saved row to ReadSlot, which finds the definition, updates or creates the slot
 * and stores it; Write puts out only slots that were touched. Changing a slot or setting one
 * raises nothing by itself, so whoever does it calls DispatchChanged for the listeners.
 */
using System.Text.Json;

namespace Ostrel.Game.Models;

/// <summary>The spots of the city that are renovated and then dressed in skins.</summary>
public sealed class DecorationsModel : ContextEventDispatcher, ISavedModel
{
    public const string LoginKey = "decoration_slot";

    private const string OwnedSkinsKey = "owned_skins_def_ids";

    private readonly OrderedDictionary<string, DecorationSlotData> _slots = new(StringComparer.Ordinal);
    private readonly SavedList _saved = new(LoginKey);

    /// <summary>In the order in which they were first set.</summary>
    public IReadOnlyList<string> SlotsKeys => _slots.Keys;

    public DecorationSlotData? GetSlotData(string key) => _slots.GetValueOrDefault(key);

    /// <summary>
    /// Walks the slots, since they are keyed by name and not by id; null when none matches.
    /// </summary>
    public DecorationSlotData? GetSlotByDefId(int defId)
    {
        foreach (var (_, slot) in _slots)
        {
            if (slot.DefId == defId)
                return slot;
        }
        return null;
    }

    /// <summary>
    /// A key that is set again gets the new slot but keeps its old place in the order.
    /// </summary>
    public void SetSlotData(string key, DecorationSlotData data) => _slots[key] = data;

    public void DispatchChanged() => DispatchEvent(new DecorationsModelEvent(DecorationsModelEvent.Changed));

    /// <param name="list">The value of <see cref="LoginKey"/>.</param>
    public void Read(JsonView list) => _saved.Read(list.Array("item"), ReadSlot);

    public void Write(Utf8JsonWriter json)
    {
        using var list = _saved.Write(json);
        foreach (var (_, slot) in _slots)
        {
            // A changed selection alone does not make a slot touched. Nothing is lost by that:
            // ReadSlot gives a slot that is not renovated its ruin look, whatever was selected.
            if (!slot.IsTouched)
                continue;
            json.WriteStartObject();
            json.WriteNumber("def_id", slot.DefId);
            json.WriteFlag("renovated", slot.Renovated);
            json.WriteNumber("renovation_start_at", slot.RenovationStartTime);
            json.WriteNumber("selected_skin", slot.SelectedSkinId);
            json.WriteStartArray(OwnedSkinsKey);
            for (var i = 0; i < slot.OwnedSkinIds.Count; i++)
                json.WriteNumberValue(slot.OwnedSkinIds[i]);
            json.WriteEndArray();
            json.WriteEndObject();
        }
    }

    private bool ReadSlot(JsonView row)
    {
        var definition = GameContext.Definitions.GetDefinition<DecorationSlotDefinition>(ObjectType.DecorationSlot, row.SavedInt("def_id"));
        // Without a definition or its key there is nothing to file the row under.
        if (definition?.Key is not { } key)
            return false;
        var (renovated, start, selected) = (row.SavedInt("renovated") == 1, row.SavedInt("renovation_start_at"), row.SavedInt("selected_skin"));
        var owned = row.Value(OwnedSkinsKey)?.EnumerateArray().Select(static id => JsonView.ToInt(id)).ToList() ?? [];
        // A slot that is already there is updated in place, so references to it stay good.
        var slot = GetSlotData(key) ?? new DecorationSlotData(definition);
        slot.Renovated = renovated;
        // A row without the field leaves the start time of an existing slot as it was, where 0
        // would stop the renovation.
        if (row.Has("renovation_start_at"))
            slot.StartRenovation(start);
        // Not renovated with 12 selected gives the ruin look; renovated with 0 gives the plain
        // renovated look; renovated with 12 gives 12.
        slot.SelectedSkinId = !renovated ? definition.NonRenovatedSkinDefId : selected < 1 ? definition.RenovatedSkinDefId : selected;
        owned.ForEach(slot.AddOwnedSkin);
        SetSlotData(key, slot);
        return true;
    }
}

public sealed class DecorationsModelEvent(EventType<DecorationsModelEvent> type) : ContextEvent(type.Name)
{
    public static readonly EventType<DecorationsModelEvent> Changed = new("DecorationsModelEvent.CHANGED");
}
