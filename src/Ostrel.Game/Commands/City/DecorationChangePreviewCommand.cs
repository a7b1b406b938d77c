/*
 * Announces a skin to try on the slot; the slot's stored skin stays unchanged.
 */
namespace Ostrel.Game.Commands;

public sealed class DecorationChangePreviewCommand(string slotKey, int skinId) : DecorationCommand(slotKey)
{
    protected override void Act() => Decorations.DispatchEvent(DecorationsViewEvent.CreateChangeEventFromParams(SlotKey, skinId));
}
