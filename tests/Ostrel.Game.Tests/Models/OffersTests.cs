/*
 * Tests the ships that visit with offers: merchants, chests of items and vintage ships. Each test
 * defines its offers, starts the game and waits for the ship to sail in, since buying is tried at
 * the berth. Visitors and Offers.Ships show who is there, and a Restart checks that purchases,
 * chosen ships and random draws do not change with a new session. BuyChest is the common way
 * through a purchase, from the arrival to the payment of its rewards.
 */
namespace Ostrel.Game.Tests;

public sealed class OffersTests : WorldTest
{
    /// <summary>
    /// In seconds; waiting this long brings a ship that has just set out to its berth.
    /// </summary>
    private const int SailingTime = 120;

    private static OffersModel Offers => GameContext.OffersModel;

    private static IEnumerable<(int Offer, ShipState State)> Visitors => Offers.Ships.Select(ship => (ship.OfferId, ship.State));

    [Fact]
    public void MerchantsFollowEachOtherAtTheirBerthAndNoneComesTwice()
    {
        DefineMerchants(offerTime: 1000);
        Start();
        Wait(SailingTime);
        Assert.Equal([(901, ShipState.AtDocks)], Visitors);

        // The activation of 901 was already reported, so the restart must send nothing.
        Restart();
        Assert.Empty(Actions);
        // Together with the first wait this makes 1120 seconds: the 1000 of the first offer and
        // the 120 that the next ship needs to sail in.
        Wait(1000);
        Assert.Equal([(902, ShipState.AtDocks)], Visitors);
        Assert.Equal(902, Queued<ActivateMerchantOfferTask>().DefId);

        Offers.BuyOffer(Offers.Ships[0]);
        // 901 has run out and 902 is bought, so neither may come back.
        Restart();
        Assert.Empty(Visitors);
    }

    [Fact]
    public void AShipWhoseOfferEndsOnItsWayInNeverMoors()
    {
        DefineMerchants(offerTime: 2);
        Start();
        Assert.Equal([(901, ShipState.ToDocks)], Visitors);

        Wait(SailingTime);

        // Holds for an empty list too: the ship may be gone or still listed, but it is neither
        // drawn nor active.
        Assert.All(Offers.Ships, ship => Assert.False(ship.Rendered || ship.IsActive));
    }

    [Fact]
    public void AChestIsFreeThenCostsGemsThenIsSoldOutAndARestartChangesNoDraw()
    {
        DefineChest();
        Start();
        // A copy from before the purchases, so that the second game can begin in the same state
        // and draw the same chests.
        var begun = Login.DeepClone().AsObject();
        var inOneSession = new[] { BuyChest(), BuyChest() };
        // The first chest is free and the second costs 15 gems, which leaves 5. With both sold
        // there is no cargo, though the ship stays listed until the restart.
        Assert.Equal(5, Amount(Material.Gem));
        Assert.Null(Offers.GetCargoByObjectId(Offers.Ships[0].ObjectId));

        GameContext.Dispose();
        Start(begun.ToJsonString());
        var first = BuyChest();
        Restart();

        Assert.Equal(inOneSession, new[] { first, BuyChest() });
        // Without this, a draw that gives the same each time would pass the comparison above.
        Assert.NotEqual(inOneSession[0], inOneSession[1]);
        Restart();
        Assert.Empty(Offers.Ships);
    }

    /// <summary>The chances are those of the draw, also once a thing has come as often as it may.</summary>
    [Fact]
    public void TheChancesOfAChestAreThoseOfItsDraws()
    {
        const int Chests = 4000;
        // The rows differ in what limits them: 2 may come once in all, 3 and 4 share a group, and
        // 6 ends at level 4, below the level 5 of the draws.
        Define(
            ObjectType.ItemsOffer,
            """
            {"def_id":901,"ship_def_id":2,"reward_count":3,"duration":9000,"rewards":{"reward":[
              {"def_id":1,"type":"material","id":1,"chance":1000,"max_level":-1,"amount":1},
              {"def_id":2,"type":"material","id":3,"amount":1,"chance":50,"max_level":-1,"max_count":1},
              {"def_id":3,"type":"material","id":4,"amount":1,"chance":30,"max_level":-1,"group":1},
              {"def_id":4,"type":"material","id":5,"amount":1,"chance":60,"max_level":-1,"group":1},
              {"def_id":5,"type":"material","id":6,"amount":1,"chance":90,"max_level":-1},
              {"def_id":6,"type":"xp","amount":1,"chance":90,"max_level":4}]}}
            """);
        Start();
        var chest = new ItemsOfferData(GameContext.Definitions.GetDefinition<ItemsOfferDefinition>(ObjectType.ItemsOffer, 901)!, seed: 5, created: 0);
        // Draws until row 2 has come as often as it may and drops out, so the chances are measured
        // without it.
        while (chest.GetPossibleRewards(5).Exists(static row => row.Id == 2))
            chest.GenerateRewards(5, 100);

        var possible = chest.GetPossibleRewards(5);
        // Counts how often each row comes in all chests. Divided by their number, this is the
        // average per chest of three rewards, which ChanceOf must match. The seed is fixed, so the
        // test does not depend on luck.
        var drawn = Enumerable.Range(0, Chests).SelectMany(_ => chest.GenerateRewards(5, 100)).CountBy(static reward => reward.Definition.Id).ToDictionary();

        Assert.Equal([1, 3, 4, 5], possible.Select(static row => row.Id));
        Assert.All(possible, row => Assert.Equal((double)drawn[row.Id] / Chests, chest.ChanceOf(row, 5), tolerance: 0.03));
    }

    [Fact]
    public void WithoutTheGemsAChestIsNotSold()
    {
        DefineChest();
        Start("""{"material":{"item":[]}}""");
        // The free chest is bought without gems and uses up the free count; the next one has a
        // price.
        BuyChest();
        var coins = Amount(Material.Coin);
        ForgetTasks();

        // BuyChest also runs the command that pays the rewards, so the unchanged coins show that a
        // refused purchase pays nothing.
        BuyChest();

        Assert.Equal((coins, 0), (Amount(Material.Coin), Amount(Material.Gem)));
        Assert.DoesNotContain("purchase", Actions);
    }

    [Fact]
    public void AVintageShipStaysTheOneOfTheLevelAtWhichItWasFirstSeen()
    {
        // Level 1 is offered ship 2, and from level 2 on it would be ship 3.
        Define(
            ObjectType.VintageOffer,
            $$$"""
            {"def_id":901,"enabled":1,"start_time":{{{Now + 60}}},"end_time":{{{Now + 2000}}},
             "items":{"item":[{"type":"ship","id":2,"min_level":1,"max_level":1},{"type":"ship","id":3,"min_level":2,"max_level":-1}]}}
            """);
        Start();
        Assert.Equal(2, Queued<ActivateVintageOfferTask>().ItemDefId);
        // The choice was reported at level 1, so after the rise and the restart it has to remain
        // ship 2, without a second report.
        RiseTo(2);

        Restart();
        Assert.Equal(2, Assert.Single(Offers.Ships).DefId);
        Assert.DoesNotContain("activate_vintage_offer", Actions);

        // Waits past the end of the offer and leaves the ship time to sail away.
        Wait(2000 + SailingTime);
        Assert.Empty(Offers.Ships);
    }

    /// <summary>
    /// 902 may start a second later than 901, so at the start only 901 can come.
    /// </summary>
    private void DefineMerchants(int offerTime) => Define(
        ObjectType.MerchantOffer,
        $$"""
        {"def_id":901,"enabled":1,"max_level":5,"ship_def_id":2,"offer_time":{{offerTime}}},
        {"def_id":902,"enabled":1,"max_level":5,"ship_def_id":2,"offer_time":{{offerTime}},"start_time":{{Now + 1}}}
        """);

    private void DefineChest() => Define(
        ObjectType.ItemsOffer,
        """
        {"def_id":901,"ship_def_id":2,"gem_price":15,"max_count":2,"free_count":1,"reward_count":2,"duration":9000,"rewards":{"reward":[
          {"def_id":1,"type":"material","id":1,"chance":1000,"max_level":-1,"bonus":2,"offset_min":1,"offset_max":900},
          {"def_id":2,"type":"material","id":3,"amount":5,"chance":50,"max_level":-1,"max_count":1},
          {"def_id":3,"type":"material","id":5,"amount":5,"chance":50,"max_level":-1,"max_count":1}]}}
        """);

    /// <summary>
    /// Waits for the ship, draws its rewards, buys and pays them, in that order: both commands get
    /// the same draw. A ship must be listed and its cargo not sold out. The text returned names
    /// amounts and ids in the order drawn, so two purchases can be compared as strings.
    /// </summary>
    private string BuyChest()
    {
        Wait(SailingTime);
        var cargo = Offers.GetCargoByObjectId(Offers.Ships[0].ObjectId)!;
        var rewards = cargo.GenerateRewards();
        new BuyItemsOfferCommand(cargo, rewards).Execute();
        new AddItemsOfferRewardsCommand(rewards).Execute();
        return string.Join(", ", rewards.Select(reward => $"{reward.Amount} of {reward.DefId}"));
    }
}
