using System.Text.Json.Nodes;

namespace Ostrel.Game.Tests;

/// <summary>A player of level 10, whose ships hold 65 tons and 12 sailors as a rule and who needs 1720 experience. Own places have ids from 900.</summary>
public abstract class SeaTest : WorldTest
{
    protected SeaTest()
    {
        Login["level"] = 10;
        Define(ObjectType.LevelUp, """{"def_id":10,"xp":1720,"median_capacity":65,"median_crew":12}""");
    }

    protected static MapModel Map => GameContext.MapModel;

    protected static ContractorsModel Contractors => GameContext.ContractorsModel;

    protected static OutpostsModel Outposts => GameContext.OutpostsModel;

    protected static IEnumerable<MapLocationModel> Everything =>
    [
        .. Map.GetLocations(), .. Contractors.GetContractors(), .. GameContext.GlobalContractorsModel.GetContractors(),
        .. Outposts.GetOutposts(), .. Outposts.GetShiptreasures(),
    ];

    protected static MapLocationModel? Find(string kind, int id) =>
        Everything.SingleOrDefault(place => place.ObjectType.ToString() == kind && place.UniqueId == id);

    protected static string Text(IEnumerable<IReward> rewards) => string.Join(", ", rewards.Select(reward => $"{reward.ObjectType} {reward.DefId}: {reward.Amount}"));

    protected void Have(string key, string rows) => Login[key] = JsonNode.Parse($$"""{"item":[{{rows}}]}""");

    /// <summary>A place of any kind that is sound, with further keys.</summary>
    protected void DefinePlace(string kind, int id, string more = "") => Define(ObjectType.From(kind)!, $$$"""
        {"def_id":{{{id}}},"type":"static","crew":5,"quest_count":1,"quests":{"quest":[{"objective_type_id":"material","objective_def_id":4,"amount":10}]},
         "objectives":{"objective":[{"id":1,"object_type":"sailor","koef_min":1,"koef_max":1,"material_offset":1}]},"milestones":{"milestone":[{"id":1,"amount":1}]}
         {{{(more.Length > 0 ? "," : "")}}}{{{more}}}}
        """);

    /// <summary>Sends the first ship, and lets it come home and be unloaded.</summary>
    protected void Sail(Func<ShipModel, SendShipCommand> send)
    {
        var ship = GameContext.VesselsModel.GetShip(1)!;
        send(ship).Execute();
        Wait(ship.TravelTime + 30);
        new ClaimShipCargoCommand(ship.Cargo).Execute();
    }
}
