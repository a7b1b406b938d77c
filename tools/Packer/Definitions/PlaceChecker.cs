/*
 * Looks at each place by itself, without playing the world through: its kind, its levels and the
 * time in which it is open. CheckTimes narrows that time by the event the place names and compares
 * the place with the lists of all events, which ListOf picks by the kind of place. Check takes the
 * places from its caller, and the faults go to the callback.
 */
using Ostrel.Game.Definitions;

namespace Ostrel.Packer;

/// <summary>A place comes when it is meant to: behind what holds it back, at a level that exists, and with its event.</summary>
public sealed class PlaceChecker(DefinitionsDatabase world, Action<Definition, string> fault)
{
    public void Check(IEnumerable<MapLocationDefinition> places)
    {
        // Without any level definitions the last level becomes int.MaxValue, so the test below
        // reports nothing.
        int lastLevel = world.GetAll<Definition>(ObjectType.LevelUp).Select(level => level.DefId).DefaultIfEmpty(int.MaxValue).Max();
        foreach (MapLocationDefinition place in places)
        {
            if (place is ContractorDefinition or GlobalContractorDefinition or OutpostDefinition && (place.OutpostId != 0 || place.ContractorId != 0 || place.GlobalContractorId != 0))
                fault(place, "it would be there from the start: only \"required_locations\" holds back a place of this kind");
            if (place is UpgradeableDefiniton { Depletable: true, MaxLevel: > 1 }) fault(place, "a source that is used up can be confirmed only once: give it one level");
            if (place.ReqPlayerLevel > lastLevel) fault(place, $"it opens at level {place.ReqPlayerLevel}, the last one is {lastLevel}");
            CheckTimes(place);
        }
    }

    private void CheckTimes(MapLocationDefinition place)
    {
        // An EndTime of 0 or less means no end, so it becomes int.MaxValue and any real end of the
        // event wins.
        int opens = Math.Max(place.UnlockTime, place.UnhideTime), ends = place.EndTime > 0 ? place.EndTime : int.MaxValue;
        foreach (EventDefinition feast in world.GetAll<EventDefinition>(ObjectType.Event))
        {
            // Three answers are possible: null when events keep no list for this kind. Comparing
            // with true and false outright keeps null from causing a fault.
            bool? isListed = ListOf(feast, place)?.Contains(place.DefId);
            if (feast.DefId == place.EventId)
            {
                (opens, ends) = (Math.Max(opens, feast.StartTime), Math.Min(ends, feast.EndTime));
                if (isListed == false) fault(place, $"event {feast.DefId} does not list it, so it would neither come nor go with it");
            }
            else if (isListed == true) fault(place, $"event {feast.DefId} lists it, but it has another \"event_id\"");
        }
        // A place unlocked at 100 whose event runs from 50 to 90 gets opens 100 and ends 90, and
        // is reported. Equal times are reported too, since no time is left between them.
        if (opens >= ends) fault(place, "it is over before it opens");
    }

    /// <summary>Null for the kinds that events keep no list of.</summary>
    private static IReadOnlyList<int>? ListOf(EventDefinition feast, MapLocationDefinition place) => new Dictionary<ObjectType, IReadOnlyList<int>>
    {
        [ObjectType.Contractor] = feast.Contractors,
        [ObjectType.GlobalContractor] = feast.GlobalContractors,
        [ObjectType.EndlessContractor] = feast.EndlessContractors,
        [ObjectType.Upgradeable] = feast.Upgradeables,
        [ObjectType.Dealer] = feast.Dealers,
        [ObjectType.Supplier] = feast.Suppliers,
        [ObjectType.Outpost] = feast.Outposts,
        [ObjectType.Shiptreasure] = feast.Shiptreasures,
        [ObjectType.Crossroad] = feast.Crossroads,
    }.GetValueOrDefault(place.ObjectType);
}
