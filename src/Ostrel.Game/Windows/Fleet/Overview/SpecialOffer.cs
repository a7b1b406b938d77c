namespace Ostrel.Game.Windows;

/// <summary>The one offer in the harbour that gets the top row of the fleet's list.</summary>
/// <param name="OfferState">The source type of its ship.</param>
public sealed record SpecialOffer(ShipModel Ship, string? OfferState, int EndTime)
{
    public static SpecialOffer? GetCurrent()
    {
        var offers = GameContext.OffersModel;
        var first = offers.Ships
            .Where(ship => ship.State == ShipState.AtDocks
                && (ship.SourceType != SourceType.ItemsOffer || offers.GetCargoByObjectId(ship.ObjectId) is not null))
            .MinBy(static ship => ship.SourceType switch
            {
                SourceType.ItemsOffer => 0,
                SourceType.MerchantOffer => 1,
                SourceType.VintageOffer => 2,
                _ => 3,
            });
        return first is null ? null : new SpecialOffer(first, first.SourceType, OfferCountdown.GetEndTime(first));
    }
}
