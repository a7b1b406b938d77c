/*
 * Checks the lookups of time-limited records: which one applies at a given time, level, rank or
 * platform, and what is answered when none does. Single records are read straight from JSON with
 * Records.Read. Treasure hunts and captains go through Records.Database, because they are looked
 * up by id or linked to each other. Most cases sit right on a border, to pin down which end of a
 * range is included.
 */
namespace Ostrel.Game.Tests.Definitions;

/// <summary>Records of what comes and goes: competitions, passes, offers, treasure hunts.</summary>
public sealed class LiveDefinitionTests
{
    /// <summary>
    /// The time shown runs from start_show_time, or else start_time, up to but not including
    /// end_show_time, or else end_time. Inside it the event flag does not matter. Outside it a
    /// running event still shows the board, but not past a border that has its own show time: at
    /// 2100 a running event helps when just start_show_time is set, while at 2500 it does not help
    /// against end_show_time 2500.
    /// </summary>
    [Theory]
    [InlineData("", 999, true, true)]
    [InlineData("", 999, false, false)]
    [InlineData("", 1500, false, true)]
    [InlineData("", 2000, true, true)]
    [InlineData("", 2000, false, false)]
    [InlineData(""", "start_show_time": 900, "end_show_time": 2500""", 900, false, true)]
    [InlineData(""", "start_show_time": 900, "end_show_time": 2500""", 2499, false, true)]
    [InlineData(""", "start_show_time": 900, "end_show_time": 2500""", 2500, true, false)]
    [InlineData(""", "start_show_time": 900""", 899, true, false)]
    [InlineData(""", "start_show_time": 900""", 2100, true, true)]
    [InlineData(""", "start_show_time": 900""", 2100, false, false)]
    [InlineData(""", "end_show_time": 2500""", 999, false, false)]
    [InlineData(""", "end_show_time": 2500""", 2499, false, true)]
    public void ALeaderboardIsShownInItsTime(string times, int now, bool eventRuns, bool shown) =>
        Assert.Equal(shown, Records.Read<LeaderBoardDefinition>($$"""{"start_time": 1000, "end_time": 2000{{times}}}""").IsInShowTimePeriod(now, eventRuns));

    [Fact]
    public void TiersOfAPassAddUp()
    {
        var pass = Records.Read<BattlepassDefinition>("""
            {"tiers": {"tier": [{"id": 1, "goal_amount": 100}, {"id": 2, "goal_amount": 250}, {"id": 3, "goal_amount": 450, "extra_rewards": {"reward": [{"type": "ship", "id": 7, "min_level": 1, "max_level": 20}]}},
            {"id": 4, "extra_rewards": {"reward": [{"type": "ship", "id": 8, "min_level": 21, "max_level": -1}]}}]}}
            """);

        // Goals in the record are running totals, and the method answers the step from the tier
        // before: 100, then 250 - 100 = 150, then 450 - 250 = 200.
        Assert.Equal([100, 150, 200], new[] { 1, 2, 3 }.Select(pass.GetGoalAmountForTierId));
        // Both ends of a level range are included, so level 20 still gets ship 7. A max_level of
        // -1 leaves the range open upwards.
        Assert.Equal([7, 8], new[] { 20, 21 }.Select(level => pass.GetShipExtraReward(level)?.ObjectDefId));
        Assert.Null(pass.GetTierById(9));
        Assert.Null(pass.BonusRewards);
    }

    [Fact]
    public void ACompetitionFindsTheMilestoneOfARank()
    {
        var challenge = Records.Read<ChallengeDefinition>("""
            {"type": "everyone", "everyone_milestones": {"milestone": [{"def_id": 1, "rank_type": "percentual", "required_top_percents": 50}, {"def_id": 2, "rank_type": "exact", "required_exact_rank": 3},
            {"def_id": 3, "rank_type": "percentual", "required_top_percents": 10}, {"def_id": 4, "rank_type": "exact", "required_exact_rank": 1}, {"def_id": 5, "rank_type": "percentual", "required_top_percents": 25}]}}
            """);

        // Reading sorts the milestones: exact ranks come first, then percentages, each from the
        // smallest up, whatever their order in the record.
        Assert.Equal([4, 2, 3, 5, 1], challenge.EveryoneMilestones.Select(milestone => milestone.DefId));
        // The answer is the narrowest percentage that still covers the rank. 25 belongs to the
        // milestone of 25, 30 falls through to that of 50, and 60 lies beyond the last one.
        Assert.Equal([3, 5, 1, null], new[] { 7.0, 25, 30, 60 }.Select(percent => challenge.GetEveryMilestoneByPercents(percent)?.DefId));
    }

    [Fact]
    public void ASubscriptionLendsTheShipOfTheLevel()
    {
        var subscription = Records.Read<SubscriptionDefinition>("""
            {"captain_def_ids": "101,102", "ships": {"ship": [{"min_level": 1, "max_level": 19, "ship_def_id": 1}, {"min_level": 20, "max_level": -1, "ship_def_id": 2}]}, "prices_new": {"price_new": [{"def_id": 4}, {"def_id": 5, "is_free": 1}, {"def_id": 6, "is_free": 1}]}}
            """);

        // Level 0 lies below the first range and gets no ship; level 80 falls in the open range
        // that starts at 20.
        Assert.Equal([null, 1, 2, 2], new[] { 0, 19, 20, 80 }.Select(level => subscription.GetShip(level)?.ShipDefId));
        // Two prices are free, and the first in the list is taken.
        Assert.Equal(5, subscription.GetFreePriceDef()?.DefId);
        Assert.Equal([101, 102], subscription.CaptainDefIds!);
        // A missing list stays null instead of becoming empty, so a caller has to tell the two
        // apart.
        Assert.Null(Records.Read<SubscriptionDefinition>("{}").CaptainDefIds);
    }

    /// <summary>
    /// An empty platform text sets no limit. Otherwise one fitting entry in the list is enough, as
    /// "ios,all" shows, and a list without one keeps the product from sale.
    /// </summary>
    [Theory]
    [InlineData("", true)]
    [InlineData("android", false)]
    [InlineData("ios", false)]
    [InlineData("ios,all", true)]
    [InlineData("all_except_ios", true)]
    [InlineData(" android", false)]
    public void ProductsAreSoldOnTheirPlatforms(string platforms, bool sold) =>
        Assert.Equal(sold, Records.Read<ProductDefinition>($$"""{"platform": "{{platforms}}"}""").ActiveOnCurrentPlatform);

    /// <summary>
    /// At 100 both countdowns have begun but neither hunt has, so map 1 wins with its start at 500
    /// over map 2 with 1000. At 9000 both are over, and maps 3 and 4, which have no times of their
    /// own, are not offered instead.
    /// </summary>
    [Theory]
    [InlineData(1500, 2)] // the one that runs
    [InlineData(100, 1)] // the one that starts first
    [InlineData(9000, null)]
    public void TheHuntOfTheMomentIsFound(int now, int? map)
    {
        var database = Records.Database(("tilemap", """
            {"def_id": 1, "start_type": "custom_time", "end_type": "custom_time", "custom_start_time": 500, "custom_end_time": 800, "countdown_start_time": 50},
            {"def_id": 2, "start_type": "custom_time", "end_type": "custom_time", "custom_start_time": 1000, "custom_end_time": 2000, "countdown_start_time": 50},
            {"def_id": 3, "prerequired_tilemap_id": 2}, {"def_id": 4, "prerequired_tilemap_id": 99}
            """));
        // Linking turns prerequired_tilemap_id around: map 3 names map 2, so map 2 gets map 3 as
        // its NextDefinition. Map 4 names a map that does not exist, which must not stop the
        // linking.
        TileMapDefinitionTools.LinkDefinitions(database);

        Assert.Equal(map, TileMapDefinitionTools.FindActiveTileMap(now, database, new Player())?.DefId);
        Assert.Equal(3, database.GetDefinition<TileMapDefinition>(ObjectType.Tilemap, 2)!.NextDefinition?.DefId);
    }

    [Fact]
    public void CaptainsFollowThePlayerUnlessTheirFiguresAreFixed()
    {
        var database = Records.Database(("captain", """
            {"def_id": 1, "bonus_type": "capacity_flat", "bonus_amount": 25}, {"def_id": 2, "bonus_type": "capacity_flat", "bonus_multi": 1, "bonus_round": 1}, {"def_id": 3, "bonus_type": "material_profit_pct"},
            {"def_id": 4, "event_id": 7}, {"def_id": 5, "hide": 1}
            """));
        CaptainDefinition Captain(int id) => database.GetDefinition<CaptainDefinition>(ObjectType.Captain, id)!;
        var player = new Player { HiredCaptains = [1] };

        // Captain 1 keeps the fixed 25. Captain 2 has no amount and follows the passed 100: 15 +
        // 12 + 20 = 47. Captain 3 has neither an amount nor a multiplier and gives 0.
        Assert.Equal([25, 47, 0], new[] { 1, 2, 3 }.Select(id => Captain(id).GetBonusAmount(100))); // 15 + 0.0012 * 100^2 + 0.2 * 100
        // Captain 1 is left out because the player has hired him, 4 because event 7 is not
        // running, and 5 because of its hide flag.
        Assert.Equal([false, true, true, false, false], new[] { 1, 2, 3, 4, 5 }.Select(id => Captain(id).VisibleInShop(player)));
        Assert.True(Captain(4).VisibleInShop(player with { ActiveEvents = [7] }));
        Assert.Equal(0xFF9A2C, Records.Read<CaptainRarityDefinition>("""{"color": "0xFF9A2C"}""").Color);
    }
}
