/*
 * Reads one building record from JSON and checks what the definition derives from it: which levels
 * exist at a time, which picture fits a number, and what levels cost, store and make. The record
 * is shared by the tests, which only read it. A plot of land is read separately at the end.
 */
namespace Ostrel.Game.Tests.Definitions;

public sealed class BuildingDefinitionTests
{
    /// <summary>
    /// The pictures are numbered 5, 1, 3 in the record, so a lookup that leaned on their order
    /// would fail. Only level 3 has a start time.
    /// </summary>
    private static readonly BuildingDefinition Building = Records.Read<BuildingDefinition>("""
        {
          "recipe_ids": "4,7", "hide": 2,
          "visuals": {"visual": [{"numero": 5, "type": "t", "bounds": "1,2,3,4"}, {"numero": 1, "type": "t", "bounds": ""}, {"numero": 3, "type": "t", "bounds": ""}]},
          "construction_visuals": {"construction_visual": [{"from_level": 1, "type": "t", "bounds": "", "texture": "small"}, {"from_level": 3, "type": "t", "bounds": "", "texture": "large"}]},
          "levels": {"level": [
            {"id": 1, "slots": {"slot": [{"type": "material", "amount": 100}, {"type": "material", "amount": 50}, {"type": "material", "id": 7, "amount": 9}, {"type": "ship", "amount": 3}]}},
            {"id": 2, "req_type": "building", "req_id": 1, "req_level": 4, "materials": {"material": [{"id": 4, "amount": 60}]}, "prod_outputs": {"prod_output": [{"id": 2, "material_id": 4, "inputs": {"input": [{"id": 3, "amount": 10}]}}]}},
            {"id": 3, "start_time": 2000}
          ]}
        }
        """);

    [Theory]
    [InlineData(-1, 2, 1)]
    [InlineData(1999, 2, 2)]
    [InlineData(2000, 3, 3)]
    public void ALevelExistsFromItsTimeOn(int now, int asked, int? found)
    {
        // At a negative time not even levels without a start time exist, so the expected value is
        // -1 or null whatever the row says. Level 3 appears exactly at 2000.
        Assert.Equal(now < 0 ? -1 : found, Building.MaxLevel(now));
        Assert.Equal(now < 0 ? null : found, Building.GetLevelDefinition(now, asked)?.LevelId);
    }

    /// <summary>
    /// Number 4 falls back to 3, and 9 to 5. Number 0 lies below them all and gets the lowest, 1.
    /// </summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(4, 3)]
    [InlineData(5, 5)]
    [InlineData(9, 5)]
    public void ThePictureIsTheLastOneUpToTheNumber(int numero, int found) => Assert.Equal(found, Building.GetVisual(numero, "t")!.Numero);

    [Fact]
    public void LevelsSayWhatTheyCostGrantAndMake()
    {
        Assert.Null(Building.GetVisual(1, "winter"));
        // Unlike the finished pictures, a level below the first from_level gives none; level 2
        // still uses the one from level 1.
        Assert.Equal([null, "small", "small", "large"], new[] { 0, 1, 2, 3 }.Select(level => Building.GetConstructionVisual(level, "t", 2000)?.Texture));
        Assert.Equal([4, 7], Building.RecipeIds);
        Assert.False(Building.Hide);
        var (first, second) = (Building.Levels[0], Building.Levels[1]);
        // Storage adds up the material slots without an id, 100 + 50; the 9 set aside for material
        // 7 stay out.
        Assert.Equal((150, 3, 0), (first.StorageCapacity, first.ShipSlots(), first.MuseumSlots()));
        Assert.Empty(first.Production);
        Assert.Equal((ObjectType.Building, 1, 4), (second.Price.RequirementTypeId, second.Price.RequirementDefId, second.Price.RequirementLevel));
        Assert.Equal([new PriceData(4, 60)], second.Price.MaterialPrice);
        Assert.Equal([new BuildingProductionInput(3, 10)], second.GetProductionById(2)!.Inputs);
        // Productions are found by their id, not by position: the only one has id 2.
        Assert.Null(second.GetProductionById(1));
    }

    [Fact]
    public void APlotListsItsTiles()
    {
        var plot = Records.Read<BuildareaDefinition>("""{"blocked_tiles": "3,4;3,5", "gem_price": 30, "req_type": "building"}""");

        Assert.Equal([new TileDefinition(3, 4), new TileDefinition(3, 5)], plot.Tiles);
        Assert.Equal((30, ObjectType.Building), (plot.Price.GemPrice, plot.RequirementTypeId));
    }
}
