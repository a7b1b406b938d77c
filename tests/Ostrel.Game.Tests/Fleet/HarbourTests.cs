/*
 * Checks how the fleet shares out its berths and what becomes of ships that are sent, stored,
 * bought, upgraded or lent. The constructor narrows the ship paths to two regular berths, so it
 * must run before a test logs in with Start or StartWithShips. Each test then executes commands,
 * moves the game clock with Wait, WaitUntil or PassSeconds, and compares states, positions and
 * amounts. Many end with a Restart, which shows whether the result also holds after a new login.
 */
namespace Ostrel.Game.Tests;

/// <summary>Ships in the harbour: berths, the depot, buying and upgrading.</summary>
public sealed class HarbourTests : FleetTest
{
    private const int Shipyard = 2;

    /// <summary>Only the first two berths are left to the fleet. Their ways run straight along x, with the berth at 20.</summary>
    public HarbourTests()
    {
        // The ids are copied with ToList first, because Define changes the same definitions that
        // the query is reading.
        foreach (var id in Rules.GetAll<ShipPathDefinition>(ObjectType.ShipPath).Where(path => path.Type == ShipDock.Regular).Select(path => path.DefId).ToList())
        {
            // A path whose type is "unused" no longer matches ShipDock.Regular, so with three
            // ships the third finds no berth.
            Define(ObjectType.ShipPath, $$"""
                {"def_id":{{id}},"type":"{{(id <= 2 ? ShipDock.Regular : "unused")}}","dock_index":1,"points":"0,0,10,0,20,0,30,0,40,0,50,0",
                 "controls":"5,0,15,0,25,0,35,0,45,0","arrival_time":12,"departure_time":12,"arrival_fast_time":4,"departure_fast_time":10}
                """);
        }
    }

    /// <summary>
    /// Looked up again on each use, so it gives the fleet's current model even after a Restart.
    /// </summary>
    private static ShipModel Third => Fleet.GetShip(3)!;

    /// <summary>
    /// Names stand in for the commands here, because a command needs a ship and there is none until
    /// the test has started.
    /// </summary>
    public static TheoryData<string> WaysToLeave => ["sent", "fading to the depot", "put into the depot", "given away"];

    [Theory]
    [MemberData(nameof(WaysToLeave))]
    public void AWaitingShipTakesTheBerthThatAnotherLeaves(string way)
    {
        // Two berths for three ships: the third stays Pending, which is the precondition for the
        // rest of the test.
        StartWithShips(3);
        Assert.Equal([ShipState.AtDocks, ShipState.AtDocks, ShipState.Pending], Fleet.Ships.Select(ship => ship.State));
        var berth = Ship.Dock;

        // "given away" has no arm of its own and falls to the last one, so a new name in
        // WaysToLeave needs its own arm above it.
        Action leave = way switch
        {
            "sent" => new ContractorSendShipCommand(Ship, Contractor, 80, Crew).Execute,
            "fading to the depot" => new SendShipToDepotCommand(Ship).Execute,
            "put into the depot" => new DeactivateShipCommand(Ship).Execute,
            _ => static () => Fleet.RemoveShip(1),
        };
        leave();

        // The berth is assigned at once, even when the ship that leaves is still on its way out.
        Assert.Equal((ShipState.ToDocks, berth), (Third.State, Third.Dock));
        // Two ships on one way would sail through each other.
        var wait = way == "sent" ? 5 : 0;
        // A sent ship holds the newcomer back for 5 seconds. After that both cases run alike: x is
        // 5 after 4 seconds and 20 after 12, the full arrival time.
        Wait(wait + 4);
        Assert.Equal(5, Third.IsoX, 6);
        Wait(8);
        Assert.Equal((ShipState.AtDocks, 20, null), (Third.State, Third.IsoX, berth!.DepartingShip));
        Restart();
        // A ship that was given away is gone after the login, so its state is null, while both
        // ways into the depot end as Idle.
        Assert.Equal(way switch { "sent" => ShipState.AtSea, "given away" => null, _ => ShipState.Idle }, Fleet.GetShip(1)?.State);
    }

    [Fact]
    public void AShipLiesAtAnchorOnlyWhileTheQuayIsFull()
    {
        // The quay runs along y 0 and the anchorage along y 90, so IsoY tells where the second
        // ship lies.
        var (quay, second) = StartWithOneAtAnchor();
        Assert.Equal((false, true), (Ship.IsAtAnchor, second.IsAtAnchor));

        SendToContractor(Ship);
        Wait(2);
        // The quay is already promised to the second ship, but after 2 seconds it has not yet
        // moved from y 90.
        Assert.Equal((ShipState.ToDocks, 90), (second.State, second.IsoY));
        Wait(25);
        Assert.Equal((ShipState.AtDocks, quay, second, 0), (second.State, second.Dock, quay.ArrivingShip, second.IsoY));

        // A new ship takes the quay from the one lying there, which is back at anchor at once,
        // without sailing.
        var bought = Fleet.AddShip(Own, SourceType.Shop)!;
        Assert.Equal((quay, true, 90), (bought.Dock, second.IsAtAnchor, second.IsoY));
    }

    [Fact]
    public void ALadenShipLeavesItsAnchorageOnceItIsUnloaded()
    {
        var (quay, second) = StartWithOneAtAnchor();
        SendToContractor(second);
        // By now the second ship is back with its cargo, and only then does the first one free the
        // quay.
        WaitUntil(Now + Travel + 20);
        SendToContractor(Ship);
        Wait(2);
        // A free quay alone does not move it: the unclaimed cargo keeps it at anchor until Claim.
        Assert.True(second.IsAtAnchor);

        Claim(second);

        Assert.Equal((ShipState.ToDocks, quay), (second.State, second.Dock));
    }

    [Fact]
    public void AWaitingShipGoesStraightToSeaAndWaitsAgainWithItsCargo()
    {
        StartWithShips(3);
        SendToContractor(Third);
        // Without a berth there is no way out to sail, so the FromDocks state is skipped.
        Assert.Equal(ShipState.AtSea, Third.State);

        WaitUntil(Now + Travel + 20);
        Restart();

        Assert.Equal(ShipState.Pending, Third.State);
        // Cargo of a ship without a berth is not offered for claiming, although the ship still
        // holds it.
        Assert.Empty(Fleet.GetShipCargo());
        SendToContractor(Ship);
        // 5 seconds until the departing ship is clear and 12 to sail in make 17. Only then is the
        // cargo found, placed at the berth's x of 20.
        Wait(17);
        Assert.Same(Third.Cargo, Fleet.GetShipCargoByObjectId(3));
        Assert.Equal((20, 50), (Third.Cargo!.IsoX, Third.Cargo.IsoY));
    }

    [Fact]
    public void ShipsThatFindNoWayOutAtTheLoginAreAtSea()
    {
        StartWithShips(3);
        Fleet.GetShips().ForEach(SendToContractor);

        // Two berths give two ways out, so 2 seconds later two ships are still leaving and the
        // third counts as at sea.
        Restart(2);

        Assert.Equal([ShipState.FromDocks, ShipState.FromDocks, ShipState.AtSea], Fleet.Ships.Select(ship => ship.State));
        WaitUntil(Now + Travel + 20);
        // All three loads of 80 arrive, 3 * 80 = 240, whether or not a ship was seen leaving.
        Assert.Equal(240, Contractor.Progress);
    }

    /// <summary>
    /// The time sailed is late plus seconds. In the normal case 3 + 3 = 6 of 12 seconds gives x 10,
    /// but 4 seconds give only 5, so speed is not even. In the fast case 1 + 1 = 2 of 4 seconds
    /// gives x 15 at half alpha.
    /// </summary>
    [Theory]
    [InlineData(false, 3, 3, 10, 1)]
    [InlineData(false, 0, 4, 5, 1)]
    [InlineData(true, 1, 1, 15, 0.5)]
    [InlineData(true, 4, 0, 20, 1)]
    public void AShipSailsInAlongItsBerthsWay(bool fast, int late, int seconds, double x, double alpha)
    {
        Start();

        Ship.SetSailToDocks(fast, late);
        Wait(seconds);

        Assert.Equal(x, Ship.IsoX, 6);
        Assert.Equal((alpha, x < 20), (Ship.Alpha, Ship.IsMoving));
    }

    [Fact]
    public void NoFadeOutlastsTheStateThatBeganIt()
    {
        Start("""{"settings":{"fastShips":1}}""");
        SendToContractor(Ship);
        // The fast departure takes 10 seconds, and at 8.5 the ship is half faded. The recall has
        // to end that fade, or the ship would lie at its berth half visible.
        PassSeconds(8.5);
        Assert.Equal(0.5, Ship.Alpha);
        new CancelShipCommand(Ship).Execute();
        Wait(12);
        Assert.Equal((ShipState.AtDocks, 1), (Ship.State, Ship.Alpha));

        new SendShipToDepotCommand(Ship).Execute();
        // The depot's fade is interrupted after one second, and must not go on once the ship is
        // active again.
        Wait(1);
        Fleet.ActivateShip(1);
        Wait(2);
        Assert.Equal((ShipState.AtDocks, 1), (Ship.State, Ship.Alpha));
    }

    /// <summary>
    /// The ship already there takes one slot: 1 + 2 fits and 1 + 3 does not. The first row pays 60
    /// wood and keeps its 20 gems, the second pays 5 gems and keeps its wood.
    /// </summary>
    [Theory]
    [InlineData(2, false, true, Stock - 60, 20)]
    [InlineData(3, true, false, Stock, 15)]
    public void ABoughtShipStaysInTheDepotWhenTheFleetHasNoRoom(int slots, bool forGems, bool active, int wood, int gems)
    {
        DefineShip(901, slots);
        AddBuilding(Shipyard);
        Start();
        var events = Record(Fleet, VesselsModelEvent.ShipAdded, VesselsModelEvent.ShipActivated);

        new BuyShipCommand(DTOUtil.GetShipDTO().Single(item => item.DefId == 901), forGems).Execute();

        // ShipAdded comes first and already tells whether the ship became active. ShipActivated
        // follows only if it did.
        Assert.Equal((active, active ? 2 : 1), (events[0].ShipWasActivated, events.Count));
        Assert.Equal((wood, gems, 7, forGems ? "gem" : "standard"), (Amount(Material.Wood), Amount(Material.Gem), Xp, Queued<BuyShipTask>().PaymentType));
        Restart();
        Assert.Equal((active, 10, 41), (Fleet.GetShip(40)!.IsActive, Fleet.GetShip(40)!.FidLevel, Fleet.NextShipId()));
    }

    [Fact]
    public void AMerchantsShipIsBoughtOnceAtItsPriceAndItsOfferEnds()
    {
        // The offer began a second ago and lasts 900. The test uses about 36 of them, so it is the
        // purchase that ends it, not the clock.
        Define(ObjectType.MerchantOffer, $$"""{"def_id":900,"enabled":1,"req_level":1,"max_level":99,"ship_def_id":900,"offer_time":900,"start_time":{{Now - 1}}}""");
        Start();
        Wait(30);

        var purchase = new BuyShipsOfferCommand(Assert.Single(GameContext.OffersModel.Ships), isGemBuy: false);
        purchase.Execute();
        Assert.False(purchase.IsAllowed);

        Assert.Equal("\"payment_type\":\"standard\",\"type\":\"merchant_offer\",\"item_id\":900,\"def_id\":900", Queued<BuyShipsOfferShipTask>().DataAsString());
        Restart(5);
        Assert.Equal((Stock - 60, 7, ShipDock.Regular), (Amount(Material.Wood), Xp, Fleet.GetShip(40)!.Dock!.Type));
        Assert.Empty(GameContext.OffersModel.Ships);
    }

    [Fact]
    public void TheLentShipHasItsOwnBerthAndTakesNoRoom()
    {
        // Both regular berths are taken and one ship is waiting, so the lent ship could not be
        // AtDocks if it shared them.
        StartWithShips(3);

        var lent = Fleet.AddSubscriptionShip(Own, -1)!;

        Assert.Equal((ShipState.AtDocks, "subscription"), (lent.State, lent.Dock!.Type));
        Assert.Equal((3, 3), (Fleet.GetSlotUsage(), Fleet.TotalShips));
        // The lent ship has the id -1 and is left out of the save.
        Assert.DoesNotContain("\"inst_id\":-1", Save());
    }

    [Fact]
    public void WhatAShipAtSeaOrItsOwnerCannotDoIsRefusedWhoeverAsks()
    {
        Start();
        SendToContractor(Ship);
        // One gem more than the player owns, so the speedup and the upgrade fail on their price;
        // the other commands fail on the state of the ship.
        var (before, tasks, gems) = (Save(), Tasks.Count, (int)Amount(Material.Gem) + 1);

        BaseCommand[] refused =
        [
            new SpeedupShipCommand(Ship, gems), new UpgradeShipCommand(1, 2, 9, null, gems, ShipLevelDefinition.Both),
            new SendShipToDepotCommand(Ship), new StoreShipInMuseumCommand(Ship), new ActivateShipCommand(Ship),
        ];
        // Execute is called without asking IsAllowed, so each command has to refuse by itself,
        // with one warning and without touching save or tasks.
        foreach (var command in refused)
            command.Execute();

        Assert.Equal((before, tasks, refused.Length), (Save(), Tasks.Count, Warnings.Count));
    }

    [Fact]
    public void ALevelIsPaidOnceAtSeaAndComesWithTheClaim()
    {
        Start();
        SendToContractor(Ship);

        var upgrade = new UpgradeShipCommand(1, 2, 9, null, 4, ShipLevelDefinition.Both);
        upgrade.Execute();
        Assert.False(upgrade.IsAllowed);

        Assert.Equal("\"upgrade_type\":\"\",\"payment_type\":\"gem\",\"inst_id\":1", Queued<UpgradeShipTask>().DataAsString());
        Restart(Travel + 20);
        // The 4 gems are gone (20 - 4 = 16) and UpgradeLevel is 2, but Level and Capacity stay as
        // they were until the cargo is claimed.
        Assert.Equal((1, 2, 100, 16, 9), (Ship.Level, Ship.UpgradeLevel, Ship.Capacity, Amount(Material.Gem), Xp));
        Claim(Ship);
        Assert.Equal((2, 150, 8), (Ship.Level, Ship.Capacity, Ship.Sailors));
    }

    [Fact]
    public void ABigShipEarnsExperienceForEachOfItsSlots()
    {
        DefineShip(Own, slots: 2);
        Start("""{"xp_multiplier":1.5}""");

        SendToContractor(Ship);

        // 34 for one slot, times 2 slots, times the multiplier 1.5, is 102.
        Assert.Equal(3 * 34, Ship.Cargo!.ToChangeData().TotalXp);
    }

    [Fact]
    public void AShipOfAnUnknownTypeIsKeptForALaterLogin()
    {
        // The unknown ship stands first, which shows that loading goes on to the next row.
        SetRows("ship", $$"""{"inst_id":5,"def_id":4444,"capacity_level":3},{{ShipRow(1)}}""");

        Start();

        Assert.Equal([Ship], Fleet.Ships);
        Assert.Contains("addShip: Ship definition defId4444 doesn't exist!", Warnings);
        // The row is saved just as it came, so nothing of the ship is lost while its definition is
        // missing.
        Assert.Contains("""{"inst_id":5,"def_id":4444,"capacity_level":3}""", Save());
    }

    private (ShipDock Quay, ShipModel Anchored) StartWithOneAtAnchor()
    {
        // Redefines path 2 as an anchorage, which leaves path 1 as the only quay. The definition
        // and the rows must be in place before the login.
        Define(ObjectType.ShipPath, """
            {"def_id":2,"type":"regular","anchorage":1,"dock_index":1,"points":"0,90,10,90,20,90,30,90","controls":"5,90,15,90,25,90",
             "arrival_time":12,"departure_time":12}
            """);
        StartWithShips(2);
        return (Ship.Dock!, Fleet.GetShip(2)!);
    }

    private void StartWithShips(int count)
    {
        // Ids run from 1 to count, and berths are filled in that order, so the highest ids are the
        // ones left waiting.
        SetRows("ship", string.Join(',', Enumerable.Range(1, count).Select(id => ShipRow(id))));
        Start();
    }
}
