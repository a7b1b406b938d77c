/*
 * Runs the offers of ships that bring a chest. InitItemOffer reads the saved offers and resumes
 * one that still has time and chests left, else StartsItemOffer begins one that is due or sets the
 * alarm for the next start. RunItemOffer adds the ship, and the chest follows when the ship has
 * reached the docks. The offer is closed by the last purchase or by EndItemOffer.
 */
using System.Text.Json;

namespace Ostrel.Game.Models;

/// <content>Ships with a chest: one in a session at most, and none twice.</content>
public sealed partial class OffersModel
{
    private readonly SavedList _savedItemOffers = new("items_offer");
    private readonly Dictionary<int, ItemsOfferData> _itemOffers = [];

    /// <summary>By the id of its ship.</summary>
    private readonly Dictionary<int, ItemsOfferCargoModel> _cargo = [];
    private readonly Alarm _itemOfferStart;
    private readonly Alarm _itemOfferEnd;

    /// <summary>It stays set when the offer is over.</summary>
    private ItemsOfferData? _currentItemOfferData;

    public ItemsOfferCargoModel? GetCargoByObjectId(int objectId) => _cargo.GetValueOrDefault(objectId);

    public ItemsOfferData? GetItemOffer(int offerId) => _itemOffers.GetValueOrDefault(offerId);

    /// <summary>An event may bring a chest of its own.</summary>
    public void OnEventActivated() => StartsItemOffer();

    public void BuyItemsOffer(ItemsOfferCargoModel cargo)
    {
        cargo.BoughtCount++;
        // While chests are left, the cargo, the ship and the end alarm stay as they are.
        if (!cargo.Depleted)
            return;
        cargo.Claim(instant: false);
        _cargo.Remove(cargo.Ship.ObjectId);
        if (cargo.Ship.State == ShipState.AtDocks)
            cargo.Ship.SetSailToDepot();
        // Nothing is left to end once it is sold out.
        _itemOfferEnd.Set(null);
    }

    private void InitItemOffer(JsonView login)
    {
        _savedItemOffers.Read(login, ReadItemOffer);
        // An offer about to end is not resumed: created at 1000 with a duration of 600 and a gap
        // of 60, it comes back only before 1540.
        if (_itemOffers.Values.LastOrDefault(offer => offer.BoughtCount < offer.MaxCount && offer.Created + offer.Duration > Now + _offerTimeGap) is { } running)
            RunItemOffer(running);
        else
            StartsItemOffer();
    }

    private bool ReadItemOffer(JsonView row)
    {
        if (GameContext.Definitions.GetDefinition(ObjectType.ItemsOffer, row.Int("def_id"), logMissingDefinition: false) is not ItemsOfferDefinition offer)
            return false;
        _itemOffers[offer.DefId] = ItemsOfferData.Read(offer, row);
        return true;
    }

    private void WriteItemOffers(Utf8JsonWriter json)
    {
        using var list = _savedItemOffers.Write(json);
        // Finished offers are written too, for their ids keep them from starting again.
        foreach (var offer in _itemOffers.Values)
            offer.Write(json);
    }

    private void StartsItemOffer()
    {
        if (_currentItemOfferData is not null)
            return;
        var open = GameContext.Definitions.GetAll<ItemsOfferDefinition>(ObjectType.ItemsOffer)
            .Where(offer => !_itemOffers.ContainsKey(offer.DefId)
                && (offer.EventId == 0 || GameContext.EventsModel.IsActive(offer.EventId))
                && (offer.EndTime == 0 || Now < offer.EndTime))
            .ToList();
        if (open.Find(static offer => offer.StartTime <= Now) is not { } due)
        {
            // Everything still open starts later than now.
            _itemOfferStart.SetToFirstOf(open.Select(static offer => (int?)offer.StartTime));
            return;
        }
        var player = GameContext.PlayerFigures;
        // The seed comes from the offer and the player, so the same pair starts with the same
        // draws. Entering the offer here also rules it out for later starts.
        var started = _itemOffers[due.DefId] = new ItemsOfferData(due, SeededRandom.JoinSeed(due.DefId, player.Pid), Now) { PlayerLevel = player.Level };
        Announce(OffersModelEvent.ShipAdded, RunItemOffer(started));
    }

    private ShipModel? RunItemOffer(ItemsOfferData offer)
    {
        _currentItemOfferData = offer;
        _itemOfferStart.Set(null);
        // Counted from the first start, so a resumed offer gets no extra time.
        _itemOfferEnd.Set(offer.Created + offer.Duration);
        return AddShip(offer.ShipDefId, ItemsOfferOffset, SourceType.ItemsOffer, offer.DefId, offer.Created);
    }

    /// <summary>
    /// Ships from other sources arrive through here as well and get no chest.
    /// </summary>
    private void OnSailingToDocksFinished(ShipModelEvent arrived)
    {
        if (arrived.Ship is not { SourceType: SourceType.ItemsOffer } ship)
            return;
        var cargo = _cargo[ship.ObjectId] = new ItemsOfferCargoModel(ship, _itemOffers[ship.OfferId]);
        DispatchEvent(new OffersModelEvent(OffersModelEvent.ItemsOfferCargoAdded) { Cargo = [cargo] });
    }

    private void EndItemOffer()
    {
        SendAway(SourceType.ItemsOffer);
        // Chests are claimed even if some purchases were left. The current offer stays set, so no
        // other starts in this session.
        foreach (var cargo in _cargo.Values)
            cargo.Claim(instant: false);
        _cargo.Clear();
    }
}
