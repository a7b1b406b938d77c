/*
 * Checks that a claim command which is executed twice pays and reports once. Claims maps a name to
 * a function that prepares something to claim and returns its command. The constructor defines
 * what those functions need, AClaimPaysOnce logs in and calls one of them, and Owned is compared
 * before the first claim, after it and after the second. Claims of ship cargo first make a whole
 * voyage through Fetch or Return.
 */
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Ostrel.Game.Tests;

/// <summary>Windows may call twice, and whoever writes the next one need not know that: a claim pays once.</summary>
public sealed class TillTests : FleetTest
{
    private const int Wreck = 77;
    /// <summary>
    /// Seconds added to the travel time, so that the ship has also sailed in and its cargo lies
    /// ready.
    /// </summary>
    private const int InHarbour = 20;

    /// <summary>
    /// Holds a ship as well as coins, so a second payment would also show in the number of ships.
    /// </summary>
    private static readonly IReadOnlyList<IReward> Goods = [new GeneratedRewardData(ObjectType.Material, Material.Coin, 5), new GeneratedRewardData(ObjectType.Ship, Own, 1)];

    /// <summary>
    /// The functions run only after Start, because they read the models of the running game. The
    /// table is static while Fetch and Return belong to an instance, so the test is handed in.
    /// </summary>
    private static readonly Dictionary<string, Func<TillTests, BaseCommand>> Claims = new()
    {
        ["a level"] = static _ =>
        {
            // Goods are held under the very object that the command is given, so both must use the
            // same instance.
            var level = new LevelupDTO();
            GameContext.PendingRewards.Hold(level, Goods, new RewardTerms(SourceType.Reward));
            return new ClaimLevelupCommand(level);
        },
        ["a chest"] = static _ =>
        {
            // A chest is held by its list of goods, and the command gets that same list.
            GameContext.PendingRewards.HoldChest(Goods);
            return new CollectChestRewardCommand(Goods);
        },
        ["a present"] = static _ =>
        {
            // The item is both the key under which the reward is held and the reward itself.
            var item = new PushItemData(new JsonView(JsonElement.Parse("""{"type":"sailor","amount":3}""")), claim: true);
            GameContext.PendingRewards.Hold(item, [item], new RewardTerms(SourceType.Reward));
            return new PushItemClaimCommand(item);
        },
        ["a source's goods"] = static test => new ClaimShipCargoCommand(test.Fetch()),
        ["the goods of all ships"] = static test => new ClaimAllCollectableShipCargoCommand([test.Fetch()]),
        ["a wreck's chest"] = static test => new UnloadWreckAndTreasureCommand(
            test.Return(new SendShipWreckCommand(Ship, PlaceOf<ShipwreckModel>(ObjectType.Shipwreck, Wreck), Crew))),
        ["a treasure"] = static test => new UnloadWreckAndTreasureCommand(
            test.Return(new SendShiptreasureCommand(Ship, GameContext.OutpostsModel.GetShiptreasure(Own)!, Crew))),
        ["a catch"] = static _ => new ClaimBoatCargoCommand(Fleet.GetBoatCargoByObjectId(1)!),
        // Here the next reward can be claimed too, and is another matter.
        ["a level of an achievement"] = static _ => new ConfirmAchievementCommand(GameContext.Achievements.GetAchievements(sort: false).Single(static one => one.DefId == Own)),
        ["a tier of the pass"] = static _ =>
        {
            // Takes the standard reward of tier 1 only, though the pass has a second tier.
            var pass = GameContext.Battlepasses.Battlepass!;
            return new ClaimBattlepassRewardsCommand([pass.RewardOf(BattlepassesModel.Standard, 1)!], BattlepassesModel.Standard);
        },
        ["tokens for a video"] = static _ => new BuyCaptainShardCommand(GameContext.CaptainsNewModel.GetGachaSlot(Own)!),
    };

    public TillTests()
    {
        const string coins = """ "rewards":{"reward":[{"type":"material","id":1,"amount":5}]} """;
        // Three dollar signs make three braces the mark for a value, because the JSON itself ends
        // in two closing braces.
        Define(ObjectType.Achievement, $$$"""{"def_id":900,"levels":{"level":[{"id":1,"amount":10,{{{coins}}}},{"id":2,"amount":20,{{{coins}}}}]}}""");
        // The event began 10 seconds ago and ends far beyond the time of a voyage, so its pass is
        // open during the test.
        Define(ObjectType.Event, $$"""{"def_id":900,"start_time":{{Now - 10}},"end_time":{{Now + 90_000}},"sleep_time":{{Now + 90_000}},"player_level":3,"battlepass":900}""");
        const string tier = """ "standard_rewards":{"reward":[{"type":"material","id":1,"amount":5,"max_level":-1}]} """;
        Define(ObjectType.Battlepass, $$$"""
            {"def_id":900,"event_id":900,"collected_material_id":3,"tiers":{"tier":[{"id":1,"goal_amount":10,{{{tier}}}},{"id":2,"goal_amount":20,{{{tier}}}}]}}
            """);
        Define(ObjectType.Boat, """
            {"def_id":900,"bounds_max":"1,1,1","prices":{"price":[]},"levels":{"level":[{"id":1,"turn_count":4,"turn_time":60,"output_id":3,"output_amount":15}]}}
            """);
        Define(ObjectType.CaptainNewGachaSlot, """
            {"def_id":900,"active":1,"slot_type":"token_offer","videoreward_cooldown":50,"rewards":{"reward":[{"object_type":"material","object_def_id":40,"amount":7,"max_level":-1}]}}
            """);
        Login["captain_gacha"] = JsonNode.Parse($$"""{"rotation_time":{{Now + 100}},"slots":[{"slot_id":900,"captains":[]}]}""");
        // Four turns of 60 seconds take 240, and production began 1000 seconds ago, so the catch
        // is complete at the login.
        SetRows("boat", $$"""{"inst_id":1,"def_id":900,"level":1,"turn":0,"prod_start":{{Now - 1000}}}""");
        // A progress of 90 exceeds both goals, 10 and 20, so a second level is ready when the
        // first is confirmed.
        SetRows("achievement", """{"def_id":900,"level":3,"progress":90}""");
    }

    public static TheoryData<string> Names => [.. Claims.Keys];

    [Theory]
    [MemberData(nameof(Names))]
    public void AClaimPaysOnce(string name)
    {
        Start();
        var claim = Claims[name](this);
        // Taken after the claim is prepared, so what a voyage costs does not count as a change
        // made by the claim.
        var before = Owned();

        claim.Execute();
        var (paid, reported) = (Owned(), Tasks.Count);
        claim.Execute();

        // Without this check a claim that pays nothing at all would pass, since nothing twice is
        // also equal.
        Assert.NotEqual(before, paid);
        Assert.Equal((paid, reported), (Owned(), Tasks.Count));
    }

    /// <summary>
    /// Put into one string so that two moments can be compared by value. A reward of another kind
    /// than materials, sailors, experience or ships would have to be added here, or its claim would
    /// seem to pay nothing.
    /// </summary>
    private static string Owned() =>
        $"{string.Join(' ', GameContext.MaterialModel.GetPlayerMaterials().Select(static material => $"{material.Id}:{material.Amount}"))} {Sailors} {Xp} {Fleet.Ships.Count}";

    private ShipCargoModel Fetch() => Return(new UpgradeableSendShipCommand(Ship, PlaceOf<UpgradeableModel>(ObjectType.Upgradeable), 80, Crew));

    /// <summary>
    /// Fits a voyage to any place, since it needs only the command and then waits for the ship's
    /// cargo.
    /// </summary>
    private ShipCargoModel Return(SendShipCommand voyage)
    {
        voyage.Execute();
        WaitUntil(Now + Travel + InHarbour);
        return Ship.Cargo!;
    }
}
