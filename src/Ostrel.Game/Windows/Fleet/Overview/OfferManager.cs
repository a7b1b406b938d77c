/*
 * Fills the top row for an offer: Update chooses the states for kind and price, then the name, and
 * Tick rewrites the countdown. It writes to the same view as ShipStatsManager and runs after it,
 * so a chest can replace the ship's name and stars.
 */
namespace Ostrel.Game.Windows;

/// <summary>Kind, price and time of the offer in the top row.</summary>
public sealed class OfferManager(FleetRenderer2 parent) : FleetManager(parent)
{
    [Component] private IHaveText lblCountdown = null!, lblGemsAmount = null!, lblShipName = null!, lblInside = null!;
    [Component] private Image imgShip = null!;
    [Component] private Group grpStars = null!;

    /// <summary>In gems; 0 while it is free.</summary>
    public static int GetPrice(ShipModel ship) => ship.SourceType switch
    {
        SourceType.ItemsOffer => GameContext.OffersModel.GetCargoByObjectId(ship.ObjectId) is { IsForFree: false } cargo ? cargo.GemPrice : 0,
        SourceType.MerchantOffer or SourceType.VintageOffer => ship.GetPrice(ship.Definition.StartLevel, ShipLevelDefinition.Both)?.GemPrice ?? 0,
        _ => 0,
    };

    public void Update(string? sourceType)
    {
        // Any other source type, null included, is shown as a merchant's offer.
        View.CurrentState = sourceType switch
        {
            SourceType.ItemsOffer => "ITEM_OFFER",
            SourceType.VintageOffer => "VINTAGE_OFFER",
            _ => "MERCHANT_OFFER",
        };
        var price = GetPrice(Ship);
        View.CurrentState = price > 0 ? "PRICE" : "ZERO_PRICE";
        View.Fill(lblGemsAmount, price);
        // The chest is looked up by the ship's id. Without one, only a vintage offer sets a name
        // of its own; a merchant's ship keeps the name ShipStatsManager has written.
        if (GameContext.OffersModel.GetCargoByObjectId(Ship.ObjectId) is { } chest)
            ShowChest(chest);
        else if (sourceType == SourceType.VintageOffer)
            lblShipName.Text = (GameContext.Definitions.GetDefinition<VintageOfferDefinition>(ObjectType.VintageOffer, Ship.OfferId)?.NameLoc).Localized();
        // Fills the countdown at once, so that the row does not wait for the next tick.
        Tick();
    }

    public void Tick() => lblCountdown.Text = Utils.CreateTimeString(Now, Fleet.GetEndTime(Parent.Index));

    /// <summary>The ship that brings a chest is not for sale, so the row doesn't show her.</summary>
    private void ShowChest(ItemsOfferCargoModel chest)
    {
        imgShip.Picture.ShowChest(chest.Chest, isOpen: false);
        lblShipName.Text = chest.NameLoc.Localized();
        lblInside.Text = chest.SpoilerLoc.Localized();
        grpStars.Visible = false;
    }
}
