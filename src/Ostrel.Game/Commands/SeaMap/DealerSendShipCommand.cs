/*
 * Describes one trade as task, voyage and cost, with the same input amount in each.
 */
namespace Ostrel.Game.Commands;

/// <summary>Pays a trade's own price, without a choice of goods.</summary>
public sealed class DealerSendShipCommand(ShipModel ship, DealerModel dealer, DealerTradeDefinition trade, int inputAmount, int sailorsUsed)
    : SendShipCommand(ship, sailorsUsed)
{
    protected override BaseTask CreateTask() =>
        new SendShipDealerTask { TradeDefId = trade.DefId, ObjectId = Ship.ObjectId, DealerId = dealer.DefId, Amount = inputAmount };

    protected override BaseShipData CreateVoyage() => new() { MapLocation = dealer, DealerTradeDef = trade, TradeAmount = inputAmount };

    /// <summary>
    /// The amount is the whole payment already, price times load: at 5 a unit, 12 units cost 60.
    /// </summary>
    public override BaseChangeData? Cost() => GoodsAndSailors(trade.InputId, inputAmount);
}
