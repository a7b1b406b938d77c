/*
 * Tests captains who are used up by voyages and the tavern's offer, which a seed and the clock
 * decide. The constructor prepares the login data before any test calls Start, and Restart then
 * begins a new session on what the game has saved. Most tests run commands or let time pass, and
 * then compare the model with the tasks queued for the server. Hire gives the voyage tests a ship
 * with a captain aboard.
 */
using System.Text.Json;

namespace Ostrel.Game.Tests;

/// <summary>Captains with charges, and the tavern that draws them by the clock.</summary>
public sealed class OlderCaptainsTests : FleetTest
{
    private const int Tavern = 6;

    public OlderCaptainsTests()
    {
        Login["features"]!["new_captains"] = 0;
        // The ids of new captains begin here: after two purchases the next one is 9.
        Login["ai_captain"] = 7;
        AddBuilding(Tavern);
    }

    /// <summary>
    /// Looked up at each use, so a test does not hold on to a model from before a Restart.
    /// </summary>
    private static CaptainsModel Captains => GameContext.CaptainsModel;

    /// <summary>The expected draws were reckoned apart from the game, from the generator's values.</summary>
    [Theory]
    [InlineData(1, new[] { 3, 6, 5, 7, 9 })]
    [InlineData(1780004721, new[] { 5, 3, 9 })]
    [InlineData(987654321, new[] { 5, 3, 10 })]
    [InlineData(123456789012, new[] { 6, 5, 1, 10 })]
    public void ASeedGivesItsCaptainsInTheirOrder(double seed, int[] expected)
    {
        var definitions = new DefinitionsDatabase();
        // The five chances add up to 100, and def_id equals the rarity. Captains 11 and 12 below
        // have a chance of 999, so they would soon turn up if hidden or event captains were drawn.
        Add(ObjectType.CaptainRarity, [.. new[] { 50, 28, 14, 6, 2 }.Select((chance, i) => new { def_id = i + 1, rarity = i + 1, chance })]);
        (int Rarity, int Chance, int Gems)[] captains = [(1, 50, 0), (1, 50, 1), (1, 20, 1), (2, 30, 0), (2, 30, 1), (3, 10, 1), (4, 10, 0), (5, 5, 1), (5, 5, 0), (5, 15, 0)];
        Add(ObjectType.Captain, [
            .. captains.Select((one, i) => new { def_id = i + 1, rarity = one.Rarity, chance = one.Chance, gem_price = one.Gems }),
            new { def_id = 11, rarity = 1, chance = 999, gem_price = 1, hide = 1 },
            new { def_id = 12, rarity = 5, chance = 999, event_id = 4 }]);

        Assert.Equal(expected, CaptainDraw.Rotation(definitions, seed).Select(captain => captain.DefId));

        // Wraps the rows as items.item, the shape in which UpdateData reads definitions.
        void Add(ObjectType type, object[] item) => definitions.UpdateData(new JsonView(JsonSerializer.SerializeToElement(new { items = new { item } })), type);
    }

    [Fact]
    public void TheOfferLastsItsIntervalThroughRestartsAndThenMovesOnByOneStep()
    {
        Start();
        var first = Queued<SaveCaptainRotationTask>();
        var offer = Captains.RotatedCaptains;
        // The first seed is made from the player's id and the time, so the test can reckon it
        // exactly.
        Assert.Equal((Pid + Now + 10.0, Now, string.Join(',', Captains.CptNewDefIds)), (first.Seed, first.RotTime, first.DefIds));
        new BuyCaptainCommand(offer[0], Material.Wood, 50).Execute();
        new BuyCaptainCommand(offer[1], Material.Gem, 8).Execute();

        // One second short of the interval: the saved offer must come back without a new task.
        Restart(Captains.CptRotInterval - 1);

        Assert.Empty(Tasks.OfType<SaveCaptainRotationTask>());
        Assert.Equal(offer, Captains.RotatedCaptains);
        // Both captains were bought, but only the one paid for in wood is listed as sold out.
        Assert.Equal([offer[0].DefId], Captains.CptSoldOutRotatedDefIds);
        Assert.Equal((Stock - 50, 12, 2, 9), (Amount(Material.Wood), Amount(Material.Gem), Captains.CaptainCount, Captains.NextCaptainId()));
        Wait(1);
        var second = Queued<SaveCaptainRotationTask>();
        // The next seed follows from the last by one multiplication and a remainder, however long
        // the session was closed.
        Assert.Equal((first.Seed * 87981 % 2147483647, Now), (second.Seed, second.RotTime));
        Assert.Empty(Captains.CptSoldOutRotatedDefIds);
    }

    [Fact]
    public void ASessionThatBeginsWithinTheOffsetStillGetsItsRotation()
    {
        // The rotation began 28800 seconds ago and has an offset of 60, so the next one is still a
        // minute away.
        Start($$$"""{"aux_captain":{"rotation_pseudo_random_seed":5,"rotation_time":{{{Now - 28800}}},"rotation_time_offset":60,"rotation_def_ids":"1,999"}}""");
        // No captain has the id 999, so it is left out and only captain 1 remains.
        Assert.Equal(1, Assert.Single(Captains.RotatedCaptains).DefId);

        Wait(60);

        // 5 * 87981 is 439905, below the modulus, so no remainder has to be taken.
        Assert.Equal(5 * 87981, Queued<SaveCaptainRotationTask>().Seed);
    }

    [Fact]
    public void AVideoDrawsAnewButLeavesTheSubscriptionsCaptain()
    {
        Start();
        Captains.UpdateSubscriptionCaptain([1, 2, 3]);
        var (seed, lent) = (Captains.CptSeed, GameContext.Subscription.CptSeed);
        // Clears the tasks from Start, so that the single action below can only come from the
        // video.
        ForgetTasks();

        Captains.UpdateRotate(fromVideoReward: true);
        Captains.UpdateRotatedCaptains();
        Captains.UpdateSubscriptionCaptain([1, 2, 3]);

        Assert.Equal(["save_captain_rotation"], Actions);
        Assert.True(Queued<SaveCaptainRotationTask>().FromVideoReward);
        Assert.NotEqual(seed, Captains.CptSeed);
        // The subscription keeps a seed of its own, which a new draw in the tavern must not touch.
        Assert.Equal(lent, GameContext.Subscription.CptSeed);
    }

    /// <summary>
    /// The voyage gives 34 xp; 25 percent more is 42.5, rounded to 43. The crew bonus was not
    /// needed, so its charge stays.
    /// </summary>
    [Theory]
    [InlineData("xp_profit_pct", 25, 2, 43, 1)]
    [InlineData("xp_profit_pct", 25, 1, 43, 0)]
    [InlineData("crew_flat", 3, 1, 34, 1)]
    public void OnlyAVoyageThatNeedsTheCaptainUsesACharge(string bonus, int amount, int charges, int xp, int chargesLeft)
    {
        Hire(bonus, amount, charges);
        SendToContractor(Ship);
        Restart(Travel + 20);

        Claim(Ship);

        Assert.Equal((xp, chargesLeft), (Xp, Ship.Captain?.Charges ?? 0));
        // There is one captain at most, so the number left is also his charge: at 0 he is gone.
        Assert.Equal(chargesLeft, Captains.CaptainCount);
    }

    [Theory]
    [InlineData(3, 1)]
    [InlineData(9, 0)]
    public void ARecallDoesNotReturnTheSailorsThatTheCaptainSaved(int saved, int aboard)
    {
        Hire("sailors_flat", saved, 1);
        new ContractorSendShipCommand(Ship, Contractor, 80, aboard).Execute();

        new CancelShipCommand(Ship).Execute();

        // Only the sailors aboard come back; adding the 3 saved ones would leave more than the
        // pool. The recalled voyage costs no charge.
        Assert.Equal((Pool, 1), (Sailors, Ship.Captain!.Charges));
    }

    [Fact]
    public void ACaptainWhoIsReplacedGoesAshoreAndCanBeDismissed()
    {
        var first = Hire("crew_flat", 3, 5);
        var second = Captains.AddCaptain(Own, SourceType.Reward, bonusAmount: 4)!;
        Assert.Equal([second, first], Captains.GetMyCaptains());

        new AssignCaptainCommand(second, Ship, isSwitch: true).Execute();
        // A ship id of 0 means ashore; only then is the first captain sold.
        Assert.Equal((0, 1, second), (first.ShipId, second.ShipId, Ship.Captain));
        new SellCaptainCommand(first).Execute();
        new RemoveCaptainCommand(Ship).Execute();

        // The first assignment comes from Hire, which forgets the tasks before it gives the order.
        Assert.Equal(["assign_ship_captain", "assign_ship_captain", "sell_captain", "remove_ship_captain"], Actions);
        Restart();
        Assert.Equal((null, 1, 1), (Ship.Captain, Captains.CaptainCount, Captains.UnassignedCaptainCount));
    }

    private CaptainModel Hire(string bonus, int amount, int charges)
    {
        // Defined before Start, so that the session knows it; hide keeps this captain out of the
        // tavern's draw.
        Define(ObjectType.Captain, $$"""{"def_id":900,"hide":1,"bonus_type":"{{bonus}}","bonus_amount":{{amount}},"charges":{{charges}}}""");
        Start();
        ForgetTasks();
        var captain = Captains.AddCaptain(Own, SourceType.Reward)!;
        new AssignCaptainCommand(captain, Ship, isSwitch: false).Execute();
        return captain;
    }
}
