/*
 * Describes a trade as task, voyage and cost when the player picks one of several inputs; task and
 * voyage carry the input's id.
 */
namespace Ostrel.Game.Commands;

/// <param name="inputId">Which of the trade's inputs the player hands over.</param>
public sealed class DealerSendShipNewCommand(ShipModel ship, DealerModel dealer, DealerTradeDefinition trade, int inputId, int inputAmount, int sailorsUsed)
    : SendShipCommand(ship, sailorsUsed)
{
    protected override BaseTask CreateTask() => new SendShipDealerNewTask
    {
        TradeDefId = trade.DefId,
        ObjectId = Ship.ObjectId,
        DealerId = dealer.DefId,
        InputId = inputId,
        Amount = inputAmount,
        PlayerLevel = Player.Level,
    };

    protected override BaseShipData CreateVoyage() =>
        new() { MapLocation = dealer, DealerTradeDef = trade, DealerInputId = inputId, TradeAmount = inputAmount };

    /// <summary>
    /// The id is that of the trade's entry, while the cost needs its DefId. An id that finds no
    /// entry throws here.
    /// </summary>
    public override BaseChangeData? Cost() => GoodsAndSailors(trade.GetInputById(inputId)!.DefId, inputAmount);
}
