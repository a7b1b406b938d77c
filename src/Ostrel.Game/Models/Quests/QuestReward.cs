/*
 * Reads one reward of a quest from its JSON row; BonusAmount is not read and starts at 0.
 */
namespace Ostrel.Game.Models;

public sealed class QuestReward(JsonView data) : IReward
{
    public ObjectType? ObjectType { get; set; } = data.ObjectType("type");

    public int DefId { get; set; } = data.Int("id");

    public double Amount { get; set; } = data.Amount("amount");

    public int BonusAmount { get; set; }

    public string? SourceType => null;
}
