using Ostrel.Game.Definitions;
using Ostrel.Game.Foundation;
using static Ostrel.Game.Definitions.ProgressTypes;

namespace Ostrel.Server;

/// <summary>Counts what a saved city has, for the goals that ask for it. Whoever keeps such a count never lets it fall.</summary>
public static class Possessions
{
    private static readonly HashSet<int> OutpostsFromTheStart = [.. NewPlayer.Read().Rows("outpost").Select(static outpost => outpost.Int("def_id"))];

    /// <param name="type">One of <see cref="ProgressTypes"/>; those that count deeds give 0.</param>
    /// <param name="defId">0 for any.</param>
    /// <param name="city">A saved state.</param>
    /// <param name="rules">The definitions.</param>
    public static int Count(string? type, int defId, JsonView city, DefinitionsDatabase rules)
    {
        return type switch
        {
            HaveTotalBoughtBuildingX => BuildingLevels().Count(static level => level > 0),
            HaveBuildingXUpgradedOnLevel => defId == 0 ? BuildingLevels().Sum() : BuildingLevels().DefaultIfEmpty().Max(),
            HaveTotalBoughtShipX => Ships().Count(),
            HaveShipXUpgradedOnLevel => Ships().Select(static ship => ship.Level).DefaultIfEmpty().Max(),
            HaveFullyUpgradedShipX => Ships().Count(static ship => ship.Level >= ship.LastLevel),
            HaveFinishedOutpostX => Rows("outpost").Count(static outpost => outpost.Flag("done") && !OutpostsFromTheStart.Contains(outpost.Int("def_id"))),
            HaveFinishedContractorQuestX => Rows("contractor").Sum(static contractor => Math.Max(0, contractor.Int("quest_id") - 1) + contractor.Int("done")),
            _ => 0,
        };

        IEnumerable<JsonView> Rows(string list) => city.Rows(list).Where(row => defId == 0 || row.Int("def_id") == defId);

        IEnumerable<int> BuildingLevels() => Rows("building").Select(static building => building.Int("level"));

        IEnumerable<(int Level, int LastLevel)> Ships() =>
            from ship in Rows("ship").Concat(Rows("museum"))
            where ship.Text("source_type") != SourceType.Subscription
            let definition = rules.GetDefinition<ShipDefinition>(ObjectType.Ship, ship.Int("def_id"), logMissingDefinition: false)
            where definition is not null
            select (PaidLevel(ship, "sailors_level") + (definition.TokenUpgrade ? PaidLevel(ship, "capacity_level") - 1 : 0), definition.TotalLevels);
    }

    /// <summary>An upgrade that was paid at sea counts before the ship is home.</summary>
    private static int PaidLevel(JsonView ship, string key) => Math.Max(ship.Int(key), ship.Int("next_" + key));
}
