/*
 * Picks the vintage offer that is running and brings its ship. Init calls SwitchVintageOffer,
 * which holds to the choices in PlayerModel.VintageOffers if there are any and else goes by the
 * player's present level. One alarm serves both for the end of the running offer and for the start
 * of the next. It calls OnVintageOfferEndTime, which sends the ship away, forgets the choices and
 * switches again. A new choice is kept in _vintageChoice and written after the earlier ones.
 */
using System.Text.Json;

namespace Ostrel.Game.Models;

/// <content>Vintage ships come by the calendar. Which one it is goes by the player's level when he first sees the offer.</content>
public sealed partial class OffersModel
{
    private static readonly string[] VintageSource = [SourceType.VintageOffer];

    private readonly Alarm _vintageChange;

    /// <summary>Made in this session; the next login must bring the same ship.</summary>
    private VintageOfferServerData? _vintageChoice;

    /// <summary>
    /// Both bounds are inclusive, so an item for levels 10 to 20 fits at 10 and at 20. Where items
    /// overlap, the first in the offer's order wins.
    /// </summary>
    private static VintageOfferItemDefinition? FindItem(VintageOfferDefinition offer, int level) =>
        offer.Items.FirstOrDefault(item => item.MinLevel <= level && (item.MaxLevel == NoUpperLevel || item.MaxLevel >= level));

    private static void WriteVintageChoice(Utf8JsonWriter json, VintageOfferServerData choice)
    {
        json.WriteStartObject();
        json.WriteNumber("def_id", choice.DefId);
        json.WriteNumber("object_id", choice.ObjectId);
        json.WriteNumber("level", choice.Level);
        json.WriteEndObject();
    }

    private void WriteVintageOffers(Utf8JsonWriter json)
    {
        json.WriteStartObject("vintage_offer");
        json.WriteStartArray("item");
        var earlier = GameContext.PlayerModel.VintageOffers;
        // Without a list the comparison with null is false, and the loop is skipped.
        for (var i = 0; i < earlier?.Count; i++)
            WriteVintageChoice(json, earlier[i]);
        if (_vintageChoice is not null)
            WriteVintageChoice(json, _vintageChoice);
        json.WriteEndArray();
        json.WriteEndObject();
    }

    private void SwitchVintageOffer(bool dispatchAdded)
    {
        var player = GameContext.PlayerModel;
        var offers = GameContext.Definitions.GetAll<VintageOfferDefinition>(ObjectType.VintageOffer).ToList();
        var level = player.Level;
        var fromServer = player.VintageOffers is { Count: > 0 };
        if (player.VintageOffers is { Count: > 0 } chosen)
        {
            offers.RemoveAll(offer => !chosen.Any(choice => choice.DefId == offer.DefId));
            // The saved level replaces the present one, so a player who has risen since still gets
            // the ship first chosen.
            level = chosen.LastOrDefault(choice => offers.Exists(offer => offer.DefId == choice.DefId))?.Level ?? level;
        }
        // This also guarantees that FindItem gives an item for the running offer below.
        offers.RemoveAll(offer => !offer.Enabled || FindItem(offer, level) is null);

        // The ship needs a while to sail in.
        var arrival = Now + _offerTimeGap;
        // With a gap of 120, an offer from 1000 to 5000 is taken up from 880 to 4879.
        if (offers.Find(offer => offer.StartTime <= arrival && arrival < offer.EndTime) is { } running)
        {
            _vintageChange.Set(running.EndTime);
            var ship = AddVintageShip(new VintageOfferServerData(running.DefId, FindItem(running, level)!.DefId, level), fromServer);
            if (dispatchAdded)
                Announce(OffersModelEvent.ShipAdded, ship);
            return;
        }
        _vintageChange.SetToFirstOf(offers.Select(offer => offer.StartTime > arrival ? offer.StartTime : (int?)null));
        // None of the earlier choices runs or is still to come, so they are cleared and all offers
        // are tried. ClearVintageOffers must leave the list empty, or the two methods would call
        // each other without end.
        if (_vintageChange.Time is null && fromServer)
            OnVintageOfferEndTime();
    }

    /// <summary>Nobody is sold the same vintage ship twice.</summary>
    private ShipModel? AddVintageShip(VintageOfferServerData choice, bool fromServer)
    {
        if (GameContext.VesselsModel.GetShipDefIdCount(choice.ObjectId, VintageSource)
            + GameContext.MuseumModel.GetShipDefIdCount(choice.ObjectId, VintageSource) > 0)
        {
            return null;
        }
        var ship = AddShip(choice.ObjectId, VitangeOfferOffset, SourceType.VintageOffer, choice.DefId, fidLevel: choice.Level);
        // Only a new choice is recorded and reported, and that happens at login too, when
        // ShipAdded is held back.
        if (!fromServer)
        {
            _vintageChoice = choice;
            DispatchEvent(new OffersModelEvent(OffersModelEvent.VintageShipChosen) { VintageChoice = choice });
        }
        return ship;
    }

    private void OnVintageOfferEndTime()
    {
        SendAway(SourceType.VintageOffer);
        GameContext.PlayerModel.ClearVintageOffers();
        _vintageChoice = null;
        SwitchVintageOffer(dispatchAdded: true);
    }
}
