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
public sealed record RefineryContext(RefineryState State, int Level = 0)
{
    public bool MayStart(BuildingProductionDefinition product) => State == RefineryState.Production && ProductionRules.Obstacle(product) is null;
}
