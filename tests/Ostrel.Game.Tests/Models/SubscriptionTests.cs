/*
 * Checks a subscription's life: its ship, storage bonus, free trial and price in gems. The
 * constructor defines it and starts the world before each test, since xUnit creates a new instance
 * per test case; the tests then raise the player's level, activate a price and let time pass.
 */
using System.Text.Json.Nodes;

namespace Ostrel.Game.Tests;

public sealed class SubscriptionTests : WorldTest
{
    private const int Trial = 1;
    private const int ForGems = 2;
    private const int TenDays = 10 * SynchronizedTime.OneDayInSeconds;

    public SubscriptionTests()
    {
        // Ship 2 serves levels 1 to 2, and ship 3 serves level 3 upwards, where -1 leaves the
        // range open.
        Define(
            ObjectType.Subscription,
            $$$"""
            {"def_id":1,"storage_bonus":15,"player_level":2,
             "ships":{"ship":[{"min_level":1,"max_level":2,"ship_def_id":2},{"min_level":3,"max_level":-1,"ship_def_id":3}]},
             "prices_new":{"price_new":[{"def_id":1,"is_free":1,"duration":{{{TenDays}}}},{"def_id":2,"duration":100,"gem_price":21}]}}
            """);
        Start("""{"mat_slot_max":999,"subscription":{},"features":{"subscription":1,"new_captains":0}}""");
    }

    /// <summary>
    /// Null below player level 2. From there the ship is shown with ObjectId -1 until the
    /// subscription is active, and gets a positive id while it runs.
    /// </summary>
    private static ShipModel? Ship => GameContext.VesselsModel.GetSubscriptionShip();

    [Fact]
    public void ItsShipIsShownFromItsLevelAndItsBenefitsLastExactlyAsLongAsItDoes()
    {
        Assert.Null(Ship);
        RiseTo(2);
        Assert.Equal((-1, 999), (Ship!.ObjectId, GameContext.GameValue.StorageCapacityTotal));

        new SubscriptionActivateCommand(1, Trial).Execute();
        var shipId = Ship.ObjectId;
        Restart(secondsAway: 10);
        // 10 + (TenDays - 11) leaves one second to run. Until then storage is 999 x 1.15 =
        // 1148.85, cut to 1148.
        PassSeconds(TenDays - 11);
        Assert.True(shipId > 0);
        Assert.Equal((shipId, 1148), (Ship.ObjectId, GameContext.GameValue.StorageCapacityTotal));

        Wait(1);
        Assert.Equal((-1, 999), (Ship.ObjectId, GameContext.GameValue.StorageCapacityTotal));
    }

    [Fact]
    public void ItsShipGrowsWithThePlayerAndKeepsItsCaptain()
    {
        RiseTo(2);
        new SubscriptionActivateCommand(1, Trial).Execute();
        var captain = GameContext.CaptainsModel.AddCaptain(2, SourceType.Reward)!;
        new AssignCaptainCommand(captain, Ship, isSwitch: false).Execute();
        // Clears the tasks of the assignment, so that a captain action found later could come from
        // the change of ship alone.
        ForgetTasks();

        RiseTo(3);

        Assert.Equal((3, captain, Ship!.ObjectId), (Ship.DefId, Ship.Captain, captain.ShipId));
        Assert.DoesNotContain(Actions, action => action.Contains("captain"));
    }

    [Fact]
    public void ALoginThatLendsItsShipAnewSavesTheSameFleet()
    {
        RiseTo(2);
        new SubscriptionActivateCommand(1, Trial).Execute();
        // Adds an owned ship of the same kind as the lent one, so the saved text must keep both
        // the same across the login.
        GameContext.VesselsModel.AddShip(2, SourceType.Shop);
        var fleet = JsonNode.Parse(Save())!["ship"]!.ToJsonString();

        Restart();

        Assert.Equal(fleet, JsonNode.Parse(Save())!["ship"]!.ToJsonString());
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    [InlineData(22, true)]
    public void ItIsSoldOnceAndOnlyForItsFullPrice(int moreGems, bool sold)
    {
        RiseTo(2);
        Give(Material.Gem, moreGems);

        // The player has 20 gems before the gift, and the price is 21. With 22 more, 42 - 21
        // leaves 21, enough to pay again, yet the second click takes nothing.
        for (var click = 0; click < 2; click++)
            new SubscriptionActivateCommand(1, ForGems).TryExecute();

        Assert.Equal((sold, sold ? moreGems - 1 : 20), (GameContext.Subscription.IsActive(Now), Amount(Material.Gem)));
        Assert.Equal(sold, Actions.Contains("purchase_subscription_for_gems"));
    }
}
