/*
 * Plays contracts from the contractor's window to the reward, mostly in both ship flows: the older
 * one, where a ship is chosen before the window opens, and the newer one, where ships are sent
 * from a list inside it. A story opens a contractor in a saved city, visits it, sends ships or
 * fulfils the contract directly, and compares stock, sailors and window state. Many stories kill
 * or restart the game before counting, since a reward has to be paid exactly once across a
 * restart. Amounts to compare with are read just before the step that pays, and that order must be
 * kept.
 */
using Ostrel.Game.Scenes;
using Ostrel.Game.Windows;

namespace Ostrel.Tests;

public sealed class ContractorStories : SendingStory
{
    /// <summary>
    /// Contract numbers run up to LastContract, after which comes the chest; SailorContract is the
    /// one whose load is sailors.
    /// </summary>
    private const int AnvilIsle = 655, CloveHill = 657, GlassBay = 664, FrostPost = 670, PlumHall = 671, SlipperBay = 695, SailorContract = 4, LastContract = 7;

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AContractIsServedByTwoShipsAndPaysOnce(bool older)
    {
        using var player = Play(InFlow(City.AtLevel(12).WithOpen(ObjectType.Contractor, AnvilIsle, contract: 3).With(Material.Stone, 900), older));
        var contractor = (ContractorModel)player.Visit(ObjectType.Contractor, AnvilIsle);
        var window = player.In(older ? UIView.ContractorSendShip : UIView.ContractorSendShip2);
        // Labels are stripped to their digits, so that one reading x30 matches a reward of 30.
        var shown = window.Texts.Select(static text => string.Concat(text.Where(char.IsDigit))).ToList();
        Assert.All(contractor.GenerateRewards(isFinal: false), reward => Assert.Contains(UIText.Of(reward.Amount), shown));
        var sailors = Sailors;

        for (var i = 0; i < 2; i++)
        {
            // The older window serves one ship and closes when it leaves, so it is reopened with
            // the next free ship, and once more without one to read its state. The newer list
            // stays open between ships.
            if (older)
            {
                player.Escape();
                player.Visit(ObjectType.Contractor, AnvilIsle, FreeShip);
                window.Press("btnSend");
                Assert.False(window.IsOpen);
                player.Visit(ObjectType.Contractor, AnvilIsle);
            }
            else
            {
                SendFromList(window);
            }
            player.Picture($"contractor-{older}-sent-{i}");
        }
        Assert.Equal(older ? "ALL_EN_ROUTE" : "PROGRESS_ON_THE_WAY", window.State);
        // The second ship takes just the remainder, so the two loads together cost the goal and
        // not two full holds.
        Assert.Equal(900 - contractor.GoalProgress, player.Amount(Material.Stone));
        Assert.InRange(sailors - Sailors, contractor.Sailors, 2 * contractor.Sailors);

        WaitForDeliveries(player);
        var gems = player.Amount(Material.Gem);
        // Two taps in a row must still pay once: three gems more, and contract 3 gives way to
        // contract 4 without touching that one.
        player.TapOn(window.Control(older ? "btnCollect" : "btnClaim"), times: 2);

        Assert.Equal((SailorContract, gems + 3), (contractor.ContractId, player.Amount(Material.Gem)));
        Assert.Equal(older ? "PROGRESS_INFO" : "SELECTED_SHIP", window.State);
    }

    /// <summary>
    /// In the killed case the game ends while the opened chest is still on the screen, before its
    /// contents are collected by hand.
    /// </summary>
    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void TheChestAfterTheLastContractIsBookedOnceAlsoWhenTheGameDiesOverIt(bool older, bool killed)
    {
        using var player = Play(InFlow(City.AtLevel(12).WithOpen(ObjectType.Contractor, AnvilIsle, LastContract), older));
        var (contractor, window) = FulfilAndClaim(player, AnvilIsle, older);
        // Worked out before the chest is opened, because opening may already book the gems. Single
        // also demands that the chest holds exactly one entry of gems.
        var gems = player.Amount(Material.Gem) + contractor.ChestRewardProvider.Rewards!.Single(static reward => reward.DefId == Material.Gem).Amount;

        window.Press(older ? "btnOk" : "btnClaim");
        Assert.True(player.Sees(UIView.ChestRewardOpened));
        if (!killed)
            player.In(UIView.ChestRewardOpened).Press("btnCollect");
        player.Wait(seconds: 1);
        player.KillAndStartAgain();
        player.WaitForServer();
        // Whatever is offered as a present after the restart is taken first, so a chest that was
        // lost or paid twice would show in the gems.
        player.TakePresents();

        Assert.Equal(gems, player.Amount(Material.Gem));
    }

    [Theory]
    [InlineData(CloveHill, false)]
    [InlineData(CloveHill, true)]
    [InlineData(GlassBay, false)]
    [InlineData(GlassBay, true)]
    public void AShipOrAPlaceAtTheEndIsShownByItsName(int defId, bool older)
    {
        using var player = Play(InFlow(City.AtLevel(25).WithOpen(ObjectType.Contractor, defId, LastContract), older));
        var (contractor, window) = FulfilAndClaim(player, defId, older);
        var prize = contractor.GenerateRewards(isFinal: true)[0];
        // The final prize is either a ship or a place on the map, and the two keep their names in
        // different definitions; any other kind fails at the cast.
        var name = GameContext.Definitions.GetDefinition(prize.ObjectType!, prize.DefId) switch
        {
            ShipDefinition ship => ship.NameLoc,
            var place => ((MapLocationDefinition)place!).NameLoc,
        };
        player.Picture($"contractor-{older}-final-{defId}");

        Assert.Contains(window.Row(older ? "lstItems" : "lstFinalRewards", 0).Texts, text => text.StartsWith(player.Says(name!), StringComparison.Ordinal));
        player.Escape();
        // Leaving the window must not open a chest for a prize of this kind.
        Assert.False(player.Sees(UIView.ChestRewardOpened));
    }

    [Theory]
    [InlineData(false, "btnSail")]
    [InlineData(false, "btnBuy")]
    [InlineData(true, "btnSail")]
    [InlineData(true, "btnBuy")]
    public void TooFewSailorsForALoadOfThemAreBoughtOrLeftBehind(bool older, string answer)
    {
        using var player = Play(InFlow(City.AtLevel(12).WithOpen(ObjectType.Contractor, AnvilIsle, SailorContract), older));
        // With the confirmation off, pressing buy spends the gems at once and no further window
        // comes between.
        GameContext.GameSettings.GemConfirmation = false;
        var ship = FreeShip;
        var contractor = player.Visit(ObjectType.Contractor, AnvilIsle, ship);
        // Set after the visit, so that the open window has to notice the change; the short wait
        // gives it time to redraw.
        SetSailors(3);
        player.Wait(seconds: 0.2);
        player.Picture($"contractor-{older}-sailors");

        if (older)
            player.In(UIView.ContractorSendShip).Press("btnSend");
        else
            RowOf(player.In(UIView.ContractorSendShip2), ship).Press("btnAction");
        player.In(older ? UIView.BuySailors : UIView.BuySailors2).Press(answer);

        // Buying fills the ship to its full number of sailors, while sailing without buying puts
        // just the 3 at hand on the way.
        Assert.Equal(answer == "btnBuy" ? ship.Sailors : 3, contractor.ProgressOnTheWay);
    }

    [Fact]
    public void TheOlderWindowShowsWhatIsMissingAndSendsNothingWithoutIt()
    {
        using var player = Play(InFlow(City.AtLevel(12).WithOpen(ObjectType.Contractor, AnvilIsle).With(Material.Stone, 0), older: true));
        var ship = FreeShip;
        player.Visit(ObjectType.Contractor, AnvilIsle, ship);
        var window = player.In(UIView.ContractorSendShip);
        // The states follow the stock: without stone one thing is missing, with a single sailor as
        // well it is two, and with 30 stone back only the sailors are left to buy.
        Assert.Contains("MISSING_ONE", window.States);
        window.Press("btnSendDisabled");
        player.Picture("older-missing");
        player.In(UIView.BoardContractsRequirementsInfo).Press("btnClose");

        SetSailors(1);
        player.Wait(seconds: 2);
        Assert.Contains("MISSING_TWO", window.States);
        SetStock(Material.Stone, 30);
        player.Wait(seconds: 1);
        Assert.Equal(("BUY_SAILORS", "30"), (window.State, window.TextOf("lblCost2Amount")));
        window.Press("btnBuy");
        // Sailing with fewer is offered when sailors are the load, but not here, where the load is
        // stone.
        Assert.False(player.In(UIView.BuySailors).Sees("btnSail"));
    }

    /// <summary>
    /// The window is already open with a fitting ship when the smallest one is chosen, and it must
    /// be replaced by the refusal without any press.
    /// </summary>
    [Fact]
    public void TheOlderWindowGivesWayWhenAShipThatIsTooSmallIsChosen()
    {
        using var player = Play(InFlow(City.AtLevel(25).WithOpen(ObjectType.Contractor, GlassBay).WithShip(1), older: true));
        player.Visit(ObjectType.Contractor, GlassBay, FreeShip);

        GameContext.VesselsModel.SetSendShipData(ShipsInService.MinBy(static ship => ship.Sailors));
        player.Wait(seconds: 1);

        Assert.Equal((false, true), (player.Sees(UIView.ContractorSendShip), player.Sees(UIView.DestinationUnableToVisit)));
    }

    /// <summary>
    /// Here the small ship is picked in the fleet list, which the contractor's window opens when it
    /// was visited without a ship.
    /// </summary>
    [Fact]
    public void WhoeverChoosesAShipThatIsTooSmallIsToldSo()
    {
        using var player = Play(InFlow(City.AtLevel(25).WithOpen(ObjectType.Contractor, GlassBay).WithShip(1), older: true));
        player.Visit(ObjectType.Contractor, GlassBay);
        player.In(UIView.ContractorSendShip).Press("btnSendDisabled");

        RowOf(player.In(UIView.FleetOverview2), ShipsInService.MinBy(static ship => ship.Sailors)!).Press("btnSail");
        player.Wait(seconds: 1);

        player.Picture("too-small");
        Assert.True(player.Sees(UIView.DestinationUnableToVisit));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void NobodyBuysSailorsForAContractorWhoseEventIsOver(bool older)
    {
        using var player = Play(InFlow(City.AtLevel(12).OnDay(23).WithSailors(0).WithOpen(ObjectType.Contractor, FrostPost), older));
        var ship = FreeShip;
        player.Visit(ObjectType.Contractor, FrostPost, ship);
        player.Picture($"contractor-{older}-event");
        if (older)
            player.In(UIView.ContractorSendShip).Press("btnBuy");
        else
            RowOf(player.In(UIView.ContractorSendShip2), ship).Press("btnAction");
        // Shows that a window is really open before the event ends; without it the null at the end
        // would prove nothing.
        Assert.NotNull(player.TopWindow);

        // Ends the event while the player is still being asked about sailors. The windows must
        // then close, a hint must appear, and the ship must stay without cargo.
        GameContext.ContractorsModel.HideContractors([FrostPost]);
        player.Wait(seconds: 0.2);

        Assert.Equal((null, null, true), (ship.Cargo, player.TopWindow, player.Sees(UIView.TextHint)));
    }

    /// <summary>
    /// The festival ends in a running game for 0, during a break of two hours for 2, and 28 days
    /// pass for 28 * 24, which is 672 hours.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    [InlineData(28 * 24)]
    public void WhatShipsBringToAContractorIsPaidAlsoWhenHisFestivalIsOver(int hoursAway)
    {
        using var player = Play(InFlow(WithLargeShips(City.AtLevel(22).OnLastDayOf(Festival.Harvest, hour: 23)).WithOpen(ObjectType.Contractor, PlumHall), older: false));
        var contractor = (ContractorModel)player.Visit(ObjectType.Contractor, PlumHall);
        // The stock is exactly one contract's goal, so the loop below ends with nothing left over
        // for another.
        SetStock(contractor.ObjectiveDefId, contractor.GoalProgress);
        // Sends as many ships as it takes until what is under way completes the contract.
        while (!contractor.IsFinalProgressOnTheWay())
            SendFromList(player.In(UIView.ContractorSendShip2));
        player.Escape();
        // The order also pays tickets, which reach the first tier of the festival's pass.
        var coins = player.Amount(Material.Coin) + contractor.GenerateRewards(isFinal: false).Single(static reward => reward.DefId == Material.Coin).Amount
            + GameContext.Battlepasses.Battlepass!.RewardOf(BattlepassesModel.Standard, tierId: 1)!.Amount;

        // The game starts at 23:00 on the last day, so two hours in play are enough to pass its
        // end.
        if (hoursAway == 0)
            player.Wait(hours: 2);
        else
            player.QuitAndStartAgain(after: TimeSpan.FromHours(hoursAway));
        player.WaitForServer();
        player.Picture("contractor-leftovers");
        Assert.Equal(player.Says("LOC_PLUM"), player.In(UIView.PushItem).TextOf("lblTitle"));
        player.TakePresents();
        Assert.Equal(coins, player.Amount(Material.Coin));

        // A second start must not offer the same present again.
        player.KillAndStartAgain();
        player.WaitForServer();
        Assert.False(player.Sees(UIView.PushItem));
        // The progress is checked for the longest absence alone; for 0 and 2 the first half is
        // already true.
        Assert.True(hoursAway < 28 * 24 || GameContext.ContractorsModel.GetContractor(PlumHall) is { Progress: 0 });
    }

    [Theory]
    [InlineData("contractor", PlumHall, Festival.Harvest)]
    [InlineData("outpost", 1338, Festival.GullCount)]
    public void AnIslandWaitsForTheShipThatIsUnderWayWhenItsFestivalEnds(string kind, int defId, int festival)
    {
        // Hour 23.99 is 36 seconds before midnight, so the festival ends well within the 120
        // seconds waited for below.
        using var player = Play(InFlow(WithLargeShips(City.AtLevel(22).OnLastDayOf(festival, hour: 23.99)), older: false));
        var place = player.Visit(ObjectType.From(kind)!, defId);
        var window = player.In(LocationKind.WindowOf(place)!.Value.View);
        // A place that asks for no material has no stock to fill.
        if (place.MaterialId > 0)
            SetStock(place.MaterialId, 500);
        var ship = SendFromList(window);
        Assert.True(window.IsOpen);

        player.WaitFor(() => !window.IsOpen, seconds: 120);
        Assert.Equal(player.Says("SEND_CLOSED"), player.In(UIView.TextHint).TextOf("lblText"));
        player.Wait(seconds: 5);
        player.LookAt(place, near: true);
        player.Picture($"island-waits-{kind}");
        // The window has closed, but the ship has not yet reached the island, so the island must
        // still be found at its spot on the map.
        Assert.Equal((false, place), (ship.HalfwayPassed, player.Under(place)));

        // Past the halfway point the ship is on its way home and nothing holds the island any
        // longer.
        player.WaitFor(() => ship.HalfwayPassed, seconds: ship.TravelTime);
        player.Wait(seconds: 1);
        Assert.NotEqual(place, player.Under(place));
    }

    [Fact]
    public void WhoeverHasBoughtSailorsReadsWhyNoShipLeaves()
    {
        using var player = Play(City.AtLevel(12).With(Material.Gem, 500).WithSailors(0).WithOpen(ObjectType.Contractor, AnvilIsle));
        GameContext.GameSettings.GemConfirmation = false;
        var contractor = (ContractorModel)player.Visit(ObjectType.Contractor, AnvilIsle, FreeShip);
        RowOf(player.In(UIView.ContractorSendShip2), FreeShip).Press("btnAction");

        // The stock vanishes while the purchase is open, so the sailors are bought but the ship
        // has no load, and the missing material has to be named.
        SetStock(contractor.ObjectiveDefId, 0);
        player.In(UIView.BuySailors2).Press("btnBuy");

        Assert.Equal(player.Says(Material.NameLoc(contractor.ObjectiveDefId)!), player.In(UIView.BoardContractsRequirementsInfo).TextOf("lblName"), ignoreCase: true);
        player.Escape();
        player.Picture("held-back");
        // The row itself must keep showing the reason after the message is closed.
        Assert.Contains("HELD_BACK", RowOf(player.In(UIView.ContractorSendShip2), FreeShip).States);
    }

    [Fact]
    public void ATesterLeafsThroughTheContractsAndFindsHisOwnAgain()
    {
        using var player = Play(City.AtLevel(12).WithOpen(ObjectType.Contractor, AnvilIsle, contract: 6).AsTester());
        var contractor = (ContractorModel)player.Visit(ObjectType.Contractor, AnvilIsle);
        var window = player.In(UIView.ContractorSendShip2);
        window.Press("btnChest");
        Assert.Single(player.In(UIView.ContractorFinalReward).Items("lstRewards"));
        player.In(UIView.ContractorFinalReward).Press("btnCollect");

        // Forward from 6 the steps are 7, 7 done, then 1; back from there they are 1 done and 7
        // again. The last step leaves the tester on a completed contract that is not his own.
        foreach (var (button, id, done) in (ReadOnlySpan<(string, int, bool)>)
            [("btnNext", 7, false), ("btnNext", 7, true), ("btnNext", 1, false), ("btnPrev", 1, true), ("btnPrev", 7, false), ("btnNext", 7, true)])
        {
            window.Press(button);
            Assert.Equal((id, done), (contractor.ContractId, contractor.Done));
        }
        player.Escape();

        // Leaving brings back contract 6 with nothing done, and the completed state he was looking
        // at opens no chest.
        Assert.Equal((6, false, false), (contractor.ContractId, contractor.Done, player.Sees(UIView.ChestRewardOpened)));
    }

    [Fact]
    public void AChestWaitsForItsContentsAndBooksThemAsTheyCome()
    {
        using var player = Play(City.AtLevel(12));
        // The provider has no rewards yet when it is shown, as when the server's answer is still
        // on its way: the window reads LOADING, yet its button can be pressed.
        var chest = new ChestRewardProvider();
        chest.SetUIFromDef(21, ObjectType.Chest);
        var (window, wood) = (player.In(UIView.ChestRewardOpened), player.Amount(Material.Wood));
        GameContext.UI.Show(UIView.ChestRewardOpened, UILayerType.Popup, chest);
        Assert.Equal(("LOADING", true), (window.State, window.CanPress("btnCollect")));

        List<IReward> contents = [.. Enumerable.Repeat(new ChestReward { ObjectType = ObjectType.Material, DefId = Material.Wood, Amount = 10 }, 6)];
        // The contents are held as pending before the window receives them.
        GameContext.PendingRewards.HoldChest(contents);
        chest.SetRewards(contents);
        player.Wait(seconds: 1);
        Assert.Equal("MORE", window.State);
        Assert.True(window.Row("lstItems", 5).Sees("imgItem"));
        // Six entries of 10 wood make 60, booked while the window still reads MORE. Closing it
        // early must neither lose them nor add them again.
        Assert.Equal(wood + 60, player.Amount(Material.Wood));
        player.Escape();

        Assert.Equal((false, wood + 60), (window.IsOpen, player.Amount(Material.Wood)));
    }

    [Fact]
    public void WhoeverCannotRiseAnyMoreIsPaidInCoins()
    {
        using var player = Play(City.AtLevel(41).WithOpen(ObjectType.Contractor, SlipperBay).With(Material.MechanicalParts, 300));
        var contractor = (ContractorModel)player.Visit(ObjectType.Contractor, SlipperBay);
        player.Picture("last-level-contract");
        // Single demands that coins are the one reward, with no experience beside them.
        Assert.Equal((ObjectType.Material, Material.Coin), contractor.GenerateRewards(isFinal: false).Select(static reward => (reward.ObjectType, reward.DefId)).Single());
        Assert.DoesNotContain(GameContext.BoardContracts.GetContracts().SelectMany(static order => order.Rewards), static reward => reward.ObjectType == ObjectType.Xp);

        SendFromList(player.In(UIView.ContractorSendShip2));
        player.Wait(seconds: 2);
        // The ship is under way during the restart, so its cargo has to come back from the save.
        player.KillAndStartAgain();
        player.Wait(hours: 3);
        player.Visit(ObjectType.Contractor, SlipperBay);
        player.Picture("last-level-home");
        var coins = player.Amount(Material.Coin);
        // The button that sends a ship from the list also unloads it once it is home.
        player.In(UIView.ContractorSendShip2).Row("lstShips", 0).Press("btnAction");
        player.Picture("last-level-unloaded");

        Assert.InRange(player.Amount(Material.Coin), coins + 100, coins + 1000);
    }

    [Fact]
    public void AShipThatLeftBeforeTheLastLevelBringsCoins()
    {
        using var player = Play(City.AtLevel(40).WithOpen(ObjectType.Contractor, SlipperBay).With(Material.MechanicalParts, 300));
        player.Visit(ObjectType.Contractor, SlipperBay);
        // Read while the player is still at level 40, when the voyage still promises experience.
        var promised = SendFromList(player.In(UIView.ContractorSendShip2)).Cargo!.TotalXp;
        // Adds just what is missing to the next level, which is the last one, while the ship is at
        // sea.
        GameContext.PlayerModel.UpdateXp(GameContext.PlayerModel.XpNext);
        player.WaitFor(static () => GameContext.PlayerModel.IsAtLastLevel);
        PassLevelUps(player);
        player.KillAndStartAgain();
        player.Wait(hours: 3);
        player.Visit(ObjectType.Contractor, SlipperBay);
        var coins = player.Amount(Material.Coin);

        player.In(UIView.ContractorSendShip2).Row("lstShips", 0).Press("btnAction");

        // The promised experience is paid one for one, so 120 points would become 120 coins, and
        // the player's own experience stays at 0.
        Assert.Equal((0, coins + promised), (player.Xp, player.Amount(Material.Coin)));
    }

    /// <summary>
    /// Books the whole goal directly instead of sending ships, then claims it in the open window.
    /// It needs a contractor at his last contract, since the claim must end in CONTRACTOR_COMPLETE
    /// and not in the next contract. The window is returned still open, with the chest or prize not
    /// yet taken.
    /// </summary>
    private static (ContractorModel, ViewOnScreen) FulfilAndClaim(GamePlayer player, int defId, bool older)
    {
        player.WaitForServer();
        var contractor = (ContractorModel)player.Visit(ObjectType.Contractor, defId);
        var window = player.In(older ? UIView.ContractorSendShip : UIView.ContractorSendShip2);
        GameContext.ContractorsModel.UpdateContract(defId, contractor.GoalProgress);
        window.Press(older ? "btnCollect" : "btnClaim");
        // The claim may raise the level, and those windows have to go before the caller presses
        // anything.
        PassLevelUps(player);
        Assert.Equal("CONTRACTOR_COMPLETE", window.State);
        return (contractor, window);
    }
}
