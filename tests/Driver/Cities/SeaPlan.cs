/*
 * Works out from a level which places of the sea map are done, which contracts are open and which
 * way crossroads were taken. The constructor finishes outposts first, since contractors are judged
 * by what is done before them. Finish and Reach call each other, so marking one place also marks
 * the chain of places that Before names. Finish and Open can then adjust single places, and Write
 * must come after them.
 */
using System.Text.Json.Nodes;

namespace Ostrel.Tests;

/// <summary>How far a planned player has come on the sea: one contract of each contractor a level, an outpost in two levels.</summary>
internal sealed class SeaPlan
{
    /// <summary>The clear water around the port counts as an outpost that is done.</summary>
    private const int HomeWaters = 1;

    private const int LastLevelOfTheLessons = 4;

    private readonly HashSet<MapLocationDefinition> _done = [];
    private readonly Dictionary<ContractorDefinition, int> _contracts = [];
    private readonly Dictionary<CrossroadDefinition, int> _choices = [];
    private readonly int _level;

    public SeaPlan(int level)
    {
        _level = level;
        // The level is tested only for the chosen outposts; places before them are finished too,
        // whatever they require. An outpost that requires level 6 is done from level 8 on.
        foreach (var outpost in All<OutpostDefinition>(ObjectType.Outpost).Where(outpost => outpost.DefId == HomeWaters || outpost.ReqPlayerLevel + 2 <= level))
            Finish(outpost);
        foreach (var contractor in All<ContractorDefinition>(ObjectType.Contractor))
        {
            // A contractor that requires level 5 has 3 contracts fulfilled at level 8. With 10 in
            // all, number 4 is open; with 3, the contractor is done.
            var fulfilled = level - contractor.ReqPlayerLevel;
            if (fulfilled <= 0 || _done.Contains(contractor) || !Before(contractor).All(_done.Contains))
                continue;
            if (fulfilled >= contractor.TotalContracts)
                _done.Add(contractor);
            else
                _contracts[contractor] = fulfilled + 1;
        }
    }

    /// <summary>The goods of the contracts that are open.</summary>
    public IEnumerable<int> Wanted => _contracts.Select(static open => open.Key.GetContract(open.Value)!)
        .Where(static contract => contract.ObjectiveTypeId == ObjectType.Material).Select(static contract => contract.ObjectiveDefId);

    public void Finish(ObjectType kind, int defId) => Finish(CityPlan.Get<MapLocationDefinition>(kind, defId));

    public void Open(ObjectType kind, int defId, int contract)
    {
        // Reach is called directly, because Finish does nothing more for a place that is already
        // done. The place itself then leaves _done, while all before it stays.
        var place = CityPlan.Get<MapLocationDefinition>(kind, defId);
        Reach(place);
        _done.Remove(place);
        if (place is ContractorDefinition contractor)
            _contracts[contractor] = contract;
    }

    public void Write(JsonObject city)
    {
        // An outpost finished for the sake of another may require more than the player's level: at
        // level 10, a requirement of 12 is written as 10, and 0 as 1.
        city.SetRows("outpost", _done.OfType<OutpostDefinition>().OrderBy(static outpost => outpost.DefId).Select(outpost => new
        {
            def_id = outpost.DefId,
            done = 1,
            player_level = Math.Clamp(outpost.ReqPlayerLevel, 1, _level),
        }));
        // The first level of a source that is there from the start ends with the first lessons.
        city.SetRows("upgradeables", All<UpgradeableDefiniton>(ObjectType.Upgradeable).Where(source => _level > LastLevelOfTheLessons && source.ReqPlayerLevel <= 1)
            .Select(source => new { def_id = source.DefId, level = 2, player_level = _level }));
        city.SetRows("crossroad", _choices.Select(static choice => new { def_id = choice.Key.DefId, selected_option = choice.Value }));
        // A contractor finished later may still have an entry in _contracts. Union lists it once,
        // and _done decides its row.
        city.SetRows("contractor", _done.OfType<ContractorDefinition>().Union(_contracts.Keys).OrderBy(static place => place.DefId).Select(contractor => new
        {
            def_id = contractor.DefId,
            quest_id = _done.Contains(contractor) ? contractor.TotalContracts : _contracts[contractor],
            done = _done.Contains(contractor) ? 1 : 0,
            player_level = _level,
        }));
    }

    private static IEnumerable<T> All<T>(ObjectType kind)
        where T : MapLocationDefinition => CityPlan.World.GetAll<T>(kind).Where(static place => place.EventId == 0).OrderBy(static place => place.DefId);

    /// <summary>The places that must be done before this one appears.</summary>
    private static IEnumerable<MapLocationDefinition> Before(MapLocationDefinition place) =>
        (place.RequiredLocations ?? []).Concat(place.RequiredOne?.Take(1) ?? []).Select(static required => (Kind: ObjectType.From(required.ObjectType)!, Id: required.UniqueId))
            .Concat([(Kind: ObjectType.Contractor, Id: place.ContractorId), (Kind: ObjectType.Outpost, Id: place.OutpostId)])
            .Where(static required => required.Id != 0)
            .Select(static required => CityPlan.Get<MapLocationDefinition>(required.Kind, required.Id));

    private void Finish(MapLocationDefinition place)
    {
        if (_done.Add(place))
            Reach(place);
    }

    /// <summary>Crossroads stay open unless a place behind them is asked for.</summary>
    private void Reach(MapLocationDefinition place)
    {
        // Before takes only the first alternative of RequiredOne. A crossroad's option is the
        // DefId of the place behind it, and a place reached later overwrites the choice.
        foreach (var earlier in Before(place))
        {
            Finish(earlier);
            if (earlier is CrossroadDefinition crossroad)
                _choices[crossroad] = place.DefId;
        }
    }
}
