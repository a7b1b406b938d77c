namespace Ostrel.Game.Windows;

/// <summary>What every card of the gem shop must know of the others.</summary>
public sealed class ProductPurchaseRendererContext
{
    public ProductDefinition? Favourite { get; set; }

    public ProductDefinition? BestValue { get; set; }

    public bool IsSpecial { get; set; }

    /// <summary>Null leaves the cards as wide as their layout.</summary>
    public double? RendererWidth { get; set; }
}
