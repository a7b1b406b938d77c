/*
 * Shared base of the decoration commands: it resolves the slot by its key on each read and works
 * out the state from the slot and the current time.
 */
namespace Ostrel.Game.Commands;

/// <summary>An action on one decoration slot. An unknown key is refused.</summary>
public abstract class DecorationCommand(string slotKey) : CityCommand
{
    /// <summary>
    /// The slot lookup runs first, so an override of IsAllowedOnSlot may read Slot and State
    /// without a null check.
    /// </summary>
    public sealed override bool IsAllowed => Decorations.GetSlotData(SlotKey) is not null && IsAllowedOnSlot;

    protected static DecorationsModel Decorations => GameContext.Decorations;

    protected string SlotKey { get; } = slotKey;

    protected DecorationSlotData Slot => Decorations.GetSlotData(SlotKey)!;

    protected DecorationState State => DecorationSlotDataStateCalculator.CalculateState(Slot, Now);

    protected virtual bool IsAllowedOnSlot => true;
}
