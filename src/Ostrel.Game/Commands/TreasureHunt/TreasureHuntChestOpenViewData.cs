namespace Ostrel.Game.Commands;

public enum TreasureHuntChestsetType
{
    Chest,
    Island,
    Dynamite,
}

/// <summary>A chest of the hunt as it stood when the player tapped it.</summary>
public sealed record TreasureHuntChestOpenViewData(
    IsoPoint Position, TreasureHuntChestsetType Type, IReadOnlyList<TreasureHuntChestRequiredItemData> Materials, bool DistanceOk, string ShipModel)
{
    public string? Texture { get; init; }

    public string? TitleLoc { get; init; }

    /// <summary>Where the last of the missing materials is to be had.</summary>
    public string? ObtainableFrom { get; init; }

    public string? ObtainableLoca { get; init; }

    public bool MaterialOk => !Materials.Any(static material => material.Missing);
}

public sealed record TreasureHuntChestRequiredItemData(int MaterialId, double PlayerAmount, double RequiredAmount, bool Missing);
