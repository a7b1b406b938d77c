/*
 * Handles purchase and selection in one step. An unowned skin is paid for and reported as bought,
 * and in both cases it becomes the selected one and is reported as such.
 */
namespace Ostrel.Game.Commands;

/// <summary>Dresses a slot in a skin, and buys the skin first unless the player has it.</summary>
public sealed class DecorationBuyCommand(string slotKey, int skinId) : DecorationCommand(slotKey)
{
    private static readonly Logger Log = Logger.Of<DecorationBuyCommand>();

    /// <summary>
    /// An owned skin skips the tests of expiry and cost, so it can still be chosen after its sale
    /// has ended.
    /// </summary>
    protected override bool IsAllowedOnSlot =>
        Slot.Renovated
        && Skin is { } skin
        && (Slot.IsOwnedSkinId(skinId) || (!HasExpired(skin) && DecorationCommandUtils.IsMaterialOk(Materials, skin.Cost)));

    private DecorationSkinDefinition? Skin => Decorations.GetSlotData(SlotKey)?.GetSkinByDefId(skinId);

    protected override void Act()
    {
        // Must be read before AddOwnedSkin, after which the skin would count as owned and the
        // purchase would go unreported.
        var buys = !Slot.IsOwnedSkinId(skinId);
        if (buys)
            DecorationCommandUtils.RemoveMaterialCost(Materials, Skin!.Cost);
        Slot.SelectedSkinId = skinId;
        Slot.AddOwnedSkin(skinId);
        Decorations.DispatchChanged();
        if (buys)
            Tasks.AddTask(new DecorationPurchaseTask(Slot.DefId, skinId));
        Tasks.AddTask(new DecorationSelectTask(Slot.DefId, skinId));
    }

    protected override void Refuse()
    {
        if (Skin is not { } skin || !Slot.Renovated)
            base.Refuse();
        else if (HasExpired(skin))
            Log.Debug("Unable to buy decoration. already expired!");
        else
            Log.Debug("Unable to buy decoration. enough materials=false, alreadyOwner=false");
    }

    /// <summary>
    /// A skin whose end time equals Now can still be bought; one second later it has expired.
    /// </summary>
    private static bool HasExpired(DecorationSkinDefinition skin) =>
        skin.IsTimeLimited && DecorationCommandUtils.CalculateSkinEndTime(skin, GameContext.EventsModel) < Now;
}
