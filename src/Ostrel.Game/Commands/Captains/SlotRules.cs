namespace Ostrel.Game.Commands;

public enum SlotPayment
{
    Video,
    Free,
    Gems,
    Material,
    Store,
}

/// <summary>How a recruitment slot is paid, and whether it can be had now.</summary>
public static class SlotRules
{
    public static SlotPayment PaymentOf(CaptainGachaSlot slot) => slot switch
    {
        { IsVideoReward: true } => SlotPayment.Video,
        { IsForFree: true } => SlotPayment.Free,
        { Def.ForHardCurrency: true } => SlotPayment.Store,
        { Def.PriceId: Material.Gem } => SlotPayment.Gems,
        _ => SlotPayment.Material,
    };

    public static bool CanAfford(CaptainGachaSlot slot) => GameContext.MaterialModel.GetAmount(slot.Def.PriceId) >= slot.Def.PriceAmount;

    /// <summary>The store has the purchase, or has been paid and the contents are still to come.</summary>
    public static bool IsBeingPaid(CaptainGachaSlot slot) => slot.Def.ForHardCurrency
        && (GameContext.PaymentService.WaitingToDelivery(slot.ProductId, slot.Def.InappId)
            || GameContext.PaymentService.PaymentInProgress(slot.Def.InappId)
            || GameContext.CaptainsNewModel.PaidSlotIds.Contains(slot.Def.DefId));

    /// <summary>Whatever its price. A chest may be opened before its draw has come: its window waits for it.</summary>
    public static bool IsForSale(CaptainGachaSlot slot) =>
        GameContext.CaptainsNewController.GetCurrentGatchaSlots().Contains(slot)
        && (slot.IsChest || !slot.IsLoading)
        && IsInStock(slot)
        && !IsBeingPaid(slot);

    /// <summary>What it holds has come, and is paid or can be.</summary>
    public static bool CanTake(CaptainGachaSlot slot) =>
        !slot.IsLoading
        && IsInStock(slot)
        && PaymentOf(slot) switch
        {
            SlotPayment.Video => IsVideoDue(slot),
            SlotPayment.Free => true,
            SlotPayment.Store => GameContext.CaptainsNewModel.PaidSlotIds.Contains(slot.Def.DefId),
            _ => CanAfford(slot),
        };

    public static bool IsVideoDue(CaptainGachaSlot slot) => GameContext.SynchronizedTime.Timestamp >= slot.VideoGachaTime;

    private static bool IsInStock(CaptainGachaSlot slot) => slot.Def.LimitedCount < 1 || slot.PurchasedCount < slot.Def.LimitedCount;
}
