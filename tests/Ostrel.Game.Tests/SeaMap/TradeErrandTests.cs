/*
 * Exercises the errands that prepare a voyage: how much is loaded, what it costs, which trade is
 * chosen and whether the ship may leave. Begin comes first in nearly every test, because it starts
 * the game, picks the ship and hires a captain of the older or the newer kind. Dealer and
 * MarketWith then build an errand that is ready to read. The errands work on the game's places and
 * stocks, so a test changes those with Give or UpdateProgress and asks the errand again.
 */
using System.Text.Json;

namespace Ostrel.Game.Tests;

/// <summary>The chosen ship holds 100 tons and has 6 sailors. The sources give stone; every place asks for a crew of 4.</summary>
public sealed class TradeErrandTests : FleetTest
{
    private static UpgradeableModel Source => PlaceOf<UpgradeableModel>(ObjectType.Upgradeable);

    /// <summary>
    /// The level holds 600. With 490 fetched 110 are left, so the hold takes 100 and the captain 10
    /// of his 20; with 599 fetched one ton is left for the hold. A supplier_bonus adds nothing at
    /// this kind of place.
    /// </summary>
    [Theory]
    [InlineData(false, "flat_cargo_bonus", 20, 0, 100, 20)]
    [InlineData(false, "flat_cargo_bonus", 20, 490, 100, 10)]
    [InlineData(false, "flat_cargo_bonus", 20, 599, 1, 0)]
    [InlineData(false, "perc_bonus_on_material", 25, 0, 100, 25)]
    [InlineData(false, "supplier_bonus", 25, 0, 100, 0)]
    [InlineData(true, "capacity_flat", 10, 0, 100, 10)]
    [InlineData(true, "material_profit_pct", 15, 0, 100, 15)]
    [InlineData(true, "capacity_flat", 10, 500, 100, 0)]
    public void ASourceGivesNoMoreThanItsLevelStillHas(bool older, string bonus, int amount, int fetched, int own, int extra)
    {
        Begin(older, bonus, amount);
        Source.UpdateProgress(fetched);

        Assert.Equal(new Load(own, extra), new UpgradeableErrand(Source, older).Load);
    }

    [Fact]
    public void ALevelIsPaidOnceWithTheFractionOfAVideoDroppedAndTheLastOneNeverEnds()
    {
        // The second level is the last one. Its amount of 1 must not limit anything, and its
        // material_koef of 2 doubles the load.
        Define(ObjectType.Upgradeable, """{"def_id":900,"material_id":1,"max_level":2,"levels":{"level":[{"id":1,"amount":60,"xp":333},{"id":2,"material_koef":2,"amount":1}]}}""");
        Begin();
        var errand = new UpgradeableErrand(Source, olderFlow: false);
        Assert.False(errand.Claim());
        Source.UpdateProgress(60);
        // 333 experience times 1.5 is 499.5, which is paid as 499.
        errand.RewardVideo(1.5);

        // The calls run from left to right: sending is refused while the full level waits to be
        // claimed, the first claim pays, and the second finds nothing.
        Assert.Equal((false, true, false), (errand.Send(), errand.Claim(), errand.Claim()));
        Assert.Equal((499, 1), (Xp, Queued<ConfirmUpgradeableTask>().WatchedVideo));
        // A hold of 100 tons times 2 gives 200, far above the amount of 1 in the definition.
        Assert.Equal((true, 200), (errand.IsUnlimited, errand.Load.Total));
    }

    /// <summary>
    /// The outpost takes 30. With 20 covered it needs 10 more: 6 from the ship and 4 of the
    /// captain's 5. With none covered the ship and captain could bring 6 + 5 = 11, so 8 free
    /// sailors give 6 and 2 and leave 3 missing.
    /// </summary>
    [Theory]
    [InlineData(20, 30, 6, 4, 0)]
    [InlineData(0, 8, 6, 2, 3)]
    [InlineData(27, 30, 3, 0, 0)]
    [InlineData(0, 0, 0, 0, 11)]
    public void AnOutpostGetsTheSailorsThatShipCaptainAndPortCanSpare(int covered, int free, int own, int extra, int missing)
    {
        Login["sailors"] = free;
        Begin(false, "crew_bonus", 5);
        var outpost = GameContext.OutpostsModel.GetOutpost(Own)!;
        outpost.ProgressOnTheWay = covered;
        var errand = new OutpostErrand(outpost, olderFlow: false);

        // SailorsMissing is cut off at zero, so that a surplus in port compares as nothing
        // missing.
        Assert.Equal((new Load(own, extra), missing), (errand.Load, Math.Max(0, errand.Costs.SailorsMissing)));
        // Without force the full crew must be there; with force any free sailor is enough, and
        // with none the ship stays even then.
        Assert.Equal((missing == 0, free > 0), (errand.CanSend(), errand.CanSend(force: true)));
    }

    /// <summary>
    /// The wreck asks for 4. A hired captain with 1 lowers that to 3, and one with 10 to 0, not
    /// below. The newer captain's bonus does not count, so 4 are needed and 3 are too few, even
    /// with force.
    /// </summary>
    [Theory]
    [InlineData(true, "sailors_flat", 1, 2, 3, false)]
    [InlineData(true, "sailors_flat", 10, 0, 0, true)]
    [InlineData(false, "crew_bonus", 10, 3, 4, false)]
    public void OnlyAHiredCaptainSavesSailorsOnTheWayToAWreck(bool older, string bonus, int amount, int free, int crew, bool sails)
    {
        Login["sailors"] = free;
        Begin(older, bonus, amount);
        var errand = new SalvageErrand(PlaceOf<ShipwreckModel>(ObjectType.Shipwreck, 77), older);

        Assert.Equal((crew, sails), (errand.Crew, errand.Send(force: true)));
    }

    /// <summary>
    /// Units are the wood divided by the price, rounded down, within the hold and the captain's
    /// share: 250 / 3 gives 83 units for 249 wood. With 310 wood 103 units need the captain, but
    /// 302 buys just the 100 that the hold takes alone, so he is not usable.
    /// </summary>
    [Theory]
    [InlineData(3, 250, 0, 249, 83, CaptainUse.NotUsable)]
    [InlineData(3, 400, 20, 360, 120, CaptainUse.Cargo)]
    [InlineData(3, 310, 20, 309, 103, CaptainUse.Cargo)]
    [InlineData(3, 302, 20, 300, 100, CaptainUse.NotUsable)]
    [InlineData(3, 2, 20, 0, 0, CaptainUse.NotUsable)]
    public void ADealerIsPaidForWholeUnits(int price, int owned, int captain, int paid, int units, CaptainUse use)
    {
        // The first input has an amount of 0, and the payment is taken from the second, wood.
        DefineDealer($$"""{"id":1,"type":"material","type_def_id":3,"amount":0},{"id":2,"type":"material","type_def_id":4,"amount":{{price}}}""");
        Begin(false, "flat_cargo_bonus", captain);
        Give(Material.Wood, owned - Stock);
        var errand = Dealer(older: true);

        Assert.Equal((units, use, units > 0), (errand.Load.Total, errand.CaptainUse, errand.Send()));
        Assert.Equal(owned - paid, Amount(Material.Wood));
    }

    /// <summary>
    /// A full hold of 100 units costs 300 wood. Starting 299 over capacity, that leaves one ton of
    /// room; starting 300 over, it leaves none, which already counts as full.
    /// </summary>
    [Theory]
    [InlineData(299, StorageState.Ok)]
    [InlineData(300, StorageState.Full)]
    public void ThePaymentMakesRoomInTheStorehouse(int over, StorageState state)
    {
        DefineDealer("""{"id":1,"type":"material","type_def_id":4,"amount":3}""");
        Begin();
        // Fills the free room first and then adds the excess, whatever the storehouse holds at the
        // start.
        Give(Material.Stone, StorageRoom.Capacity - StorageRoom.Taken + over);

        Assert.Equal(state, Dealer(older: false).Storage);
    }

    [Fact]
    public void ATradeWithoutAPriceIsNotOfferedAndARowBeyondTheListOpensTheList()
    {
        const string Good = """ "output_id":5,"inputs":{"input":[{"id":1,"type_def_id":4,"amount":1}]} """;
        // Trade 1 has no inputs and trade 2 asks for an amount of 0, so neither has a price and
        // just 3 and 4 are listed.
        Define(ObjectType.Dealer, $$$"""
            {"def_id":900,"trades":{"trade":[{"id":1},{"id":2,"inputs":{"input":[{"id":1,"type_def_id":4,"amount":0}]}},{"id":3,{{{Good}}}},{"id":4,{{{Good}}}}]}}
            """);
        Begin();
        // Two trades are listed, in rows 0 and 1, so row 2 lies beyond them. The choice outlives
        // this errand: the next one resumes it, finds no such row and has no trade selected.
        Dealer(older: false).ChooseTrade(2);
        var errand = Dealer(older: false);

        Assert.Equal([3, 4], errand.Trades.Select(static trade => trade.DefId));
        Assert.Equal((null, false), (errand.Trade, errand.Send()));
    }

    [Fact]
    public void ADealerIsPaidWithWhatThePlayerHasBroughtUntilHeChoosesSomethingElse()
    {
        Define(ObjectType.Dealer, """
            {"def_id":900,"trades":{"trade":[{"id":1,"output_id":5,"inputs":{"input":[{"id":1,"type_def_id":3,"amount":1},{"id":2,"type_def_id":4,"amount":2}]}}]}}
            """);
        Begin();
        var errand = Dealer(older: false);
        // Fish is the first input, but Begin has taken fish away, so the choice falls on wood.
        Assert.Equal(Material.Wood, errand.Input!.DefId);

        Give(Material.Wood, -Stock);
        // Running out of wood does not switch the input by itself; a choice already made stays.
        // ChooseInput takes a row here, so 0 is fish.
        Assert.Equal(Material.Wood, errand.Input!.DefId);
        errand.ChooseInput(0);
        Assert.Equal(Material.Fish, errand.Input!.DefId);
    }

    /// <summary>
    /// One ton costs 2 wood, so the hold takes up to 200 and the captain's 30 tons up to 60. Of 250
    /// wood the hold gets 200 and he gets 50; with 150 the hold is not even full and he has no use.
    /// </summary>
    [Theory]
    [InlineData(250, 200, 50, CaptainUse.Cargo)]
    [InlineData(900, 200, 60, CaptainUse.Cargo)]
    [InlineData(150, 150, 0, CaptainUse.NotUsable)]
    [InlineData(0, 0, 0, CaptainUse.NotUsable)]
    public void TheMarketTakesTheHoldFirstAndThenTheCaptainsShare(int owned, int own, int extra, CaptainUse use)
    {
        Begin(true, "capacity_flat", 30);
        Give(Material.Wood, owned - Stock);
        var errand = MarketWith(older: true, """ "input_id":4,"input_koef":2 """);
        // Nothing is selected at first, and without an input nothing can be sent. Unlike the
        // dealer's, this ChooseInput takes the id of the material.
        Assert.False(errand.CanSend());
        errand.ChooseInput(Material.Wood);

        Assert.Equal((new Load(own, extra), use, owned > 0), (errand.Load, errand.CaptainUse, errand.Send()));
        Assert.Equal(owned - own - extra, Amount(Material.Wood));
    }

    /// <summary>
    /// The player is at level 10, and both level limits include their own value. Goods he lacks are
    /// still listed, unless the row has hide_when_zero or belongs to an event; an unknown material
    /// is left out.
    /// </summary>
    [Theory]
    [InlineData(""" "input_id":4,"min_level":10,"max_level":10 """, true)]
    [InlineData(""" "input_id":4,"min_level":11 """, false)]
    [InlineData(""" "input_id":4,"max_level":9 """, false)]
    [InlineData(""" "input_id":5 """, true)]
    [InlineData(""" "input_id":5,"hide_when_zero":1 """, false)]
    [InlineData(""" "input_id":4,"event_id":77 """, true)]
    [InlineData(""" "input_id":5,"event_id":77 """, false)]
    [InlineData(""" "input_id":777 """, false)]
    public void ATradeIsListedByLevelStockAndEvent(string trade, bool listed)
    {
        Begin();

        Assert.Equal(listed, MarketWith(older: false, trade).Offer.Inputs.Count == 1);
    }

    [Fact]
    public void OtherGoodsBuyTheSameThingIfTheyCanAndThoseOfEventsComeFirst()
    {
        Begin();
        var errand = MarketWith(
            older: false,
            """ "input_id":3,"output_id":1 """,
            """ "input_id":3,"output_id":6 """,
            """ "input_id":4,"output_id":6,"event_id":77 """,
            """ "input_id":5,"output_id":8 """);
        Assert.Equal([4, 3, 5], errand.Offer.Inputs.Select(static input => input.Id));

        // Each step starts from the output chosen before, so the order matters. From 4 to 3 output
        // 6 is kept, because 3 buys it too; 5 offers only 8; back at 3 nothing buys 8, so the
        // first trade of 3 wins, output 1. ChooseInput returns null when the choice was accepted.
        Assert.Equal([6, 6, 8, 1], ((int[])[4, 3, 5, 3]).Select(input => errand.ChooseInput(input) is null ? errand.Trade!.OutputId : 0));
    }

    [Theory]
    [InlineData(false, true)]
    [InlineData(true, false)]
    public void InTheNewerFlowAChosenTradeOutlastsItsGoods(bool older, bool stays)
    {
        Begin();
        var errand = MarketWith(older, """ "input_id":4,"hide_when_zero":1 """);
        errand.ChooseInput(Material.Wood);
        Give(Material.Wood, -Stock);
        // The errand looks at the stock again here. The older flow then drops the trade and the
        // newer one keeps it without letting it sail, while the place remembers the output in
        // both.
        errand.Refresh();

        Assert.Equal((stays, false), (errand.Trade is not null, errand.CanSend()));
        Assert.NotNull(errand.Place.SelectedOutput);
    }

    /// <summary>
    /// The load is the tons times 3: 100 + 15 gives 345 and 100 + 10 gives 330, while
    /// perc_bonus_on_material does not help at a supplier and leaves 300. In the last row the trade
    /// needs level 11, so its load is worked out but the ship may not leave.
    /// </summary>
    [Theory]
    [InlineData(false, "supplier_bonus", 15, 10, 345, true)]
    [InlineData(false, "perc_bonus_on_material", 15, 10, 300, true)]
    [InlineData(true, "capacity_flat", 10, 10, 330, true)]
    [InlineData(true, "material_profit_pct", 15, 11, 345, false)]
    public void ASupplierFillsTheHoldWithWhatThePlayersLevelAllows(bool older, string bonus, int amount, int level, int load, bool sails)
    {
        Define(ObjectType.Supplier, $$$"""
            {"def_id":900,"points":"0,0,9,9","controls":"5,5","materials":{"material":[{"id":1,"output_id":5,"material_koef":3,"player_level":{{{level}}},"travel_time":70}]}}
            """);
        Begin(older, bonus, amount);
        Give(Material.Wood, -Stock);
        var errand = new SupplierErrand(PlaceOf<SupplierModel>(ObjectType.Supplier), older);
        // A row outside the list is no error, but it selects nothing that could be sent.
        errand.Choose(7, 0);
        Assert.False(errand.CanSend());
        errand.Choose(0, 0);

        Assert.Equal((load, 70, sails), (errand.Load.Total, errand.TravelTime, errand.Send()));
    }

    /// <summary>
    /// Every call makes a new errand for the same place, and Resume brings back the trade chosen
    /// earlier. The dealer has to be defined beforehand.
    /// </summary>
    private static DealerErrand Dealer(bool older)
    {
        var errand = new DealerErrand(PlaceOf<DealerModel>(ObjectType.Dealer), older);
        errand.Resume();
        return errand;
    }

    /// <summary>Each trade has the given keys, and is otherwise open at every level.</summary>
    private MarketplaceErrand MarketWith(bool older, params string[] trades)
    {
        Define(ObjectType.Marketplace, """{"def_id":900,"points":"0,0,9,9","controls":"5,5","travel_time":60}""");
        // The default max_level stands before the given keys, so that a row with its own max_level
        // replaces it.
        var rows = trades.Select(static keys => $$"""{"marketplace_id":900,"max_level":-1,{{keys}}}""");
        // Trades are added to the rules apart from the marketplace they name, and before the model
        // and the errand are built on them.
        Rules.AddTrades(new JsonView(JsonElement.Parse($$$"""{"trades":{"trade":[{{{string.Join(',', rows)}}}]}}""")));
        var errand = new MarketplaceErrand(new MarketplaceModel(Rules.GetDefinition<MarketplaceDefinition>(ObjectType.Marketplace, Own)!), older);
        errand.Refresh();
        return errand;
    }

    /// <summary>With a storehouse that has room.</summary>
    private void Begin(bool hired = false, string? bonus = null, int amount = 0)
    {
        AddBuilding(Rules.GetAll<BuildingDefinition>(ObjectType.Building).First(static kind => kind.Type == BuildingType.Storage).DefId);
        // The last building in the list is the one just added. Its level has to be set before
        // Start reads the login data.
        Login["building"]!["item"]!.AsArray()[^1]!["level"] = 6;
        Start();
        // With fish reduced, tests that offer both fish and wood see wood as the goods at hand.
        Give(Material.Fish, -Stock);
        Fleet.SetSendShipData(Ship);
        if (bonus is null)
            return;
        // Hired means a captain of the older kind; without a bonus neither is given.
        if (hired)
            GiveCaptain(bonus, amount);
        else
            GiveCaptainNew(bonus, amount);
    }
}
