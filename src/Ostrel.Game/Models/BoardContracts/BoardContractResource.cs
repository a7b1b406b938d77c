namespace Ostrel.Game.Models;

/// <summary>So much of something that a contract wants or gives.</summary>
/// <param name="EventId">The event that a wanted material belongs to, if any.</param>
public readonly record struct BoardContractResource(ObjectType? ObjectType, int DefId, double Amount, int EventId = 0);

public sealed class BoardContractReward(BoardContractResource reward) : IReward
{
    public ObjectType? ObjectType => reward.ObjectType;

    public int DefId => reward.DefId;

    public double Amount => reward.Amount;

    public int BonusAmount { get; set; }

    public string SourceType => Definitions.SourceType.BoardContractReward;
}
