/*
 * Announces that the preview opens with the slot's stored skin; nothing is changed.
 */
namespace Ostrel.Game.Commands;

public sealed class DecorationOpenPreviewCommand(string slotKey) : DecorationCommand(slotKey)
{
    protected override void Act() => Decorations.DispatchEvent(DecorationsViewEvent.CreateOpenEventFromParams(SlotKey, Slot.SelectedSkinId));
}
