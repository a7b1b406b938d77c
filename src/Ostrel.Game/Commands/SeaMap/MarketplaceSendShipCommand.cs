/*
 * Sends a ship to trade goods at a marketplace; the base queues the task, records the voyage and
 * charges the cost.
 */
namespace Ostrel.Game.Commands;

public sealed class MarketplaceSendShipCommand(
    ShipModel ship, MarketplaceModel marketplace, MarketplaceOutputDefinition trade, int capacityUsed, int sailorsUsed)
    : SendShipCommand(ship, sailorsUsed)
{
    protected override BaseTask CreateTask() => new SendShipMarketplaceTask
    {
        DefId = trade.DefId,
        ObjectId = Ship.ObjectId,
        MarketplaceId = marketplace.DefId,
        Amount = capacityUsed,
    };

    /// <summary>
    /// The load is kept as TradeAmount beside its trade; CapacityUsed is not set here.
    /// </summary>
    protected override BaseShipData CreateVoyage() => new() { MapLocation = marketplace, MkpOutputDef = trade, TradeAmount = capacityUsed };

    public override BaseChangeData? Cost() => GoodsAndSailors(trade.InputId, capacityUsed);
}
