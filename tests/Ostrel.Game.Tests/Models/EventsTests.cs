/*
 * Follows an event and its pass through login, running time, a rise in level and restarts. The
 * constructor defines both with times relative to the clock, so the seconds in the tests count
 * from the beginning of the test. PassSeconds before Start decides at which second the player logs
 * in, while Wait lets time pass in a running game. What was opened or claimed is read from the
 * models and from the tasks queued for the server, and Restart shows whether it was saved.
 */
namespace Ostrel.Game.Tests;

/// <summary>An event of the test's own: from second 100 to second 200, for level 3, with a pass of three tiers.</summary>
public sealed class EventsTests : WorldTest
{
    /// <summary>
    /// Serves as id of the event and of its pass alike, and appears again as a plain 900 in the
    /// rows of the tests.
    /// </summary>
    private const int Fair = 900;
    private const int Points = Material.Stone;

    public EventsTests()
    {
        Define(
            ObjectType.Event,
            $$"""{"def_id":{{Fair}},"start_time":{{Now + 100}},"end_time":{{Now + 200}},"sleep_time":{{Now + 300}},"player_level":3,"battlepass":{{Fair}}}""");
        const string coins = """{"reward":[{"type":"material","id":1,"amount":5,"max_level":-1}]}""";
        const string chest = """{"reward":[{"type":"chest","id":1,"amount":1,"max_level":-1}]}""";
        Define(
            ObjectType.Battlepass,
            $$$"""
            {"def_id":{{{Fair}}},"event_id":{{{Fair}}},"collected_material_id":{{{Points}}},"bonus_tier_goal_amount":20,"bonus_tier_max_rewards_count":1,
             "tiers":{"tier":[{"id":1,"goal_amount":10,"standard_rewards":{{{coins}}}},
                              {"id":2,"goal_amount":20,"standard_rewards":{{{chest}}}},
                              {"id":3,"goal_amount":30,"extra_rewards":{{{coins}}}}]}}
            """);
    }

    private static EventsModel Events => GameContext.EventsModel;

    private static BattlepassModel Current => GameContext.Battlepasses.Battlepass!;

    /// <summary>
    /// The start at 100 belongs to the event and the end at 200 does not; level 2 is one too low.
    /// In the last case neither date nor level fits, and the name given by the server is enough.
    /// </summary>
    [Theory]
    [InlineData(99, 3, "", false)]
    [InlineData(100, 3, "", true)]
    [InlineData(150, 2, "", false)]
    [InlineData(200, 3, "", false)]
    [InlineData(0, 1, "900", true)]
    public void AtTheLoginAnEventRunsByItsDatesAndLevelOrBecauseTheServerNamesIt(int second, int level, string named, bool runs)
    {
        PassSeconds(second);
        Login["active_event"] = named.Length > 0 ? named : null;

        Start($$"""{"level":{{level}}}""");

        Assert.Equal(runs, Events.IsActive(Fair));
        Assert.Equal(runs, GameContext.Battlepasses.Battlepass is not null);
    }

    [Fact]
    public void AnEventBeginsAndEndsWithItsPassWhileTheGameRuns()
    {
        Start("""{"level":3}""");
        var changes = Record(Events, EventsModelEvent.EventsActivated, EventsModelEvent.EventsDeactivated);

        // Second 110 lies after the start, and the next wait leads to 210, after the end. The two
        // recorded changes are one activation and one deactivation.
        Wait(110);
        Assert.Equal((Fair, 3), (Current.DefId, Queued<ActivateEventTask>().PlayerLevel));

        Wait(100);
        Assert.Null(GameContext.Battlepasses.Battlepass);
        Assert.False(Events.GetEvent(Fair)!.IsActive);
        Assert.Equal(2, changes.Count);
    }

    /// <summary>
    /// At second 150 the event still runs, at 250 it is over. The switch reportsAll must make no
    /// difference to the single report.
    /// </summary>
    [Theory]
    [InlineData(150, 1, true)]
    [InlineData(150, 0, true)]
    [InlineData(250, 1, false)]
    public void ALevelOpensAnEventThatStillRunsAndTheServerHearsOfItOnce(int second, int reportsAll, bool opens)
    {
        Start($$$"""{"level":2,"features":{"client_activate_event":{{{reportsAll}}}}}""");
        Wait(second);

        RiseTo(4);
        Assert.Equal(opens ? 1 : 0, Tasks.OfType<ActivateEventTask>().Count(static task => task.DefId == Fair));
        Restart();

        // The player rises from 2 to 4, but the start level kept is 3, at which the event opened,
        // and it survives the restart. Without an event it stays 1.
        Assert.Equal((opens, opens ? 3 : 1), (Events.IsActive(Fair), Events.PlayerStartLevel));
    }

    [Fact]
    public void EveryRewardOfThePassIsClaimedOnceAndOnlyWhenEarned()
    {
        PassSeconds(100);
        Start("""{"level":3}""");
        // 19 points reach the goal of 10 but miss the 20 of the second tier by one.
        Give(Points, 19);
        Assert.Equal(["standard 1"], ClaimAll());

        Give(Points, 100);
        Assert.Equal(["standard 2"], ClaimAll());

        // With 119 points all tiers are reached, yet the extra and bonus rewards come only after
        // the purchase. The points would pay for more than one bonus of 20, but the pass allows
        // one.
        GameContext.Battlepasses.UpdatePurchased(Fair, BattlepassModel.IsPurchased);
        Assert.True(Current.AnyCollectableReward(Amount(Points)));
        Assert.Equal(["extra 3", "bonus 1"], ClaimAll());

        Restart();
        Assert.False(Current.AnyCollectableReward(Amount(Points)));
        Assert.Empty(ClaimAll());
    }

    [Fact]
    public void TheContentsOfAChestAreSavedAndWaitFromItsClaimUntilItIsOpened()
    {
        PassSeconds(100);
        Start("""{"level":3,"battlepass":{"item":[{"def_id":900,"claimed_standard_tier":1}]}}""");
        // Tier 2 brings the contents of its chest. Tier 9 is not in the pass and has no rewards,
        // and must not spoil the reading of the other.
        Push("""{"battlepass":{"def_id":900,"standard_rewards":{"tier":[{"id":2,"reward":[{"type":"material","def_id":1,"amount":70}]},{"id":9}]}}}""");
        Give(Points, 20);
        Restart();
        // Read after the restart, so these contents can only come from what was saved.
        var contents = Current.Standard.GetProvider(2, 3)!.Rewards!;

        // The claim hands over the chest only; the 70 coins are paid when it is opened.
        new ClaimBattlepassRewardsCommand([new ChestReward { ObjectType = ObjectType.Chest, DefId = 1, Amount = 1 }], BattlepassesModel.Standard).Execute();
        Assert.Equal(0, Amount(Material.Coin));

        // A second click pays nothing.
        new CollectChestRewardCommand(contents).Execute();
        new CollectChestRewardCommand(contents).Execute();
        Assert.Equal(70, Amount(Material.Coin));
    }

    /// <summary>
    /// Tries each kind twice, and one kind that does not exist, so that a double or wrong claim
    /// would show as an additional entry. Earlier tasks are forgotten first, and the list names the
    /// kind and tier of those queued since. The reward lists are empty because only these tasks
    /// matter here.
    /// </summary>
    private List<string> ClaimAll()
    {
        ForgetTasks();
        foreach (var type in new[] { "standard", "standard", "extra", "extra", "bonus", "bonus", "other" })
            new ClaimBattlepassRewardsCommand([], type).Execute();
        return
        [
            .. Tasks.OfType<ClaimBattlepassRewardsTask>()
                .Select(task => $"{(task.IsExtraReward == "1" ? "extra" : task.IsBonusReward == "1" ? "bonus" : "standard")} {task.TierId}"),
        ];
    }
}
