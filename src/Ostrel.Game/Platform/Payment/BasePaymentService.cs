/*
 * Carries a purchase from the buy button to its outcome. The Buy methods describe the product as a
 * Purchase and give it to MakePurchase, which the derived store implements. The store reports back
 * through OnPaymentStarted and then OnPaymentConfirmation or OnPaymentCancelled, both of which end
 * in Conclude. Answers that arrive while the game starts are held until AppInitFinished. Two lists
 * keep the open purchases: _consumed for what awaits delivery, PaymentsInProcess for what the
 * store still has to answer.
 */
namespace Ostrel.Game.Platform;

/// <summary>The game's side of a store: it names what is bought, hands it over, and shows what became of it. A store derives from it.</summary>
public abstract partial class BasePaymentService : ContextEventDispatcher, IPaymentService
{
    private static readonly Logger Log = Logger.Of<BasePaymentService>();

    /// <summary>Our ids, or the store's, of what is begun and not yet delivered.</summary>
    private readonly List<string?> _consumed = [];

    /// <summary>
    /// Product ids whose answer came during the start. Confirmations and cancels wait apart,
    /// because OnReceived takes them as two lists.
    /// </summary>
    private readonly List<string> _postponedConfirmations = [];
    private readonly List<string> _postponedCancels = [];

    public virtual bool HasStore => true;

    /// <summary>The store's ids of what it has been handed and has not answered. The store adds them.</summary>
    protected List<string?> PaymentsInProcess { get; } = [];

    public virtual void BuyGemsWindow(int popUpId = 0) => GameContext.UI.Show(UIView.ProductPurchase, UILayerType.ProductPurchase, popUpId);

    public void BuyProduct(ProductDefinition product, ProductPriceDefinition price, int popUpId = 0) => MakePurchase(
        Describe(new(ProductKind.Gems, product.DefId), product.NameLoc, WithPrice(product.DescriptionLoc, price), price) with { PopUpId = popUpId });

    /// <summary>
    /// The chosen price is part of the product id here, beside the subscription itself.
    /// </summary>
    public void BuySubscription(SubscriptionDefinition subscription, ProductPriceDefinition price, string description, int priceDefId) =>
        MakePurchase(Describe(new(ProductKind.Subscription, subscription.DefId, priceDefId), subscription.NameLoc, description, price));

    public void BuyBattlepass(BattlepassDefinition battlepass, ProductPriceDefinition price, string description) =>
        MakePurchase(Describe(new(ProductKind.Battlepass, battlepass.DefId), battlepass.NameLoc, description, price));

    /// <summary>
    /// RewardDefId is 0 for a pack without a ship.
    /// </summary>
    public void BuySpecialPack(SpecialPackNewVO pack, ProductPriceDefinition price, string description) => MakePurchase(
        Describe(new(ProductKind.NewSpecialPack, pack.DefId), pack.NameLoc, description, price) with
        {
            FromPackPriceId = pack.PriceId,
            RewardDefId = pack.GetRewardShip()?.ObjectDefId ?? 0,
        });

    /// <summary>
    /// The purchase has no fields of its own for a map and a slot, so FromPackPriceId carries the
    /// map's id and RewardDefId the slot's. PracticePaymentService reads them back that way when it
    /// delivers.
    /// </summary>
    public void BuyTileMapBuyable(TileMapShopBuyableDefinition product, ProductPriceDefinition price, string description, int mapDefId, int slotId) => MakePurchase(
        Describe(new(ProductKind.TileMapBuyable, product.DefId), product.NameLoc, description, price) with { FromPackPriceId = mapDefId, RewardDefId = slotId });

    public void BuyGachaSlot(CaptainNewGachaSlotDefinition product, ProductPriceDefinition price) =>
        MakePurchase(Describe(new(ProductKind.CaptainGachaSlot, product.DefId), product.NameLoc, WithPrice(product.Description, price), price));

    /// <summary>
    /// Both ids are tried, because _consumed may hold either of them.
    /// </summary>
    public bool WaitingToDelivery(string productId, string? storeId) => _consumed.Contains(productId) || _consumed.Contains(storeId);

    /// <summary>
    /// True only if the derived store has added the id to PaymentsInProcess. DesktopPaymentService
    /// adds none, so its purchases show up only in WaitingToDelivery.
    /// </summary>
    public bool PaymentInProgress(string? storeId) => PaymentsInProcess.Contains(storeId);

    public void OnPaymentStarted(string productId)
    {
        Log.Info("Payment started {0}", productId);
        // Added before the event goes out, so that a listener asking WaitingToDelivery already
        // gets true. A product started twice is in the list twice, and each conclusion removes one
        // entry.
        _consumed.Add(productId);
        DispatchEvent(new PaymentServiceEvent(PaymentServiceEvent.ConsumedUpdated, "", "0"));
    }

    public void OnPaymentConfirmation(string productId)
    {
        // Must come before Conclude, which opens a window and changes the player's data.
        if (Postpone(_postponedConfirmations, "confirmation", productId))
            return;
        Log.Info("Payment confirmation {0}", productId);
        // Conclude returns false when the id cannot be parsed; no outcome is then shown and no
        // event sent.
        if (!Conclude(productId, success: true))
            Log.Warn("Unknown product payment confirmation: {0}", productId);
    }

    public void OnPaymentCancelled(string productId)
    {
        if (Postpone(_postponedCancels, "cancel", productId))
            return;
        Log.Info("Payment cancel {0}", productId);
        Conclude(productId, success: false);
    }

    /// <summary>
    /// Goes through the same two handlers as single answers, confirmations first, so ids that
    /// arrive during the start are postponed here too.
    /// </summary>
    public void OnReceived(IEnumerable<string> confirmed, IEnumerable<string> failed)
    {
        foreach (var productId in confirmed)
            OnPaymentConfirmation(productId);
        foreach (var productId in failed)
            OnPaymentCancelled(productId);
    }

    public virtual void Dispose()
    {
        // Postpone may have subscribed this handler, and the start may not have finished yet.
        GameContext.SharedDispatcher.AppInitFinished.Remove(OnAppInitFinished);
        Clear();
    }

    /// <summary>The store's name of a product; empty when there is no such product.</summary>
    protected static string GetStoreId(string productId)
    {
        // A known product without a store id gives an empty text silently; only an unknown one is
        // logged.
        if (ProductId.Parse(productId) is { } id && FindOffered(id) is { } product)
            return product.InappId ?? "";
        Log.Warn("getStoreId: Unknown productId : {0}", productId);
        return "";
    }

    /// <summary>The store goes on with <see cref="OnPaymentStarted"/>, and ends with a confirmation or a cancellation.</summary>
    protected abstract void MakePurchase(Purchase purchase);

    /// <summary>
    /// The treasure hunt's window needs its own kind of data, while the others take the outcome
    /// itself. Conclude comes here for a treasure hunt's product only when the purchase has failed.
    /// </summary>
    protected virtual void ShowOutcome(PaymentOutcome outcome) => GameContext.UI.Show(
        outcome.Product.Kind.Window,
        UILayerType.PaymentAlert,
        outcome.Product.Kind == ProductKind.TileMapBuyable
            ? new TreasureHuntPaymentConfirmationData(outcome.Success, [], GameContext.TreasureHunt.ShipModelShop)
            : outcome);

    /// <summary>A pack's price depends on the player.</summary>
    private static IPurchaseable? FindOffered(ProductId id) =>
        id.Kind == ProductKind.SpecialPack ? GameContext.SpecialPack.GetVO(id.DefId)
        : id.Kind == ProductKind.NewSpecialPack ? GameContext.SpecialPackNew.GetVO(id.DefId)
        : id.Find();

    private static void MarkPackAsBought(ProductId product)
    {
        // One timestamp serves both packs, so they count as bought at the same moment.
        var (packs, now) = (GameContext.SpecialPackNew, GameContext.SynchronizedTime.Timestamp);
        packs.MarkAsBought(product.DefId, now);
        // A pack of the older kind was sold in the place of the current one.
        if (product.Kind == ProductKind.SpecialPack && packs.Current is { } current)
            packs.MarkAsBought(current.DefId, now);
    }

    /// <summary>
    /// The amount is filled into the translated text as its only parameter; without a code the
    /// description is empty.
    /// </summary>
    private static string WithPrice(string? code, ProductPriceDefinition price) =>
        code is null ? "" : GameContext.Localization.GetValue(code, [Utils.NumberText(price.Amount)]);

    private static Purchase Describe(ProductId id, string? nameLoc, string description, ProductPriceDefinition price) =>
        new(id, nameLoc is null ? "" : GameContext.Localization.GetValue(nameLoc), description, GetStoreId(id.ToString()), price.Amount);

    /// <summary>A store may answer for an earlier run while the game still starts and has no windows.</summary>
    private bool Postpone(List<string> waiting, string what, string productId)
    {
        if (!GameContext.IsStarting)
            return false;
        Log.Info("Payment {0} postponed {1}", what, productId);
        waiting.Add(productId);
        GameContext.SharedDispatcher.AppInitFinished.Add(OnAppInitFinished);
        return true;
    }

    private void OnAppInitFinished()
    {
        // Copied and cleared before the replay, because OnReceived could postpone an id again into
        // these same lists. The handler is removed before the replay for the same reason: a new
        // subscription then survives.
        var (confirmed, failed) = (_postponedConfirmations.ToArray(), _postponedCancels.ToArray());
        _postponedConfirmations.Clear();
        _postponedCancels.Clear();
        GameContext.SharedDispatcher.AppInitFinished.Remove(OnAppInitFinished);
        OnReceived(confirmed, failed);
    }

    /// <summary>False for a product of no kind.</summary>
    private bool Conclude(string productId, bool success)
    {
        var storeId = GetStoreId(productId);
        PaymentsInProcess.Remove(storeId);
        if (ProductId.Parse(productId) is not { } product)
            return false;
        // What a treasure hunt's shop has sold is shown when the server pushes it.
        if (!success || product.Kind != ProductKind.TileMapBuyable)
            ShowOutcome(new PaymentOutcome(product, success));
        // Done before the events below, so their listeners already find the pack marked. A
        // cancelled pack is not marked.
        if (success && product.Kind.PaymentType == PaymentType.Pack)
            MarkPackAsBought(product);

        // Removes a single entry, by our id if it is there and otherwise by the store's.
        if (!_consumed.Remove(productId))
            _consumed.Remove(storeId);
        // Revenue is counted from the dollar price, whatever currency the player sees. Without a
        // dollar price nothing is added.
        if (success && ProductPriceDefinition.GetUSDPrice(product.Find()?.Prices ?? []) is { } paid)
            GameContext.PlayerModel.AddRevenue(paid.Amount);
        // Sent after both lists are updated, so that listeners who ask about open purchases read
        // the new state.
        DispatchEvent(new PaymentServiceEvent(PaymentServiceEvent.ConsumedUpdated, "", "0"));
        // The event's DefId is the product id without its first character: "a12" would become
        // "12". The kind travels separately as the payment type.
        DispatchEvent(new PaymentServiceEvent(
            success ? PaymentServiceEvent.PaymentConfirmation : PaymentServiceEvent.PaymentCancelled, product.Kind.PaymentType, productId[1..]));
        return true;
    }
}
