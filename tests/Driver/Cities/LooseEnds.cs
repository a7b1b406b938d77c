/*
 * Roughens a city by passing it through a row of small changes, each applied or skipped by a draw
 * from the seed. Every step takes a city and returns one, and most only record work that runs when
 * the city is written. Edits run after the plan and the default flags, so they win over both.
 */
using System.Text.Json.Nodes;

namespace Ostrel.Tests;

/// <summary>A planned city is well off and has nothing waiting. These are what weeks of play leave behind.</summary>
public static class LooseEnds
{
    private const int PassTickets = 49, FirstDayOfThePass = 15, LastDayOfThePass = 18, OlderCaptain = 3;

    /// <summary>
    /// All entries draw from one Random, so adding, removing or moving one changes what a given
    /// seed produces. Upper bounds are exclusive: Next(3) gives 0 to 2 gems, and Next(6, 10) gives
    /// tiers 6 to 9.
    /// </summary>
    private static readonly Func<City, Random, City>[] All =
    [
        static (city, _) => city.WithSailors(0),
        static (city, random) => city.With(Material.Gem, random.Next(3)).With(Material.Coin, random.Next(100)),
        static (city, _) => city.WithEveryBerthTaken(),
        static (city, random) => city.Day is >= FirstDayOfThePass and <= LastDayOfThePass ? WithPass(city, claimedTiers: random.Next(6, 10)) : city,
        static (city, _) => city.Edit(static saved => (saved["owned"]!["tester_greeted"], saved["owned"]!["rated"]) = (false, false)),
        static (city, _) => city.WithRow("captain", new { inst_id = 1, def_id = OlderCaptain, charges = 3, bonus_amount = 30, source_type = SourceType.Shop })
            .Edit(static saved => saved["ai_captain"] = 2),
        static (city, _) => city.Edit(static saved => saved["owned"]!["neighbour_helped"] = 1),
        static (city, random) => WithMilestones(city, points: random.Next(260)),
    ];

    /// <summary>Each of them by the toss of a coin.</summary>
    public static City WithLooseEnds(this City city, int seed)
    {
        var random = new Random(seed);
        // The coin is tossed first; a skipped entry draws no further numbers.
        return All.Aggregate(city, (city, add) => random.Next(2) == 0 ? add(city, random) : city);
    }

    /// <summary>Its eighth tier gives a tester a captain, its tenth anyone a ship.</summary>
    private static City WithPass(City city, int claimedTiers) =>
        city.With(PassTickets, 4000).WithRow("battlepass", new { def_id = 1, claimed_standard_tier = claimedTiers, claimed_extra_tier = claimedTiers });

    private static City WithMilestones(City city, int points) => city.Edit(saved =>
    {
        var governor = CityPlan.Get<GlobalContractorDefinition>(ObjectType.GlobalContractor, 1);
        // Runs at writing, when the plan's level is already in place. A missing level compares as
        // false, and a player exactly at the required level gets nothing either.
        if ((int?)saved["level"] > governor.ReqPlayerLevel)
        {
            var row = SavedRows.Row(new { def_id = governor.DefId, progress = points, player_level = governor.ReqPlayerLevel });
            saved["global_contractor"] = new JsonObject { ["item"] = new JsonObject { ["governor"] = row } };
        }
    });
}
