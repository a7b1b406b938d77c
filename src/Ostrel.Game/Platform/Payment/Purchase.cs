namespace Ostrel.Game.Platform;

/// <summary>What a store is told when the player wants to buy.</summary>
public sealed record Purchase(ProductId ProductId, string Title, string Description, string? StoreId, double PriceAmount)
{
    /// <summary>The window that said how many gems were missing.</summary>
    public int PopUpId { get; init; }

    /// <summary>A pack's price record; the map of a treasure hunt.</summary>
    public int FromPackPriceId { get; init; }

    /// <summary>A pack's ship; the slot of a treasure hunt's shop.</summary>
    public int RewardDefId { get; init; }
}
