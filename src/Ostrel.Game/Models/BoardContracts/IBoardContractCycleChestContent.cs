namespace Ostrel.Game.Models;

/// <summary>What a cycle's chest may hold, for the look inside. What it does hold, the server draws.</summary>
public interface IBoardContractCycleChestContent
{
    IReadOnlyList<IReward> Guaranteed { get; }

    IReadOnlyList<IReward>? Random { get; }

    BoardContractCycleChestDefinition? Definition { get; }

    bool IsPrestigeType { get; }

    /// <param name="xpNext">The experience from the player's level to the next.</param>
    void Initialize(double xpNext);
}

public sealed record BoardContractCycleChestContentRewardItem(ObjectType? ObjectType, int DefId, double Amount) : IReward
{
    public int BonusAmount => 0;

    public string? SourceType => null;
}
