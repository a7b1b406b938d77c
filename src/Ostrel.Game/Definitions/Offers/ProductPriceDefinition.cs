/*
 * Pairs a currency with an amount, read from one price row of a definition.
 */
namespace Ostrel.Game.Definitions;

public sealed record ProductPriceDefinition(string? Currency, double Amount)
{
    /// <summary>
    /// Compares case-sensitively and gives null when no price is in USD.
    /// </summary>
    public static ProductPriceDefinition? GetUSDPrice(IEnumerable<ProductPriceDefinition> prices) =>
        prices.FirstOrDefault(price => price.Currency == "USD");

    internal static ProductPriceDefinition Read(JsonView data) => new(data.Text("currency"), data.Number("amount"));
}
