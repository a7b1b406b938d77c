namespace Ostrel.Game.Definitions;

/// <summary>Something sold for real money.</summary>
public interface IPurchaseable
{
    /// <summary>Its id in the store of this build.</summary>
    string? InappId { get; }

    /// <summary>What it costs in the currencies that the data name; the store has the last word.</summary>
    IReadOnlyList<ProductPriceDefinition>? Prices { get; }
}
