namespace Ostrel.Game.Models;

/// <summary>One skin as the shop shows it.</summary>
public sealed class DecorationSkinData(DecorationSkinDefinition definition, bool hasNotification)
{
    public DecorationSkinDefinition Definition { get; } = definition;

    public bool HasNotification { get; } = hasNotification;

    public bool IsOwned { get; init; }

    /// <summary>When the offer ends; 0 for one that is owned or never ends.</summary>
    public int CalculatedEndTime { get; init; }

    public int DefId => Definition.DefId;

    public string? NameLoc => Definition.NameLoc;

    public string? DescLoc => Definition.DescLoc;

    public IReadOnlyList<DecorationCost> Cost => Definition.Cost;

    public bool IsTimeLimited => Definition.IsTimeLimited;
}
