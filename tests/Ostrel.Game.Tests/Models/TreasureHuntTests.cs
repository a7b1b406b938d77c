/*
 * Plays a treasure hunt on a small board: sailing, chests, quests, the shop and the watcher that
 * announces start and end. Begin defines the map, starts the world and clears the queued tasks, so
 * it comes first wherever a test needs a board. Commands then act for the player, while Push,
 * Count and Stock bring in records as the server would. The results are read from the hunt, quest
 * and shop models in GameContext and from the queued tasks.
 */
namespace Ostrel.Game.Tests;

/// <summary>On a board of 24 tiles: the ship at 3, 3, land of 2 x 1 from 4, 2, and a chest for two keys at 3, 4.</summary>
public sealed class TreasureHuntTests : WorldTest
{
    private const int Oil = 50, Key = 51, Map = 90;
    private const int Duration = 1000;

    private static readonly IsoPoint Chest = new(3, 4);

    private static TreasureHuntModel Hunt => GameContext.TreasureHunt;

    private static TreasureHuntQuest Quest => GameContext.TreasureHuntQuests.Quests[0];

    private static TreasureHuntShopModel Shop => GameContext.TreasureHuntShop;

    [Theory]
    [InlineData(2, 3, true)]
    [InlineData(3, 2, true)]
    [InlineData(3, 3, false)] // where it is
    [InlineData(2, 2, false)] // across
    [InlineData(1, 3, false)] // too far
    [InlineData(3, 4, false)] // the chest
    public void TheShipSailsOneFreeTileForOneDrop(int x, int y, bool sails)
    {
        Begin();
        Move(x, y);

        // A move that is allowed lowers the fuel from 3 to 2 and queues one action; a refused one
        // leaves place, fuel and queue as they were.
        Assert.Equal(sails ? (new IsoPoint(x, y), 2, 1) : (new IsoPoint(3, 3), 3, 0), (Hunt.LastShipPosition, (int)Hunt.FuelAmount, Actions.Count));
    }

    [Fact]
    public void LandTheEdgeAndAnEmptyTankStopTheShipAndALoginChangesNothing()
    {
        Begin();
        // The tiles 4,3, then 5,3, then 6,3 use up the three drops. The tries at 4,2 and 5,2 hit
        // land and cost nothing, and those at 7,3 and 6,4 come when the tank is empty.
        Move(4, 3);
        Move(4, 2);
        Move(5, 3);
        Move(5, 2);
        Assert.Equal(new IsoPoint(5, 3), Hunt.LastShipPosition);
        Move(6, 3);
        Move(7, 3);
        Move(6, 4);
        Restart();

        Assert.Equal((new IsoPoint(6, 3), 0), (Hunt.LastShipPosition, Hunt.FuelAmount));
        // Fog has lifted beside the route, even diagonally, as at 2,2 next to the start, but not
        // two rows away at 4,5.
        Assert.Equal((false, false, true), (Hunt.TileAt(2, 2)!.HasFog, Hunt.TileAt(6, 4)!.HasFog, Hunt.TileAt(4, 5)!.HasFog));
    }

    [Fact]
    public void AChestOpensOnceAndOnlyForItsWholePrice()
    {
        Begin();
        // One key is short of the price of two, so nothing is taken. With 1 + 4 = 5 keys the chest
        // opens and leaves 3, and the second claim finds no chest to pay for.
        Give(Key, 1);
        new TreasureHuntClaimChest(Chest).Execute();
        Assert.Equal((1, true), (Amount(Key), Hunt.IsChestTileAt(3, 4)));

        Give(Key, 4);
        new TreasureHuntClaimChest(Chest).Execute();
        new TreasureHuntClaimChest(Chest).Execute();
        Assert.Equal(["open_tilemap_chestset"], Actions);
        Restart();
        Assert.Equal((3, true), (Amount(Key), Hunt.CanNavigateToTileAt(3, 4)));
    }

    [Fact]
    public void AnEmptyChestDoesNotTakeTheNextOnesContents()
    {
        Begin();
        // Both providers wait before either answer arrives, and the answers go to them in order.
        // The empty one must fill the first provider with an empty list, or the stones would land
        // there.
        var (first, second) = (Wait(), Wait());
        Push("""{"opened_tilemap_chestset": {"rewards": {"item": []}}}""");
        Push("""{"opened_tilemap_chestset": {"rewards": {"item": [{"type": "material", "id": 5, "amount": 7}]}}}""");

        Assert.Equal((0, 7), (first.Rewards!.Count, second.Rewards![0].Amount));
        new CollectChestRewardCommand(second.Rewards).Execute();
        Assert.Equal(7, Amount(Material.Stone));

        static ChestRewardProvider Wait() => GameContext.TreasureHuntRewards.CreateWaitingProvider(1, ObjectType.Chestset);
    }

    [Fact]
    public void AQuestPaysEachLevelOnceAndWhatIsLeftAfterTheHunt()
    {
        Begin();
        // A progress of 35 has passed the bounds 10 and 30, so the quest stands in level 3 with 35
        // - 30 = 5 of the 60 - 30 = 30 it needs. Levels 1 and 2 are unpaid, so the first two taps
        // pay and the third does nothing.
        Count(35);
        Assert.Equal((3, 1, 5, 30, true), (Quest.ActualLevel, Quest.RewardLevel, Quest.ActualProgress, Quest.ReqLevelAmount, Quest.ClaimReward));
        for (var tap = 0; tap < 3; tap++)
            new TreasureHuntQuestClaim(Quest).Execute();
        Assert.Equal((1 + 10, false), (Amount(Key), GameContext.TreasureHuntQuests.HasQuestNotification));

        // 500 lies beyond the last bound of 90, but claiming everything pays nothing while the
        // hunt runs. Once it is over, the levels left bring 100 + 1000 keys to the 11, a single
        // time. The hand-made reward of 7 keys is refused because the quest is complete, and the
        // ship no longer sails.
        Count(500);
        new TreasureHuntOpenQuestsRewardsClaimAll(Map).Execute();
        Assert.Equal(11, Amount(Key));
        Wait(Duration);
        new TreasureHuntOpenQuestsRewardsClaimAll(Map).Execute();
        new TreasureHuntOpenQuestsRewardsClaimAll(Map).Execute();
        new TreasureHuntQuestsRewardsClaimAll([Quest], [new GeneratedRewardData(ObjectType.Material, Key, 7)]).Execute();
        Move(2, 3);

        Assert.Equal((1111, true, 3), (Amount(Key), Quest.Completed, Hunt.FuelAmount));
        Assert.Equal([1, 2, 3, 4], Tasks.OfType<TreasureHuntConfirmTilemapQuestTask>().Select(task => task.ConfirmLevel));
    }

    [Fact]
    public void RewardsAddUpByMaterialAndOthersStayApart()
    {
        var sum = new TreasureHuntQuestRewardSum<TreasureHuntQuestReward>();
        sum.Add([Of(ObjectType.Ship, 3, 1), Of(ObjectType.Xp, 9, 50), Of(ObjectType.Material, 5, 10), Of(ObjectType.Material, 7, 1)]);
        sum.Add([Of(ObjectType.Sailor, 0, 4), Of(ObjectType.Material, 5, 2), Of(ObjectType.Xp, 0, 1), Of(ObjectType.Ship, 3, 1)]);

        // Material 5 adds up to 10 + 2 = 12, and xp to 50 + 1 = 51 under id 0 whatever id it came
        // with. Two equal ships remain two entries. Materials come first, then xp, then the rest.
        Assert.Equal([(5, 12), (7, 1), (0, 51), (0, 4), (3, 1), (3, 1)], sum.Sum().Select(reward => (reward.DefId, (int)reward.Amount)));

        static IReward Of(ObjectType type, int id, int amount) => new GeneratedRewardData(type, id, amount);
    }

    [Fact]
    public void ASlotKeepsWhatARecordDoesNotNameAndIsNotRestockedUnderAPurchase()
    {
        Begin();
        Stock("""  "stacks": 2, "stacks_at_creation": 2, "duration": -1, "cost_id": null, "reward": [{"type": "material", "material_id": 50, "amount": 4}] """);
        // This record names neither stacks nor reward, so those stay; the next one belongs to map
        // 7 and must not touch this slot.
        Stock("""  "video_speedups": 1 """);
        Stock("""  "stacks": 9 """, map: 7);
        var item = Shop.GetItem(3)!;
        Assert.Equal((2, true, true), (item.CurrentStacks, item.IsFreeItem, item.IsAvailable(Now)));

        new TreasureHuntShopPurchaseItem(item).Execute();
        // The record still tells of 2 stacks after one was bought, and the count must stay at 1.
        // The fuel is 3 + 4 = 7.
        Stock("""  "stacks": 2 """);
        Assert.Equal((1, 7), (item.CurrentStacks, Hunt.FuelAmount));
    }

    [Theory]
    [InlineData(""" "stacks": 1 """, true)]
    [InlineData(""" "stacks": 0 """, false)]
    [InlineData(""" "duration": 0 """, false)]
    [InlineData(""" "cost_id": 2, "cost_amount": 9, "cost_type": "material" """, false)]
    public void ASlotThatHasChangedSinceItsPriceWasSeenTakesAndGivesNothing(string change, bool isSold)
    {
        Begin();
        Stock("""  "stacks": 1, "stacks_at_creation": 1, "duration": -1, "cost_id": 2, "cost_amount": 1, "cost_type": "material", "reward": [{"type": "material", "material_id": 50, "amount": 4}] """);
        // Gives enough gems for even the raised price of 9, so a refusal cannot come from an empty
        // purse.
        GameContext.MaterialModel.AddMaterialPlayer(Material.Gem, 10);
        var (item, gems, fuel) = (Shop.GetItem(3)!, Amount(Material.Gem), Hunt.FuelAmount);
        // The price is kept before the change arrives; the payment is checked against what the
        // player saw, 1 gem, and not just against the slot's present price.
        var seen = item.Cost!;

        Stock(change);
        new TreasureHuntShopPayItem(item, seen).Execute();

        Assert.Equal(isSold ? (gems - 1, fuel + 4) : (gems, fuel), (Amount(Material.Gem), Hunt.FuelAmount));
    }

    [Fact]
    public void TheShopAsksForGoodsWhenTheirTimeIsUpButNotWithoutPauseAndClosesWithTheHunt()
    {
        Begin();
        Stock($"""  "type": "depleted_on_cooldown", "generated_at": {Now}, "duration": 20 """);
        Shop.SetWatcher(new TreasureHuntShopWatcher());
        // The elements are evaluated in order, so the waits add up to 19, 22, 47 and 54 seconds.
        // The goods run out at 20, the first request is out by 22, none follows by 47, and the
        // second is there by 54.
        Assert.Equal([0, 1, 1, 2], [RequestsAfter(19), RequestsAfter(3), RequestsAfter(25), RequestsAfter(7)]);

        Stock("""  "type": "standard", "duration": -1 """);
        // The notification is read before the wait that carries the clock past the end of the
        // hunt; the line after it sees the closed shop.
        Assert.Equal((true, 2), (Shop.HasNotification, RequestsAfter(Duration)));
        Assert.Equal((false, 0), (Shop.HasNotification, Shop.GetItems().Count));

        int RequestsAfter(int seconds)
        {
            Wait(seconds);
            Shop.DispatchChanged();
            return Actions.Count(action => action == "refresh_tilemap_shop");
        }
    }

    [Fact]
    public void TheWatcherTellsOfTheAnnouncementAndOfTheEndOfTheSummary()
    {
        Begin(startsIn: 200);
        using var watcher = new TreasureHuntWatcher();
        var (told, zero) = (new List<(int, bool)>(), Now);
        watcher.OnEnabled.Add((_, isEnabled) => told.Add((Now - zero, isEnabled)));
        // Goes second by second so that the moment of each message is exact. The countdown starts
        // at 100 and the summary ends at 200 + 1000 + 100 = 1300, and the watcher tells of both
        // one second later. The remaining seconds show that nothing more follows.
        for (var second = 0; second < 200 + Duration + 200; second++)
            Wait(1);

        Assert.Equal([(101, true), (200 + Duration + 101, false)], told);
    }

    [Fact]
    public void ADamagedRecordStartsTheShipAnewWithoutGivingFuelAgain()
    {
        // The record has a ship position off the board and a tile outside it. The ship returns to
        // its start, but the fuel stays at 0, since a map with a record gets no first supply. The
        // record of map 5, which has no definition here, must be saved unchanged.
        Begin(changes: """{"tilemap": {"tilemap": {"90": {"map_id": 90, "ship_position_x": 70, "tiles": {"item": [{"x": -1, "y": 99}]}}, "5": {"map_id": 5}}}}""");

        Assert.Equal((new IsoPoint(3, 3), 0), (Hunt.LastShipPosition, Hunt.FuelAmount));
        Assert.Contains("\"5\":{\"map_id\":5}", Save(), StringComparison.Ordinal);
    }

    private static void Move(int x, int y) => new TreasureHuntMoveShip(new IsoPoint(x, y)).Execute();

    private static void Count(int progress) => Push($$$"""{"tilemap": {"tilemap": [{"quest": [{"def_id": 1, "progress": {{{progress}}}}]}]}}""");

    /// <summary>
    /// Writes to slot 3, with the given members beside the ids, so a test can send as little of a
    /// record as it likes.
    /// </summary>
    private static void Stock(string members, int map = Map) =>
        Push($$$"""{"tilemap_shop_slot": {"item": [{"map_def_id": {{{map}}}, "slot_id": 3, {{{members}}}}]}}""");

    private void Begin(int startsIn = 0, string changes = "{}")
    {
        var start = Now + startsIn;
        // The amounts are running totals, not steps. The key counts are powers of ten, so a sum
        // such as 1111 shows which levels were paid.
        var levels = ((int Amount, int Keys)[])[(10, 1), (30, 10), (60, 100), (90, 1000)];
        var rows = levels.Select((level, i) =>
            $$$"""{"id": {{{i + 1}}}, "total_requirement_amount": {{{level.Amount}}}, "rewards": {"reward": [{"type": "material", "id": 51, "amount": {{{level.Keys}}}}]}}""");
        Define(ObjectType.TilemapLandProperties, """{"def_id": 90, "tile_size_x": 2, "tile_size_y": 1}""");
        Define(ObjectType.Tilemap, $$$"""
            {"def_id": {{{Map}}}, "size": 8, "start_position_x": 3, "start_position_y": 3, "start_type": "custom_time", "end_type": "custom_time",
             "countdown_start_time": {{{start - 100}}}, "custom_start_time": {{{start}}}, "custom_end_time": {{{start + Duration}}}, "summary_end_time": {{{start + Duration + 100}}},
             "movement_material_id": {{{Oil}}}, "movement_material_amount": 1, "init_materials": {"init_material": [{"material_id": {{{Oil}}}, "amount": 3}]},
             "placed_lands": {"placed_land": [{"land_def_id": 90, "x": 4, "y": 2}]},
             "placed_chestsets": {"placed_chestset": [{"chestset_def_id": 1, "x": 3, "y": 4}]},
             "chestsets_properties": {"chestset_properties": [{"chestset_def_id": 1, "open_requirements": {"open_requirement": [{"material_id": 51, "amount": 2}]}}]},
             "quests": {"quest": [{"def_id": 1, "levels": {"level": [{{{string.Join(',', rows)}}}]}}, {"def_id": 2}]}}
            """);
        // The feature has to be switched on in the login data before Start reads it.
        Login["features"]!["tilemap"] = 1;
        Start(changes);
        ForgetTasks();
    }
}
