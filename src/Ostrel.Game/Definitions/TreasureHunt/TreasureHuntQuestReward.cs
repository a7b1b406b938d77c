/*
 * Carries one reward as settable values, which lets TreasureHuntQuestRewardSum create it empty and
 * add to Amount.
 */
namespace Ostrel.Game.Definitions;

public class TreasureHuntQuestReward : IWriteableReward
{
    public ObjectType? ObjectType { get; set; }

    public int DefId { get; set; }

    public double Amount { get; set; }

    public int BonusAmount { get; set; }

    public string? SourceType { get; set; }
}
