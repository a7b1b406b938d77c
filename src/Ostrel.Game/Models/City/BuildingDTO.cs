namespace Ostrel.Game.Models;

/// <summary>A building as the shop offers it at one moment.</summary>
public sealed class BuildingDTO(BuildingDefinition definition)
{
    public BuildingDefinition Definition { get; } = definition;

    public int DefId => Definition.DefId;

    public ObjectType TypeId => Definition.ObjectType;

    /// <summary>As it looks at its first level.</summary>
    public string? Texture => Definition.GetVisual(
        Definition.GetLevelDefinition(GameContext.SynchronizedTime.Timestamp)?.VisualNumero ?? 0, GameContext.BuildablesModel.VisualType)?.Texture;

    public int Xp { get; set; }

    /// <summary>Something blocks the purchase: another building, the number that it allows, or the player's level.</summary>
    public bool RequirementNeed { get; set; }

    /// <summary>The building that must reach <see cref="RequirementLevel"/> first.</summary>
    public Definition? Requirement { get; set; }

    public int RequirementLevel { get; set; }

    /// <summary>How many the required building allows at its present level.</summary>
    public int MaxCount { get; set; }

    public int CurrentCount { get; set; }

    /// <summary>No level will ever allow another.</summary>
    public bool MaximumCountBuild { get; set; }

    public bool PlayerLevelNeed { get; set; }

    /// <summary>Set only with <see cref="PlayerLevelNeed"/>.</summary>
    public int PlayerLevel { get; set; }

    public bool GemsNeed { get; set; }

    /// <summary>Set only with <see cref="GemsNeed"/>.</summary>
    public int GemPrice { get; set; }

    public IReadOnlyList<PriceData> MaterialPrice { get; set; } = [];

    public bool MissingMaterials => DTOUtil.MissingMaterials(MaterialPrice);

    /// <summary>Its card in the shop is turned over.</summary>
    public bool ShowDetail { get; set; }
}
