/*
 * Runs timed production through commands: a sawmill with one run at a time, a bakery with a queue,
 * and a boat. Each test executes commands, moves the clock with Wait, PassSeconds or Restart, and
 * compares stock, queue and queued tasks. Gained measures against the Plenty that PortTest puts in
 * stock, so costs come out negative. AssertRefused shows that a command at the wrong moment
 * changes neither the save nor the tasks.
 */
namespace Ostrel.Game.Tests;

public sealed class ProductionTests : PortTest
{
    /// <summary>
    /// Have writes into the login, so it must come before Start; xUnit builds a new instance for
    /// each test, so each one gets both buildings afresh.
    /// </summary>
    public ProductionTests()
    {
        Have(Sawmill);
        Have(Bakery);
    }

    [Fact]
    public void ASawmillTakesFishAndGivesWoodOnce()
    {
        Start();
        Produce(Building(Sawmill)).Execute();
        AssertDeed(Queued<StartBuildingProductionTask>(), Sawmill);
        AssertRefused(Produce(Building(Sawmill)));
        // A run lasts 30 seconds: 28 away and 1 waited make 29, still too early to finish, and the
        // next second completes it.
        Restart(secondsAway: 28);
        var sawmill = Building(Sawmill);

        Wait(1);
        AssertRefused(new FinishBuildingProductionCommand(sawmill));
        Wait(1);
        // Wood that is ready but not yet collected still counts as in production.
        Assert.Equal((30, 30, 0), (City.CommoditesCountInProduction(), City.CommoditesCountInProduction(Material.Wood), City.CommoditesCountInProduction(Material.Stone)));
        AssertRefused(new BuildingProductionSpeedUpCommand(sawmill, 1));
        new FinishBuildingProductionCommand(sawmill).Execute();

        Assert.Equal((-10, 30, 0), (Gained(Material.Fish), Gained(Material.Wood), City.CommoditesCountInProduction()));
        AssertDeed(Queued<FinishBuildingProductionTask>(), Sawmill, new Goods(Material.Wood, 30));
        AssertRefused(new FinishBuildingProductionCommand(sawmill));
        // The sawmill is idle again by now, so it is the lack of fish that gets the new run
        // refused.
        Empty(Material.Fish);
        AssertRefused(Produce(sawmill));
    }

    [Fact]
    public void AProductionThatWasSpedUpDoesNotFinishASecondTime()
    {
        Start();
        Produce(Building(Sawmill)).Execute();

        new BuildingProductionSpeedUpCommand(Building(Sawmill), 2).Execute();
        // Goes past the 30 seconds the run would have taken; a finish left pending would give
        // another 30 wood.
        Wait(40);

        Assert.Equal((-2, 30, BuildingModel.Idle), (Gained(Material.Gem), Gained(Material.Wood), Building(Sawmill).State));
        AssertDeed(Queued<SpeedupBuildingProductionTask>(), Sawmill, new Goods(Material.Wood, 30));
        Assert.Single(Scenes.Shown);
    }

    [Fact]
    public void BatchesFollowOneAnotherAndMoveUpWhenOneLeaves()
    {
        Start();
        var (start, id) = (Now, Building(Bakery).ObjectId);
        Bake().Execute();
        Bake().Execute();
        // The bakery begins with two places, so a third batch needs a bought one. Places are sold
        // in order: index 3 is refused while index 2 is unsold.
        AssertRefused(Bake());
        AssertRefused(new BuyProductionQueueSlotCommand(id, Building(Bakery).QueueSlots[3]));
        new BuyProductionQueueSlotCommand(id, Building(Bakery).QueueSlots[2]).Execute();
        Bake().Execute();
        Assert.Equal([1, 2, 3], Tasks.OfType<AddToProductionQueueTask>().Select(task => task.QueueId));
        // Batches take 300 seconds each. At 400 the first is done, the second has run for 100 and
        // the third is to start at 600; waiting counts the last two.
        Restart(secondsAway: 399);
        Wait(1);
        // A copy keeps the indexes steady while batches leave the queue and those behind them move
        // up and get new ids.
        var items = BakeryQueue.GetItemsCopy();
        Assert.Equal((3, true, 2, 30), (BakeryQueue.AvailableSlots, BakeryQueue.IsOutOfSlots, BakeryQueue.GetItemsWaitingCount(), City.CommoditesCountInProductionQueues(Biscuits)));

        AssertRefused(new CollectProductionFromQueueCommand(id, items[1]));
        AssertRefused(new SpeedupProductionQueueCommand(id, items[2], 1));
        new CollectProductionFromQueueCommand(id, items[0]).Execute();
        AssertRefused(new CollectProductionFromQueueCommand(id, items[0]));
        Assert.Equal([(1, start + 300), (2, start + 600)], BakeryQueue.Items.Select(item => (item.Id, item.StartTime)));
        new SpeedupProductionQueueCommand(id, items[1], 4).Execute();

        // Speeding up the second batch at 400 starts the third at once instead of at 600.
        Assert.Equal([(1, start + 400)], BakeryQueue.Items.Select(item => (item.Id, item.StartTime)));
        // Flour is three batches of 12. Of the 14 gems, 4 went on the speed-up and 10 on the
        // place.
        Assert.Equal((20, -36, -14), (Amount(Biscuits), Gained(Flour), Gained(Material.Gem)));
        AssertDeed(Queued<CollectProductionFromQueueTask>(), Bakery, new Goods(Biscuits, 10));
        AssertDeed(Queued<SpeedupProductionQueueTask>(), Bakery, new Goods(Biscuits, 10));
    }

    [Fact]
    public void ALevelAddsAPlaceToTheQueueAndLeavesThoseForSale()
    {
        Start();
        var bakery = Building(Bakery);
        new BuyProductionQueueSlotCommand(bakery.ObjectId, bakery.QueueSlots[2]).Execute();

        City.UpgradeBuilding(bakery);
        City.UpgradeBuilding(bakery);
        // Two places at first, one bought and one from each of two levels make 5, and the next
        // place for sale is still index 3.
        Assert.Equal((5, bakery.QueueSlots[3]), (BakeryQueue.AvailableSlots, City.GetSlotForSale(bakery)));
        Restart();
        Assert.Equal((5, bakery.QueueSlots[3].Id), (BakeryQueue.AvailableSlots, City.GetSlotForSale(Building(Bakery))?.Id));
    }

    [Fact]
    public void AllThatFinishedDuringAPauseIsAnnouncedTogether()
    {
        Start();
        Bake().Execute();
        Bake().Execute();
        var events = Record(City, BuildablesModelEvent.ProductionQueueFinishedProduction);

        // Both batches of 300 seconds end within this one jump, yet a single event must name the
        // bakery once.
        PassSeconds(600);
        Wait(2);

        Assert.Equal([Building(Bakery)], Assert.Single(events).Buildings);
        Assert.False(City.IsProducing(Building(Bakery).ObjectId));
    }

    [Fact]
    public void ARecipePaysForItsNextLevelAndRisesAsFarAsThePlayerMay()
    {
        // Level 14 instead of 20 allows two upgrades and stops the third. The level reached
        // survives Restart: a batch then takes 24 flour and gives 24, against 12 and 10 at first.
        Start("""{"level":14}""");
        var recipe = City.GetRecipe(1)!;

        new UpgradeProductionRecipeCommand(recipe).Execute();
        new UpgradeProductionRecipeCommand(recipe).Execute();
        AssertRefused(new UpgradeProductionRecipeCommand(recipe));
        Restart();
        Bake().Execute();

        Assert.Equal((-3600, -24, 24), (Gained(Material.Coin), Gained(Flour), BakeryQueue.Items[0].MaterialAmount));
        AssertRefused(new AddProductionToQueueCommand(Building(Sawmill).ObjectId, City.GetRecipe(1)!));
    }

    [Fact]
    public void ABoatsCatchIsClaimedOnceAndItsRunBeginsAnew()
    {
        Have(Pier);
        Start($$"""{"boat_level":1,"ai_boat":2,"boat":{{Rows($$"""{"inst_id":1,"def_id":1,"level":1,"turn":0,"prod_start":{{Now - 1000}}}""")}}}""");
        var cargo = GameContext.VesselsModel.GetBoatCargoByObjectId(1)!;

        new ClaimBoatCargoCommand(cargo).Execute();

        // The claim sets the start time to now, so nothing has been caught when the second claim
        // comes.
        Assert.Equal((4, Now), (Queued<FinishBoatProductionTask>().Turns, cargo.Boat.StartTime));
        AssertDeed(Queued<FinishBoatProductionTask>(), 0, new Goods(Material.Fish, 20));
        AssertRefused(new ClaimBoatCargoCommand(cargo));
    }
}
