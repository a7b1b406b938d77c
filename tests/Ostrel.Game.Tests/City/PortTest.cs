using System.Text.Json.Nodes;

namespace Ostrel.Game.Tests;

/// <summary>A player of level 20 with a rich stock and a town hall of level 6.</summary>
public abstract class PortTest : WorldTest
{
    protected const int TownHall = 1, Shipyard = 2, Sawmill = 3, Quarry = 5, Tavern = 6, Pier = 7, House = 9, Lighthouse = 10, Museum = 12, Bakery = 16;
    protected const int Flour = 42, Biscuits = 45;
    protected const int Plenty = 1_000_000;

    protected PortTest()
    {
        Login["level"] = 20;
        Login["building"]!["item"]![0]!["level"] = 6;
        Login["material"] = JsonNode.Parse(Rows([.. new[] { 1, 2, 3, 4, 5, 6, 33, 42, 43, 44 }.Select(id => $$"""{"def_id":{{id}},"amount":{{Plenty}}}""")]));
    }

    protected static BuildablesModel City => GameContext.BuildablesModel;

    protected static string Rows(params string[] rows) => $$"""{"item":[{{string.Join(',', rows)}}]}""";

    /// <summary>The first of a definition, which is a built one if there is any.</summary>
    protected static BuildingModel Building(int defId) => City.Buildings.First(building => building.DefId == defId);

    protected static ProductionQueue BakeryQueue => City.GetProductionQueue(Building(Bakery).ObjectId)!;

    protected static double Gained(int material) => Amount(material) - Plenty;

    protected static void Empty(int material) => Give(material, -Amount(material));

    protected static BuildingUpgradeStartCommand Upgrade(BuildingModel building, bool forGems = false)
    {
        var next = building.Definition.GetLevelDefinition(int.MaxValue, building.Level + 1);
        return new(building, new UpgradeBuildingDTO { MaterialPrice = next?.Price.MaterialPrice ?? [], GemPrice = next?.GemPrice ?? 0 }, forGems);
    }

    protected static StartBuildingProductionCommand Produce(BuildingModel factory, int id = 1) =>
        new(factory, factory.LevelDefinition!.GetProductionById(id)!);

    protected static AddProductionToQueueCommand Bake(int recipe = 1) => new(Building(Bakery).ObjectId, City.GetRecipe(recipe)!);

    /// <summary>Puts a building from the shop on the grid, unpaid.</summary>
    protected static BuildingModel PickFromShop(int defId, int tileX, int tileY) =>
        City.AddBuilding(defId, 1, tileX, tileY, BuildingModel.NewBuildingId, productionId: 1, visualNumero: 1, dispatchAdded: true)!;

    /// <summary>Before the start: a building at its usual spot; its id is 100 more than its definition's.</summary>
    protected void Have(int defId, int level = 1, string more = "")
    {
        var spot = Rules.GetDefinition<BuildingDefinition>(ObjectType.Building, defId)!.DefaultPositions is [var first, ..] ? first : default;
        HaveRow($$"""{"inst_id":{{100 + defId}},"def_id":{{defId}},"level":{{level}},"grid_x":{{spot.X}},"grid_y":{{spot.Y}}{{more}}}""");
    }

    protected void HaveRow(string row) => Login["building"]!["item"]!.AsArray().Add(JsonNode.Parse(row));

    /// <summary>Before the start: a town hall that calls for no ruins, so that the ground is free.</summary>
    protected void HaveNoRuins() => Define(ObjectType.Building, BuildingRecord(TownHall, 4, """{"id":6}""", "townhall"));

    protected static string BuildingRecord(int defId, int size, string levels, string type = "generic", string more = "") =>
        $$$"""{"def_id":{{{defId}}},"type":"{{{type}}}","on_grid":1,"tile_width":{{{size}}},"tile_height":{{{size}}}{{{more}}},"levels":{"level":[{{{levels}}}]}}""";

    protected JsonNode? Saved(string key) => JsonNode.Parse(Save())![key];

    /// <summary>The command changes nothing that is saved, and queues nothing.</summary>
    protected void AssertRefused(BaseCommand command)
    {
        var (before, tasks) = (Save(), Tasks.Count);
        command.Execute();
        Assert.Equal(before, Save());
        Assert.Equal(tasks, Tasks.Count);
    }

    protected static void AssertDeed(ITask task, int defId, params Goods[] goods)
    {
        var deed = ((BaseTask)task).Deed!;
        Assert.Equal(defId, deed.DefId);
        Assert.Equal(goods, deed.Goods ?? []);
    }
}
