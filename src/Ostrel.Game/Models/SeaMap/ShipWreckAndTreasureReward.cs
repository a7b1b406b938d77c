namespace Ostrel.Game.Models;

/// <summary>One thing in the chest of a wreck or a treasure.</summary>
public sealed class ShipWreckAndTreasureReward : IWriteableReward
{
    public ObjectType? ObjectType { get; set; }

    public int DefId { get; set; }

    public double Amount { get; set; }

    public int BonusAmount { get; set; }

    public string? SourceType { get; set; }

    /// <summary>The rewards in the server's row of a wreck or a treasure.</summary>
    public static List<ShipWreckAndTreasureReward> ReadAll(JsonView row) =>
    [
        .. row.Array("rewards").Select(static item =>
            new ShipWreckAndTreasureReward { ObjectType = item.ObjectType("type"), DefId = item.Int("id"), Amount = item.Int("amount") }),
    ];
}
