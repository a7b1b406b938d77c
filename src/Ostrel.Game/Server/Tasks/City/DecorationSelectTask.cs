/*
 * Selects a skin for a decoration slot, under longer keys than the def_id and item_id of
 * DecorationPurchaseTask.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class DecorationSelectTask(int slotDefId, int skinDefId) : BaseTask("select_decoration_skin")
{
    [JsonPropertyName("decoration_slot_def_id")] public int SlotDefId { get; } = slotDefId;
    [JsonPropertyName("skin_def_id")] public int SkinDefId { get; } = skinDefId;
}
