/*
 * Checks the life of city buildings from end to end: renovation, upgrades, pictures, placement,
 * purchase and the plots they stand on. A test first shapes the saved state through Login, Have,
 * HaveRow or Define, because Start loads the city from it. It then runs commands and reads the
 * outcome from the city, the material balance, the tasks queued for the server and the scenes
 * shown. Restart loads the city again from what was saved, so buildings are looked up anew after
 * it.
 */
namespace Ostrel.Game.Tests;

public sealed class BuildingTests : PortTest
{
    [Fact]
    public void ARuinIsRenovatedAcrossARestartAndPaysItsExperienceOnce()
    {
        Start();
        var ruin = Building(Bakery);
        // Recipes come with a working bakery, and a ruin does not count as one.
        Assert.Null(City.GetRecipe(1));
        var another = new TakeNewBuildingCommand(ruin.Definition);
        Assert.True(another.IsAllowed);

        Upgrade(ruin).Execute();
        // The command was built before the renovation, so IsAllowed has to follow the city as it
        // is now: a ruin leaves the shop open, a renovation under way closes it.
        Assert.False(another.IsAllowed);
        Assert.Equal((2, -1200, -200), (ruin.ObjectId, Gained(Material.Coin), Gained(Material.Wood)));
        // The var pattern matches whatever comes, so it merely names the task to read three fields
        // from it; the default arm is not reached.
        Assert.Equal((Bakery, 40, 33), Queued<StartBuildingRenovationTask>() is var task ? (task.DefId, task.X, task.Y) : default);
        // The renovation takes five seconds: 3 away plus 1 waited leave it running, and one more
        // completes it. Time spent away must therefore count in full.
        Restart(secondsAway: 3);
        var site = Assert.Single(City.Buildings, building => building.DefId == Bakery);
        Wait(1);
        Assert.True(site is { IsRenovating: true, IsUpgrading: true });
        AssertRefused(new BuildingUpgradeCommand(site));
        Wait(1);
        // Drops the tasks of the start, so that Actions holds just what finishing sends.
        ForgetTasks();
        new BuildingUpgradeCommand(site).Execute();

        Assert.Equal((1, BuildingModel.Idle, 250), (site.Level, site.State, GameContext.PlayerModel.Xp));
        Assert.Equal(["finish_building_renovation"], Actions);
        Assert.True(City.ExistBuildingType(BuildingType.RecipeFactory));
        Assert.Equal(2, BakeryQueue.AvailableSlots);
        Assert.Equal(site, Assert.Single(Scenes.Shown).Target);
        // Finishing twice must be refused, or the 250 experience could be collected again.
        AssertRefused(new BuildingUpgradeCommand(site));
    }

    [Fact]
    public void AnUpgradeForGemsKeepsItsOwnTimeThroughARestart()
    {
        // The normal time is ten times the gem time. A restart that forgot how the upgrade was
        // paid for would leave the house still at work after 59 + 1 seconds.
        Define(ObjectType.Building, BuildingRecord(House, 2, """{"id":1},{"id":2,"upgrade_time":600,"gem_upgrade_time":60,"gem_price":7}"""));
        Have(House);
        Start();

        Upgrade(Building(House), forGems: true).Execute();
        // The task names level 1, which the house is leaving, not level 2, which it is heading
        // for.
        Assert.Equal((-7, "gem", 1), (Gained(Material.Gem), Queued<StartBuildingUpgradeTask>().PaymentType, Queued<StartBuildingUpgradeTask>().Level));
        Restart(secondsAway: 59);
        Wait(1);

        Assert.Equal(BuildingModel.UpgradeFinished, Building(House).State);
    }

    [Fact]
    public void SpeedingUpGivesTheLevelAtOnceAndTellsTheServerOnlyThat()
    {
        // The extra text is spliced into the saved row, hence its leading comma. A start time of
        // now puts the sawmill at the very beginning of its upgrade.
        Have(Sawmill, more: $",\"upg_start\":{Now}");
        Start();
        ForgetTasks();

        new BuildingUpgradeSpeedUpCommand(Building(Sawmill), 3).Execute();
        Assert.Equal(["speedup_building_upg"], Actions);
        // The command itself grants the level and its 80 experience; the time that passes
        // afterwards must not grant them again.
        Wait(120);

        Assert.Equal((2, BuildingModel.Idle, -3, 80), (Building(Sawmill).Level, Building(Sawmill).State, Gained(Material.Gem), GameContext.PlayerModel.Xp));
    }

    [Fact]
    public void NoUpgradeStartsWhoseConditionsDoNotHold()
    {
        // The first saved row is the town hall.
        Login["building"]!["item"]![0]!["level"] = 2;
        Login["level"] = 4;
        Have(Sawmill, level: 2);
        Have(Shipyard, more: $",\"upg_start\":{Now}");
        Have(Tavern);
        Start();

        AssertRefused(Upgrade(Building(TownHall))); // The player's level.
        AssertRefused(Upgrade(Building(TownHall), forGems: true));
        AssertRefused(Upgrade(Building(Sawmill))); // The town hall's level.
        AssertRefused(Upgrade(Building(Shipyard))); // Already at work.
        AssertRefused(Upgrade(Building(Tavern))); // The last level.
        AssertRefused(Upgrade(Building(Quarry))); // A ruin that the town hall does not allow yet.
        AssertRefused(new BuildingUpgradeStartCommand(Building(Sawmill), new UpgradeBuildingDTO(), forGems: true));
        // The player starts with Plenty gems, so this price is one too high.
        AssertRefused(new BuildingUpgradeSpeedUpCommand(Building(Shipyard), Plenty + 1));
        // The same upgrade is allowed first and refused once the wood is gone, which pins the
        // refusal on the price.
        Assert.True(Upgrade(Building(House)).IsAllowed);
        Empty(Material.Wood);
        AssertRefused(Upgrade(Building(House)));
    }

    [Fact]
    public void TheTownHallRaisesWhatGrowsWithItAndPicturesFollowOneStepAtATime()
    {
        // Makes pictures v1 to v4. The levels below use 1, 3 and 4, so the climb to level 2 has v2
        // lying in between.
        var visuals = string.Join(',', Enumerable.Range(1, 4).Select(n => $$"""{"numero":{{n}},"type":"default","texture":"v{{n}}","bounds":"0,9,0,9"}"""));
        Define(ObjectType.Building, BuildingRecord(
            House,
            2,
            """{"id":1,"visual_numero":1},{"id":2,"visual_numero":3,"townhall_level":7},{"id":3,"visual_numero":4,"townhall_level":9}""",
            more: $$""","visuals":{"visual":[{{visuals}}]}"""));
        Have(House, more: ",\"visual_numero\":1");
        Start();
        var house = Building(House);
        // The next level depends on the town hall, so it is not offered as an ordinary upgrade.
        Assert.False(house.UpgradeAvailable(Now));

        // Select is lazy: the town hall rises step by step while the assertion enumerates, so
        // enumerating earlier would change the house too soon. At 7 the level becomes 2 but the
        // picture moves from v1 to v2; the first 8 brings v3, the second 8 changes nothing, and 9
        // gives level 3 with v4.
        var steps = new[] { 6, 7, 8, 8, 9 }.Select(level =>
        {
            City.UpgradeTownhallBuildings(level);
            return (house.Level, house.Texture);
        });

        Assert.Equal([(1, "v1"), (2, "v2"), (2, "v3"), (2, "v3"), (3, "v4")], steps);
    }

    /// <summary>Cities remember pictures by their number, and once several levels shared one.</summary>
    [Theory]
    [InlineData(Sawmill, 7, 2, "sawmill_7")]
    [InlineData(House, 6, 104, "house_skipper_6")]
    [InlineData(House, 3, 4, "house_timbered_4")]
    public void AnOldCityShowsWhatItsBuildingsHaveEarned(int defId, int level, int savedNumero, string texture)
    {
        // A saved 2 must not hold a level 7 sawmill back, so its picture ends in 7, whereas a
        // level 3 house saved with 4 keeps picture 4.
        Have(defId, level, $",\"visual_numero\":{savedNumero}");
        Start();

        Assert.Equal(texture, Building(defId).Texture);
    }

    /// <summary>
    /// A house covers two by two tiles and the other one stands at 35,34. From 33,32 the new house
    /// ends at 34,33, just short of it; from 34,33 it reaches 35,34 and collides.
    /// </summary>
    [Theory]
    [InlineData(34, 31, BuildingModel.NotColliding)]
    [InlineData(33, 32, BuildingModel.NotColliding)]
    [InlineData(34, 33, BuildingModel.Colliding)] // On the other house.
    [InlineData(32, 31, BuildingModel.Colliding)] // One column on ground that is not bought.
    public void ASpotMustBeFreeAndOnOwnGround(int tileX, int tileY, int expected)
    {
        HaveNoRuins();
        HaveRow("""{"inst_id":7,"def_id":9,"level":1,"grid_x":35,"grid_y":34}""");
        Start();
        var house = PickFromShop(House, 40, 40);

        City.SetPosition(house, tileX, tileY, updateCollision: true);

        Assert.Equal(expected, house.CollisionType);
    }

    [Fact]
    public void ADragIsSavedOnlyOnceItIsPutDownOnFreeGround()
    {
        HaveNoRuins();
        Have(House);
        Start();
        var (house, before) = (Building(House), Save());

        // The ground at 39,39 is not free, so the save stays as it was and the house is back at
        // 44,44 after the refused move.
        City.SetPosition(house, 39, 39, updateCollision: true);
        Assert.Equal(before, Save());
        AssertRefused(new MoveBuildingPlacementCommand(house));
        Assert.Equal((44, 44), (house.TileX, house.TileY));
        City.SetPosition(house, 34, 31, updateCollision: true);
        new MoveBuildingPlacementCommand(house).Execute();
        Assert.Equal((34, 31), (Queued<MoveBuildingTask>().X, Queued<MoveBuildingTask>().Y));
        Restart();

        Assert.Equal((34, 31), (Building(House).TileX, Building(House).TileY));
    }

    [Fact]
    public void ACancelledPurchaseLeavesNoTrace()
    {
        Have(Bakery);
        // Recipe level 3 belongs to the bakery already owned. Cancelling a second bakery must take
        // away neither that level nor the first one's queue.
        Start($$"""{"production_recipe_upgrade":{{Rows("""{"recipe_def_id":1,"level":3}""")}}}""");
        var before = Save();

        foreach (var defId in new[] { Bakery, Tavern })
        {
            var building = PickFromShop(defId, 40, 40);
            Assert.Equal(building, City.GetBuilding(BuildingModel.NewBuildingId));
            Assert.Equal(before, Save());
            City.CancelBuildingPlacement(building);
        }

        Assert.Equal((false, 3, 1), (City.TavernBuilt, City.GetRecipe(1)!.CurrentLevel, City.GetProductionQueues().Count));
        Assert.Null(City.GetBuilding(BuildingModel.NewBuildingId));
    }

    [Fact]
    public void APurchaseShowsItsExperienceAndASecondLaterItsCost()
    {
        HaveNoRuins();
        Have(Bakery);
        Start($$"""{"production_recipe_upgrade":{{Rows("""{"recipe_def_id":1,"level":3}""")}}}""");
        var bakery = PickFromShop(Bakery, 34, 31);

        new NewBuildingPlacementCommand(bakery).Execute();
        // One change is shown at first, the experience; the cost follows a second later as the
        // second entry.
        Assert.Equal(250, Assert.IsType<OneResourceChangeData>(Assert.Single(Scenes.Shown).Change).Amount);
        Wait(1);

        var cost = Assert.IsType<ThreeResourceChangeData>(Scenes.Shown[1].Change);
        Assert.Equal((-1200, -200, -60), (cost.Amount, cost.Amount2, cost.Amount3));
        Assert.Equal((-1200, 250, 117), (Gained(Material.Coin), GameContext.PlayerModel.Xp, bakery.ObjectId));
        Assert.Equal((Bakery, 34, 31), (Queued<BuyBuildingTask>().DefId, Queued<BuyBuildingTask>().X, Queued<BuyBuildingTask>().Y));
        Assert.Equal(3, City.GetRecipe(1)!.CurrentLevel);
        Assert.NotNull(City.GetProductionQueue(117));
        Assert.Empty(Scenes.Glides);
        AssertRefused(new NewBuildingPlacementCommand(bakery));
    }

    [Fact]
    public void ABuildingOffTheGridCallsTheCameraAndOneOnTakenGroundGoesAgain()
    {
        HaveNoRuins();
        Start();

        AssertRefused(new NewBuildingPlacementCommand(PickFromShop(House, 39, 39)));
        // The refused house has left the city again, so the town hall is the one building
        // remaining.
        Assert.Single(City.Buildings);
        var lighthouse = PickFromShop(Lighthouse, 40, 40);
        new NewBuildingPlacementCommand(lighthouse).Execute();

        // The lighthouse does not stand on the grid: it ends up at 0,0 instead of 40,40, and the
        // camera glides to its middle, half its width and height from its corner.
        Assert.Equal((0, 0), (lighthouse.TileX, lighthouse.TileY));
        Assert.Equal((lighthouse.IsoX + lighthouse.IsoWidth * 0.5, lighthouse.IsoY + lighthouse.IsoHeight * 0.5, 0.4), Assert.Single(Scenes.Glides));
    }

    [Fact]
    public void EveryPlotComesOnOfferInItsTurnAndIsSoldOnce()
    {
        Login["building"]!["item"]![0]!["level"] = 9;
        Start("""{"buildarea":"1,99"}""");
        Assert.True(City.IsOutOfBuildTiles(40, 34, 2, 2));

        // The list pattern matches exactly one offer, so the loop ends when none is left. A sale
        // that did not register would fail the refusal check instead of looping forever.
        while (DTOUtil.GetBuildAreaDTO() is [var offer])
        {
            new BuyBuildareaCommand(offer, isGemBuy: offer.DefId == 2).Execute();
            AssertRefused(new BuyBuildareaCommand(offer, isGemBuy: false));
        }

        // The numbers after the saved 1,99 give the order of sale, which is not numerical. Plot 2
        // is the one paid for in gems, hence the 20.
        Assert.Equal("1,99,2,5,3,4,7,8", (string?)Saved("buildarea"));
        Assert.Equal(-20, Gained(Material.Gem));
        Assert.False(City.IsOutOfBuildTiles(40, 34, 2, 2));
    }

    [Fact]
    public void APlotWaitsForTheTownHallAndForItsPrice()
    {
        Login["building"]!["item"]![0]!["level"] = 2;
        Start();
        var first = Assert.Single(DTOUtil.GetBuildAreaDTO());
        Empty(Material.Wood);

        AssertRefused(new BuyBuildareaCommand(first, isGemBuy: false));
        // Gems stand in for the missing wood, but, as the second plot shows, not for the town hall
        // level.
        new BuyBuildareaCommand(first, isGemBuy: true).Execute();
        var second = Assert.Single(DTOUtil.GetBuildAreaDTO());

        Assert.Equal((60, true, 3), (GameContext.PlayerModel.Xp, second.RequirementNeed, second.RequirementLevel));
        AssertRefused(new BuyBuildareaCommand(second, isGemBuy: true));
    }

    /// <summary>
    /// Town hall level 1 allows no house, level 2 one, and level 3 at least one more. With eight
    /// houses at level 9 the limit is final, so no level is named and levelNeeded is 0.
    /// </summary>
    [Theory]
    [InlineData(1, 0, true, false, 2)]
    [InlineData(2, 0, false, false, 0)]
    [InlineData(2, 1, true, false, 3)]
    [InlineData(9, 8, true, true, 0)]
    public void TheShopSaysWhatAnotherHouseWaitsFor(int townHall, int houses, bool blocked, bool never, int levelNeeded)
    {
        Login["building"]!["item"]![0]!["level"] = townHall;
        // The houses stand two tiles apart, their own width, so that they do not overlap.
        for (var i = 0; i < houses; i++)
            HaveRow($$"""{"inst_id":{{10 + i}},"def_id":9,"level":1,"grid_x":{{2 * i}},"grid_y":2}""");
        Start();

        var offer = DTOUtil.GetBuildingDTO().Single(item => item.DefId == House);

        Assert.Equal((blocked, never, levelNeeded), (offer.RequirementNeed, offer.MaximumCountBuild, offer.RequirementLevel));
    }
}
