/*
 * Starts cities that lack buildings and checks where their ruins are put, which buildings move for
 * them and what is saved. Ruins is read before and after Restart to show that the spots hold. With
 * default_ruin 0 the found spots are sent as save_building_positions, with 1 they are not. The
 * strip tests shrink the ground to a few tiles so that the outcome can be worked out by hand.
 */
namespace Ostrel.Game.Tests;

public sealed class RuinPlacerTests : PortTest
{
    /// <summary>
    /// Builds a new list at each read, so one kept from before Restart is a true snapshot.
    /// </summary>
    private static List<(int DefId, int X, int Y)> Ruins =>
        [.. City.Buildings.Where(building => building is { IsRuin: true, IsNew: true }).Select(ruin => (ruin.DefId, ruin.TileX, ruin.TileY))];

    [Theory]
    [InlineData(1)]
    [InlineData(0)]
    public void EveryMissingBuildingGetsASpotOfItsOwnAndKeepsIt(int defaultRuin)
    {
        Have(House);
        // Level 0 with an upgrade begun is a building under construction: it holds its ground and
        // gets no ruin, hence the 0 below.
        Have(Sawmill, level: 0, more: $",\"upg_start\":{Now}");
        Start($$"""{"default_ruin":{{defaultRuin}}}""");
        var ruins = Ruins;

        Assert.Equal((23, 7, 0), (ruins.Count, ruins.Count(ruin => ruin.DefId == House), ruins.Count(ruin => ruin.DefId == Sawmill)));
        Assert.All(City.Buildings, building =>
            Assert.False(City.IsCollidingWithBuilding(building, building.TileX, building.TileY, building.TileWidth, building.TileHeight)));
        Assert.Equal(defaultRuin == 0, Actions.Contains("save_building_positions"));
        var saved = Save();
        Restart();
        Assert.Equal(ruins, Ruins);
        Assert.Equal(saved, Save());
        Assert.DoesNotContain("save_building_positions", Actions);
        Assert.DoesNotContain(Warnings, warning => warning.Contains("defId"));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(0)]
    public void TheRuinsThatAreLeftStayWhereTheyStand(int defaultRuin)
    {
        Start($$"""{"default_ruin":{{defaultRuin}}}""");
        // The ruin is set aside before the new house is placed, since the house takes that ruin's
        // place in the count. The others must not shift to fill the gap.
        City.SetRuinAside(House);
        City.FinishNewBuildingPlacement(PickFromShop(House, 200, 200));
        var ruins = Ruins;

        Restart();

        Assert.Equal(ruins.Order(), Ruins.Order());
    }

    [Fact]
    public void TheOldestBuildingMakesRoom()
    {
        StartOnAStripWith(bigRuins: 1);

        // A position is the corner with the highest x and y: the ruin at 4,2 covers columns 2 to 4
        // and both rows. That fits only after hut 5 has moved from column 3 to 1.
        Assert.Equal([(21, 4, 2)], Ruins);
        Assert.Equal([new(1, 1, 5)], Queued<SaveBuildingsPositionsTask>().MoveBuildings);
        Restart();
        Assert.Equal((1, 1), (City.GetBuilding(5)!.TileX, City.GetBuilding(5)!.TileY));
        Assert.Equal([(21, 4, 2)], Ruins);
    }

    [Fact]
    public void WhenNothingHelpsNothingMovesAndNothingIsSaved()
    {
        // Two ruins need 12 tiles and the strip has 10. One alone would fit, but neither is placed
        // and the hut stays put: it is all or nothing.
        StartOnAStripWith(bigRuins: 2);

        Assert.Empty(Ruins);
        Assert.Equal(3, City.GetBuilding(5)!.TileX);
        Assert.Empty(Tasks.OfType<SaveBuildingsPositionsTask>());
        Assert.Null(Saved("building_position"));
        Assert.Contains("Only 0 of 2 ruins find room in the city.", Warnings);
    }

    [Fact]
    public void ASavedSpotThatIsBuiltOverIsNotUsed()
    {
        Have(House);
        var spots = Rows("""{"def_id":9,"x":44,"y":44}""", """{"def_id":9,"x":10,"y":10}""");

        Start($$"""{"default_ruin":0,"building_position":{{spots}}}""");

        // The spot at 44,44 is dropped with a warning and no other is sought for it; the one at
        // 10,10 is used.
        Assert.Equal([(Lighthouse, 0, 0), (House, 10, 10)], Ruins);
        Assert.Contains("Missing saved spot for ruin defId 9", Warnings);
    }

    /// <summary>Five tiles by two, with a hut in the middle and one at the end. A big ruin is three by two.</summary>
    private void StartOnAStripWith(int bigRuins)
    {
        var areas = Rules.GetAll<BuildareaDefinition>(ObjectType.BuildArea).Select(area => $$"""{"def_id":{{area.DefId}},"blocked_tiles":"5,2"}""");
        Define(ObjectType.BuildArea, string.Join(',', areas.ToList()));
        // BuildingRecord makes square buildings, so the width of the big ruin is changed from 2 to
        // 3 in the text.
        Define(ObjectType.Building, string.Join(
            ',',
            BuildingRecord(TownHall, 1, $$$"""{"id":1,"slots":{"slot":[{"type":"building","id":21,"amount":{{{bigRuins}}}}]}}"""),
            BuildingRecord(21, 2, """{"id":1}""").Replace("\"tile_width\":2", "\"tile_width\":3")));
        var huts = Rows("""{"inst_id":6,"def_id":1,"level":1,"grid_x":5,"grid_y":1}""", """{"inst_id":5,"def_id":1,"level":1,"grid_x":3,"grid_y":1}""");
        Start($$"""{"default_ruin":0,"building":{{huts}}}""");
    }
}
