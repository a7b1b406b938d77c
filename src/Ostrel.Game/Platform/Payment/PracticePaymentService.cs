namespace Ostrel.Game.Platform;

/// <summary>A tester's store. Everything is free and is confirmed after a second; with Shift held it is cancelled.</summary>
public sealed class PracticePaymentService : BasePaymentService
{
    private const int AnswerMs = 1000;

    private readonly IStage _stage = GameContext.NativeStage;
    private bool _shiftHeld;

    public PracticePaymentService()
    {
        _stage.OnKeyDown.Add(OnKeyDown);
        _stage.OnKeyUp.Add(OnKeyUp);
    }

    public override string GetPriceString(double amount, string? currencyCode) => GameContext.Localization.GetValue("PRACTICE_PRICE");

    public override void Dispose()
    {
        _stage.OnKeyDown.Remove(OnKeyDown);
        _stage.OnKeyUp.Remove(OnKeyUp);
        base.Dispose();
    }

    protected override void MakePurchase(Purchase purchase)
    {
        var (productId, cancels) = (purchase.ProductId.ToString(), _shiftHeld);
        PaymentsInProcess.Add(purchase.StoreId);
        OnPaymentStarted(productId);
        SynchronizedTime.SetTimeout(cancels ? () => OnPaymentCancelled(productId) : () => Deliver(purchase), AnswerMs);
    }

    /// <summary>A real store tells the server itself what a treasure hunt's shop or the tavern has sold.</summary>
    private void Deliver(Purchase purchase)
    {
        if (purchase.ProductId.Kind == ProductKind.TileMapBuyable)
            GameContext.CommunicationStack.AddTask(new TreasureHuntShopPurchaseItemTask(mapDefId: purchase.FromPackPriceId, slotId: purchase.RewardDefId));
        else if (purchase.ProductId.Kind == ProductKind.CaptainGachaSlot)
            GameContext.CommunicationStack.AddTask(new BuyCaptainShardTask { DefId = purchase.ProductId.DefId });
        OnPaymentConfirmation(purchase.ProductId.ToString());
    }

    private void OnKeyDown(int key) => _shiftHeld |= key == GKeyCode.Shift;

    private void OnKeyUp(int key) => _shiftHeld &= key != GKeyCode.Shift;
}
