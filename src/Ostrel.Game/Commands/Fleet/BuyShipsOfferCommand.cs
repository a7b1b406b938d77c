namespace Ostrel.Game.Commands;

/// <summary>Buys a ship that visits the harbour with an offer.</summary>
public sealed class BuyShipsOfferCommand(ShipModel offer, bool isGemBuy) : ShipPurchaseCommand
{
    /// <summary>A ship that is sold, or whose time is up, leaves the quay.</summary>
    public override bool IsAllowed =>
        offer.State == ShipState.AtDocks && Price is { } price && CanPay(isGemBuy, price.GemPrice, price.MaterialPrice);

    /// <summary>Null until the command has run.</summary>
    public ShipModel? Bought { get; private set; }

    private PriceDefinition? Price => offer.GetPrice(offer.Definition.StartLevel, ShipLevelDefinition.Both);

    protected override void Act()
    {
        var price = Price!;
        Tasks.AddTask(new BuyShipsOfferShipTask
        {
            Type = offer.SourceType ?? SourceType.Unknown,
            DefId = offer.OfferId,
            ItemId = offer.DefId,
            PaymentType = PaymentType.Of(isGemBuy),
        });
        Bought = Deliver(offer.DefId, offer.SourceType, offer.FidLevel);
        GameContext.OffersModel.BuyOffer(offer);
        Pay(isGemBuy, price.GemPrice, price.MaterialPrice);
        Book(ObjectType.Xp, 0, price.Xp);
    }
}
