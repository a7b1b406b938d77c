/*
 * Keeps the merchants' visits and puts the current one's ship in the harbour. InitMerchantShips
 * restores the visits from the login and resumes one that has enough time left.
 * SwitchMerchantOffer picks an offer if none is current, records its visit, sets the end alarm and
 * adds the ship. A purchase or the end alarm leads to OnMerchantOfferEndTime, which clears the
 * place and switches again. _merchantOffers decides who may still come, while _merchantVisits is
 * what gets saved.
 */
using System.Text.Json;

namespace Ostrel.Game.Models;

/// <content>Merchants come one after the other, each with one ship, and none comes twice.</content>
public sealed partial class OffersModel
{
    /// <summary>
    /// Stands in a MaxLevel for no limit. Compared directly with a level it would fail, so
    /// GetMaxLevelDef and FindItem test for it first.
    /// </summary>
    private const int NoUpperLevel = -1;

    private readonly SavedList _savedMerchants = new("merchant_offer");

    /// <summary>By offer: every merchant who has come.</summary>
    private readonly Dictionary<int, MerchantVisit> _merchantVisits = [];
    private readonly Alarm _merchantStart;
    private readonly Alarm _merchantEnd;

    /// <summary>Those who may still come, and the one who is there.</summary>
    private List<MerchantOfferDefinition> _merchantOffers = [];
    private MerchantOfferDefinition? _currentMerchantOffer;

    private static IEnumerable<MerchantOfferDefinition> EnabledMerchantOffers =>
        GameContext.Definitions.GetAll<MerchantOfferDefinition>(ObjectType.MerchantOffer).Where(static offer => offer.Enabled);

    /// <summary>Lets a merchant come if none is there.</summary>
    public void TriggerMerchantOfferSwitch()
    {
        if (_currentMerchantOffer is null)
            SwitchMerchantOffer(Now, dispatchAdded: true);
    }

    /// <summary>The offer for the highest levels, which also goes to players who have outgrown them all.</summary>
    private static MerchantOfferDefinition? GetMaxLevelDef() => EnabledMerchantOffers
        .Where(static offer => offer.StartTime <= Now)
        .MaxBy(static offer => offer.MaxLevel == NoUpperLevel ? int.MaxValue : offer.MaxLevel);

    private static MerchantOfferDefinition? FindMerchantOffer(int defId) =>
        GameContext.Definitions.GetDefinition<MerchantOfferDefinition>(ObjectType.MerchantOffer, defId, logMissingDefinition: false);

    private void InitMerchantShips(JsonView login)
    {
        _savedMerchants.Read(login, ReadMerchantVisit);
        // The gap must still fit: created at 1000 with an OfferTime of 600 and a gap of 120, a
        // visit is resumed until 1480, though it ends at 1600.
        var running = _merchantVisits.Values.Where(visit => !visit.Purchased && visit.End - _offerTimeGap >= Now).ToList();
        _merchantOffers = [.. EnabledMerchantOffers.Where(offer => !_merchantVisits.TryGetValue(offer.DefId, out var visit) || running.Contains(visit))];
        var latest = running.LastOrDefault();
        _currentMerchantOffer = _merchantOffers.Find(offer => offer == latest?.Offer);
        // A resumed visit keeps its saved Created, so a login does not lengthen it.
        SwitchMerchantOffer(latest?.Created ?? Now, dispatchAdded: _currentMerchantOffer is null);
    }

    private bool ReadMerchantVisit(JsonView row)
    {
        if (FindMerchantOffer(row.Int("def_id")) is not { } offer)
            return false;
        _merchantVisits[offer.DefId] = new MerchantVisit(offer, row.SavedInt("created"), row.SavedInt("purchased") >= 1);
        return true;
    }

    private void WriteMerchantOffers(Utf8JsonWriter json)
    {
        using var list = _savedMerchants.Write(json);
        // Finished and bought visits are written too, since their rows are what bars those
        // merchants after the next login.
        foreach (var (defId, visit) in _merchantVisits)
        {
            json.WriteStartObject();
            json.WriteNumber("def_id", defId);
            json.WriteNumber("created", visit.Created);
            json.WriteFlag("purchased", visit.Purchased);
            json.WriteEndObject();
        }
    }

    private void SwitchMerchantOffer(int offerCreated, bool dispatchAdded)
    {
        _merchantStart.SetToFirstOf(_merchantOffers.Select(static offer => offer.StartTime > Now ? offer.StartTime : (int?)null));
        var level = GameContext.PlayerModel.Level;
        var top = GetMaxLevelDef();
        // With MaxLevels of 10 and 20 and a player at level 35, only the 20 can pass, as top. An
        // unlimited offer also needs to be top, for its -1 is below the level.
        _currentMerchantOffer ??= _merchantOffers.Find(
            offer => offer.ReqLevel <= level && offer.StartTime <= Now && (offer == top || offer.MaxLevel >= level));
        if (_currentMerchantOffer is not { } current)
            return;
        var visit = _merchantVisits[current.DefId] = new MerchantVisit(current, offerCreated, Purchased: false);
        _merchantEnd.Set(visit.End);
        var ship = AddShip(current.ShipDefId, MerchantOfferOffset, SourceType.MerchantOffer, current.DefId, offerCreated);
        ship?.Discount = current.Discount;
        if (dispatchAdded)
            Announce(OffersModelEvent.ShipAdded, ship);
    }

    private void OnMerchantShipBought(int offerId)
    {
        if (_merchantVisits.TryGetValue(offerId, out var visit))
            _merchantVisits[offerId] = visit with { Purchased = true };
        if (_currentMerchantOffer?.DefId == offerId)
            OnMerchantOfferEndTime();
    }

    private void OnMerchantOfferEndTime()
    {
        _merchantEnd.Set(null);
        // The switch does not look at _merchantVisits, so an offer left in the list could be
        // picked again. The current offer must be null as well, or TriggerMerchantOfferSwitch does
        // nothing.
        _merchantOffers.Remove(_currentMerchantOffer!);
        _currentMerchantOffer = null;
        SendAway(SourceType.MerchantOffer);
        TriggerMerchantOfferSwitch();
    }

    private sealed record MerchantVisit(MerchantOfferDefinition Offer, int Created, bool Purchased)
    {
        public int End => Created + Offer.OfferTime;
    }
}
