/*
 * Refreshes the treasure hunt's shop items for the current map once a payment is confirmed.
 */
namespace Ostrel.Game.Windows;

/// <content>What the server and the store tell the treasure hunt.</content>
public sealed partial class ModelsController
{
    private static void OnTreasureHuntShopPaymentConfirm(PaymentServiceEvent payment)
    {
        // The payment service confirms other kinds of purchase through the same event, and those
        // leave this shop alone.
        if (payment.PaymentType == PaymentType.TilemapBuyable)
            new TreasureHuntShopRefreshItems(GameContext.TreasureHunt.CurrentMapDefId).Execute();
    }

    private void MapTreasureHuntListeners()
    {
        _eventMap.Map(GameContext.PaymentService, PaymentServiceEvent.PaymentConfirmation, OnTreasureHuntShopPaymentConfirm);
    }
}
