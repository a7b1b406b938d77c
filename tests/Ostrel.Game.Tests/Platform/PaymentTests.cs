/*
 * Follows purchases through BasePaymentService, from the blocked button to the outcome shown to
 * the player, and checks how prices are converted and written. ScriptedStore stands in for the
 * platform's shop: it leaves a purchase open until the test reports its end through OnReceived or
 * OnPaymentCancelled, and collects the outcomes in Shown. The world is started in the constructor,
 * after the subscription has been defined.
 */
namespace Ostrel.Game.Tests;

public sealed class PaymentTests : WorldTest
{
    private readonly ScriptedStore _store = new();

    public PaymentTests()
    {
        // Subscription 12 with price 3 is what the store id S12P3 refers to further down.
        Define(ObjectType.Subscription, """{"def_id":12,"prices":{"price":[{"def_id":3}]}}""");
        Start();
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void APurchaseBlocksItsButtonUntilItEndsAndCountsOnlyWhenPaid(bool paid)
    {
        var product = Rules.GetAll<ProductDefinition>(ObjectType.Product).First();
        var price = _store.GetPlayerPrice(product.Prices)!;
        var ended = Record(_store, PaymentServiceEvent.PaymentConfirmation, PaymentServiceEvent.PaymentCancelled);
        _store.BuyProduct(product, price);
        var id = $"P{product.DefId}";
        Assert.True(_store.WaitingToDelivery(id, product.InappId) && _store.PaymentInProgress(product.InappId));

        // Confirmed ids go in the first list and cancelled ones in the second. Either way the
        // button is freed, but only a paid purchase adds its amount to the revenue.
        _store.OnReceived(paid ? [id] : [], paid ? [] : [id]);
        Assert.False(_store.WaitingToDelivery(id, product.InappId) || _store.PaymentInProgress(product.InappId));
        Assert.Equal([(id, paid)], _store.Shown);
        Assert.Equal(("product", $"{product.DefId}"), (Assert.Single(ended).PaymentType, ended[0].DefId));
        Assert.Equal(paid ? price.Amount : 0, GameContext.PlayerModel.Revenue);
    }

    [Fact]
    public void WhatEndsDuringTheStartWaitsForItsEnd()
    {
        GameContext.IsStarting = true;
        _store.OnPaymentCancelled("B1");
        // Outcomes are held while the game starts and shown once AppInitFinished is dispatched,
        // confirmations before cancellations: B1 came first and is shown last. X1 and T1 show
        // nothing, and X1 leaves a warning.
        _store.OnReceived(["S12P3", "X1", "T1", "P1"], []);
        Assert.Empty(_store.Shown);
        GameContext.IsStarting = false;
        GameContext.SharedDispatcher.AppInitFinished.Dispatch();
        Assert.Equal([("S12P3", true), ("P1", true), ("B1", false)], _store.Shown);
        Assert.Contains("Unknown product payment confirmation: X1", Warnings);
    }

    /// <summary>
    /// With the ratio of 23 set below, 4.99 USD become 4.99 * 23 = 114.77 CZK. XYZ has no ratio, so
    /// the amount stays as it is and the code serves as symbol.
    /// </summary>
    [Theory]
    [InlineData("USD", 5, "USD", "USD 5.00", "$")]
    [InlineData("EUR", 4.99, "USD", "EUR 4.44", "€")]
    [InlineData("EUR", 4.99, "EUR", "EUR 4.99", "€")]
    [InlineData("CZK", 4.99, "USD", "CZK 114.77", "Kč")]
    [InlineData("XYZ", 4.99, "USD", "USD 4.99", "XYZ")]
    public void PricesAreShownInThePlayersCurrency(string player, double amount, string currency, string text, string symbol)
    {
        _store.SetCurrencyRatio("CZK", 23);
        _store.SetPlayerCurrency(player);
        Assert.Equal((text, symbol), (_store.GetPriceString(amount, currency), _store.CurrencySymbol));
    }

    private sealed class ScriptedStore : BasePaymentService
    {
        public List<(string, bool)> Shown { get; } = [];

        /// <summary>
        /// Marks the purchase as running and reports its start, but never its end, so the test can
        /// look at the state in between.
        /// </summary>
        protected override void MakePurchase(Purchase purchase)
        {
            PaymentsInProcess.Add(purchase.StoreId);
            OnPaymentStarted(purchase.ProductId.ToString());
        }

        protected override void ShowOutcome(PaymentOutcome outcome) => Shown.Add((outcome.Product.ToString(), outcome.Success));
    }
}
