namespace Ostrel.Game.Commands;

/// <summary>How a purchase in the treasure hunt's shop has ended: the server tells of its goods, the store of a failure.</summary>
public sealed record TreasureHuntPaymentConfirmationData(bool Success, IReadOnlyList<IReward> Rewards, string ShipModel);
