using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

/// <summary>Something that the player does with one slot of the board.</summary>
public abstract class BoardSlotTask(string action, int slotId) : BaseTask(action)
{
    [JsonPropertyName("slot_id"), JsonPropertyOrder(-1)] public int SlotId { get; } = slotId;
}
