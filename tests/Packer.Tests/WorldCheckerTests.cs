/*
 * Checks the rules for game definitions by feeding small JSON worlds to WorldChecker and
 * HuntMapChecker and comparing the faults they report. The first theory adds to a base world built
 * from the constants, which must be free of faults by itself, so that what is reported comes from
 * the added record. The two hunt theories build a map on their own, without that base. All three
 * go through Load, which wraps the records as definition files, and gather the reported texts in a
 * list through a callback.
 */
using System.Text;
using Ostrel.Game.Definitions;
using Xunit;

namespace Ostrel.Packer.Tests;

public sealed class WorldCheckerTests
{
    /// <summary>
    /// The hall's one level lists buildings 3 and 7. Cases therefore use number 3 for a building
    /// that may be built, Pier is 7, and the case with number 2 expects the fault that the hall
    /// does not list it.
    /// </summary>
    private const string Hall = """{"def_id": 1, "type": "townhall", "hide": 1, "levels": {"level": [{"id": 1, "slots": {"slot": [{"type": "building", "id": 3, "amount": 1}, {"type": "building", "id": 7, "amount": 1}]}}]}}""";
    /// <summary>
    /// Turns 4 of material 3 into 9 of material 4. The case with static contracts rests on these
    /// numbers: it pays 20 for 10 of material 4 and 50 for 10 of material 3, so goods worth 4 x 5 =
    /// 20 become goods worth 9 x 2 = 18, and the production is expected to bring less than it
    /// takes.
    /// </summary>
    private const string Pier = """{"def_id": 7, "type": "small_workshop", "levels": {"level": [{"id": 1, "gem_price": 1, "prod_outputs": {"prod_output": [{"id": 1, "material_id": 4, "amount": 9, "time": 1, "inputs": {"input": [{"id": 3, "amount": 4}]}}]}}]}}""";
    /// <summary>
    /// Brings material 3, which Pier needs, and itself needs building 7, which is Pier. That is no
    /// dead end, because Pier is paid for with a gem and not with a material.
    /// </summary>
    private const string Boat = """{"def_id": 1, "bounds_max": "1,1,1", "req_type": "building", "req_id": 7, "prices": {"price": []}, "levels": {"level": [{"id": 1, "output_id": 3}]}}""";
    /// <summary>
    /// The only ship unless a case adds one, with 5 sailors. So an outpost for 6 sailors is
    /// expected to be out of reach, and so is one for 5 that has two slots.
    /// </summary>
    private const string Sloop = """{"def_id": 1, "bounds_max": "1,1,1", "levels": {"level": [{"id": 1, "sailors": 5, "gem_price": 1}]}}""";
    private const string Source = """{"def_id": 5, "sailors": 5, "material_id": 4, "levels": {"level": [{"id": 1, "sailors": 5}]}}""";
    /// <summary>
    /// Runs from 100 to 200 and lists outpost 9, so the cases about times use that number. An
    /// unlock_time of 200 or an end_time of 100 leaves no time between opening and end, and a fault
    /// is expected; 150 to 200 passes.
    /// </summary>
    private const string Feast = """{"def_id": 1, "start_time": 100, "end_time": 200, "outposts": "9", "contractors": "", "upgradeables": "", "dealers": "", "treasures": "", "global_contractors": "", "crossroads": "", "suppliers": "", "endless_contractors": ""}""";

    /// <summary>
    /// Each case names a definition file, the record or records to add to it, and the one fault
    /// expected, or null for none. Output is compared by time and not by amount: 5 in 10 is 0.5 and
    /// 9 in 20 is 0.45, so the building that makes more at level 2 is still the worse one, and for
    /// the source 3 / 160 is below 2 / 100. A null case shows a record close to a faulty one that
    /// must pass, such as the chest with "max_level": -1.
    /// </summary>
    [Theory]
    [InlineData("quest", """{"def_id": 1, "tasks": {"task": [{"def_id": 6, "progress_type": "videoadd"}]}}""", "task 6: nobody counts \"videoadd\"")]
    [InlineData("quest", """{"def_id": 1, "tasks": {"task": [{"def_id": 6, "progress_type": "send_ship_to_marketplace_x"}]}}""", "task 6: its text needs marketplace 0, which does not exist")]
    [InlineData("achievement", """{"def_id": 1, "action": "collect_stamps"}""", "nobody counts \"collect_stamps\"")]
    [InlineData("building", """{"def_id": 3, "levels": {"level": [{"id": 1, "gem_price": 1, "prod_outputs": {"prod_output": [{"id": 1, "material_id": 4, "amount": 1, "time": 1, "inputs": {"input": [{"id": 6}]}}]}}]}}""", "nobody can ever get what production 1 needs")]
    [InlineData("building", """{"def_id": 3, "levels": {"level": [{"id": 1, "gem_price": 1, "prod_outputs": {"prod_output": [{"id": 1, "material_id": 4, "amount": 1}]}}]}}""", "production 1 makes nothing or takes no time")]
    [InlineData("building", """{"def_id": 3, "levels": {"level": [{"id": 1}]}}""", "level 1 costs nothing")]
    [InlineData("building", """{"def_id": 3, "levels": {"level": [{"id": 1, "gem_price": 1, "prod_outputs": {"prod_output": [{"id": 1, "material_id": 4, "amount": 5, "time": 10}]}}, {"id": 2, "gem_price": 1, "prod_outputs": {"prod_output": [{"id": 1, "material_id": 4, "amount": 9, "time": 20}]}}]}}""", "production 1 makes less an hour at level 2 than before")]
    [InlineData("boat", """{"def_id": 2, "bounds_max": "1,1,1", "prices": {"price": []}, "levels": {"level": [{"id": 1, "output_amount": 5, "turn_time": 20}, {"id": 2, "output_amount": 9, "turn_time": 60}]}}""", "level 2 catches less an hour than level 1")]
    [InlineData("building", """{"def_id": 3, "levels": {"level": [{"id": 1, "gem_price": 1, "req_type": "building", "req_id": 1, "req_level": 2}]}}""", "level 1 can never be built")]
    [InlineData("building", """{"def_id": 2, "levels": {"level": [{"id": 1, "gem_price": 1}]}}""", "the town hall's last level does not list it under \"slots\"")]
    [InlineData("ship", """{"def_id": 2, "bounds_max": "1,1,1", "levels": {"level": [{"id": 1}]}}""", "level 1 costs nothing")]
    [InlineData("ship", """{"def_id": 2, "bounds_max": "1,1,1", "levels": {"level": [{"id": 1, "gem_price": 90}, {"id": 2, "gem_price": 25}, {"id": 3, "gem_price": 15}]}}""", "level 3 costs fewer gems than level 2")]
    [InlineData("ship_stats_calculation", """{"def_id": 2, "levels": {"level": [{"id": 1, "costs": {"cost": [{"calculation_type": "event_ship_cost"}]}}, {"id": 2, "costs": {"cost": [{"calculation_type": "event_ship_cost"}]}}]}}""", "level 2 costs nothing once the event is over")]
    [InlineData("product", """{"def_id": 2, "rewards": {"reward": [{"id": 2, "amount": 80, "price_bonus": 5}]}}""", "a \"price_bonus\" is never given: put it into the amount")]
    [InlineData("outpost", """{"def_id": 2, "sailors": 6}""", "nobody can ever get there: it takes 6 sailors, ships for level 0 have 5 at most")]
    [InlineData("outpost", """{"def_id": 2, "required_locations": {"location": [{"type": "outpost", "ids": "3"}]}}""", "nobody can ever get there: outpost 3 comes first")]
    [InlineData("outpost", """{"def_id": 3}, {"def_id": 2, "required_locations": {"location": [{"type": "outpost", "ids": "3"}]}}""", "nobody can ever get there: outpost 3 does not list it under \"unlocked_locations\"")]
    [InlineData("outpost", """{"def_id": 2, "required_one": {"location": [{"type": "outpost", "ids": "3,4"}]}}""", "nobody can ever get there: outpost 3 comes first")]
    [InlineData("outpost", """{"def_id": 4, "unlocked_locations": {"location": [{"type": "outpost", "ids": "2"}]}}, {"def_id": 2, "required_one": {"location": [{"type": "outpost", "ids": "3,4"}]}}""", null)]
    [InlineData("contractor", """{"def_id": 3, "unlocked_locations": {"location": [{"type": "contractor", "ids": "2"}]}}, {"def_id": 2, "contractor_id": 3}""", "it would be there from the start: only \"required_locations\" holds back a place of this kind")]
    [InlineData("outpost", """{"def_id": 2, "sailors": 5, "slots": 2}""", "nobody can ever get there: it takes 5 sailors, ships for level 0 have 0 at most")]
    [InlineData("outpost", """{"def_id": 2, "req_level": 3}""", "it opens at level 3, the last one is 2")]
    [InlineData("outpost", """{"def_id": 2, "event_id": 1}""", "event 1 does not list it, so it would neither come nor go with it")]
    [InlineData("outpost", """{"def_id": 9}""", "event 1 lists it, but it has another \"event_id\"")]
    [InlineData("outpost", """{"def_id": 9, "event_id": 1, "unlock_time": 200}""", "it is over before it opens")]
    [InlineData("outpost", """{"def_id": 9, "event_id": 1, "end_time": 100}""", "it is over before it opens")]
    [InlineData("outpost", """{"def_id": 9, "event_id": 1, "unhide_time": 150, "end_time": 200}""", null)]
    [InlineData("quest", """{"def_id": 1, "tasks": {"task": [{"def_id": 6, "progress_type": "collect_times_anything_from_building_x", "object_id": 1}]}}""", "task 6: its text needs a product, and building 1 has none")]
    [InlineData("upgradeable", """{"def_id": 2, "depletable": 1, "max_level": 2, "levels": {"level": [{"travel_time": 60}, {"travel_time": 60}]}}""", "a source that is used up can be confirmed only once: give it one level")]
    [InlineData("upgradeable", """{"def_id": 2, "req_level": 2, "max_level": 3, "levels": {"level": [{"travel_time": 50, "material_koef": 1}, {"travel_time": 100, "material_koef": 2}, {"travel_time": 150, "material_koef": 3}]}}""", "a trip takes less than a minute at level 1")]
    [InlineData("upgradeable", """{"def_id": 2, "max_level": 3, "levels": {"level": [{"travel_time": 10, "material_koef": 2}, {"travel_time": 100, "material_koef": 2}, {"travel_time": 160, "material_koef": 3}]}}""", "level 3 brings less an hour than level 2")]
    [InlineData("contractor", """{"def_id": 2, "quest_count": 3, "quests": {"quest": [{"text_loc": "HELLO"}, {"text_loc": "BYE"}, {"text_loc": "HELLO"}]}}""", "contracts 1, 3 say the same")]
    [InlineData("contractor", """{"def_id": 2, "quest_count": 1, "quests": {"quest": [{"objective_type_id": "material", "objective_def_id": 9}]}}""", "it asks for material 9, which nobody can have at level 1")]
    [InlineData("contractor", """{"def_id": 2, "type": "static", "quest_count": 2, "quests": {"quest": [{"amount": 10, "objective_type_id": "material", "objective_def_id": 4, "rewards": {"reward": [{"type": "material", "id": 1, "amount": 20}]}}, {"amount": 10, "objective_type_id": "material", "objective_def_id": 3, "rewards": {"reward": [{"type": "material", "id": 1, "amount": 50}]}}]}}""", "production 1 brings less than it takes")]
    [InlineData("personal_guide", """{"def_id": 1, "tasks": {"task": [{"id": 1, "speeches": {"speech": [{"loca": "trigger"}, {"loca": "HELLO"}]}}]}}""", "task 1 does not end with a step of the player")]
    [InlineData("personal_guide", """{"def_id": 1, "tasks": {"task": []}}, {"def_id": 2, "tasks": {"task": [{"id": 9}]}}""", "task 9 has no speeches, neither here nor in the first guide")]
    [InlineData("personal_guide", """{"def_id": 1, "tasks": {"task": [{"id": 1, "req_task_id": 2, "speeches": {"speech": [{"loca": "trigger"}]}}]}}""", "task 1 waits for task 2, which does not exist")]
    [InlineData("personal_guide", """{"def_id": 1, "tasks": {"task": [{"id": 1, "type": "CREW", "speeches": {"speech": [{"loca": "trigger"}]}}]}}, {"def_id": 2, "tasks": {"task": []}}""", "it has no CREW, which another guide teaches")]
    [InlineData("personal_guide", """{"def_id": 1, "tasks": {"task": [{"id": 1, "type": "CREW", "speeches": {"speech": [{"loca": "trigger"}]}}]}}, {"def_id": 2, "tasks": {"task": [{"id": 1, "type": "CREW_NSF", "speeches": {"speech": [{"loca": "trigger"}]}}]}}""", null)]
    [InlineData("chest", """{"def_id": 2, "rewards": {"reward": [{"type": "material", "id": 4, "amount": 1}]}}""", "a reward is for players of no level; without an upper level write \"max_level\": -1")]
    [InlineData("chest", """{"def_id": 2, "rewards": {"reward": [{"type": "material", "id": 4, "amount": 1, "max_level": -1}]}}""", null)]
    [InlineData("building", """{"def_id": 3, "levels": {"level": [{"id": 1, "materials": {"material": [{"id": 4, "amount": 9}]}}]}}""", null)]
    public void What_no_player_could_ever_have_is_a_mistake(string file, string record, string? fault)
    {
        // Built anew for each case, as the next line changes it. The two levelup records make 2
        // the last level, which the case with "req_level": 3 counts on.
        Dictionary<string, string> files = new() { ["building"] = $"{Hall}, {Pier}", ["boat"] = Boat, ["ship"] = Sloop, ["upgradeable"] = Source, ["event"] = Feast, ["levelup"] = """{"def_id": 1}, {"def_id": 2}""" };
        // A record for a file of the base world goes behind the one already there, which keeps
        // that world whole; for another file, such as "quest", it is the whole list.
        files[file] = files.TryGetValue(file, out string? others) ? $"{others}, {record}" : record;
        var faults = new List<string>();

        // The callback drops its first argument, so the tests hold the checker to the text of a
        // fault only.
        new WorldChecker(Load(files), (_, what) => faults.Add(what)).Check();

        // The whole list is compared, so a second fault beside the expected one fails the case
        // too.
        Assert.Equal(fault is null ? [] : [fault], faults);
    }

    /// <summary>
    /// The map starts with 3 of the material that a move uses up and has no quests or shop to add
    /// to it, hence the 3 in the third case's message against a need of 4. x and y place the single
    /// chest; only the last case moves the second island.
    /// </summary>
    [Theory]
    [InlineData(4, 3, null)] // in the open
    [InlineData(1, 4, "no ship reaches the chest at 1, 4")] // behind the beach
    [InlineData(5, 8, "opening all chests costs 4 of fuel, the map, its quests and its shop give 3")]
    [InlineData(4, 3, "the island at 2, 4 leaves the board or lies on another", 4)]
    public void Chests_of_a_hunt_lie_within_reach(int x, int y, string? fault, int secondIslandY = 5)
    {
        // Land 1 is 1 wide and 2 high. Islands at y 3 and y 5 touch but share no tile; with the
        // second at y 4 they overlap in one row, which is the fault of the last case.
        Dictionary<string, string> files = new()
        {
            ["tilemap_land_properties"] = """{"def_id": 1, "tile_size_x": 1, "tile_size_y": 2}""",
            ["tilemap"] = $$$"""{"def_id": 1, "size": 10, "start_position_x": 4, "start_position_y": 4, "movement_material_id": 50, "movement_material_amount": 1, "init_materials": {"init_material": [{"material_id": 50, "amount": 3}]}, "placed_lands": {"placed_land": [{"land_def_id": 1, "x": 2, "y": 3}, {"land_def_id": 1, "x": 2, "y": {{{secondIslandY}}}}]}, "placed_chestsets": {"placed_chestset": [{"chestset_def_id": 1, "x": {{{x}}}, "y": {{{y}}}}]}}""",
        };
        var faults = new List<string>();
        HuntMapChecker.Check(Load(files), (_, what) => faults.Add(what));
        Assert.Equal(fault is null ? [] : [fault], faults);
    }

    /// <summary>
    /// A quest must have a known condition that can be met on this map: chest set 1 is placed
    /// there, set 2 is not, and "dig" is expected to be refused.
    /// </summary>
    [Theory]
    [InlineData("move", 0, true)]
    [InlineData("open_chest", 1, true)]
    [InlineData("open_chest", 2, false)]
    [InlineData("dig", 0, false)]
    public void Quests_of_a_hunt_can_be_finished(string type, int chestset, bool sound)
    {
        string quest = $$$"""{"condition_type": "{{{type}}}", "condition_specification_id": {{{chestset}}}, "levels": {"level": [{"total_requirement_amount": 1}]}}""";
        // Three dollar signs make three braces a hole, so that the pairs of closing braces in this
        // JSON stay plain text.
        string map = $$$"""{"def_id": 1, "size": 10, "start_position_x": 4, "start_position_y": 4, "placed_chestsets": {"placed_chestset": [{"chestset_def_id": 1, "x": 4, "y": 5}]}, "quests": {"quest": [{{{quest}}}]}}""";
        var faults = new List<string>();
        HuntMapChecker.Check(Load(new() { ["tilemap"] = map }), (_, what) => faults.Add(what));
        // Only whether there is a fault counts here, not its wording.
        Assert.Equal(sound, faults.Count == 0);
    }

    /// <summary>
    /// Turns each entry into a file: the key "boat" becomes "boat.json", and its records, already
    /// joined by commas, become the list under items and item. Without the cast,
    /// KeyValuePair.Create would infer a byte array as the type of the value.
    /// </summary>
    private static DefinitionsDatabase Load(Dictionary<string, string> files) => DefinitionsDatabase.Load(
        files.Select(f => KeyValuePair.Create(f.Key + ".json", (ReadOnlyMemory<byte>)Encoding.UTF8.GetBytes("{\"items\": {\"item\": [" + f.Value + "]}}"))));
}
