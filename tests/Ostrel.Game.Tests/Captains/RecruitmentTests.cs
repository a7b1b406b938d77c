/*
 * Tests how captains are won from the tavern's slots and what they then do aboard. The constructor
 * sets up the building, one captain (900) and six slots; each test then calls StartWith, which
 * starts the game with the slots it is given and a rotation due in 100 seconds. Definitions and
 * saved rows are laid down before that call, since the game starts from them. Afterwards Buy runs
 * the purchase command, Answer plays a server response into the running game, and the checks read
 * the models, the queued tasks and the recorded events.
 */
using System.Text.Json;

namespace Ostrel.Game.Tests;

/// <summary>Captains who are collected in shards, and the tavern's slots.</summary>
public sealed class RecruitmentTests : FleetTest
{
    private const int Tavern = 6;
    private const int Yarn = 40;
    private const int ForWood = 901, ForGems = 902, Limited = 903, ForVideo = 904, Timed = 905, Tokens = 906;

    public RecruitmentTests()
    {
        AddBuilding(Tavern);
        // One surplus shard is worth 10 experience, the rate behind the 50 and 100 in the test of
        // surplus shards.
        Define(ObjectType.CaptainNewRarity, """{"def_id":900,"gacha_xp":10,"tiers":{"tier":[{"id":1},{"id":2},{"id":3}]}}""");
        DefineCaptain("crew_bonus", 0);
        // Slot 901 gives one draw free and then costs 100 wood. Slot 905 is open only from 10 to
        // 20 seconds after this constructor runs, so its test counts its waits from here. In 906
        // the first reward is for level 10 and up, as a max_level of -1 sets no upper bound, and
        // the second is for levels up to 9.
        Define(ObjectType.CaptainNewGachaSlot, $$$"""
            {"def_id":901,"active":1,"slot_type":"shard","free_count":1,"price_id":4,"price_amount":100},
            {"def_id":902,"active":1,"slot_type":"chest","price_id":2,"price_amount":15},
            {"def_id":903,"active":1,"slot_type":"chest","is_disposable":1,"limited_count":1,"price_id":4,"price_amount":1},
            {"def_id":904,"active":1,"slot_type":"shard","videoreward_cooldown":50},
            {"def_id":905,"active":1,"slot_type":"shard","start_time":{{{Now + 10}}},"end_time":{{{Now + 20}}}},
            {"def_id":906,"active":1,"slot_type":"token_offer","price_id":2,"price_amount":1,"rewards":{"reward":[
              {"object_type":"material","object_def_id":40,"amount":400,"min_level":10,"max_level":-1},
              {"object_type":"material","object_def_id":40,"amount":7,"max_level":9}]}}
            """);
    }

    private static CaptainsNewModel Captains => GameContext.CaptainsNewModel;

    private static CaptainsNewController Controller => GameContext.CaptainsNewController;

    /// <summary>
    /// Looked up again on each use, so after a Restart the checks read the captain that was loaded
    /// and not the object from before.
    /// </summary>
    private static CaptainNewModel Captain => Captains.GetCaptain(Own)!;

    /// <summary>
    /// What the player is offered at this moment. A slot can be in the model and still be missing
    /// here, as Timed is until its start time.
    /// </summary>
    private static IEnumerable<int> Shown => Controller.GetCurrentGatchaSlots().Select(slot => slot.Def.DefId);

    [Fact]
    public void ShardsHireACaptainWhoStaysAboardThroughARestart()
    {
        StartWith(Slot(ForWood, 3));

        // The free draw: wood stays at Stock, and 3 shards are too few for the 5 that the first
        // rank costs.
        Buy(ForWood);
        Assert.Equal((false, Stock), (Captain.IsHireable, Amount(Material.Wood)));
        // The second draw is paid with 100 wood and brings the shards to 6, enough to hire.
        Buy(ForWood);
        Assert.Equal((true, Stock - 100), (Captain.IsHireable, Amount(Material.Wood)));
        Assert.True(GameContext.NotificationModel.HasNotification(Captain.Def));
        // The first rank uses 5 of the 6 shards, which leaves the 1 checked below. Level 1 then
        // brings the crew bonus of 30.
        Controller.TierUpCaptain(Own);
        Controller.LevelUpCaptain(Own);
        new AssignCaptainNewCommand(Captain, Ship).Execute();

        Restart();

        Assert.Same(Captain, Ship.CaptainNew);
        Assert.Equal((1, 1, 1, 1, 30, false), (Captain.Tier, Captain.Level, Captain.Shards, Captain.ShipId, Captain.CrewFlat, Captain.IsHireable));
    }

    [Fact]
    public void ShardsBeyondTheTopRankBecomeExperience()
    {
        // At rank 1 the captain still needs 20 + 40 = 60 shards for the two ranks left. With 15 in
        // hand, 45 more can be used.
        SetRows("captain_new", """{"def_id":900,"level":1,"tier":1,"shards":15}""");
        StartWith(Slot(ForGems, 50, 10));

        // Of the first 50 shards 45 are kept and 5 turn into 50 experience, listed ahead of the
        // shards. The next 10 find the captain full, with the 45 counted as earlier shards, and
        // turn wholly into 100 experience.
        Assert.Equal(
            [("xp", 50, 5, 0), ("shard", 45, 45, 0), ("xp", 100, 10, 45)],
            TavernGachaUIData.GetData(Captains.GetGachaSlot(ForGems)!).Select(line => (line.Type, line.Amount, line.ShardAmount, line.EarlierShards)));
        Buy(ForGems);

        // The surplus is paid out as yarn, 50 + 100. The task names the captain three times, once
        // for each line shown above, and the chest is gone from the model once bought.
        Assert.Equal((60, 150, 5, "900,900,900"), (Captain.Shards, Amount(Yarn), Amount(Material.Gem), Queued<BuyCaptainShardTask>().Captains));
        Assert.Empty(Captains.GatchaSlots);
    }

    [Fact]
    public void ATokenOfferGivesWhatIsMeantForThePlayersLevel()
    {
        StartWith(Slot(Tokens));

        Buy(Tokens);

        // Only the reward of 400 is paid, for a single gem, and unlike a chest the token offer
        // stays on show after the purchase.
        Assert.Equal((400, 19), (Amount(Yarn), Amount(Material.Gem)));
        Assert.Equal([Tokens], Shown);
    }

    [Fact]
    public void SlotsOpenAndCloseByTheClock()
    {
        StartWith(Slot(Timed, 1), Slot(ForVideo, 1), Slot(Limited, 1));
        Buy(ForVideo);
        Assert.Equal(1, Queued<BuyCaptainShardTask>().WatchedVideo);
        // The limited offer has its one purchase here, so it is missing from the slots expected
        // below. Recording starts only after both purchases, which keeps their own events out of
        // the count.
        Buy(Limited);
        var events = Record(Captains, CaptainsNewModelEvent.GachaSlotsUpdated, CaptainsNewModelEvent.GachaVideoaddUpdated);

        // The waits add up to 9, 10, 20, 21, 49 and 50 seconds. Timed opens at 10, is still open
        // in its end second 20 and is closed at 21; the third event, at 50, is the end of the
        // cooldown of the video slot. Both kinds of event go into one list, so the last number is
        // a running total.
        foreach (var (seconds, open, announced) in new[] { (9, false, 0), (1, true, 1), (10, true, 1), (1, false, 2), (28, false, 2), (1, false, 3) })
        {
            Wait(seconds);
            Assert.Equal(open ? [Timed, ForVideo] : [ForVideo], Shown);
            Assert.Equal(announced, events.Count);
        }
        Assert.True(Controller.ShowRotationNotif());
    }

    [Fact]
    public void ARotationWaitsForADrawThatIsUnderWayAndKeepsLimitedOffers()
    {
        // ForWood comes without captains, which stands for a draw whose result has not arrived. It
        // holds back the rotation due at 100 seconds.
        StartWith(Slot(ForWood), Slot(ForGems, 1), Slot(Limited, 1));
        Wait(105);
        Assert.Empty(Tasks.OfType<GenerateCaptainsGacha>());

        // ForWood gets its captains and the rotation may go ahead. Slot 4444 has no definition and
        // no captains either, yet it must not hold the rotation back.
        Answer($$"""{"captain_gacha_slots":{"slots":[{{Slot(ForWood, 2)}},{"slot_id":4444}]} }""");
        Wait(5);

        Assert.Single(Tasks.OfType<GenerateCaptainsGacha>());
        Assert.Equal([Limited], Shown);
        // Marked as seen first, so that the notice checked below can only come from the new
        // rotation.
        Controller.MarkRotationNotifSeen();
        Answer($$"""{"captain_gacha":{"rotation_time":{{Now + 30}},"slots":[{{Slot(Limited, 4)}},{{Slot(ForVideo, 2)}}]} }""");
        Assert.Equal([Limited, ForVideo], Shown);
        Assert.True(Controller.ShowRotationNotif() && Controller.ShowVideoRewardNotif());
        Wait(30);
        Assert.Equal(2, Tasks.OfType<GenerateCaptainsGacha>().Count());
    }

    [Fact]
    public void ACaptainIsNeverOnTwoShips()
    {
        SetRows("ship", $"{ShipRow(1, ",\"captain_id\":900")},{ShipRow(2, ",\"captain_id\":40")}");
        SetRows("captain_new", """{"def_id":900,"level":1,"tier":1,"ship_id":1},{"def_id":40,"level":1,"tier":1,"ship_id":2}""");
        StartWith();
        var events = Record(Captains, CaptainsNewModelEvent.CaptainAssigned, CaptainsNewModelEvent.CaptainUnassign);

        new AssignCaptainNewCommand(Captain, Fleet.GetShip(2)).Execute();

        // Both kinds of event are recorded together: captain 40 has to leave ship 2, then 900 is
        // named twice, for the ship it leaves and the one it joins.
        Assert.Equal([40, Own, Own], events.Select(e => e.CaptainDefId));
        Assert.Equal((null, 2, 0), (Ship.CaptainNew, Captain.ShipId, Captains.GetCaptain(40)!.ShipId));
        // Taking a ship out of service also frees its captain, whose ShipId goes back to 0.
        new DeactivateShipCommand(Fleet.GetShip(2)!).Execute();
        Assert.Equal(0, Captain.ShipId);
    }

    /// <summary>
    /// Stone is asked for in each row. A bonus_object_id of 0 ties the bonus to no material, 5
    /// matches stone and 4 does not. The bonus_amount of 30 is read as 30 units of room by the flat
    /// kinds and as a share of 0.3 by the others.
    /// </summary>
    [Theory]
    [InlineData("flat_cargo_bonus", 0, "dealer", 30, 0)]
    [InlineData("flat_cargo_bonus_on_material", 0, "refresheable", 30, 0)]
    [InlineData("flat_cargo_bonus_on_material", 0, "supplier", 0, 0)]
    [InlineData("flat_cargo_bonus_on_material", 4, "upgradeable", 0, 0)]
    [InlineData("flat_cargo_bonus_for_contractors", 0, "endless_contractor", 30, 0)]
    [InlineData("flat_cargo_bonus_for_contractors", 0, "social_contract", 0, 0)]
    [InlineData("perc_bonus_on_material", 5, "upgradeable", 0, 0.3)]
    [InlineData("perc_bonus_on_material", 5, "supplier", 0, 0)]
    [InlineData("supplier_bonus", 5, "supplier", 0, 0.3)]
    public void ABonusCountsAtItsKindsOfPlaceAndForItsMaterial(string bonus, int material, string place, int room, double share)
    {
        // Replaces the captain that the constructor defined, and so must come before StartWith.
        DefineCaptain(bonus, material);
        SetRows("captain_new", """{"def_id":900,"level":1,"tier":1}""");
        StartWith();

        Assert.Equal(room, Captain.GetCapacityFlat(Material.Stone, ObjectType.From(place)));
        Assert.Equal(share, Captain.GetMaterialsProfitPct(Material.Stone, ObjectType.From(place)));
    }

    /// <summary>
    /// With no shards given, the captains list is empty, which the game takes for a draw still
    /// under way.
    /// </summary>
    private static string Slot(int id, params int[] shards) =>
        JsonSerializer.Serialize(new { slot_id = id, captains = shards.Select(amount => new { captain_def_id = Own, shards = amount }) });

    private static void Buy(int slot) => new BuyCaptainShardCommand(Captains.GetGachaSlot(slot)!).Execute();

    private static void Answer(string push) => GameContext.CommunicationStack.DispatchEvent(
        new CommunicationStackEvent(CommunicationStackEvent.ResponseRecieved) { Data = JsonElement.Parse($$"""{"push":{{push}}}""") });

    private void DefineCaptain(string bonus, int material) => Define(ObjectType.CaptainNew, $$$"""
        {"def_id":900,"rarity":900,"bonus_type":"{{{bonus}}}","bonus_object_id":{{{material}}},"levels":{"level":[{"id":1,"bonus_amount":30}]},
         "tiers":{"tier":[{"id":1,"shard_amount":5},{"id":2,"shard_amount":20},{"id":3,"shard_amount":40}]}}
        """);

    private void StartWith(params string[] slots) =>
        Start($$"""{"captain_gacha":{"rotation_time":{{Now + 100}},"slots":[{{string.Join(',', slots)}}]} }""");
}
