/*
 * Starts the renovation of a ruin: it takes the materials, stamps the slot with the current time,
 * reports the task and announces the change.
 */
namespace Ostrel.Game.Commands;

public sealed class DecorationRenovateCommand(string slotKey) : DecorationCommand(slotKey)
{
    /// <summary>
    /// The state is tested first, so the cost is compared with the stock for a renovable ruin only.
    /// </summary>
    protected override bool IsAllowedOnSlot =>
        State == DecorationState.RuinRenovable && DecorationCommandUtils.IsMaterialOk(Materials, Slot.RenovateCost);

    protected override void Act()
    {
        DecorationCommandUtils.RemoveMaterialCost(Materials, Slot.RenovateCost);
        Slot.StartRenovation(Now);
        Tasks.AddTask(new DecorationRenovatingTask(Slot.DefId));
        Decorations.DispatchChanged();
    }

    /// <summary>Whoever asked redraws on this word, whatever the answer.</summary>
    protected override void Refuse() => Decorations.DispatchChanged();
}
