/*
 * Tests the treasure hunt with its maps, chests, quests and shop, and what is paid out once it is
 * over. The constructor moves the clock to a day on which the hunt runs, before any login, and
 * each test then plays through the shared Played session. Send returns the push of an answer,
 * while Save followed by Start shows what outlives a new login. Several tests depend on that
 * order, since saving is what confirms earlier answers.
 */
using System.Text.Json.Nodes;
using Ostrel.Game.Definitions;

namespace Ostrel.Server.Tests;

public sealed class HuntTests : IDisposable
{
    private const string Begun = """{"level": 10, "tilemap": {"tilemap": {"1": {"map_id": 1}}}}""";

    private readonly Played _played = new();

    public HuntTests()
    {
        // Seasons last 28 days, so this is the start of the next one, and the clock goes 19 days
        // into it. The later cases build on this: after 2.9 more days the hunt's goods are still
        // the player's to take, after 4 they are paid out.
        var nextSeason = DateTimeOffset.FromUnixTimeSeconds(SeasonCalendar.StartOf(_played.Now)).AddDays(28);
        _played.Server.Clock.Time = nextSeason.AddDays(19);
    }

    [Fact]
    public async Task ChestsComeOneToAnAnswerAndTheRestIsOwedAfterAKill()
    {
        await _played.Start();
        // Three chests are opened in one batch, but this answer shows only one and the next answer
        // one more.
        var first = await _played.Send(Begun, Open(chestset: 3), Open(chestset: 6), Open(chestset: 5));
        var second = await _played.Send(Begun);
        await _played.Save(Begun);
        await _played.Start();
        var third = await _played.Send(Begun);

        Assert.Equal([2, 41], Ids(first.Part("opened_tilemap_chestset").Rows("rewards")));
        Assert.Equal([50], Ids(second.Part("opened_tilemap_chestset").Rows("rewards")));
        // The third chest was still owed when the session ended. After the new login it arrives as
        // plain items, not as an opened chest.
        Assert.Equal([2, Material.Coin], Ids(third.Rows("items")));
        Assert.False(third.ContainsKey("opened_tilemap_chestset"));

        static IEnumerable<int> Ids(IEnumerable<JsonObject> rows) => rows.Select(static row => row.Int("id"));
    }

    [Fact]
    public async Task QuestsCountTheirOwnMapAndChestsAndComeBackWithTheLogin()
    {
        await _played.Start();
        // Two moves on map 1 and one on map 2: the quests of map 1 must not count the third.
        await _played.Send(Begun, Move(map: 1), Move(map: 1), Move(map: 2), Open(chestset: 1), Open(chestset: 2));
        // Nothing has changed since the last answer, so the quests are not sent again.
        Assert.False((await _played.Send(Begun)).ContainsKey("tilemap"));
        await _played.Save(Begun, _played.Task("confirm_tilemap_quest", """{"map_def_id": 1, "quest_def_id": 13, "confirmed_quest_level": 1}"""));
        var quests = (await _played.Start()).Part("tilemap").Part("tilemap").Part("1").Rows("quests");

        // No progress exceeds 2, which shows that the move on map 2 stayed out, and the confirmed
        // level of the third quest has survived the login.
        Assert.Equal([(2, 0), (2, 0), (1, 1), (0, 0)], quests.Select(static quest => (quest.Int("progress"), quest.Int("confirmed_level"))));

        JsonObject Move(int map) => _played.Task("tilemap_move", $$"""{"map_def_id": {{map}}}""");
    }

    [Fact]
    public async Task ThePriceOfAShelfStaysWhenThePlayerGrows()
    {
        await _played.Start();
        await _played.Save(Begun);
        var before = Prices(await _played.Start());
        // The text "10" occurs only as the level, so nothing else in the document changes.
        await _played.Save(Begun.Replace("10", "30", StringComparison.Ordinal));

        Assert.Equal(before, Prices(await _played.Start()));

        static List<int> Prices(JsonObject login) => [.. login.Rows("tilemap_shop_slot").Select(static slot => slot.Int("cost_amount"))];
    }

    [Fact]
    public async Task ASoldSlotStaysAwayOnTheNextMapAndComesBackByItself()
    {
        await _played.Start();
        // Slot 1 is bought on map 1 and the map finished in the same batch, so the slots come back
        // for map 2 with the first still empty.
        var sold = Slots(await _played.Send(
            Begun, _played.Task("purchase_tilemap_shop_item", """{"map_def_id": 1, "slot_id": 1}"""), _played.Task("finish_tilemap", """{"map_def_id": 1}""")));
        Assert.Equal([(2, 0), (2, 1), (2, 1), (2, 1)], sold.Select(static slot => (slot.Int("map_def_id"), slot.Int("stacks"))));

        // One second before the end nothing is pushed; the next second brings slot 1 alone, with
        // one in stock and no time left to wait.
        _played.Server.Clock.Time += TimeSpan.FromSeconds(sold[0].Int("duration") - 1);
        Assert.Empty(Slots(await _played.Send(Begun)));
        _played.Server.Clock.Time += TimeSpan.FromSeconds(1);
        var back = Assert.Single(Slots(await _played.Send(Begun)));
        Assert.Equal((1, 1, -1, 1), (back.Int("slot_id"), back.Int("stacks"), back.Int("duration"), back.Int("is_freshly_generated")));

        static List<JsonObject> Slots(JsonObject push) => [.. push.Rows("tilemap_shop_slot")];
    }

    /// <summary>The first map begins with 18 oil, the second with 8 and a key.</summary>
    [Theory]
    [InlineData(18, 0, 1, 4, 0, 0)] // never entered
    [InlineData(20, 2, 1, 4, 2, 2)]
    [InlineData(20, 2, 2, 4, 12, 1)]
    [InlineData(20, 2, 2, 40, 12, 1)] // in the next season
    [InlineData(20, 2, 2, 2.9, 0, 0)] // the hunt is over, but the player can still take it himself
    public async Task WhatIsLeftOfOilAndKeysIsPaidOnceWhenTheHuntHasGone(int oil, int keys, int map, double daysAway, int paidOil, int paidKeys)
    {
        var saved = $$"""{"level": 10, "material": {"item": [{"def_id": 50, "amount": {{oil}} }, {"def_id": 51, "amount": {{keys}} }]} }""";
        await _played.Start();
        // Finishing map 1 puts the player on the second map, which changes how much of his stock
        // was given at the start.
        await _played.Save(saved, map == 1 ? [] : [_played.Task("finish_tilemap", """{"map_def_id": 1}""")]);
        _played.Server.Clock.Time += TimeSpan.FromDays(daysAway);
        var login = (await _played.Start()).ToJsonString();
        var load = _played.Definitions.GetDefinition<LevelupDefinition>(ObjectType.LevelUp, 10)!.MedianCapacity;

        // Only what exceeds the starting gift is paid. With 20 oil and 2 keys, map 1 leaves 20 -
        // 18 = 2 oil and 2 keys, and map 2 leaves 20 - 8 = 12 oil and 2 - 1 = 1 key. Both are
        // scaled by the median capacity at level 10.
        Assert.Equal(Math.Ceiling(0.6 * paidOil * load) + 12 * paidKeys * load, (await _played.Send(login)).Rows("items").Sum(static present => present.Int("amount")));
        // Saving confirms the payment, so the next login must bring no second one.
        await _played.Save(login);
        await _played.Start();
        Assert.Empty((await _played.Send(login)).Rows("items"));
    }

    public void Dispose() => _played.Dispose();

    private JsonObject Open(int chestset)
    {
        var map = _played.Definitions.GetDefinition<TileMapDefinition>(ObjectType.Tilemap, 1)!;
        // The task names a chest by its place on the map, so the place is looked up in the
        // definitions. The test fails here if map 1 has no such chest.
        var chest = map.PlacedChestsets.First(placed => placed.ChestsetDefId == chestset);
        return _played.Task("open_tilemap_chestset", $$"""{"map_def_id": 1, "at_x": {{chest.X}}, "at_y": {{chest.Y}}}""");
    }
}
