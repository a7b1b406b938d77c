/*
 * Runs the fleet: unloads ships that are back, claims what places have ready and sends free ships
 * out again. Send gathers the possible voyages of each ship from VoyagesTo, which puts salvage,
 * deliveries and trade on one scale of gain, and takes the one with the best gain for its time.
 * DeliveriesTo gives the different kinds of contractor one common form, which Orders, Claim and
 * VoyagesTo share. Errands are built anew on each query, so they follow the current state of the
 * game.
 */
using Ostrel.Game.Windows;

namespace Ostrel.Tests;

/// <summary>The sea in a career. Each method returns the number of things that it did.</summary>
internal sealed class Shipping(GamePlayer player, bool isRestless)
{
    /// <summary>Seconds that the player needs for a ship besides its voyage.</summary>
    private readonly double _turnaround = isRestless ? 10 : 90;

    public static IEnumerable<ShipModel> FreeShips => Moves.Fleet.Where(static ship => ship.Cargo is null);

    /// <summary>The goods that places wait for.</summary>
    public IEnumerable<(MapLocationModel Place, Objective Objective)> Orders =>
        Deliveries.Where(static order => order.Errand.Stage == Stage.Open && order.Objective.Remaining > 0).Select(static order => (order.Errand.Location, order.Objective));

    private IEnumerable<(Errand Errand, Objective Objective)> Deliveries => player.OpenPlaces().SelectMany(DeliveriesTo);

    /// <summary>Serving it opens other places, or a quest waits for that.</summary>
    public static bool IsPressing(MapLocationModel place) => place switch
    {
        SocialContractorModel => Moves.IsAskedFor(ProgressTypes.CollectSocialContracts, 0),
        ContractorModel when Moves.IsAskedFor(ProgressTypes.HaveFinishedContractorQuestX, place.DefId) => true,
        _ => place.UnlockedLocations is [_, ..],
    };

    public int Unload()
    {
        // Copied to a list first, because handling the cargo changes what CanUnload looks at.
        var back = GameContext.VesselsModel.Ships.Where(ShipActions.CanUnload).ToList();
        foreach (var ship in back)
        {
            if (ShipUiUtil.HandleShipCargo(ship.Cargo!) is null)
                player.CloseWindows();
        }
        return back.Count;
    }

    public int Claim() => player.OpenPlaces().ToList().Count(Claim);

    /// <param name="secondsLeft">Of this visit. A voyage that ends later takes no longer than one that ends just then.</param>
    public int Send(Needs needs, Action replan, double secondsLeft)
    {
        var sent = 0;
        // The largest ships choose first. The list is fixed beforehand, since sending a ship gives
        // it cargo and takes it out of FreeShips.
        foreach (var ship in FreeShips.OrderByDescending(static ship => ship.Capacity).ToList())
        {
            var voyages = player.OpenPlaces().Where(place => place is OutpostModel || place.CanBeServedBy(ship)).SelectMany(place => VoyagesTo(place, ship, needs));
            // Any does the sending: it tries the voyages from the best rate down and stops at the
            // first that succeeds. With 300 seconds left and a turnaround of 90, a gain of 3 over
            // 600 seconds is rated 3 / 390.
            if (!voyages.Where(static voyage => voyage.Gain > 0).OrderByDescending(voyage => voyage.Gain / (Math.Min(voyage.Seconds, secondsLeft) + _turnaround)).Any(static voyage => voyage.Send()))
                continue;
            sent++;
            // The ship just sent changes stock and goods on the way, so the needs must be planned
            // again before the next ship weighs its voyages.
            replan();
        }
        return sent;
    }

    private static IEnumerable<(Errand Errand, Objective Objective)> DeliveriesTo(MapLocationModel place)
    {
        return place switch
        {
            ContractorModel contractor => [Of(new ContractorErrand(contractor, olderFlow: false))],
            OutpostModel outpost => [Of(new OutpostErrand(outpost, olderFlow: false))],
            SocialContractorModel neighbour => [Of(new SocialContractorErrand(neighbour, olderFlow: false))],
            GlobalContractorModel governor => [Of(new GlobalContractorErrand(governor, olderFlow: false))],
            EndlessContractorModel envoy => new EndlessContractorSendShipDelegate(envoy, olderFlow: false).Requirements().Select(slot =>
            {
                // Each slot gets an errand of its own, because ChooseRequirement sets the choice
                // on the errand and a shared one would keep just the last slot.
                var errand = new EndlessContractorSendShipDelegate(envoy, olderFlow: false);
                errand.ChooseRequirement(slot.SlotId);
                return Of(errand);
            }),
            _ => [],
        };

        static (Errand, Objective) Of<TPlace>(DeliveryErrand<TPlace> errand)
            where TPlace : MapLocationModel => (errand, errand.Objective);
    }

    private static IEnumerable<(double Gain, int Seconds, Func<bool> Send)> VoyagesTo(MapLocationModel place, ShipModel ship, Needs needs)
    {
        // In the efforts that goods are measured by: a full ship that fetches the right thing gains 1 to 3.
        const double Delivery = 8, Chest = 12, ForAQuest = 6;

        if (place is SalvageModel wreck)
        {
            // The gain falls as the hold grows: with a median of 60, a ship of 30 gets 24 and one
            // of 120 gets 6.
            var errand = new SalvageErrand(wreck, olderFlow: false).For(ship);
            // Any ship will do, so the small ones go.
            yield return (Chest * GameContext.PlayerModel.MedianCapacity / ship.Capacity, errand.TravelTime, () => errand.Send());
        }
        foreach (var (order, objective) in DeliveriesTo(place).Where(static order => order.Errand.Stage == Stage.Open))
        {
            var errand = order.For(ship);
            var full = Math.Min(objective.Remaining, objective.MaterialKoef * (objective.OfSailors ? ship.Sailors : ship.Capacity));
            var load = Math.Min(full, objective.Owned);
            // Sailors must be there in full, goods at least by half. If 60 would fill the ship, a
            // stock of 40 may go and one of 20 may not. Unless the place is pressing, the load
            // must also be free of other pressing needs. At a pressing place those 40 gain 3 * 8 *
            // 40 / 60 = 16.
            if (objective.OfSailors ? load == full : 2 * load >= full && (IsPressing(place) || needs.Free(objective.MaterialId) >= load))
                yield return ((IsPressing(place) ? 3 : place is ContractorModel ? 2 : 1) * Delivery * load / full, errand.TravelTime, () => errand.Send());
        }
        var asked = (place is MarketplaceModel && Moves.IsAskedFor(ProgressTypes.SendShipToMarketplaceX, place.DefId))
            || (place is UpgradeableModel && Moves.IsAskedFor(ProgressTypes.SendShipToUpgradeableX, place.DefId));
        foreach (var way in Way.To(place, ship))
        {
            // Needs.Gain gives 0 when the inputs are saved for something else or the store is
            // full. Both are checked again here, or the quest's bonus would send the ship all the
            // same.
            var forAQuest = (asked || Moves.IsAskedFor(ProgressTypes.CollectTimesOfMaterialXFromShip, way.Output) || Moves.IsAskedFor(ProgressTypes.CollectAmountOfMaterialXFromShip, way.Output))
                && needs.CanSpare(way.Inputs) && !StorageRoom.IsFullFor(way.Output);
            yield return (needs.Gain(way) + (forAQuest ? ForAQuest : 0), way.Seconds, way.Take);
        }
    }

    private bool Claim(MapLocationModel place)
    {
        switch (place)
        {
            case CrossroadModel crossroad:
                return new ChooseCrossroadOptionCommand(crossroad, Random.Shared.Next(crossroad.Options.Count)).Do();
            case UpgradeableModel source:
                return new UpgradeableErrand(source, olderFlow: false).Claim();
            case RefresheableModel source:
                return new RefresheableErrand(source, olderFlow: false).Claim();
            // Without a milestone to claim, the governor falls through to the common delivery
            // claim below.
            case GlobalContractorModel governor when new GlobalContractorErrand(governor, olderFlow: false).ClaimMilestone() is not null:
                return true;
        }
        // For a place without deliveries FirstOrDefault gives a default tuple whose Errand is
        // null. An envoy with several slots is claimed through the first one.
        if (DeliveriesTo(place).FirstOrDefault().Errand is not { } errand || !errand.Claim())
            return false;
        if ((errand as ContractorErrand)?.TakeChest() is { } chest)
            player.Open(UIView.ChestRewardOpened, chest);
        return true;
    }
}
