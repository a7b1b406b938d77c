/*
 * Holds the slots, rewards and confirmation state of one objective and converts them from and to
 * JSON. Update merges server rows into the slots by slot id, and the queries then read the slot
 * list. Whether the slots are filled is not stored here: it is worked out on each call from the
 * progress that each slot holds.
 */
using System.Text.Json;

namespace Ostrel.Game.Models;

/// <summary>One objective of an endless contractor: some slots to fill, and the rewards for all of them.</summary>
public sealed class EndlessObjectiveData(int instId)
{
    private readonly List<EndlessObjectiveRequirementData> _slots = [];

    public int InstId { get; } = instId;

    /// <summary>The player has confirmed it.</summary>
    public bool Done { get; set; }

    public int ConfirmTime { get; set; }

    public List<GeneratedRewardData> Rewards { get; } = [];

    /// <summary>
    /// Replaces the slot with the same id and appends the new one, so ids stay unique but the list
    /// order follows the last update.
    /// </summary>
    public void SetRequirement(EndlessObjectiveRequirementData slot)
    {
        _slots.RemoveAll(older => older.SlotId == slot.SlotId);
        _slots.Add(slot);
    }

    public EndlessObjectiveRequirementData? GetRequirement(int slotId) => _slots.Find(slot => slot.SlotId == slotId);

    /// <summary>A copy, with the slots that still want a ship first, or last.</summary>
    public List<EndlessObjectiveRequirementData> GetRequirements(bool reverseSort = false) =>
        [.. _slots.OrderBy(slot => slot.IsCompleteWithOnTheWay != reverseSort).ThenBy(static slot => slot.SlotId)];

    /// <summary>
    /// Returns int.MaxValue when there are no slots, so check for that before showing or comparing
    /// the number.
    /// </summary>
    public int MinRequirementSailors()
    {
        var least = int.MaxValue;
        foreach (var slot in _slots)
            least = Math.Min(least, slot.Sailors);
        return least;
    }

    /// <summary>
    /// True for an objective without slots, as TrueForAll is on an empty list; the same holds for
    /// HasAllRequirementsEnRoute.
    /// </summary>
    public bool HasAllRequirementsCompleted() => _slots.TrueForAll(static slot => slot.IsComplete);

    public bool HasAllRequirementsEnRoute() => _slots.TrueForAll(static slot => slot.IsCompleteWithOnTheWay);

    public bool HasProgressOnTheWay() => _slots.Exists(static slot => slot.HasProgressOnTheWay);

    public bool AsksForSailors() => _slots.Exists(static slot => slot.IsObjectiveType(ObjectType.Sailor));

    internal void Update(JsonView data)
    {
        Done = data.Element.GetBoolField("done", mandatory: false);
        if (data.Has("confirmed_at"))
            ConfirmTime = data.Int("confirmed_at");
        foreach (var row in data.Object("requirements")?.Array("requirement") ?? [])
        {
            var slotId = row.Element.GetIntField("slot_id");
            // A known slot is updated in place, so its ProgressOnTheWay, which the rows do not
            // carry, survives; slots missing from the data stay too.
            var slot = GetRequirement(slotId) ?? new EndlessObjectiveRequirementData(slotId);
            slot.Update(row);
            SetRequirement(slot);
        }
        // Without a reward list in the data the old rewards stay; with one they are replaced as a
        // whole.
        if (data.Object("rewards") is { } rewards && rewards.Has("reward"))
        {
            Rewards.Clear();
            Rewards.AddRange(rewards.Array("reward").Select(static row => new GeneratedRewardData(
                ObjectType.From(row.Element.GetStringField("type")),
                row.Element.GetIntField("def_id"),
                row.Element.GetFloatField("amount"))));
        }
    }

    internal void Write(Utf8JsonWriter json)
    {
        json.WriteStartObject();
        json.WriteNumber("inst_id", InstId);
        json.WriteBoolean("done", Done);
        json.WriteNumber("confirmed_at", ConfirmTime);
        json.WriteStartObject("requirements");
        json.WriteStartArray("requirement");
        foreach (var slot in _slots)
            slot.Write(json);
        json.WriteEndArray();
        json.WriteEndObject();
        json.WriteStartObject("rewards");
        json.WriteRewards("reward", Rewards, idKey: "def_id");
        json.WriteEndObject();
        json.WriteEndObject();
    }
}
