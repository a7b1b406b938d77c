/*
 * Prepares the world that fleet tests share: definitions for ships and places, and the login data
 * of a player who can reach them. The constructor fills both before the game starts; a derived
 * class or a test may then add or replace rows and start the game itself. The properties read
 * GameContext on each use, so they need a started game and follow a restart. The helpers below
 * change the login data, hand out captains, claim cargo or move the time.
 */
using System.Text.Json.Nodes;

namespace Ostrel.Game.Tests;

/// <summary>
/// A player of level 10 with one ship of 100 tons at the quay, and one place of every kind. Each asks for 4 sailors and is 5000 seconds
/// away, there and back, which is worth 34 experience.
/// </summary>
public abstract class FleetTest : WorldTest
{
    /// <summary>The id of the ship's type and of every place.</summary>
    protected const int Own = 900;
    /// <summary>
    /// Travel, Crew and Own are repeated as plain numbers in Place and in the rows of the
    /// constructor, so a change here must be made there too.
    /// </summary>
    protected const int Travel = 5000;
    protected const int Crew = 4;
    protected const int Stock = 1000;
    protected const int Pool = 500;

    private const int Lighthouse = 10;
    /// <summary>
    /// The inside of a JSON object without its braces, so that each kind of place can add its own
    /// keys. The definitions in the constructor put the outer braces around it.
    /// </summary>
    private const string Place = """ "def_id":900,"sailors":4,"travel_time":5000,"speedupable":1,"points":"0,0,9,9","controls":"5,5" """;
    private const string Chest = """ "sailors":4,"rewards":[{"type":"material","id":5,"amount":70},{"type":"xp","id":0,"amount":6}] """;

    protected FleetTest()
    {
        // The definitions come with one id for the ship and the places, which works because they
        // are looked up by kind and id together.
        DefineShip(Own, slots: 1);
        Define(ObjectType.Contractor, $$$"""
            {{{{Place}}},"type":"static","quest_count":2,"quests":{"quest":[
              {"id":1,"objective_type_id":"material","objective_def_id":4,"amount":300,"material_koef":1},
              {"id":2,"objective_type_id":"sailor","amount":30,"material_koef":1}]}}
            """);
        Define(ObjectType.GlobalContractor, $$$"""
            {{{{Place}}},"objective_amount":25,"milestone_count":1,"milestones":{"milestone":[{"id":1,"amount":30}]},"objectives":{"objective":[
              {"id":1,"object_def_id":4,"object_type":"material","material_koef":1,"koef_min":1,"koef_max":2,"material_offset":10}]}}
            """);
        Define(ObjectType.EndlessContractor, $"{{{Place}}}");
        Define(ObjectType.Outpost, $$"""{{{Place}},"type":"static","crew":30}""");
        Define(ObjectType.SocialContractor, $$"""{{{Place}},"enabled":1}""");
        Define(ObjectType.Shiptreasure, $$"""{{{Place}},"ui_chest_def_id":4}""");
        Define(ObjectType.Shipwreck, $$$"""{{{{Place}}},"enabled":1,"spots":{"spot":[{"points":"0,0,9,9","controls":"5,5"}]}}""");
        Define(ObjectType.Supplier, $$$"""
            {{{{Place}}},"materials":{"material":[{"id":2,"output_id":5,"output_type":"material","material_koef":1,"travel_time":5000}]}}
            """);
        // Level 1 has the crew and travel time of the other places. Level 2 differs in both, so a
        // test can see which level was used.
        Define(ObjectType.Upgradeable, $$$"""
            {{{{Place}}},"material_id":5,"max_level":2,"levels":{"level":[
              {"id":1,"sailors":4,"travel_time":5000,"material_koef":1,"amount":600},{"id":2,"sailors":9,"travel_time":9000,"material_koef":1,"amount":900}]}}
            """);
        Define(ObjectType.Refresheable, $$"""{{{Place}},"material_id":5,"material_koef":1,"refresh_time":99999999}""");
        DefineDealer("""{"id":2,"type":"material","type_def_id":4,"amount":100}""");

        Login["level"] = 10;
        Login["sailors"] = Pool;
        Login["ship_slot_max"] = 3;
        Login["ai_ship"] = 40;
        AddBuilding(Lighthouse);
        // Material 4 is what contractors, the dealer and the ship's upgrade ask for. Material 5,
        // which chests and trades give, has no row, so the player starts without it.
        SetRows("material", $$"""{"def_id":2,"amount":20},{"def_id":3,"amount":{{Stock}}},{"def_id":4,"amount":{{Stock}}}""");
        SetRows("ship", ShipRow(1));
        // Outpost 900 has no done mark and still needs its crew of 30, unlike the two before it.
        SetRows("outpost", """{"def_id":1,"done":1},{"def_id":1333,"done":1},{"def_id":900,"required_crew":30,"player_level":10}""");
        SetRows("wreck", $$"""{"inst_id":77,"def_id":900,{{Chest}}}""");
        SetRows("treasure", $$"""{"def_id":900,{{Chest}}}""");
        SetRows("social_contract", """{"inst_id":55,"def_id":900,"amount":300,"material_id":4,"material_koef":1,"sailors":4,"activate":1}""");
        SetRows("endless_contractor", """
            {"def_id":900,"current_objective_id":3,"objectives":[{"inst_id":3,"requirements":{"requirement":[
              {"slot_id":2,"material_koef":1,"requirement_amount":300,"requirement_object_def_id":4,"requirement_type":"material","sailors":4}]}}]}
            """);
        // Here "item" is an object keyed by id, not a list, so SetRows cannot write it.
        Login["global_contractor"] = JsonNode.Parse("""
            {"item":{"900":{"def_id":900,"used_slots":1,"player_level":10,"objectives":{"item":[
              {"objective_type":"material","objective_def_id":4,"quest_id":1,"objective_amount":300,"sailors":4,"material_koef":1}]}}}}
            """);
    }

    protected static VesselsModel Fleet => GameContext.VesselsModel;

    protected static ShipModel Ship => Fleet.GetShip(1)!;

    protected static double Sailors => GameContext.SailorsModel.SailorsCount;

    protected static double Xp => GameContext.PlayerModel.Xp;

    protected static ContractorModel Contractor => GameContext.ContractorsModel.GetContractor(Own)!;

    /// <summary>
    /// A missing place comes back as null in spite of the return type, because a null passes the
    /// cast; a place of another type throws.
    /// </summary>
    protected static T PlaceOf<T>(ObjectType kind, int id = Own)
        where T : MapLocationModel => (T)GameContext.MapModel.GetLocation(id, kind)!;

    /// <summary>
    /// The text in more follows the last key directly, so it has to begin with a comma.
    /// </summary>
    protected static string ShipRow(int id, string more = "") => $$"""{"inst_id":{{id}},"def_id":900,"source_type":"shop","activated":1{{more}}}""";

    /// <summary>What a window does when the player takes a cargo.</summary>
    protected static void Claim(ShipModel ship)
    {
        var cargo = ship.Cargo!;
        // Wrecks and treasures are unloaded by a command of their own, and the return keeps the
        // cargo from being claimed a second time.
        if (cargo.MapLocation is SalvageModel)
        {
            new UnloadWreckAndTreasureCommand(cargo).Execute();
            return;
        }
        new ClaimShipCargoCommand(cargo).Execute();
    }

    protected static void SendToContractor(ShipModel ship) => new ContractorSendShipCommand(ship, Contractor, 80, Crew).Execute();

    /// <summary>
    /// The ship starts at level 1 with room for 100 and gets 150 at level 2. The slots are left to
    /// the caller, for tests about how many ships fit.
    /// </summary>
    protected void DefineShip(int defId, int slots) => Define(ObjectType.Ship, $$$"""
        {"def_id":{{{defId}}},"bounds_max":"1,1,1","slot_usage":{{{slots}}},"start_level":1,"max_count":9,"museum_xp":11,"levels":{"level":[
          {"id":1,"capacity":100,"sailors":6,"xp":7,"gem_price":5,"materials":{"material":[{"id":4,"amount":60}]}},{"id":2,"capacity":150,"sailors":8}]}}
        """);

    /// <summary>
    /// The trade itself asks for 100 of material 4. The argument holds the JSON objects of its
    /// inputs list, separated by commas if there are several.
    /// </summary>
    protected void DefineDealer(string input) => Define(ObjectType.Dealer, $$$"""
        {{{{Place}}},"trades":{"trade":[{"id":7,"output_id":5,"output_type":"material","input_id":4,"input_type":"material","input_amount":100,"inputs":{"input":[{{{input}}}]}}]}}
        """);

    /// <summary>
    /// Needs a started game, because it sets the captain on the live ship. The bonus amount goes
    /// into the model, while the record holds just the kind of bonus.
    /// </summary>
    protected void GiveCaptain(string bonus, int amount)
    {
        Define(ObjectType.Captain, $$"""{"def_id":900,"bonus_type":"{{bonus}}"}""");
        Ship.Captain = new CaptainModel(Rules.GetDefinition<CaptainDefinition>(ObjectType.Captain, Own)!, 1, 5, Now, amount, null);
    }

    protected void GiveCaptainNew(string bonus, int amount)
    {
        // Unlike GiveCaptain, the amount stands in the record under level 1, so the model is given
        // Level 1 to find it.
        Define(ObjectType.CaptainNew, $$$"""{"def_id":900,"rarity":1,"bonus_type":"{{{bonus}}}","levels":{"level":[{"id":1,"bonus_amount":{{{amount}}}}]}}""");
        Ship.CaptainNew = new CaptainNewModel(Rules.GetDefinition<CaptainNewDefinition>(ObjectType.CaptainNew, Own)!) { Level = 1 };
    }

    /// <summary>
    /// Replaces the whole list under the key, so rows set earlier, also those of the constructor,
    /// are gone unless repeated.
    /// </summary>
    protected void SetRows(string key, string rows) => Login[key] = JsonNode.Parse($$"""{"item":[{{rows}}]}""");

    protected void AddBuilding(int defId)
    {
        var rows = Login["building"]!["item"]!.AsArray();
        // The count is taken before the row is added. With 3 buildings the new one gets id 4 and
        // grid_x 20 + 5 * 3 = 35, which keeps it clear of others added here.
        rows.Add(JsonNode.Parse($$"""{"inst_id":{{rows.Count + 1}},"def_id":{{defId}},"level":1,"grid_x":{{20 + 5 * rows.Count}},"grid_y":30}"""));
        // The count now includes the new row, so this is one above the id just given: 5 in the
        // same example.
        Login["ai_building"] = rows.Count + 1;
    }

    /// <summary>Lets the time come to a server second: second by second at both ends, where ships move in the harbour, and in one leap between.</summary>
    protected void WaitUntil(int time)
    {
        const int InHarbour = 20;
        // The smaller of the two keeps a short wait from running past its goal. For 5000 seconds
        // the steps are 20, a leap of 4960, and 20.
        Wait(Math.Min(InHarbour, time - Now));
        if (time - Now > InHarbour)
            PassSeconds(time - Now - InHarbour);
        // At most 20 seconds are left here. For a wait of 30 there is no leap, and this covers the
        // last 10.
        Wait(time - Now);
    }
}
