namespace Ostrel.Game.Models;

/// <summary>One thing drawn from the chest of a visiting ship.</summary>
public sealed class ItemsOfferRewardData(ItemsOfferRewardDefinition definition) : IReward
{
    public ItemsOfferRewardDefinition Definition { get; } = definition;

    public int DefId => Definition.DefId;

    public ObjectType? ObjectType => Definition.ObjectType;

    public double Amount { get; set; }

    public int BonusAmount { get; set; }

    public string? SourceType => null;
}
