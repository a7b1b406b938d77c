namespace Ostrel.Game.Definitions;

/// <summary>The price in real money of a place in the tavern.</summary>
public sealed class HardCurrencyDefinition(JsonView data) : IPurchaseable
{
    public string? Description { get; } = data.Text("description");

    public string? InappId { get; } = data.InappId();

    public IReadOnlyList<ProductPriceDefinition>? Prices { get; } =
        data.ListOrNull("prices", "price", ProductPriceDefinition.Read);
}
