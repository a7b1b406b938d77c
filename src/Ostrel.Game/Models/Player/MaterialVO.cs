namespace Ostrel.Game.Models;

/// <summary>One material, and how much of it the player holds.</summary>
public sealed class MaterialVO
{
    private readonly MaterialDefinition _definition;

    private MaterialVO(MaterialDefinition definition) => _definition = definition;

    public int Id => _definition.DefId;

    public double Amount { get; private set; }

    /// <summary>It takes room in the store.</summary>
    public bool IsComodity => _definition.Limited;

    /// <summary>The player may throw it away.</summary>
    public bool Disposable => _definition.Disposable;

    /// <summary>The designers' name, for the log.</summary>
    public string Name => _definition.Name ?? $"material {Id}";

    public string? NameLoc => _definition.NameLoc;

    public string? DescLoc => _definition.DescLoc;

    public string? StorageType => _definition.StorageType;

    public int EventId => _definition.EventId;

    /// <summary>Listed even when there is none of it.</summary>
    public bool AlwaysShow { get; private set; }

    public static MaterialVO FromDefinition(MaterialDefinition definition) => new(definition);

    public void SetAmount(double value) => Amount = value;

    public void SetAlwaysShow(bool value) => AlwaysShow = value;
}
