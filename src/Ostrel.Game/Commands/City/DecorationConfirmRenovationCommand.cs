/*
 * Completes a renovation whose time is over: the slot is marked renovated, gets its default
 * renovated skin, and the result is reported and announced.
 */
namespace Ostrel.Game.Commands;

public sealed class DecorationConfirmRenovationCommand(string slotKey) : DecorationCommand(slotKey)
{
    protected override bool IsAllowedOnSlot => State == DecorationState.RenovatingFinished;

    protected override void Act()
    {
        // Passes 0 where the start of a renovation passes the current time.
        Slot.StartRenovation(0);
        Slot.Renovated = true;
        Slot.SelectedSkinId = Slot.DefaultRenovatedSkinId;
        Tasks.AddTask(new DecorationConfirmRenovationTask(Slot.DefId));
        GameContext.NotificationModel.Recalculate();
        Decorations.DispatchChanged();
        Decorations.DispatchEvent(new DecorationsViewEvent(DecorationsViewEvent.Renovated, new DecorationSlotSkinPair(SlotKey, Slot.SelectedSkinId)));
    }
}
