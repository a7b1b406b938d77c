namespace Ostrel.Game.Windows;

public enum RefineryState
{
    Production = 1,
    Info = 2,

    /// <summary>The rows show what the next level changes.</summary>
    Upgrade = 3,
    MissingStorage = 4,
}

/// <summary>What all rows of the machine shop's products share.</summary>
/// <param name="Level">The building's level, where products of the next one are to be told from later ones.</param>
/// <param name="CommoditiesTotal">The room that was taken in the storehouses when the list was made.</param>
public sealed record RefineryContext(RefineryState State, int Level = 0, double CommoditiesTotal = 0)
{
    /// <summary>What a product uses up makes room for it.</summary>
    public bool LacksRoomFor(BuildingProductionDefinition product) =>
        CommoditiesTotal - product.Inputs.Sum(static input => Material.IsCommodity(input.DefId) ? input.Amount : 0) >= StorageRoom.Capacity;

    public bool MayStart(BuildingProductionDefinition product) =>
        State == RefineryState.Production && !LacksRoomFor(product) && !product.Inputs.Any(ProductionRules.IsShort);
}
