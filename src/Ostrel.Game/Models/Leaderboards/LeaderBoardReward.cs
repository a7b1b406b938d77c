/*
 * Reads one prize from JSON as it is constructed; BonusAmount isn't taken from there and starts at
 * 0.
 */
namespace Ostrel.Game.Models;

public sealed class LeaderBoardReward(JsonView data) : IReward
{
    public ObjectType? ObjectType { get; set; } = data.ObjectType("type");

    public int DefId { get; set; } = data.Int("id");

    public double Amount { get; set; } = data.Amount("amount");

    public string? SourceType { get; set; } = data.Text("source_type");

    public int BonusAmount { get; set; }
}
