namespace Ostrel.Game.Windows;

/// <summary>What the windows of the pass ask of it alike.</summary>
public static class BattlepassWindows
{
    /// <summary>Besides the player's points and level, these change what can be claimed.</summary>
    public static readonly IReadOnlyList<EventType<BattlepassesModelEvent>> Changes =
        [BattlepassesModelEvent.TierUpdate, BattlepassesModelEvent.PurchasedUpdate];

    extension(BattlepassModel pass)
    {
        public bool IsBeingPaid => GameContext.PaymentService.WaitingToDelivery(IdOf(pass.Definition).ToString(), pass.Definition.InappId);

        public void OpenPayment()
        {
            if (pass.Purchased == BattlepassModel.NotPurchased && !pass.IsBeingPaid)
                GameContext.UI.Show(UIView.BattlepassPayment, UILayerType.Popup, pass.Definition);
        }
    }

    public static StorePrice PriceOf(BattlepassDefinition pass) => new(pass, IdOf(pass));

    /// <summary>Null when its event is unknown, which counts as ended.</summary>
    public static int? EndOf(BattlepassDefinition pass) => GameContext.EventsModel.GetEvent(pass.EventId)?.EndTime;

    private static ProductId IdOf(BattlepassDefinition pass) => new(ProductKind.Battlepass, pass.DefId);
}
