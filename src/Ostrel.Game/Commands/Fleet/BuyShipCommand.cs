namespace Ostrel.Game.Commands;

/// <summary>Buys a ship in the shop. It goes into the harbour if the fleet has room, else into the depot.</summary>
public sealed class BuyShipCommand(ShipDTO item, bool isGemBuy) : ShipPurchaseCommand
{
    public override bool IsAllowed => ShipOfferRules.IsForSale(item, isGemBuy) && CanPay(isGemBuy, item.GemPrice, item.MaterialPrice);

    protected override void Act()
    {
        // Windows refresh their record when the fleet or the stock changes.
        var (fidLevel, gemPrice, materialPrice, xp) = (item.FidLevel, item.GemPrice, item.MaterialPrice, item.Xp);
        Tasks.AddTask(new BuyShipTask { DefId = item.DefId, PaymentType = PaymentType.Of(isGemBuy) });
        Deliver(item.DefId, SourceType.Shop, fidLevel);
        Pay(isGemBuy, gemPrice, materialPrice);
        Book(ObjectType.Xp, 0, Math.Floor(xp));
    }
}
