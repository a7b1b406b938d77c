/*
 * Runs a game world through the ways a reward reaches the player: its amount is worked out, rows
 * are drawn, winnings are held as pending, and a command books them. Tests that need definitions
 * set them with Define before Start, then run commands or pushes and read the models and the
 * queued tasks. Restart stands for a new login, so a check after it shows what outlived the
 * session. The state lies in the static GameContext and PseudoRandom, not in the test class.
 */
using System.Buffers;
using System.Text;
using System.Text.Json;

namespace Ostrel.Game.Tests;

public sealed class RewardsTests : WorldTest
{
    /// <summary>
    /// The scaled amount 2.5 x 10.2 = 25.5 goes up to 30 with a step of 5, and to 26 with a step of
    /// 0, which leaves plain rounding up to a whole number. 2.5 x 10 = 25 is already a multiple of
    /// 5 and stays. A fixed amount of 7 wins over bonus, scale and step.
    /// </summary>
    [Theory]
    [InlineData(0, 2.5, 10, 5, 25)]
    [InlineData(0, 2.5, 10.2, 5, 30)]
    [InlineData(0, 2.5, 10.2, 0, 26)]
    [InlineData(7, 2.5, 10, 5, 7)]
    public void AnAmountIsFixedOrScaledAndRoundedUp(int fixedAmount, double bonus, double scale, int round, double amount) => Assert.Equal(
        amount,
        GeneratedReward.GetRewardAmount(new GeneratedRewardDefinition { Type = "material", Amount = fixedAmount, Bonus = bonus, Round = round }, scale, 0));

    [Theory]
    [InlineData(1, 0, "4", 0)]
    [InlineData(2, 0, "4 2", 1)]
    [InlineData(2, 2, "4 3", 1)]
    [InlineData(9, 4, "4 2 1 3", 3)]
    public void ADrawGivesTheSureRowsFirstAndNoRowTwice(int count, int excluded, string drawn, int steps)
    {
        // Row 4, with chance 1000, comes without a draw, even when it is the excluded one. The
        // others share by weight: 0.41 of 10 + 30 + 30 is 28.7, past row 1 and inside row 2. With
        // row 2 excluded, 0.41 of 40 is 16.4, inside row 3. For a count of 9 the second draw, 0.24
        // of the 40 left, is 9.6 and hits row 1, and the last row still costs a draw.
        GeneratedRewardDefinition[] rows = [Row(1, 10), Row(2, 30), Row(3, 30), Row(4, 1000)];
        // The first three draws from this seed are about 0.41, 0.24 and 0.91.
        var expected = new SeededRandom(PseudoRandom.Seed = 10_000);
        // Moves a second generator on by the expected number of draws, so that comparing the seeds
        // shows how many numbers GenerateRewards used up.
        for (var i = 0; i < steps; i++)
            expected.NextInt();

        var rewards = GeneratedReward.GenerateRewards(count, 1, 0, rows, [new Excluded(ObjectType.Material, excluded)]);

        Assert.Equal((drawn, expected.Seed), (string.Join(' ', rewards.Select(reward => reward.DefId)), PseudoRandom.Seed));

        static GeneratedRewardDefinition Row(int id, int chance) => new() { Type = "material", DefId = id, Amount = 1, Chance = chance };
    }

    [Fact]
    public void VideosAreLimitedByPlaceAndInAllUntilTheCountingIsOver()
    {
        Define(ObjectType.Videoreward, """{"def_id":901,"placement_type":"a","max_watchable_times":2},{"def_id":902,"placement_type":"b","max_watchable_times":9}""");
        Start("""{"video_rewards":{"enabled":1,"cooldown":100,"max_watchable_times":3}}""");

        // Two views use up place a, whose own limit is 2, while b stays open because the overall
        // limit of 3 is not reached yet.
        Videos().SetSeenFor("a");
        Videos().SetSeenFor("a");
        Restart(secondsAway: 50);
        Assert.Equal((false, true, false), Available());

        // The third view closes b as well, by the overall limit. It comes 50 seconds after the
        // first two and does not start the cooldown again: 50 + 49 = 99 is too early, and one more
        // second makes 100.
        Videos().SetSeenFor("b");
        Wait(49);
        Assert.Equal((false, false, false), Available());

        Wait(1);
        Assert.Equal((true, true, true), Available());

        // Looks the model up on each call, so that a check after Restart reads the one GameContext
        // holds by then.
        static VideoRewardsModel Videos() => GameContext.SavedModels.OfType<VideoRewardsModel>().Single();
        static (bool, bool, bool) Available() => (Videos().IsAvailable("a"), Videos().IsAvailable("b"), Videos().IsAvailable("unknown"));
    }

    [Fact]
    public void WhatALevelOrAPresentBringsIsSavedAsPendingUntilItIsBooked()
    {
        Define(
            ObjectType.LevelUp,
            """{"def_id":1,"xp":10,"rewards":{"reward":[{"type":"material","id":1,"amount":150},{"type":"xp","amount":5}]}}""");
        Start();

        // The xp reward, the message and the item under items_show_only leave no pending row.
        // Coins stay at 0 because holding a reward does not book it.
        RiseTo(2);
        Push("""{"items":{"item":[{"type":"ship","id":2,"amount":1,"player_level":7},{"type":"cm_message"}]},"items_show_only":{"item":[{"type":"xp","amount":9}]}}""");

        Assert.Equal(0, Amount(Material.Coin));
        Assert.Equal(["material 1", "ship 2"], Pending());
    }

    [Theory]
    [InlineData("material", 1, 3, 0, 0, 0, 0)]
    [InlineData("sailor", 0, 0, 3, 0, 0, 0)]
    [InlineData("xp", 0, 0, 0, 3, 0, 0)]
    [InlineData("ship", 2, 0, 0, 0, 1, 0)]
    [InlineData("captain", 2, 0, 0, 0, 0, 1)]
    [InlineData("ship", 9999, 0, 0, 0, 0, 0)]
    [InlineData("unheard_of", 1, 0, 0, 0, 0, 0)]
    public void APresentIsBookedByItsKind(string type, int id, int coins, int sailors, int xp, int ships, int captains)
    {
        Start("""{"sailors":0}""");
        var item = new PushItemData(new JsonView(JsonElement.Parse($$"""{"type":"{{type}}","id":{{id}},"amount":3}""")), claim: true);
        // The present must be held before the claim, which then clears its row even when the kind
        // or the ship id yields nothing.
        GameContext.PendingRewards.Hold(item, [item], new RewardTerms(SourceType.Reward, 7));

        new PushItemClaimCommand(item).Execute();

        // The 7 from the reward terms comes back as the ship's FidLevel and so marks the ship this
        // present brought. The amount of 3 counts for coins, sailors and xp, while a ship or
        // captain comes singly.
        Assert.Equal(
            (coins, sailors, xp, ships, captains),
            (Amount(Material.Coin), GameContext.SailorsModel.SailorsCount, GameContext.PlayerModel.Xp,
                GameContext.VesselsModel.Ships.Count(ship => ship.FidLevel == 7), GameContext.CaptainsModel.CaptainCount));
        Assert.Empty(Pending());
    }

    [Fact]
    public void AGiftIsTakenOnceForGood()
    {
        Define(ObjectType.Gift, """{"def_id":901,"rewards":{"reward":[{"type":"material","id":1,"amount":40}]}}""");
        var gift = Rules.GetDefinition<GiftDefinition>(ObjectType.Gift, 901)!;
        Start();

        new GiftCollectCommand(gift, gift.Rewards).Execute();
        Assert.Equal([new ObjectTaskReward("material", 40, 1)], Queued<GiftConfirmTask>().Rewards);
        // The first collection's task is no longer listed after the login, so the empty list below
        // shows that the second command queued nothing.
        Restart();
        new GiftCollectCommand(gift, gift.Rewards).Execute();

        Assert.Equal(40, Amount(Material.Coin));
        Assert.Empty(Actions);
    }

    [Fact]
    public void ALostTreasurePaysOnlyWhenUnlockedAndAVideoMultipliesEvenItsShips()
    {
        Define(ObjectType.Videoreward, """{"def_id":901,"placement_type":"lost_treasure","reward_multiplier":2}""");
        Start("""{"level":5,"video_rewards":{"enabled":1}}""");
        // The first chest has no lock.
        var treasure = GameContext.LostTreasures.AddTreasure(1, claimedChests: 1)!;
        IReward[] rewards = [new GeneratedRewardData(ObjectType.Material, Material.Coin, 50), new GeneratedRewardData(ObjectType.Ship, 2, 7)];

        // Collecting before the unlock pays nothing, and neither does collecting a second time,
        // which is why a single collect action is expected.
        new LostTreasureCollectCommand(treasure, rewards, isVideoRewarded: true).Execute();
        new LostTreasureUnlockCommand(treasure).Execute();
        Wait(treasure.CurrentChest!.UnlockTime);
        new LostTreasureCollectCommand(treasure, rewards, isVideoRewarded: true).Execute();
        new LostTreasureCollectCommand(treasure, rewards, isVideoRewarded: true).Execute();

        Assert.Equal(["activate_lost_treasure", "unlock_lost_treasure", "collect_lost_treasure"], Actions.Where(static action => action.EndsWith("_treasure", StringComparison.Ordinal)));
        // The video doubles 50 coins to 100. A fleet of 3 shows that the 7 in the ship reward is
        // not a number of ships.
        Assert.Equal((100, 3), (Amount(Material.Coin), GameContext.VesselsModel.TotalShips));
    }

    [Theory]
    [InlineData(12.7, 12)]
    [InlineData(30, 30)]
    [InlineData(31, 0)]
    [InlineData(-5, 0)]
    public void TheServerHearsOfExactlyWhatWasThrownAway(double asked, int removed)
    {
        Start("""{"material":{"item":[{"def_id":4,"amount":30}]}}""");

        // Fractions are cut off, so 12.7 removes 12. Asking for more than the 30 in store, or for
        // a negative amount, removes nothing and queues no task.
        new RemoveMaterialCommand(Material.Wood, asked).Execute();

        Assert.Equal(30 - removed, Amount(Material.Wood));
        Assert.Equal(removed == 0 ? [] : [removed], Tasks.OfType<RemoveMaterialTask>().Select(task => task.Amount));
    }

    [Fact]
    public void EveryAnswerAboutTrackingIsReportedButTheAskerHearsOnlyTheFirst()
    {
        Start();
        GameContext.SetValue(new FicklePlayer());
        var heard = new List<bool>();

        new ShowAppTransparencyTrackingDialog(heard.Add).Execute();

        Assert.Equal([true], heard);
        // Both answers are queued, as authorized and then denied, though the listener was called
        // once. Tracking tasks are named by their ActionType, the others by Action.
        Assert.Equal(
            ["presented", "save_app_transparency", "authorized", "denied"],
            Tasks.Where(task => task is not NotificationTask).Select(task => (task as TrackAppTransparencyTrackingTaskData)?.ActionType ?? task.Action));
    }

    private static IEnumerable<string> Pending()
    {
        var buffer = new ArrayBufferWriter<byte>();
        // The writer is disposed before the buffer is read, because disposing flushes what it
        // still holds. WriteRows adds bare rows, so the array brackets have to come from here.
        using (var json = new Utf8JsonWriter(buffer))
        {
            json.WriteStartArray();
            GameContext.PendingRewards.WriteRows(json);
            json.WriteEndArray();
        }
        return JsonElement.Parse(Encoding.UTF8.GetString(buffer.WrittenSpan)).EnumerateArray().Select(row => $"{row.GetProperty("type")} {row.GetProperty("id")}");
    }

    private sealed record Excluded(ObjectType? Type, int DefId) : IExcludedReward;

    private sealed class FicklePlayer : IAppTrackingTransparencyService
    {
        public bool ShouldRequest() => true;

        public bool CanRequest() => true;

        public string CurrentStatusAsState() => "";

        public void Dispose()
        {
        }

        /// <summary>
        /// Answers twice within the one request, first yes and then no, to show which answers get
        /// through.
        /// </summary>
        public void Request(Action<bool> callback)
        {
            callback(true);
            callback(false);
        }
    }
}
