/*
 * Covers sending the chosen ship to the four kinds of contractor through their errand classes, in
 * an older and a newer flow. Begin starts the game, chooses the ship and builds the errand, so
 * ship rows, login values and the like must be set before it, and stock, sailors and captains
 * after it. The tests then change what the player has and compare the load, crew and costs the
 * errand works out with what Send really takes. Two theories check the arithmetic of Load alone,
 * and the last test the order of the ship list.
 */
using Ostrel.Game.Windows;

namespace Ostrel.Game.Tests;

/// <summary>The chosen ship holds 100 tons and has 6 sailors. Every contract wants 300 wood and a crew of 4.</summary>
public sealed class ErrandTests : FleetTest
{
    /// <summary>
    /// The names select the arm in Begin, where whatever is not one of the first three becomes an
    /// endless contractor.
    /// </summary>
    private static readonly string[] Kinds = ["contractor", "social", "global", "endless"];

    /// <summary>
    /// Crosses the four kinds with both flows, which makes eight cases for each theory that uses
    /// it.
    /// </summary>
    public static MatrixTheoryData<string, bool> KindsAndFlows => new(Kinds, [false, true]);

    /// <summary>
    /// The ship's own part is the least of its hold times the factor, the whole units owned and the
    /// room left; the captain's share gets what remains of stock and room. With 200 and 150 tons,
    /// factor 2 and room for 500, the ship takes 400 and the captain 100 of his 300. Half a unit of
    /// stock is not loaded, and a negative room counts as none.
    /// </summary>
    [Theory]
    [InlineData(1000, 100, 20, 1, 500, 100, 20)]
    [InlineData(1000, 100, 20, 2, 500, 200, 40)]
    [InlineData(1000, 100, 20, 1, 110, 100, 10)]
    [InlineData(1000, 100, 20, 1, 90, 90, 0)]
    [InlineData(50.5, 100, 20, 1, 500, 50, 0)]
    [InlineData(0, 100, 20, 1, 500, 0, 0)]
    [InlineData(5000, 200, 150, 2, 500, 400, 100)]
    [InlineData(35, 30, 10, 1, 100, 30, 5)]
    [InlineData(1000, 100, 20, 1, -20, 0, 0)]
    public void TheShipIsFilledBeforeTheCaptainsShare(double owned, int ship, int captain, int factor, int room, int own, int bonus) =>
        Assert.Equal(new Load(own, bonus), Load.Give(owned, ship, captain, factor, room));

    /// <summary>
    /// The percentage applies to the ship's part and the flat 20 together: 0.25 of 120 is 30, plus
    /// 20 is 50. A fraction counts as a whole unit, so 0.001 still adds 1. In double arithmetic
    /// 0.14 times 800 comes out a hair above 112, and the last row demands that this does not round
    /// up to 113.
    /// </summary>
    [Theory]
    [InlineData(0.25, int.MaxValue, 100, 50)]
    [InlineData(0.001, int.MaxValue, 100, 21)]
    [InlineData(0.25, 130, 100, 30)]
    [InlineData(0.14, int.MaxValue, 780, 132)]
    public void ACaptainsShareOfWhatIsFetchedIsRoundedUp(double percent, int room, int own, int bonus) =>
        Assert.Equal(new Load(own, bonus), Load.Fetch(own, 20, percent, 1, room));

    [Theory]
    [MemberData(nameof(KindsAndFlows))]
    public void TheStockIsReadAtTheSendAndAContractPaysOnce(string kind, bool older)
    {
        var errand = Begin(kind, older);
        GiveCaptainNew("flat_cargo_bonus", 20);
        Assert.Equal((new Load(100, 20), false), (errand.Load, errand.Claim()));

        // The errand was built with a larger stock. With 110 left it must load 100 and 10, not the
        // 100 and 20 read before.
        Give(Material.Wood, 110 - Stock);
        Assert.True(errand.Send());
        Assert.Equal((0, Pool - Crew, 110), (Amount(Material.Wood), Sailors, Ship.CapacityUsed));

        Give(Material.Wood, Stock);
        // There is wood again, but the ship is still under way.
        Assert.False(errand.Send());

        // The contract wants 300: after 110 and a full 120 there are 70 to go, so the last load is
        // cut to that.
        foreach (var load in (int[])[120, 70])
        {
            WaitUntil(Now + Travel + 20);
            // The ship has to be claimed after its return before it can be sent again.
            Claim(Ship);
            Assert.True(errand.Send());
            Assert.Equal(load, Ship.CapacityUsed);
        }
        Assert.Equal((Commands.Stage.OnTheWay, false), (errand.Stage, errand.Claim()));
        WaitUntil(Now + Travel + 20);
        Claim(Ship);
        // With the goal reached not even force sends another ship, and the second claim pays
        // nothing.
        Assert.Equal((false, true, false), (errand.Send(force: true), errand.Claim(), errand.Claim()));
    }

    [Theory]
    [MemberData(nameof(KindsAndFlows))]
    public void NoShipLeavesEmptyOrWithoutItsCrewOrForAPlaceThatIsGone(string kind, bool older)
    {
        var errand = Begin(kind, older);
        // Half a unit of wood makes no load, so the ship would leave empty.
        Refused(() => Give(Material.Wood, 0.5 - Stock), () => Give(Material.Wood, Stock));
        // Leaves 3 sailors, one short of the crew of 4, and then adds the one that was missing.
        Refused(() => GameContext.SailorsModel.AddSailors(Crew - 1 - Pool), () => GameContext.SailorsModel.AddSailors(1));
        Refused(() => errand.Location.IsHidden = true, () => errand.Location.IsHidden = false);
        Refused(() => Fleet.SetSendShipData(null), () => Fleet.SetSendShipData(Ship));

        // Spoils one condition, expects a refusal even with force, then mends it. That CanSend is
        // true afterwards shows that nothing else stood in the way and that the refusal did no
        // lasting harm, which the next case relies on.
        void Refused(Action spoil, Action mend)
        {
            spoil();
            Assert.False(errand.Send(force: true));
            mend();
            Assert.True(errand.CanSend());
        }
    }

    [Theory]
    [InlineData(false, "sailors_flat", 3, 100, 4)]
    [InlineData(true, "sailors_flat", 3, 100, 1)]
    [InlineData(true, "sailors_flat", 9, 100, 0)]
    [InlineData(false, "capacity_flat", 20, 100, 4)]
    [InlineData(true, "capacity_flat", 20, 120, 4)]
    public void HiredCaptainsCountInTheOlderFlowOnly(bool older, string bonus, int amount, int load, int crew)
    {
        var errand = Begin("contractor", older);
        GiveCaptain(bonus, amount);

        // In the older flow a captain with 3 sailors lowers the crew from 4 to 1, and one with 9
        // lowers it to 0 and no further. In the newer flow the same captains change neither load
        // nor crew.
        errand.Send();

        Assert.Equal((Stock - load, Pool - crew), (Amount(Material.Wood), Sailors));
    }

    [Theory]
    [InlineData(50, 6, 4, -40, true, true)]
    [InlineData(7, 6, 1, 3, false, true)]
    [InlineData(0, 0, 0, 10, false, false)]
    public void APartOfALoadOfSailorsSailsOnlyWhenThePlayerInsists(int owned, int own, int bonus, int missing, bool plainly, bool forced)
    {
        var errand = Begin("contractor", older: false);
        // The second contract asks for sailors, so those on board are the cargo and no separate
        // crew is taken from the pool.
        Contractor.BeginContract(2);
        GiveCaptainNew("crew_bonus", 4);
        GameContext.SailorsModel.AddSailors(owned - Pool);

        // A full load is 6 of the ship and 4 of the captain. SailorsMissing is that 10 less the
        // sailors owned, so it is -40 with 50 owned and 3 with 7 owned.
        Assert.Equal(new MiniFleetCostsData { Sailors = own, SailorsBonus = bonus, SailorsMissing = missing }, errand.Costs);
        Assert.Equal((plainly, forced), (errand.CanSend(), errand.Send(force: true)));
        Assert.Equal((owned - own - bonus, own + bonus), (Sailors, Contractor.ProgressOnTheWay));
    }

    [Theory]
    [InlineData("contractor", "capacity_flat", Stock, CaptainUse.Cargo)]
    [InlineData("contractor", "capacity_flat", 100, CaptainUse.NotUsable)]
    [InlineData("global", "sailors_flat", Stock, CaptainUse.Crew)]
    [InlineData("global", "crew_flat", Stock, CaptainUse.NotUsable)]
    [InlineData("global", "material_profit_pct", Stock, CaptainUse.NotUsable)]
    [InlineData("endless", "xp_profit_pct", Stock, CaptainUse.Xp)]
    [InlineData("endless", "flat_cargo_bonus_for_contractors", Stock, CaptainUse.Cargo)]
    [InlineData("social", "flat_cargo_bonus_for_contractors", Stock, CaptainUse.NotUsable)]
    [InlineData("social", "flat_cargo_bonus", Stock, CaptainUse.Cargo)]
    public void ACaptainIsMarkedWhereHeMakesADifference(string kind, string bonus, int stock, CaptainUse use)
    {
        var errand = Begin(kind, older: true);
        // A stock of 100 just fills the ship, so more hold makes no difference and the captain is
        // not usable.
        Give(Material.Wood, stock - Stock);
        // Bonuses that begin with "flat" belong to the new captains, the others to the hired ones,
        // who count in the older flow only.
        if (bonus.StartsWith("flat", StringComparison.Ordinal))
            GiveCaptainNew(bonus, 5);
        else
            GiveCaptain(bonus, 5);

        Assert.Equal(use, errand.CaptainUse);
    }

    [Fact]
    public void AnEndlessContractorsSlotIsChosenAnewForEachObjectiveAndHasItsOwnCrewInTheOlderFlow()
    {
        Start();
        Fleet.SetSendShipData(Ship);
        var place = PlaceOf<EndlessContractorModel>(ObjectType.EndlessContractor);
        var (newer, older) = (new EndlessContractorSendShipDelegate(place, false), new EndlessContractorSendShipDelegate(place, true));
        PushObjective(4);
        Assert.False(newer.CanSend());

        newer.ChooseRequirement(2);
        older.ChooseRequirement(2);
        // The newer flow takes the crew of 3 from the other slot, the older one the 5 of the slot
        // chosen. The load is 100 tons times that slot's material_koef of 2.
        Assert.Equal((3, 5, 200), (newer.Crew, older.Crew, older.Load.Total));

        PushObjective(5);
        // Objective 5 has a slot 2 as well, but the choice made for objective 4 must not carry
        // over.
        Assert.Equal((null, false), (older.Requirement, older.CanSend()));

        static void PushObjective(int id) => Push($$$"""
            {"endless_contractor":{"item":[{"def_id":900,"current_objective_id":{{{id}}},"objectives":[{"inst_id":{{{id}}},"requirements":{"requirement":[
              {"slot_id":1,"material_koef":1,"requirement_amount":300,"requirement_object_def_id":3,"requirement_type":"material","sailors":3},
              {"slot_id":2,"material_koef":2,"requirement_amount":300,"requirement_object_def_id":4,"requirement_type":"material","sailors":5}
            ]}}]}]}}
            """);
    }

    [Fact]
    public void TheListHasFreeShipsFirstAndAmongThemTheOneThatCarriesMost()
    {
        SetRows("ship", $"{ShipRow(1)},{ShipRow(2)},{ShipRow(3)},{ShipRow(4)}");
        // Must be set before Begin, which starts the game with these login values.
        Login["ship_slot_max"] = 4;
        Begin("contractor", older: false);
        GiveCaptainNew("flat_cargo_bonus", 60);
        Fleet.GetShip(3)!.SetLevel(2, ShipLevelDefinition.Both);
        SendToContractor(Fleet.GetShip(4)!);

        // Turning the order round swaps ships 1 and 2, while ship 4, which is on its way, stays
        // last both times.
        Assert.Equal([1, 3, 2, 4], ShipListOrder.Usable(Contractor, Fleet.Ships, ascending: false).Select(static ship => ship.ObjectId));
        Assert.Equal([2, 3, 1, 4], ShipListOrder.Usable(Contractor, Fleet.Ships, ascending: true).Select(static ship => ship.ObjectId));
        Assert.Equal(4, Assert.Single(ShipListOrder.HeadingTo(Contractor, Fleet.Ships)).ObjectId);
        Assert.Empty(ShipListOrder.HeadingTo(PlaceOf<DealerModel>(ObjectType.Dealer), Fleet.Ships));
    }

    /// <summary>
    /// The ship is chosen before the errand is built, as the tests read load and costs without
    /// choosing one themselves.
    /// </summary>
    private Errand Begin(string kind, bool older)
    {
        Start();
        Fleet.SetSendShipData(Ship);
        return kind switch
        {
            "contractor" => new ContractorErrand(Contractor, older),
            "social" => new SocialContractorErrand(GameContext.SocialContracts.GetContractor(55)!, older),
            "global" => new GlobalContractorErrand(GameContext.GlobalContractorsModel.GetContractor(Own)!, older),
            _ => new EndlessContractorSendShipDelegate(PlaceOf<EndlessContractorModel>(ObjectType.EndlessContractor), older),
        };
    }
}
