/*
 * Checks how a Goal turns a player's state and tasks into a number. The first theory holds one
 * fixed city and one fixed list of tasks against many goal types, adding what the goal finds in
 * the turn to what it finds in each task. The second plays a short script of sendings and recalls,
 * one turn per word, and carries the owned state from turn to turn, because a recall must take
 * back what its voyage added. Both build Turn and World directly on a small rule set, so no server
 * runs.
 */
using System.Text;
using System.Text.Json.Nodes;
using Ostrel.Game.Definitions;
using Ostrel.Game.Server;
using static Ostrel.Game.Definitions.ProgressTypes;

namespace Ostrel.Server.Tests;

/// <summary>One busy day in one city, counted in every way there is.</summary>
public sealed class CountingTests
{
    /// <summary>
    /// Several rows are near misses. Building 3 stands at levels 4, 2 and 0, and the one at 0 does
    /// not count as bought, so 2 are expected. Contractor 7 is at quest 4 and not done, which makes
    /// 3 finished quests; contractor 8 is done with quest 2, so id 0 gives 3 + 2 = 5.
    /// </summary>
    private const string City = """
        {"building":{"item":[{"def_id":3,"level":4},{"def_id":3,"level":2},{"def_id":3,"level":0},{"def_id":1,"level":5}]},
         "ship":{"item":[{"def_id":5,"sailors_level":1,"next_sailors_level":3},{"def_id":5,"sailors_level":3,"source_type":"subscription"},
                         {"def_id":22,"sailors_level":1,"next_sailors_level":2,"capacity_level":2,"next_capacity_level":2}]},
         "museum":{"item":[{"def_id":5,"sailors_level":3},{"def_id":5,"sailors_level":2}]},
         "outpost":{"item":[{"def_id":1,"done":1},{"def_id":7,"done":1},{"def_id":8,"done":0},{"def_id":9,"done":1}]},
         "contractor":{"item":[{"def_id":7,"quest_id":4,"done":0},{"def_id":8,"quest_id":2,"done":1}]}}
        """;

    /// <summary>
    /// Materials 3 and 4 are limited and 1 is not, so the amount from ships for id 0 is 40 + 3 + 20
    /// = 63 and leaves out the 500 of material 1. Record 30 carries rarity 3, so the goal with id
    /// 30 matches the one sending whose deed has that rarity.
    /// </summary>
    private static readonly DefinitionsDatabase Rules = DefinitionsDatabase.Load(
    [
        File("material", """{"def_id":1},{"def_id":3,"limited":1},{"def_id":4,"limited":1}"""),
        File("captain_rarity", """{"def_id":30,"rarity":3}"""),
        File("ship", """
            {"def_id":5,"bounds_max":"1,1,1","levels":{"level":[{"id":1},{"id":2},{"id":3}]}},
            {"def_id":22,"bounds_max":"1,1,1","capacity_levels":{"level":[{"id":1}]}}
            """),
    ]);

    /// <summary>
    /// A row is an action, its request data and the deed, or null where there is none. The crews
    /// add up to 5 + 6 + 7 + 1 + 1 = 20 for the sailors goal, and material 4 comes in as 40 + 3 +
    /// 100 + 100 + 1 = 244. The two queue rows differ only in their id; building 16 expects 1, so
    /// the row with -1 does not count.
    /// </summary>
    private static readonly (string Action, string Data, string? Deed)[] Day =
    [
        ("send_ship_marketplace", """{"dest_id":1}""", """{"crew":5,"rarity":3}"""),
        ("send_ship_marketplace", """{"dest_id":2}""", null),
        ("send_ship_supplier", "{}", null),
        ("send_ship_upgradeable", """{"dest_id":261}""", """{"crew":6,"rarity":1}"""),
        ("send_ship_upgradeable", """{"dest_id":262}""", """{"crew":7}"""),
        ("send_ship_wreck", """{"dest_id":44}""", """{"crew":1}"""),
        ("send_ship_treasure", """{"dest_id":2}""", """{"crew":1}"""),
        ("unload_ship_contractor", "{}", null),
        ("dock_ship_contractor", "{}", """{"object":5}"""),
        ("unload_ship_upgradeable", "{}", """{"object":5,"goods":[{"id":4,"amount":40}]}"""),
        ("unload_ship_wreck", "{}", """{"object":22,"goods":[{"id":1,"amount":500},{"id":4,"amount":3},{"id":3,"amount":20}]}"""),
        ("finish_boat_prod", "{}", """{"goods":[{"id":3,"amount":10}]}"""),
        ("start_boat_prod", "{}", null),
        ("confirm_museum", "{}", """{"goods":[{"id":1,"amount":50}]}"""),
        ("start_building_prod", "{}", """{"object":3}"""),
        ("add_to_production_queue", """{"id":1}""", """{"object":16}"""),
        ("add_to_production_queue", """{"id":-1}""", """{"object":16}"""),
        ("finish_building_prod", "{}", """{"object":3,"goods":[{"id":4,"amount":100}]}"""),
        ("speedup_building_prod", "{}", """{"object":3,"goods":[{"id":4,"amount":100}]}"""),
        ("collect_from_production_queue", "{}", """{"object":16,"goods":[{"id":3,"amount":1}]}"""),
        ("speedup_production_queue", "{}", """{"object":16,"goods":[{"id":3,"amount":1}]}"""),
        ("confirm_barrel", """{"def_id":2}""", """{"goods":[{"id":4,"amount":1}]}"""),
        ("confirm_contractor_quest", """{"def_id":7}""", null),
        ("confirm_contractor_quest", """{"def_id":8}""", null),
        ("confirm_global_contractor_quest", """{"def_id":7}""", null),
        ("confirm_social_contract", "{}", null),
        ("finish_board_contract", """{"slot_id":2}""", null),
    ];

    /// <summary>
    /// Id 0 widens several types to any object: building 3 alone expects 4, its highest level,
    /// while id 0 expects 4 + 2 + 0 + 5 = 11. Other types pay no heed to the id, as the wreck goal
    /// with 9 still counts the sending to 44.
    /// </summary>
    [Theory]
    [InlineData(HaveTotalBoughtBuildingX, 3, 2)]
    [InlineData(HaveBuildingXUpgradedOnLevel, 3, 4)]
    [InlineData(HaveBuildingXUpgradedOnLevel, 0, 11)]
    [InlineData(HaveTotalBoughtShipX, 5, 3)]
    [InlineData(HaveShipXUpgradedOnLevel, 22, 3)]
    [InlineData(HaveFullyUpgradedShipX, 5, 2)]
    [InlineData(HaveFinishedOutpostX, 0, 2)]
    [InlineData(HaveFinishedOutpostX, 8, 0)]
    [InlineData(HaveFinishedContractorQuestX, 7, 3)]
    [InlineData(HaveFinishedContractorQuestX, 0, 5)]
    [InlineData(SendShipToMarketplaceX, 1, 2)]
    [InlineData(SendShipToUpgradeableX, 261, 1)]
    [InlineData(SendShipToUpgradeableX, 0, 3)]
    [InlineData(SendShipToWreckX, 9, 1)]
    [InlineData(SendShipToTreasureX, 9, 1)]
    [InlineData(UseSailorsAmount, 0, 20)]
    [InlineData(UseChargeOfCaptainX, 9, 2)]
    [InlineData(UseAnyCaptainOfRarityX, 30, 1)]
    [InlineData(FinishShipSailAnywhere, 0, 3)]
    [InlineData(CollectTimesAnythingFromShipX, 5, 2)]
    [InlineData(CollectTimesOfMaterialXFromShip, 4, 2)]
    [InlineData(CollectAmountOfMaterialXFromShip, 0, 63)]
    [InlineData(CollectAmountOfMaterialXFromShip, 1, 500)]
    [InlineData(CollectAmountOfMaterialXAnywhere, 4, 244)]
    [InlineData(CollectTimesFromAnyBoat, 0, 1)]
    [InlineData(StartProductionInBuildingX, 16, 1)]
    [InlineData(StartProductionInBuildingX, 0, 3)]
    [InlineData(CollectTimesAnythingFromBuildingX, 0, 6)]
    [InlineData(CollectTimesAnythingFromBuildingX, 16, 2)]
    [InlineData(CollectTimesMaterialXFromAnyBuilding, 4, 2)]
    [InlineData(CollectBarrelX, 1, 1)]
    [InlineData(FinishAnyQuestOfContractorX, 0, 3)]
    [InlineData(FinishAnyQuestOfContractorX, 7, 1)]
    [InlineData(CollectSocialContracts, 0, 1)]
    [InlineData(FinishAnyBoardContract, 0, 1)]
    [InlineData(CollectPrestigePoints, 0, 12)]
    public void AGoalCounts(string type, int objectId, int expected)
    {
        // The day finishes the board contract in slot 2, so the prestige goal expects its 12
        // points and the 5 of slot 1 stay out.
        var owned = JsonNode.Parse("""{"board_contract":{"item":[{"slot_id":1,"prestige_points":5},{"slot_id":2,"prestige_points":12}]}}""")!;
        var turn = new Turn(1, JsonNode.Parse(City)!.Freeze(), owned.Freeze(), new World(new ServerOptions { DataFolder = "" }, 0, static _ => Rules));
        var goal = new Goal(type, objectId);

        var tasks = Day.Select(static done =>
        {
            var data = JsonNode.Parse(done.Data)!;
            // The table holds the action apart, but PlayerTask gets it inside its data, so it is
            // added before the freeze.
            data["action"] = done.Action;
            return new PlayerTask(data.Freeze(), done.Deed is null ? null : Deed.Read(JsonNode.Parse(done.Deed)!.Freeze()));
        });
        // HeldIn is given only the turn, AllIn the turn and one task, so the sum serves goals
        // about state and goals about deeds alike.
        Assert.Equal(expected, goal.HeldIn(turn) + tasks.Sum(task => goal.AllIn(turn, task)));
    }

    /// <summary>"1:8" sends ship 1 to a wreck with eight sailors, "1:back" calls her back, "1:there" is her arrival, and gems bring her "1:home" at once. After each the city is saved.</summary>
    [Theory]
    [InlineData("1:5 1:back 1:8", 8, 8, 1)]
    [InlineData("1:5 1:back 1:3 1:back 2:5", 5, 5, 1)]
    [InlineData("1:5 2:7 1:back 2:back 1:4 2:4 1:there 2:there 1:6", 14, 14, 3)]
    [InlineData("1:5 1:there 1:6 1:back 2:2 1:back 2:there 2:6", 13, 8, 3)]
    [InlineData("1:5 1:home 1:0 1:back 2:6", 11, 6, 2)]
    public void AVoyageThatIsCalledBackIsMadeUpForByWhoeverHasCountedIt(string day, int sailors, int sailorsAfterTheSecondWord, int wrecks)
    {
        var owned = new JsonObject().Freeze();
        // Sailors for a counter that is there from the start, sailors for one that joins at the
        // third word, and voyages to wrecks.
        var counts = new int[3];
        foreach (var (index, word) in day.Split(' ').Index())
        {
            var (ship, deed) = (word.Split(':')[0], word.Split(':')[1]);
            // Any word but back, there and home must be a number of sailors and becomes a sending.
            // Zero is a crew too: "1:0" is a voyage with a deed of 0 sailors.
            var action = deed switch { "back" => "cancel_ship", "there" => "load_ship_wreck", "home" => "speedup_ship", _ => "send_ship_wreck" };
            var task = new PlayerTask(
                new JsonObject { ["action"] = action, ["inst_id"] = int.Parse(ship) }.Freeze(), int.TryParse(deed, out var crew) ? new Deed(Crew: crew) : null);
            var turn = new Turn(1, default, owned, new World(new ServerOptions { DataFolder = "" }, 0, static _ => Rules) { Rules = [new Recalls()] });
            // Counting comes before the Run below, so the goal sees the state as the earlier words
            // left it. In "1:5 1:back 1:8" the 5 that came back are made up for once, and the
            // total is 8, not 13.
            counts[0] += new Goal(UseSailorsAmount).CountIn(turn, task, "medals");
            // This counter must not pay for voyages it has not counted. In the third script it
            // joins at the recalls of 5 and 7, which cost it nothing, and ends at 4 + 4 + 6 = 14.
            counts[1] += index < 2 ? 0 : new Goal(UseSailorsAmount).CountIn(turn, task, "today");
            // Voyages balance as sailors do. The fourth script has four sendings and ends at 3,
            // because the first "1:back" takes one away and the second finds no voyage to call
            // back.
            counts[2] += new Goal(SendShipToWreckX).CountIn(turn, task, "medals");
            turn.Run([task], now: 1);
            // The next word starts from what this turn owned; without this line each recall would
            // be forgotten before it could be made up for.
            owned = turn.Owned.Freeze();
        }

        Assert.Equal([sailors, sailorsAfterTheSecondWord, wrecks], counts);
    }

    /// <summary>
    /// Takes bare records parted by commas and adds the array and its wrapper, so a caller passes
    /// no outer brackets.
    /// </summary>
    private static KeyValuePair<string, ReadOnlyMemory<byte>> File(string name, string records) =>
        new(name + ".json", Encoding.UTF8.GetBytes("{\"items\":{\"item\":[" + records + "]}}"));
}
