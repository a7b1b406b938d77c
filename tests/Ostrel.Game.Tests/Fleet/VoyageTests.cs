/*
 * Follows ships to their places and back, and checks what is taken, delivered and paid at each
 * moment. Kinds describes each sort of place by how a ship is sent, which tasks are reported and
 * what the player has in the end; Goal reads the progress of the place. The theories run over that
 * table: Send logs in and starts the voyage, the clock moves to the moment of interest, and
 * ClaimAndCheck compares the end with the table. Voyage joins the tasks from before a restart with
 * the current ones.
 */
namespace Ostrel.Game.Tests;

/// <summary>Every kind of place, from sending a ship until its cargo is claimed.</summary>
public sealed class VoyageTests : FleetTest
{
    private const int Year = 365 * SynchronizedTime.OneDayInSeconds;

    /// <summary>Long enough for a ship to sail in from the harbour's mouth.</summary>
    private const int Approach = 15;

    /// <summary>
    /// A new entry is picked up by all three theories. The functions look the models up whenever
    /// they are called, so one entry serves before and after a restart. Task names stand in the
    /// order in which they are reported: the first is the sending and the last the claim.
    /// </summary>
    private static readonly Dictionary<string, Kind> Kinds = new()
    {
        ["contractor"] = new(static () => SendToContractor(Ship), "send_ship_contractor unload_ship_contractor dock_ship_contractor")
        {
            Wood = -80,
            Goal = new(80, static () => (Contractor.ProgressOnTheWay, Contractor.Progress)),
        },
        ["global_contractor"] = new(
            static () => new GlobalContractorSendShipCommand(Ship, Governor, 80, Crew).Execute(),
            "send_ship_global_contractor unload_ship_global_contractor dock_ship_global_contractor")
        {
            Wood = -80,
            Goal = new(80, static () => (Governor.ProgressOnTheWay, Governor.ObjectiveProgress)),
        },
        ["endless_contractor"] = new(
            static () => new EndlessContractorSendShipCommand(Ship, Endless, Slot, 80, Crew).Execute(),
            "send_ship_endless_contractor unload_ship_endless_contractor dock_ship_endless_contractor")
        {
            Wood = -80,
            Goal = new(80, static () => (Slot.ProgressOnTheWay, Slot.Progress)),
        },
        ["outpost"] = new(static () => new OutpostSendShipCommand(Ship, Outpost, 6).Execute(), "send_ship_outpost unload_ship_outpost dock_ship_outpost")
        {
            Sailors = 6,
            Goal = new(6, static () => (Outpost.ProgressOnTheWay, Outpost.Progress)),
        },
        ["social_contract"] = new(
            static () => new SendShipSocialContractorCommand(Ship, Neighbour, 80, Crew).Execute(),
            "send_ship_social_contract unload_ship_social_contract dock_ship_social_contract")
        {
            Wood = -80,
            Goal = new(80, static () => (Neighbour.ProgressOnTheWay, Neighbour.Progress)),
        },
        ["treasure"] = new(static () => new SendShiptreasureCommand(Ship, Treasure, Crew).Execute(), "send_ship_treasure load_ship_treasure unload_ship_treasure")
        {
            Stone = 70,
            Xp = 40,
            Goal = new(1, static () => (Treasure.ProgressOnTheWay, Treasure.Done ? 1 : 0)),
        },
        ["wreck"] = new(static () => new SendShipWreckCommand(Ship, Wreck!, Crew).Execute(), "send_ship_wreck load_ship_wreck unload_ship_wreck")
        {
            Stone = 70,
            Xp = 40,
            Goal = new(1, static () => (Wreck?.ProgressOnTheWay ?? 0, Wreck is null or { Done: true, IsHidden: true } ? 1 : 0)),
        },
        ["upgradeable"] = new(
            static () => new UpgradeableSendShipCommand(Ship, Source, 90, Crew).Execute(),
            "send_ship_upgradeable load_ship_upgradeable unload_ship_upgradeable")
        {
            Stone = 90,
            Goal = new(90, static () => (Source.ProgressOnTheWay, (int)Source.Progress)),
        },
        ["refresheable"] = new(
            static () => new RefresheableSendShipCommand(Ship, Spring, 90, Crew).Execute(),
            "send_ship_refresheable load_ship_refresheable unload_ship_refresheable")
        {
            Stone = 90,
            Goal = new(90, static () => (Spring.ProgressOnTheWay, Spring.GetConfirmationPending(0) ? 90 : 0)),
        },
        ["supplier"] = new(
            static () => new SupplierSendShipCommand(Ship, Supplier, Supplier.Definition.GetMaterialById(2)!, 90, Crew).Execute(),
            "send_ship_supplier unload_ship_supplier")
        {
            // Without a Goal nothing is checked halfway, and the goods count as on the way:
            // Fetched is 90.
            Stone = 90,
            Report = "\"supplier_material_id\":2",
        },
        ["dealer"] = new(
            static () => new DealerSendShipNewCommand(Ship, Dealer, Dealer.GetTradeByDefId(7)!, 2, 250, Crew).Execute(),
            "send_ship_dealer_new unload_ship_dealer_new")
        {
            // 250 wood are paid for 2 stone. The report names the input as well, since this
            // command chooses among the prices of a trade.
            Wood = -250,
            Stone = 2,
            Report = "\"trade_amount\":250,\"dealer_trade_def_id\":7,\"dealer_trade_input_id\":2",
        },
        ["dealer with one price"] = new(
            static () => new DealerSendShipCommand(Ship, Dealer, Dealer.GetTradeByDefId(7)!, 250, Crew).Execute(),
            "send_ship_dealer unload_ship_dealer_new")
        {
            // The same trade without a chosen input, so the report has no input id. The claim is
            // still reported under the same name as for the other dealer command.
            Wood = -250,
            Stone = 2,
            Report = "\"trade_amount\":250,\"dealer_trade_def_id\":7",
        },

        // The game's own market, a minute away, where 5 sailors exchange fish for wood.
        ["marketplace"] = new(
            static () => new MarketplaceSendShipCommand(Ship, Market, Market.Definition.GetOutputByDefId(1)!, 40, 5).Execute(),
            "send_ship_marketplace unload_ship_marketplace")
        {
            // Wood is gained here, not paid, so it counts among the fetched goods: 0 + 40.
            Sailors = 5,
            Wood = 40,
            Xp = 28,
            Report = "\"trade_amount\":40,\"marketplace_output_def_id\":1",
        },
    };

    /// <summary>
    /// Filled by the test just before a restart, as Tasks alone would not show the whole voyage
    /// afterwards.
    /// </summary>
    private readonly List<ITask> _reported = [];

    public static TheoryData<string> EveryKind => [.. Kinds.Keys];

    /// <summary>
    /// Each kind is combined with each phase and both lengths of absence: 13 * 6 * 2 = 156 cases.
    /// </summary>
    public static MatrixTheoryData<string, Phase, int> EveryRestart => new(Kinds.Keys, Enum.GetValues<Phase>(), [0, Year]);

    private static GlobalContractorModel Governor => GameContext.GlobalContractorsModel.GetContractor(Own)!;

    private static EndlessContractorModel Endless => PlaceOf<EndlessContractorModel>(ObjectType.EndlessContractor);

    private static EndlessObjectiveRequirementData Slot => Endless.GetRequirement(3, 2)!;

    private static OutpostModel Outpost => GameContext.OutpostsModel.GetOutpost(Own)!;

    private static SocialContractorModel Neighbour => GameContext.SocialContracts.GetContractor(55)!;

    private static ShiptreasureModel Treasure => GameContext.OutpostsModel.GetShiptreasure(Own)!;

    /// <summary>
    /// May be null, since the wreck can be gone once it is done. Its Goal therefore reads null as
    /// delivered, with nothing on the way.
    /// </summary>
    private static ShipwreckModel? Wreck => PlaceOf<ShipwreckModel>(ObjectType.Shipwreck, 77);

    private static UpgradeableModel Source => PlaceOf<UpgradeableModel>(ObjectType.Upgradeable);

    private static RefresheableModel Spring => PlaceOf<RefresheableModel>(ObjectType.Refresheable);

    private static SupplierModel Supplier => PlaceOf<SupplierModel>(ObjectType.Supplier);

    private static DealerModel Dealer => PlaceOf<DealerModel>(ObjectType.Dealer);

    private static MarketplaceModel Market => PlaceOf<MarketplaceModel>(ObjectType.Marketplace, 1);

    /// <summary>
    /// The filter keeps speedup_ship and cancel_ship along with the tasks of the places, and drops
    /// whatever else was reported.
    /// </summary>
    private List<string> Voyage => [.. _reported.Concat(Tasks).Select(task => task.Action).Where(action => action.Contains("_ship"))];

    /// <summary>
    /// The order matters: ARestartChangesNothingOfAVoyage takes the phases up to OnTheWayOut as
    /// those before delivery.
    /// </summary>
    public enum Phase
    {
        Leaving,
        OnTheWayOut,
        OnTheWayBack,
        SailingIn,
        AtTheQuay,
        SpedUp,
    }

    [Theory]
    [MemberData(nameof(EveryKind))]
    public void AVoyageTakesItsLoadDeliversHalfwayAndPaysAtTheQuay(string name)
    {
        var kind = Send(name);
        // Both are kept now, because Now moves on and the later moments are counted from the
        // departure.
        var (sent, travel) = (Now, Ship.TravelTime);
        Assert.Equal((ShipState.FromDocks, Pool - kind.Sailors), (Ship.State, Sailors));
        Assert.Equal(kind.Fetched, Fleet.CountCommoditiesOnTheWay());

        // Checked one second before and then exactly at half the travel time, which pins the
        // delivery to that second.
        WaitUntil(sent + travel / 2 - 1);
        Assert.Equal(ShipState.AtSea, Ship.State);
        kind.Goal?.AssertOnTheWay();
        Wait(1);
        kind.Goal?.AssertDelivered();

        WaitUntil(sent + travel - 1);
        Assert.Equal(ShipState.AtSea, Ship.State);
        Wait(1);
        Assert.Equal(ShipState.ToDocks, Ship.State);
        // The ship is back but still sailing in, so its cargo cannot be claimed yet.
        Assert.Empty(Fleet.GetShipCargo());
        Wait(Approach);
        // Arriving pays nothing; stone and experience come only with the claim.
        Assert.Equal((0, 0), (Amount(Material.Stone), Xp));

        ClaimAndCheck(kind, kind.Actions);
    }

    [Theory]
    [MemberData(nameof(EveryRestart))]
    public void ARestartChangesNothingOfAVoyage(string name, Phase phase, int away)
    {
        var kind = Send(name);
        var (sent, travel) = (Now, Ship.TravelTime);
        // SpedUp shares the 20 seconds of OnTheWayOut, so the speedup comes before delivery.
        // AtTheQuay falls to the last arm.
        WaitUntil(sent + phase switch
        {
            Phase.Leaving => 1,
            Phase.OnTheWayOut or Phase.SpedUp => 20,
            Phase.OnTheWayBack => travel / 2,
            Phase.SailingIn => travel + 2,
            _ => travel + Approach,
        });
        if (phase == Phase.SpedUp)
            new SpeedupShipCommand(Ship, 3).Execute();
        var state = Ship.State;

        _reported.AddRange(Tasks);
        Restart(away);

        // After a year away each voyage is long over, whatever its phase was.
        Assert.Equal(away == 0 ? state : ShipState.AtDocks, Ship.State);
        Assert.Equal(kind.Fetched, Fleet.CountCommoditiesOnTheWay());
        // A speedup delivers at once, so SpedUp belongs with the delivered phases although only 20
        // seconds have passed.
        if (away == 0 && phase <= Phase.OnTheWayOut)
            kind.Goal?.AssertOnTheWay();
        else
            kind.Goal?.AssertDelivered();
        // After a year the arrival lies in the past, and Math.Max keeps the target from being
        // earlier than Now. A ship that was sped up has no travel time left to wait for.
        if (phase != Phase.SpedUp)
            WaitUntil(Math.Max(Now, sent + travel));
        Wait(Approach);
        // The speedup takes the place of the halfway report, so only the first and last tasks of
        // the kind remain around it.
        ClaimAndCheck(kind, phase == Phase.SpedUp ? [kind.Actions[0], "speedup_ship", kind.Actions[^1]] : kind.Actions);
        // A second login shows that the claimed cargo does not come back.
        Restart();
        Assert.Null(Ship.Cargo);
    }

    [Theory]
    [MemberData(nameof(EveryKind))]
    public void ARecallReturnsEverythingAndLeavesThePlaceAsItWas(string name)
    {
        var kind = Send(name);
        Wait(5);

        new CancelShipCommand(Ship).Execute();

        // The crew is back at once, before the ship is.
        Assert.Equal(Pool, Sailors);
        WaitUntil(Now + Travel);
        Assert.Equal((Stock, Stock, 0, 0), (Amount(Material.Wood), Amount(Material.Fish), Fleet.CountCommoditiesOnTheWay(), Xp));
        Assert.Equal((ShipState.AtDocks, null), (Ship.State, Ship.Cargo));
        Assert.Equal([kind.Actions[0], "cancel_ship"], Voyage);
        // Kinds without a goal fall back to (0, 0), so the comparison holds for them too.
        Assert.Equal((0, 0), kind.Goal?.Read() ?? (0, 0));
        Restart();
        Assert.Equal((0, 0), kind.Goal?.Read() ?? (0, 0));
    }

    [Fact]
    public void ARecallReturnsTheCrewThatLeftWhateverThePlaceAsksForByThen()
    {
        Start();
        // The crew is one smaller than usual. Returning the number that the place asks for, not
        // the number that left, would miss Pool.
        new EndlessContractorSendShipCommand(Ship, Endless, Slot, 80, Crew - 1).Execute();

        new CancelShipCommand(Ship).Execute();

        Assert.Equal(Pool, Sailors);
    }

    [Fact]
    public void GoodsThatAreDeliveredAreNeitherRefundedNorDeliveredAgain()
    {
        var kind = Send("contractor");
        WaitUntil(Now + Travel / 2);

        // From halfway on the goods are with the contractor, so a recall is no longer allowed, but
        // the way home can still be shortened for 3 gems (20 - 3 = 17).
        Assert.False(new CancelShipCommand(Ship).IsAllowed);
        new SpeedupShipCommand(Ship, 3).Execute();

        Wait(Approach);
        Assert.Equal(17, Amount(Material.Gem));
        // Here the halfway report was made before the speedup, so it stays in the list, and the
        // goal still counts 80 only once.
        ClaimAndCheck(kind, ["send_ship_contractor", "unload_ship_contractor", "speedup_ship", "dock_ship_contractor"]);
    }

    [Fact]
    public void AContractForSailorsCountsTheCrew()
    {
        SetRows("contractor", """{"def_id":900,"quest_id":2,"player_level":10}""");
        Start();
        // The load is 0 and the 6 sailors are what counts towards the goal of 30.
        new ContractorSendShipCommand(Ship, Contractor, 0, 6).Execute();
        new CancelShipCommand(Ship).Execute();
        Assert.Equal((Pool, 0), (Sailors, Contractor.ProgressOnTheWay));

        new ContractorSendShipCommand(Ship, Contractor, 0, 6).Execute();
        Restart();
        // The number on the way is found again after the login, so it does not depend on the
        // session that sent the ship.
        Assert.Equal(6, Contractor.ProgressOnTheWay);
        WaitUntil(Now + Travel + Approach);
        Claim(Ship);

        var report = Queued<DockShipTask>();
        Assert.Equal((0, 6, 30, 2, "sailor"), (Contractor.ProgressOnTheWay, report.DebugProgress, report.DebugGoalProgress, report.DebugContractId, report.DebugObjectiveTypeId));
    }

    [Fact]
    public void AShipComesHomeFromAContractThatWasConfirmedBehindIt()
    {
        Start();
        new SendShipSocialContractorCommand(Ship, Neighbour, 300, Crew).Execute();
        WaitUntil(Now + Travel / 2);
        // Confirmed after delivery while the ship is still out, so on its return the ship has to
        // manage without the contract it sailed for.
        new ConfirmSocialContractCommand(Neighbour).Execute();

        Restart(Travel);

        Assert.Equal((ShipState.AtDocks, 34), (Ship.State, Ship.Cargo!.XpForSail));
    }

    [Fact]
    public void AVoyageIsWorthWhatWasSettledWhateverItsPlaceAsksForAfterARestart()
    {
        Send("endless_contractor");
        WaitUntil(Now + Travel / 2);
        // Replaces objective 3, for which the ship sailed, with objective 4 and other demands. The
        // experience must stay at 34 and not be worked out from the new ones.
        Push("""
            {"endless_contractor":{"item":[{"def_id":900,"current_objective_id":4,"objectives":[{"inst_id":4,"requirements":{"requirement":[
              {"slot_id":1,"material_koef":1,"requirement_amount":300,"requirement_object_def_id":4,"requirement_type":"material","sailors":9}]}}]}]}}
            """);

        Restart(Travel);
        Claim(Ship);

        Assert.Equal(34, Xp);
    }

    [Fact]
    public void AVideoMultipliesAChestEvenWhenItsContentsComeLate()
    {
        SetRows("treasure", """{"def_id":900,"sailors":4}""");
        Send("treasure");
        WaitUntil(Now + Travel + Approach);

        new UnloadWreckAndTreasureCommand(Ship.Cargo!, isRewarded: true, rewardMultiplier: 2).Execute();
        // The claim is accepted before the contents are known: experience comes now, the stone
        // later.
        Assert.Equal((0, 34), (Amount(Material.Stone), Xp));
        for (var i = 0; i < 2; i++)
            Push("""{"treasure":{"item":[{"def_id":900,"rewards":[{"type":"material","id":5,"amount":70}]}]}}""");

        // 70 * 2 = 140. The contents are pushed twice, and a second payment would make 280.
        Assert.Equal((140, 1), (Amount(Material.Stone), Queued<UnloadShipTask>().WatchedVideo));
    }

    [Fact]
    public void CollectingAllReportsAndBooksEachCargo()
    {
        // Set before Send, because Send logs in and the rows are read then.
        SetRows("ship", $"{ShipRow(1)},{ShipRow(2)}");
        Send("upgradeable");
        SendToContractor(Fleet.GetShip(2)!);
        WaitUntil(Now + Travel + Approach);

        new ClaimAllCollectableShipCargoCommand(Fleet.GetShipCargo()).Execute();

        // One command still reports a task for each cargo, of the type its place needs, and 2 * 34
        // = 68 experience are booked.
        Assert.Equal((90, 68, 1, 1), (Amount(Material.Stone), Xp, Queued<UnloadShipTask>().AsCollectAll, Queued<DockShipTask>().AsCollectAll));
        Assert.Empty(Fleet.GetShipCargo());
    }

    /// <summary>
    /// The target, trade or input cannot be found. An unknown type such as "moon" is named in the
    /// message as it stands. Of the rows for trade 7, input 9 does not exist and input 3 has an
    /// amount of 0, which counts as missing too.
    /// </summary>
    [Theory]
    [InlineData("contractor", 5, 0, 0, "contractor id 5")]
    [InlineData("global_contractor", 5, 0, 0, "globalContractor id 5")]
    [InlineData("wreck", 5, 0, 0, "shipwreck id 5")]
    [InlineData("social_contract", 5, 0, 0, "social contractor id 5")]
    [InlineData("moon", 5, 0, 0, "moon id 5")]
    [InlineData("dealer", Own, 5, 2, "dealer trade id 5")]
    [InlineData("dealer", Own, 7, 9, "dealer trade id 7")]
    [InlineData("dealer", Own, 7, 3, "dealer trade id 7")]
    [InlineData("marketplace", 1, 999, 0, "marketplace trade id 999")]
    [InlineData("supplier", Own, 5, 0, "supplier trade id 5")]
    public void AVoyageToWhatIsGoneCostsItsShipOneSession(string type, int target, int trade, int input, string missing)
    {
        DefineDealer("""{"id":2,"type":"material","type_def_id":4,"amount":100},{"id":3,"type":"material","type_def_id":4,"amount":0}""");
        // Begins with a comma because it is appended to the fields that ShipRow writes.
        var voyage = $$""","sent":{{Now - 9}},"type":"{{type}}","target_id":{{target}},"material_id":{{trade}},"target_level":{{input}},"cargo":50""";
        SetRows("ship", $"{ShipRow(17, voyage + ",\"captain_id\":40,\"capacity_level\":2")},{ShipRow(1)},{ShipRow(18, voyage)}");
        SetRows("captain_new", """{"def_id":40,"level":1,"tier":1,"ship_id":17}""");

        Start();

        // Both losses are gathered in one warning, and ship 1, whose row stands between them, is
        // loaded as usual.
        Assert.Equal($"Ship id 17 {missing} doesn't exist!\n###\nShip id 18 {missing} doesn't exist!", Assert.Single(Warnings));
        Assert.Equal([Ship], Fleet.Ships);
        // The captain is set free, or he would stay bound to a ship that is not in the fleet.
        Assert.Equal(0, GameContext.CaptainsNewModel.GetCaptain(40)!.ShipId);
        Restart();
        // The ship is back in the depot with its level kept (capacity 150), but without voyage or
        // captain.
        Assert.Equal((ShipState.Idle, 150, null), (Fleet.GetShip(17)!.State, Fleet.GetShip(17)!.Capacity, Fleet.GetShip(17)!.CaptainNew));
        Assert.Single(Warnings);
    }

    /// <summary>
    /// Logs in before sending, so rows and definitions must be set before this call and ship models
    /// fetched after it.
    /// </summary>
    private Kind Send(string name)
    {
        Start();
        Kinds[name].Send();
        return Kinds[name];
    }

    /// <summary>
    /// Expects ship 1 at its berth with the only cargo of the fleet. The actions are passed in
    /// because a speedup changes the list.
    /// </summary>
    private void ClaimAndCheck(Kind kind, string[] actions)
    {
        Assert.Equal(ShipState.AtDocks, Ship.State);
        Assert.Same(Ship.Cargo, Assert.Single(Fleet.GetShipCargo()));
        // The claim must leave the number of sailors alone, so it is compared with the value just
        // before.
        var sailors = Sailors;

        Claim(Ship);

        Assert.Equal((Stock + kind.Wood, kind.Stone, kind.Xp, sailors), (Amount(Material.Wood), Amount(Material.Stone), Xp, Sailors));
        Assert.Equal((0, 0, null), (Fleet.CountCommoditiesOnTheWay(), Fleet.GetShipCargo().Count, Ship.Cargo));
        kind.Goal?.AssertDelivered();
        Assert.Equal(actions, Voyage);
        var report = (BaseTask)Tasks.Last(task => task.Action == actions[^1]);
        Assert.Contains(kind.Report, report.DataAsString());
        // The deed lists only what was gained. Wood that was paid is negative and counts as 0, so
        // a contractor gives 0 and the marketplace 40.
        Assert.Equal((Own, kind.Stone + Math.Max(kind.Wood, 0)), (report.Deed!.DefId, report.Deed.Goods!.Sum(goods => goods.Amount)));
        Assert.Empty(Warnings);
    }

    /// <summary>How a ship is sent to a kind of place, and what the player has of it in the end.</summary>
    private sealed record Kind(Action Send, string Tasks)
    {
        public int Sailors { get; init; } = Crew;

        /// <summary>
        /// The net change against Stock: negative when the wood is the load, positive when it is
        /// brought home.
        /// </summary>
        public int Wood { get; init; }

        public int Stone { get; init; }

        public int Xp { get; init; } = 34;

        public Goal? Goal { get; init; }

        public string Report { get; init; } = "\"inst_id\":1,";

        /// <summary>
        /// The tests rely on the first being the sending and the last the claim.
        /// </summary>
        public string[] Actions => Tasks.Split(' ');

        /// <summary>What is in the hold on the way home; a chest is not.</summary>
        public int Fetched => Goal?.Share == 1 ? 0 : Stone + Math.Max(Wood, 0);
    }

    /// <summary>What the voyage adds to the goal of its place.</summary>
    private sealed record Goal(int Share, Func<(int OnTheWay, int Progress)> Read)
    {
        /// <summary>
        /// Compares both numbers at once, so a share that is counted as on the way and as delivered
        /// at the same time fails.
        /// </summary>
        public void AssertOnTheWay() => Assert.Equal((Share, 0), Read());

        public void AssertDelivered() => Assert.Equal((0, Share), Read());
    }
}
