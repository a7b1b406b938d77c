namespace Ostrel.Game.Models;

/// <summary>A plot that is next in line, as it is offered at one moment.</summary>
public sealed class BuildareaDTO(BuildareaModel model) : IInteractable
{
    public int DefId => model.DefId;

    public int Xp => model.Definition.Xp;

    public IReadOnlyList<PriceData> MaterialPrice => model.Definition.Price.MaterialPrice;

    public int GemPrice => model.Definition.Price.GemPrice;

    public bool MissingMaterials { get; init; }

    public bool GemsNeed { get; init; }

    /// <summary>The building <see cref="RequirementName"/> must reach <see cref="RequirementLevel"/> first.</summary>
    public bool RequirementNeed { get; init; }

    public string? RequirementName { get; init; }

    public int RequirementDefId => model.Definition.RequirementDefId;

    public int RequirementLevel { get; init; }

    public ObjectType ObjectType => model.ObjectType;

    public GRectangle Bounds => model.Bounds;

    /// <summary>Its middle is that of the plot.</summary>
    public GRectangle Ground => model.Ground;
}
