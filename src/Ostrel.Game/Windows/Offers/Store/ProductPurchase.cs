/*
 * Lists the gem products that can be bought and starts the payment for the chosen one. Draw
 * filters the products through IsSold, lets GemSale tell whether a sale is running, sets the view
 * states and fills the list. The cards read _rendererContext, so it must be complete before the
 * list is shown. A card's click comes back through _signal to OnBuyProduct. The _nextChange alarm
 * and a currency update cause a redraw.
 */
namespace Ostrel.Game.Windows;

/// <summary>The gem shop. During a sale it shows only what is on sale. Its data is the id of the window that sent the player.</summary>
public sealed class ProductPurchase : Window<int>
{
    private static readonly Logger Log = Logger.Of<ProductPurchase>();

    private readonly ProductPurchaseRendererContext _rendererContext = new();
    private readonly UISignal1<object?> _signal = new();

    [Component] private ListControl lstProducts = null!;
    [Component] private Button? btnPortal, btnVIP;
    [Component] private Label lblTime = null!, lblVIPTime = null!;
    [Component] private NestedView nvOfferwallRenderer = null!;

    private Alarm _nextChange = null!;
    private OfferwallController? _offerwallController;
    private double _gap;

    public ProductPurchase() => AddTrait(KeyboardTrait.CloseStatic());

    /// <summary>Those who pay much are invited to the portal.</summary>
    private static bool BelongsOnPortal => GameContext.PlayerModel is { Revenue: > 20 } or { Level: >= 30, Revenue: > 10 } or { HasPortalAccount: true };

    public static StorePrice PriceOf(ProductDefinition product) => new(product, new ProductId(ProductKind.Gems, product.DefId));

    protected override void Begin(int popUpId)
    {
        PlayFx(FxKey.BuyGemsOpen);
        _nextChange = Own(new Alarm(Redraw));
        // Measures the gap of the layout before FitOnOnePage replaces the positions. In a list 620
        // wide with three places, the last at 420, a card is 620 - 420 = 200 wide, and the gap is
        // (620 - 600) / 2 = 10. With fewer than two places it stays 0.
        if (lstProducts.RendererPositions is { Count: > 1 } places)
            _gap = (lstProducts.Width - (lstProducts.Width - places[^1].X) * places.Count) / (places.Count - 1);
        (lstProducts.RendererContext, lstProducts.ControlSignal) = (_rendererContext, _signal);
        MapSignal(_signal, product => OnBuyProduct((ProductDefinition)product!));
        MapButton(btnPortal, OnPortal);
        MapButton(btnVIP, OnVIP);
        MapListener(GameContext.PaymentService, PaymentServiceEvent.UpdateCurrency, Redraw);
        MapListener(GameContext.Subscription, SubscriptionModelEvent.Updated, _ => UpdateDataSubscription());
    }

    protected override void Draw(int popUpId)
    {
        var sold = GameContext.Definitions.GetAll<ProductDefinition>(ObjectType.Product).Where(IsSold).ToList();
        var sale = new GemSale(sold, GameContext.SynchronizedTime.Timestamp);
        _nextChange.Set(sale.NextChange);
        CountdownOf(lblTime).Start(sale.EndTime, style: CountdownStyle.Clock);

        var invites = !sale.IsRunning && !AppConfig.IsPortal && BelongsOnPortal && !string.IsNullOrEmpty(GameContext.SessionData.PortalURL);
        View.CurrentState = AppConfig.IsPortal ? "PORTAL" : "FACEBOOK";
        View.CurrentState = invites ? "PLAY_WITH_PORTAL" : "NO_PORTAL_BUTTON";
        View.CurrentState = sale.IsRunning ? "SPECIAL_SALE" : "default";
        // Draw runs many times, but the controller is made once. A service that becomes available
        // later is picked up by the next Draw.
        if (_offerwallController is null && GameContext.OfferwallService.IsAvailable())
        {
            View.CurrentState = "OFFERWALL";
            _offerwallController = Own(new OfferwallController(nvOfferwallRenderer));
        }

        _rendererContext.IsSpecial = sale.IsRunning;
        // Outside a sale, products with a start time of their own are left out.
        ShowProducts(sale.IsRunning ? sale.Products : sold.FindAll(static product => product.StartTime < 1));
        UpdateDataSubscription();
    }

    /// <summary>
    /// GemsPerPrice and the cards read Rewards[0], so a product without a reward must not pass.
    /// </summary>
    private static bool IsSold(ProductDefinition product)
    {
        if (!product.ActiveOnCurrentPlatform)
            return false;
        if (product.Rewards.Count > 0 && PriceOf(product).Price is not null)
            return true;
        Log.Warn("Product {0} lacks a price or a reward.", product.DefId);
        return false;
    }

    /// <summary>
    /// 500 gems at a price of 4 give 125.
    /// </summary>
    private static double GemsPerPrice(ProductDefinition product) => product.Rewards[0].GetFinalAmount(AppConfig.IsPortal) / product.Prices![0].Amount;

    private void ShowProducts(IReadOnlyList<ProductDefinition> products)
    {
        lstProducts.DataProvider = null;
        // Of several favourites the last one wins. BestValue is null if no product yields more
        // than 0 gems for its price.
        _rendererContext.Favourite = products.LastOrDefault(static product => product.IsFavourite);
        _rendererContext.BestValue = products.Where(static product => GemsPerPrice(product) > 0).MaxBy(GemsPerPrice);
        if (products.Count > 0)
            FitOnOnePage(products.Count);
        lstProducts.Show<MobileProductPurchaseRenderer>(products);
    }

    /// <summary>
    /// Prefers a layout state made for this count. Otherwise the cards share the width: four cards
    /// in 620 with a gap of 10 get (620 - 30) / 4 = 147.5 each, and start at 0, 157.5, 315 and
    /// 472.5.
    /// </summary>
    private void FitOnOnePage(int count)
    {
        var state = $"{count}_ITEMS";
        if (View.States?.Contains(state) == true)
        {
            View.CurrentState = state;
            // Clears a width that an earlier Draw with another count may have left behind.
            _rendererContext.RendererWidth = null;
            return;
        }

        var width = (lstProducts.Width - _gap * (count - 1)) / count;
        _rendererContext.RendererWidth = width;
        lstProducts.RendererPositions =
            [.. Enumerable.Range(0, count).Select(index => new Position { X = index * (_gap + width), Y = 0, PercentX = false, PercentY = false })];
    }

    private void UpdateDataSubscription()
    {
        var club = GameContext.Subscription;
        var isActive = club.IsActive(GameContext.SynchronizedTime.Timestamp);
        View.CurrentState = isActive ? "ACTIVE_SUBSCRIPTION" : club.IsAvailable() ? "INACTIVE_SUBSCRIPTION" : "NO_SUBSCRIPTION";
        CountdownOf(lblVIPTime).Start(isActive ? club.EndTime : 0);
    }

    /// <summary>
    /// The price is asked for anew at the click. If the product cannot be bought now, nothing
    /// happens and the shop stays open.
    /// </summary>
    private void OnBuyProduct(ProductDefinition product)
    {
        if (PriceOf(product) is not { CanBuy: true, Price: { } price })
            return;
        Log.Info("Open product purchase: {0}; priceBoth {1} {2}; popUpId {3}", product.DefId, price.Amount, price.Currency, Data);
        GameContext.PaymentService.BuyProduct(product, price, Data);
        Close();
    }

    private void OnVIP()
    {
        ShipShop.OpenSubscription();
        Close();
    }

    private void OnPortal()
    {
        Utils.OpenURL($"{GameContext.SessionData.PortalURL}?ref=pp");
        Close();
    }
}
