/*
 * Chooses and writes prices for the player's currency. SetPlayerCurrency and SetCurrencyRatio keep
 * the currency and its rate to the dollar, GetPlayerPrice picks from a product's listed prices,
 * and GetPriceString converts dollar amounts. Set a new ratio before the currency that uses it,
 * because only a change of currency dispatches UpdateCurrency.
 */
namespace Ostrel.Game.Platform;

/// <content>Prices in the player's currency.</content>
public abstract partial class BasePaymentService
{
    private const string Dollar = "USD";

    /// <summary>Each line is a symbol with the currencies that have it.</summary>
    private static readonly string[] Symbols =
    [
        "$ ARS AUD BBD BMD BND BSD CAD CLP COP FJD GYD HKD KYD LRD MXN NAD NZD SBD SGD SRD SVC TVD USD XCD",
        "£ EGP FKP GBP GGP GIP IMP JEP LBP SHP SYP", "₨ LKR MUR NPR PKR SCR", "﷼ IRR OMR QAR SAR YER", "kr DKK ISK NOK SEK",
        "лв BGN KGS KZT UZS", "¥ CNY JPY", "ƒ ANG AWG", "₩ KPW KRW", "₱ CUP PHP", "$U UYU", "$b BOB", "B/. PAB", "BZ$ BZD", "Bs VEF",
        "C$ NIO", "CHF CHF", "Ft HUF", "Gs PYG", "J$ JMD", "KM BAM", "Kč CZK", "L HNL", "Lek ALL", "MT MZN", "NT$ TWD", "P BWP", "Q GTQ",
        "R ZAR", "R$ BRL", "RD$ DOP", "RM MYR", "Rp IDR", "S SOS", "S/. PEN", "TT$ TTD", "Z$ ZWD", "kn HRK", "lei RON", "p. BYR", "zł PLN",
        "¢ GHS", "Дин. RSD", "ден MKD", "ман AZN", "руб RUB", "؋ AFN", "฿ THB", "៛ KHR", "₡ CRC", "₦ NGN", "₪ ILS", "₫ VND", "€ EUR",
        "₭ LAK", "₮ MNT", "₴ UAH", "₹ INR", "₺ TRY",
    ];

    /// <summary>How much of a currency one dollar is.</summary>
    private readonly Dictionary<string, double> _usdRatios = new() { [Dollar] = 1, ["EUR"] = 0.89 };

    private string _playerCurrency = Dollar;

    /// <summary>
    /// Found by the words after the first in a line of Symbols: "UYU" gives "$U", and "CAD" gives a
    /// plain "$".
    /// </summary>
    public string? CurrencySymbol => GetISOCurrencySymbol(_playerCurrency);

    /// <summary>The code itself for a currency without a known symbol.</summary>
    public static string? GetISOCurrencySymbol(string? currency) =>
        Symbols.Select(static line => line.Split(' ')).FirstOrDefault(words => words.Skip(1).Contains(currency))?[0] ?? currency;

    /// <summary>
    /// Replaces an earlier ratio and sends no event, so prices already on screen stay as they are.
    /// </summary>
    public void SetCurrencyRatio(string currency, double ratio) => _usdRatios[currency] = ratio;

    public void SetPlayerCurrency(string currency)
    {
        // Setting the same currency again sends no event.
        if (currency == _playerCurrency)
            return;
        _playerCurrency = currency;
        Log.Info("Update player currency: {0}; ratio {1}", currency, _usdRatios.TryGetValue(currency, out var ratio) ? ratio : null);
        DispatchEvent(new PaymentServiceEvent(PaymentServiceEvent.UpdateCurrency));
    }

    /// <summary>
    /// Prefers a price listed in the player's own currency and otherwise takes the dollar price,
    /// which GetPriceString can convert. No list gives null.
    /// </summary>
    public ProductPriceDefinition? GetPlayerPrice(IReadOnlyList<ProductPriceDefinition>? prices) =>
        prices is null ? null : prices.FirstOrDefault(price => price.Currency == _playerCurrency) ?? ProductPriceDefinition.GetUSDPrice(prices);

    public virtual string GetPriceString(double amount, string? currencyCode)
    {
        // Only dollar amounts are converted. Without a ratio for the player's currency the price
        // stays in dollars, and an amount in another currency keeps its own code.
        if (currencyCode == Dollar && _usdRatios.TryGetValue(_playerCurrency, out var ratio))
            (amount, currencyCode) = (amount * ratio, _playerCurrency);
        // Rounds to the nearest hundredth, halves upwards. With the ratio 0.89, 9.99 USD becomes
        // 8.8911, then 889.61 before Floor, and so 8.89 EUR.
        return $"{currencyCode} {Utils.FormatCurrency(Math.Floor(amount * 100 + 0.5) / 100, 2)}";
    }
}
