/*
 * Checks how records of places on the map are read: their requirements, paths, contracts, levels,
 * wreck spots and trades. Most tests read one record from JSON and ask it directly. Wrecks and
 * trades need a loaded database, since wrecks share figures between records and trades must be
 * joined to their market and formulas. Watch the counting: contracts and source levels count from
 * 1, wreck spots and market materials from 0.
 */
namespace Ostrel.Game.Tests.Definitions;

public sealed class PlaceDefinitionTests
{
    [Fact]
    public void APlaceKnowsWhatComesBeforeItAndTheWayThere()
    {
        var place = Records.Read<OutpostDefinition>("""
            {
              "speedupable": 2, "unlocked_fog": "3_4,5_4", "points": "0,0,10,10,20,0", "controls": "5,0,15,10",
              "required_locations": {"location": [{"type": "contractor", "ids": "3,5"}, {"type": "outpost", "unique_id": 7}]},
              "unlocked_locations": {"location": [{"type": "upgradeable", "ids": "1,2"}]}
            }
            """);

        // A 2 does not count as yes, although the value is not 0.
        Assert.False(place.Speedupable);
        Assert.Equal(["3_4", "5_4"], place.UnlockedFogKeys);
        // An entry with ids becomes one requirement for each id, and an entry with unique_id
        // becomes one by itself, so two entries yield three. UnlockedLocations below keeps its ids
        // together in one entry.
        Assert.Equal([new(3, "contractor"), new(5, "contractor"), new RequiredLocationDefinition(7, "outpost")], place.RequiredLocations);
        Assert.Null(place.RequiredOne);
        Assert.Equal([1, 2], place.UnlockedLocations![0].Ids);
        var way = place.GetPath()!;
        // Three points make two legs that share the range from 0 to 1 equally, so 0, 0.5 and 1
        // fall exactly on the points.
        Assert.Equal([0, 10, 20], new[] { 0, 0.5, 1 }.Select(way.FromCityX.Calculate));
        Assert.Equal([0, 10, 0], new[] { 0, 0.5, 1 }.Select(way.ToCityY.Calculate));
        // The way to the city is the same curve run backwards, so t on one matches 1 - t on the
        // other.
        Assert.Equal(way.FromCityX.Calculate(0.25), way.ToCityX.Calculate(0.75), 9);
        // Without points there is no path, and the caller gets null.
        Assert.Null(Records.Read<OutpostDefinition>("{}").GetPath());
    }

    [Fact]
    public void ContractsAreCountedFromOne()
    {
        var contractor = Records.Read<ContractorDefinition>("""
            {"quests": {"quest": [{"id": 9, "amount": 20, "material_koef": 3, "objective_type_id": "sailor", "rewards": {"reward": [{"type": "xp", "amount": 5, "max_level": 3}]}}, {"id": 4}]}, "final_rewards": {"final_reward": [{"type": "chest", "id": 2}]}}
            """);

        Assert.Equal([9, 4], new[] { 1, 2 }.Select(number => contractor.GetContract(number)!.Id));
        Assert.Null(contractor.GetContract(0));
        Assert.Null(contractor.GetContract(3));
        // Contract 3 does not exist, and its coefficient falls back to 1 instead of 0.
        Assert.Equal((ObjectType.Sailor, 3, 1), (contractor.GetObjectiveTypeId(1), contractor.GetMaterialKoef(1), contractor.GetMaterialKoef(3)));
        // The max_level of 3 in a contract's reward is replaced by -1, which leaves it open to
        // higher levels. Final rewards are not changed this way and keep 0 when the key is
        // missing.
        Assert.Equal((-1, 0), (contractor.GetContract(1)!.Rewards[0].MaxLevel, contractor.FinalRewards[0].MaxLevel));
        Assert.Equal(ObjectType.NullType, Records.Read<ContractorDefinition>("{}").GetObjectiveTypeId());
    }

    [Fact]
    public void LevelsOfASourceAreThoseInTheList()
    {
        var source = Records.Read<UpgradeableDefiniton>("""{"max_level": 3, "completed_loc": 12, "levels": {"level": [{"id": 7, "sailors": 5}, {"id": 8, "sailors": 6}]}}""");

        // The level is a position in the list, not the id of 7 or 8. Level 3 is within max_level
        // but has no entry, so it answers 0, just as level 4 does.
        Assert.Equal([5, 6, 0, 0], new[] { 1, 2, 3, 4 }.Select(source.GetSailors));
        // The key may hold a number or text; both end up as text, and empty text becomes null.
        Assert.Equal("12", source.CompletedLoc);
        Assert.Null(Records.Read<UpgradeableDefiniton>("""{"completed_loc": ""}""").CompletedLoc);
    }

    [Fact]
    public void WrecksLieWhereTheFirstRecordSays()
    {
        var database = Records.Database(("wreck", """
            {"def_id": 1, "spots": {"spot": [{"map_x": 10, "outpost_id": 3}, {"map_x": 20}]}}, {"def_id": 2, "spots": {"spot": [{"map_x": 99}]}}
            """));

        // The second record has one spot at 99, yet it too reports the two spots of the first.
        // Spots written into later records have no effect on these lookups.
        Assert.All(database.GetAll<ShipwreckDefinition>(ObjectType.Shipwreck), wreck => Assert.Equal((2, 20, 3), (wreck.TotalSpots, wreck.GetMapX(1), wreck.GetSpotOutpostId(0))));
    }

    [Fact]
    public void TradesAddTheirFormulas()
    {
        var world = DefinitionsWithTrades("""{"marketplace_id": 1, "def_id": 5, "input_koef": 3, "input_koef_fid": 1, "amount": 2, "amount_fid": 1}, {"marketplace_id": 8, "def_id": 6}""");
        var market = world.GetDefinition<MarketplaceDefinition>(ObjectType.Marketplace, 1)!;

        Assert.Equal(1, market.TotalMaterials); // nobody knows the market 8
        var trade = market.GetOutputByDefId(5)!;
        // The formula has no factor for x, so it gives its y_offset of 4.5. The input coefficient
        // is 3 + 4.5 = 7.5, cut to 7. The ratio is not the same plain sum, which would be 2 + 4.5
        // = 6.5.
        Assert.Equal((7, 9), (trade.GetInputKoef(10, new Player()), trade.GetRatio(10, new Player())));
        Assert.Null(market.GetMaterialByIndex(-1));
        Assert.Null(market.GetMaterialByIndex(1));
    }

    /// <summary>
    /// Builds the files by hand because trades sit under "trades" and "trade", not under the
    /// "items" and "item" that Records.Database writes. Load takes bytes, hence the encoding at the
    /// end.
    /// </summary>
    private static DefinitionsDatabase DefinitionsWithTrades(string trades) => DefinitionsDatabase.Load(new Dictionary<string, string>
    {
        // The trades come first in the archive, and still find their market.
        ["marketplace_trade.json"] = $$$"""{"trades": {"trade": [{{{trades}}}]}}""",
        ["marketplace.json"] = """{"items": {"item": [{"def_id": 1}]}}""",
        ["equation.json"] = """{"items": {"item": [{"def_id": 1, "type": "linear", "variables": {"variable": [{"name": "y_offset", "value": 4.5}]}}]}}""",
    }.Select(file => KeyValuePair.Create(file.Key, (ReadOnlyMemory<byte>)System.Text.Encoding.UTF8.GetBytes(file.Value))));
}
