/*
 * Finishes the renovation of a decoration slot, which DecorationRenovatingTask starts.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class DecorationConfirmRenovationTask(int slotDefId) : BaseTask("finish_decoration_slot_renovation")
{
    [JsonPropertyName("def_id")] public int SlotDefId { get; } = slotDefId;
}
