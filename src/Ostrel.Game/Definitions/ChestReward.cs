namespace Ostrel.Game.Definitions;

/// <summary>One thing in a chest.</summary>
public sealed class ChestReward : IReward
{
    public ObjectType? ObjectType { get; set; }

    public int DefId { get; set; }

    public double Amount { get; set; }

    public int BonusAmount { get; set; }

    public string? SourceType => null;
}
