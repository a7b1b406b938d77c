/*
 * Plays the pass through its window: collecting tiers, paging, buying it, and what happens when
 * its event ends. Tickets given to the city decide how many tiers can be taken, and the chosen day
 * decides which pass runs. Most stories act through the window's rows and then compare the stock
 * with the model behind Pass. Row n of the list is the tier with Id n + 1, which matters wherever
 * the two are mixed.
 */
namespace Ostrel.Tests;

public sealed class PassStories : Story
{
    private const int Tickets = 49;

    /// <summary>
    /// Read from the context at each use, because a restart or a new season may bring another
    /// model. It expects a pass to be running.
    /// </summary>
    private static BattlepassModel Pass => GameContext.Battlepasses.Battlepass!;

    [Fact]
    public void ThePassSaysHowManyTicketsThereAreAndLeadsToMore()
    {
        using var player = Play(City.AtLevel(12).With(Tickets, 1234).OnDay(16));
        player.WaitForServer();
        player.Press("btnBattlepass");
        var window = player.In(UIView.Battlepass);
        Assert.Equal("1 234", window.TextOf("lblCollected"));
        player.Picture("pass-tickets");

        window.Press("btnInfo");
        player.Picture("pass-tickets-info");
        player.In(UIView.BoardContractsRequirementsInfo).Press("btnGoTo");

        Assert.True(player.Sees(UIView.BoardContracts));
        Assert.Contains(GameContext.BoardContracts.GetContracts(), order => order.Rewards.Any(reward => reward.DefId == Tickets));
    }

    [Fact]
    public void OnItsFirstDayThePassLeadsToTheBoardWhoseNextOrdersWillBringTickets()
    {
        // 23.9 is 23:54, so the 0.2 hours that follow lead to 0:06 on day 15. The orders on the
        // board are then still those from before the pass, and none brings tickets.
        using var player = Play(City.AtLevel(12).OnDay(14, hour: 23.9));
        player.Wait(hours: 0.2);
        Assert.DoesNotContain(GameContext.BoardContracts.GetContracts(), order => order.Rewards.Any(reward => reward.DefId == Tickets));

        player.Press("btnBattlepass");
        player.In(UIView.Battlepass).Press("btnInfo");

        var source = player.In(UIView.BoardContractsRequirementsInfo);
        Assert.Equal((player.Says("BOARD_FROM_HERE"), player.Says("BOARD_TITLE")), (source.TextOf("lblMoreHere"), source.TextOf("lblGoTo")));
    }

    [Fact]
    public void ThePassIsPlayedToItsLastBonusChestAndBeginsAnewNextSeason()
    {
        // 4000 tickets are enough for all tiers and for the five bonus chests after them.
        using var player = Play(City.AtLevel(12).With(Tickets, 4000).OnDay(16));
        var fleet = GameContext.VesselsModel.Ships.Count;
        player.WaitForServer();
        player.Press("btnBattlepass");
        var window = player.In(UIView.Battlepass);
        for (var tier = 0; tier < Pass.Tiers.Count; tier++)
        {
            foreach (var button in (string[])["btnReward", "btnExtraReward"])
            {
                window.Row("lstTiers", tier).Press(button);
                // Where is evaluated lazily: whether the ship's window is open is asked only after
                // the chest's has been collected, so one that appears behind the other is caught
                // too. Rewards without a popup skip the loop.
                foreach (var popup in ((UIView[])[UIView.ChestRewardOpened, UIView.BattlepassCollectShip]).Where(player.Sees))
                    player.In(popup).Press("btnCollect");
            }
        }

        // Closes and reopens the pass. The window found earlier goes on being used afterwards.
        player.Escape();
        player.Press("btnBattlepass");
        player.Picture("pass-end");
        var gems = player.Amount(Material.Gem);
        // Five chests of 3 gems each make the 15 expected below, and after the fifth the button
        // has to be gone.
        for (var chest = 0; chest < 5; chest++)
        {
            window.Control("nvBonusRenderer").Press("btnUnlockCollect");
            player.In(UIView.ChestRewardOpened).Press("btnCollect");
            player.WaitForCounters();
        }

        Assert.Equal((gems + 15, fleet + 1), (player.Amount(Material.Gem), GameContext.VesselsModel.Ships.Count));
        Assert.False(window.Control("nvBonusRenderer").Sees("btnUnlockCollect"));

        // 28 days on from day 16 another season runs: the tickets are back at 0, no tier is
        // claimed, and Purchased has its usual value again.
        player.QuitAndStartAgain(after: TimeSpan.FromDays(28));
        Assert.Equal((0, 0, BattlepassModel.IsPurchased), (player.Amount(Tickets), Pass.Standard.ClaimedTierId, Pass.Purchased));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void OnlyATesterWinsAnOlderCaptainWhoLeavesYarnAndTokensOnTheQuay(bool isTester)
    {
        const int Yarn = 40;
        var city = City.AtLevel(12).With(Tickets, 710).OnDay(16);
        using var player = Play(isTester ? city.AsTester() : city);
        player.WaitForServer();
        player.CloseWindows();
        player.Press("btnBattlepass");
        // 710 tickets cover these eight tiers. Only some of them open a chest, hence the check
        // before collecting.
        for (var tier = 0; tier < 8; tier++)
        {
            player.In(UIView.Battlepass).Row("lstTiers", tier).Press("btnReward");
            if (player.Sees(UIView.ChestRewardOpened))
                player.In(UIView.ChestRewardOpened).Press("btnCollect");
        }

        Assert.Equal(isTester, player.Sees(UIView.CollectCaptain));
        player.Escape();
        // Measured after the tiers are taken and before the wait, so that yarn from the rewards
        // themselves is left out and only what comes later counts: 300 for a tester, 0 for others.
        var yarn = player.Amount(Yarn);
        player.WaitForServer();
        player.CloseWindows();
        player.Wait(seconds: 5);
        player.CloseWindows();
        Assert.Equal(isTester ? 300 : 0, player.Amount(Yarn) - yarn);
    }

    [Fact]
    public void ADoubleTapClaimsOneTierAndTheWindowEndsWithItsEvent()
    {
        // One hour of the event is left, which the end of the story uses up.
        using var player = Play(City.AtLevel(12).With(Tickets, 300).With(Material.Coin, 0).OnLastDayOf(Festival.Harvest, hour: 23));
        player.Press("btnBattlepass");
        var tier = player.In(UIView.Battlepass).Row("lstTiers", 0);
        // The reward of tier 1 for a player of level 12, which is what row 0 shows.
        var coins = Pass.Standard.GetFirstReward(1, 12)!.Amount;
        // Tapping the second tier's earned mark opens a hint and must claim nothing.
        player.In(UIView.Battlepass).Row("lstTiers", 1).Press("btnEarned");
        player.Picture("pass-earned");
        Assert.True(player.Sees(UIView.TextHint));
        Assert.Equal(0, Pass.Standard.ClaimedTierId);

        player.TapOn(tier.Control("btnReward"), times: 2);
        player.Wait(seconds: 3);
        player.Picture("pass");
        // The factor 2 comes from the pass, which doubles standard rewards, and not from the
        // second tap. A second claim would show in the tier Id as well.
        Assert.Equal((1, 2 * coins), (Pass.Standard.ClaimedTierId, player.Amount(Material.Coin)));

        // 1.1 hours after 23:00 is 0:06 on the next day, so the open window and its button both
        // have to go.
        player.Wait(hours: 1.1);
        Assert.Equal((false, false), (player.Sees(UIView.Battlepass), player.Sees("btnBattlepass")));
    }

    [Fact]
    public void ArrowsAndTheirKeysLeadToTheBonusChestAndBack()
    {
        using var player = Play(City.AtLevel(12).OnDay(16));
        player.Press("btnBattlepass");
        var window = player.In(UIView.Battlepass);
        var tiers = window.Control("lstTiers").As<ListControl>();
        Assert.False(window.Sees("btnPrev"));

        // Runs to LastPage inclusive, one press more than there are steps, so the last one also
        // checks that the list stops at its end.
        for (var page = 0; page <= tiers.LastPage; page++)
        {
            player.PressKey(GKeyCode.Right);
            player.Wait(seconds: 0.5);
            player.Picture($"pass-page-{page}");
        }
        Assert.Equal((tiers.MaxScrollPosition, false), (tiers.ScrollPosition, window.Sees("btnNext")));
        // Nothing may lie over the info button of the bonus chest once the list has been scrolled
        // to the end.
        Assert.Null(window.Control("nvBonusRenderer").Control("btnInfo").Obstacle);

        // Fast clicks all count.
        player.TapOn(window.Control("btnPrev"), times: tiers.LastPage + 1);
        player.Wait(seconds: 0.5);
        Assert.Equal((0, false), (tiers.ScrollPosition, window.Sees("btnPrev")));
    }

    [Theory]
    [InlineData("open")]
    [InlineData("killed before he has looked")]
    [InlineData("closed for 2 hours")]
    [InlineData("closed for 960 hours")]
    public void WhatWasEarnedAndNotTakenComesOnceWhenTheEventIsOver(string game)
    {
        using var player = Play(City.AtLevel(12).With(Tickets, 4000).OnLastDayOf(Festival.Harvest, hour: 23));
        player.WaitForServer();
        player.Press("btnBattlepass");
        player.In(UIView.Battlepass).Row("lstTiers", 0).Press("btnExtraReward");
        player.In(UIView.Battlepass).Row("lstTiers", 1).Press("btnExtraReward");
        // Five bonus chests are waiting, and none is opened here. They are part of what must be
        // handed over later.
        Assert.Equal("5", player.In(UIView.Battlepass).TextOf("lblStackedCount"));
        // Worked out while the event still runs, as the tiers not yet taken can be read from the
        // pass only now.
        var (gems, fleet) = (player.Amount(Material.Gem) + GemsIn(Pass), GameContext.VesselsModel.Ships.Count);

        // "closed for 960 hours" splits into four words; the slice skips "for", and the word
        // before the last is the number. The other two names do not begin with "closed" and go to
        // the else branch.
        if (game.Split(' ') is ["closed", .., var hours, _])
        {
            player.QuitAndStartAgain(after: TimeSpan.FromHours(int.Parse(hours)));
        }
        else
        {
            // From 23:00 two hours lead past the end of the event with the game open. The kill,
            // where asked for, then comes before the presents are taken, so they must be offered
            // again.
            player.Wait(hours: 2);
            if (game != "open")
                player.KillAndStartAgain();
        }
        player.WaitForServer();
        player.Picture("pass-leftovers");
        Assert.Equal(player.Says("PASS_HARVEST"), player.In(UIView.PushItem).TextOf("lblTitle"));
        player.TakePresents();
        Assert.Equal((gems, fleet + 1), (player.Amount(Material.Gem), GameContext.VesselsModel.Ships.Count));

        // A day later nothing may be offered again, or the same rewards would be paid twice.
        player.QuitAndStartAgain(after: TimeSpan.FromDays(1));
        player.WaitForServer();
        Assert.False(player.Sees(UIView.PushItem));

        // Both rewards of a tier are his, the standard one doubled, and the bonus chests hold 3 gems each.
        static double GemsIn(BattlepassModel pass) => 5 * 3 + pass.Tiers.Sum(tier => GemsOf(pass, BattlepassesModel.Standard, tier.Id) + GemsOf(pass, BattlepassesModel.Extra, tier.Id));

        // Gems still owed for one tier on one track. Tiers up to ClaimedTierId give 0: with two
        // extra rewards taken, the extra track counts from tier 3. A chest is opened up into its
        // contents for level 12, and any other prize counts as itself.
        static double GemsOf(BattlepassModel pass, string type, int tierId)
        {
            var prize = tierId > pass.GetTrack(type)!.ClaimedTierId ? pass.RewardOf(type, tierId) : null;
            IEnumerable<IReward> rewards = prize is null ? [] : prize.ObjectType == ObjectType.Chest ? pass.GetTrack(type)!.GetProvider(tierId, 12)!.Rewards! : [prize];
            return rewards.Where(static reward => reward.ObjectType == ObjectType.Material && reward.DefId == Material.Gem).Sum(static reward => reward.Amount);
        }
    }

    [Fact]
    public void TheSecondTabLeadsToTheShipShop()
    {
        using var player = Play(City.AtLevel(12).OnDay(16));
        player.Press("btnBattlepass");
        player.In(UIView.Battlepass).Press("btnShop");
        player.Picture("pass-ships");
        Assert.Equal((false, true), (player.Sees(UIView.Battlepass), player.Sees(ShipShopID.ShopShips)));
        // Single also demands that the shop lists one ship and no more.
        Assert.Equal("SHIP_PUMPKIN", player.In(ShipShopID.ShopShips).Items("lstShopShips").Cast<ShipDTO>().Single().Definition.NameLoc);
    }

    [Fact]
    public void ATesterDoublesARewardByAVideoThenCancelsAndBuysThePass()
    {
        using var player = Play(City.AtLevel(12).With(Tickets, 120).With(Material.Coin, 0).OnDay(16).AsTester());
        player.WaitForServer();
        player.Escape();
        // The video has to be ready before the reward is taken, since the story needs the window
        // that offers it.
        player.WaitFor(() => GameContext.VideoService.IsAvailable(VideoRewardPlacement.BattlepassReward));
        player.Press("btnBattlepass");
        var window = player.In(UIView.Battlepass);
        window.Row("lstTiers", 0).Press("btnReward");
        player.In(UIView.BattlepassVideoadd).Press("btnReward");
        player.Wait(seconds: 3);
        player.Escape();
        // The pass is not bought yet at this point, so the doubling here is due to the video
        // alone.
        Assert.Equal(2 * Pass.Standard.GetFirstReward(1, 12)!.Amount, player.Amount(Material.Coin));

        foreach (var cancels in (bool[])[true, false])
        {
            window.Row("lstTiers", 0).Press("btnExtraReward");
            // Holding Shift makes the tester's purchase fail. The second round sends the key with
            // down false, which releases it, and the same steps then succeed.
            player.SendKey(GKeyCode.Shift, down: cancels);
            player.In(UIView.BattlepassPayment).Press("btnBuy");
            player.Wait(seconds: 2);
            player.In(UIView.BattlepassPaymentConfirmation).Press("btnOk");
            Assert.Contains(cancels ? "PASS_NOT_PURCHASED" : "PASS_PURCHASED", window.States);
        }
    }
}
