namespace Ostrel.Game.Models;

public enum TreasureHuntCostType
{
    Unknown,
    Free,
    Material,

    /// <summary>Real money.</summary>
    HardCurrency,
}

/// <param name="Id">Of the material, or of what the store sells.</param>
public sealed record TreasureHuntCost(int Id, double Amount, string? Type)
{
    public TreasureHuntCostType CostType { get; } =
        Id == 0 && Amount == 0 ? TreasureHuntCostType.Free
        : Type == ObjectType.Material.ToString() ? TreasureHuntCostType.Material
        : Type == "real_payment" ? TreasureHuntCostType.HardCurrency
        : TreasureHuntCostType.Unknown;
}
