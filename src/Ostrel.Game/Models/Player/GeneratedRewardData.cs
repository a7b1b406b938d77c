namespace Ostrel.Game.Models;

/// <summary>A reward that was drawn or worked out while the game runs.</summary>
public sealed class GeneratedRewardData(ObjectType? objectType, int defId, double amount) : IReward
{
    public ObjectType? ObjectType { get; } = objectType;

    public int DefId { get; } = defId;

    public double Amount { get; } = amount;

    public int BonusAmount { get; set; }

    public string? SourceType => null;
}
