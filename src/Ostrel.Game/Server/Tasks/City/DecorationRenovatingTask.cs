/*
 * Starts the renovation of a decoration slot; DecorationConfirmRenovationTask finishes it.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class DecorationRenovatingTask(int slotDefId) : BaseTask("start_decoration_slot_renovation")
{
    [JsonPropertyName("def_id")] public int SlotDefId { get; } = slotDefId;
}
