/*
 * Plays the treasure hunt from the outside: both maps to their end, the end of the season with
 * rewards still open, chests closed too early, and taps that must not count. Explore plays a whole
 * map by itself and hands back the quest window; CoinsAfterwards and Worth work out beforehand
 * what must be paid once the hunt is over. The stories depend on the calendar: the hunt opens at
 * 6:00 on day 19 and ends around 18:00 on day 22. Model and stock are read through the static
 * GameContext, also after a restart.
 */
using Ostrel.Game.Scenes;

namespace Ostrel.Tests;

public sealed class HuntStories : HuntStory
{
    [Fact]
    public void BothMapsArePlayedToTheEndWithWhatTheHuntGivesAndTheNextSeasonBringsThemBack()
    {
        // Hour 23.9 is 23:54. Ten minutes later it is 0:04 on day 19, where the countdown reads
        // 05:5x, and six more hours lead to 6:04, just after the opening.
        using var player = Play(City.AtLevel(12).OnDay(18, hour: 23.9));
        Assert.False(player.Sees("btnTreasureHunt"));
        player.Wait(minutes: 10);
        player.Press("btnTreasureHunt");
        player.Picture("hunt-soon");
        Assert.StartsWith("05:5", player.In(UIView.TreasureHuntMessage).TextOf("lblCountdown"), StringComparison.Ordinal);
        player.Press("btnOk");
        var startOil = player.Amount(Oil);
        player.Wait(hours: 6);
        var opened = player.Now;
        player.Picture("hunt-button");
        player.EnterLagoon();
        player.Picture("hunt-display");
        // A click on a counter must not sail the ship to the tile underneath.
        Assert.All(["lblOne", "lblTwo", "lblThGem"], id => Assert.True(GameContext.UI.HitTest(player.Control(id).Place.X, player.Control(id).Place.Y), id));
        player.Hover(player.Control("lblOne"));
        player.Wait(seconds: 1);
        player.Picture("hunt-tip");
        Assert.InRange(player.In(UIView.MainHud).Controller.View.Find<IBaseControl>("tipOne")!.Y, 0, 200);

        var coins = player.Amount(Material.Coin);
        var first = Chest(player, 1);
        Approach(player, first).Press("btnOpen");
        player.Wait(seconds: 2);
        // The game is killed with the chest open and nothing collected. What was in it must come
        // as a present, and the chest must stay used up.
        player.KillAndStartAgain();
        player.WaitForServer();
        player.TakePresents();
        Assert.True(player.Amount(Material.Coin) > coins);
        Assert.False(TileAt(first).IsChest);
        player.EnterLagoon();

        var window = Explore(player);
        player.Picture("hunt-embark");
        Assert.False(window.Sees("lblChestsLeft"));
        player.Escape();
        // Explore may leave no chest behind, so one is put back in the model to make the window
        // count it. It is used up again before the ship embarks.
        TileAt(first).IsUsed = false;
        player.Press("btnTreasureHuntProgressInfo");
        player.Picture("hunt-leaves-a-chest");
        Assert.Equal(player.Says("HUNT_STAY", 1), window.TextOf("lblChestsLeft"));
        TileAt(first).IsUsed = true;
        // The second tap must not load another stage or take anything twice; map 2 is expected
        // below.
        player.TapOn(window.Control("btnEmbark"), times: 2);
        player.Wait(seconds: 0.9);
        player.Picture("hunt-between");
        player.Wait(seconds: 3);
        Assert.Equal(2, Hunt.CurrentMapDefId);
        var oil = player.Amount(Oil);
        // The new map and its oil must already be stored when the game dies right after the
        // change.
        player.KillAndStartAgain();
        Assert.Equal((2, oil), (Hunt.CurrentMapDefId, player.Amount(Oil)));

        player.EnterLagoon();
        window = Explore(player);
        player.Picture("hunt-finished");
        // There is no map after the second, so the window shows the finished title in place of the
        // button.
        Assert.Equal((true, false), (window.Sees("lblEmbarkFinishedTitle"), window.Sees("btnEmbark")));
        player.Escape();
        player.CheckSaving();

        // The free oil alone is enough, but only over the days.
        Assert.InRange((player.Now - opened).TotalDays, 1, 2.5);
        // Exploring takes a varying time, so the pause is reckoned from the opening: 3.6 days
        // after 6:04 on day 19 is about 20:28 on day 22, a few hours after the end.
        player.QuitAndStartAgain(after: opened.AddDays(3.6) - player.Now);
        player.Press("btnTreasureHunt");
        player.Picture("hunt-past-oil");
        // While rewards are open, the button of the message leads on to the claim window; once
        // they are taken, the message says NO_REWARDS.
        player.Press("btnOk");
        player.Picture("hunt-claim-oil");
        player.In(UIView.TreasureHuntQuestsRewardsClaimAll).Press("btnCollect");
        player.Press("btnTreasureHunt");
        player.Picture("hunt-past");
        Assert.Equal(["COOLDOWN", "NO_REWARDS"], player.In(UIView.TreasureHuntMessage).States);
        player.Press("btnOk");
        player.Wait(hours: 24);
        Assert.False(player.Sees("btnTreasureHunt"));

        player.QuitAndStartAgain(after: TimeSpan.FromDays(25));
        player.EnterLagoon();
        // A new season begins again from the first map: oil as on the first day, no keys, the
        // opened chest back and the quests at zero.
        Assert.Equal((1, startOil, 0, true), (Hunt.CurrentMapDefId, player.Amount(Oil), player.Amount(Key), TileAt(first).IsChest));
        Assert.All(GameContext.TreasureHuntQuests.Quests, quest => Assert.Equal((0, 0), (quest.Progress, quest.ConfirmedLevel)));
        Assert.True(Slot(player, 1).Sees("btnFree"));
    }

    [Fact]
    public void WhoBuysAllTheOilStillHuntsOnTheSecondDay()
    {
        // With 50,000 coins the oil is held back by the shop's cooldowns rather than by its price.
        using var player = Play(FogDay.With(Material.Coin, 50_000));
        var opened = player.Now;
        player.EnterLagoon();
        Explore(player, buysOil: true).Press("btnEmbark");
        // The next map needs some seconds to load before Explore can read its board.
        player.Wait(seconds: 4);
        Explore(player, buysOil: true);

        Assert.True(player.Now - opened > TimeSpan.FromDays(1), $"It took {player.Now - opened}.");
    }

    [Fact]
    public void AHuntThatEndsUnderThePlayerLeadsHimHomeWithWhatHeHasEarned()
    {
        // Hour 17.5 is 17:30, so the 40 minutes further down lead to 18:10, past the end.
        using var player = Play(FogDay.OnDay(22, hour: 17.5).With(Oil, 10));
        player.EnterLagoon();
        Open(player, Chest(player, 1));
        Open(player, Chest(player, 4));
        // A chest of set 2 asks for an item that this player starts without, so the chests of sets
        // 1 and 4, which bring it, have to come first.
        Open(player, Chest(player, 2));
        player.WaitForServer();
        Assert.True(player.Sees("grpAlertTreasureHuntProgressInfo"));
        player.Press("btnTreasureHuntProgressInfo");
        player.Picture("hunt-quests");
        player.Escape();
        // Called for its side effect: the shop is opened so that the hunt ends under it.
        Slot(player, 1);
        // Must be worked out before the end, because it reads the untaken quest rewards and the
        // supplies that are then turned into coins.
        var coins = CoinsAfterwards(player);

        player.Wait(minutes: 40);
        player.Picture("hunt-expired");
        player.In(UIView.TreasureHuntExpired).Press("btnConfirm");
        Assert.Equal((true, false, true), (BaseScreen.CurrentScreen is CityScreen, player.Sees(UIView.TreasureHuntShop), player.Sees("grpAlertTreasureHunt")));
        player.Press("btnTreasureHunt");
        player.Picture("hunt-left");
        player.Press("btnOk");
        player.Wait(seconds: 2);
        player.Picture("hunt-claim-all");
        player.KillAndStartAgain();

        // The sum is checked after a kill, so the payment has to be stored and not just shown.
        Assert.Equal((coins, false), (player.Amount(Material.Coin), player.Sees("grpAlertTreasureHunt")));
    }

    /// <summary>
    /// With 0 hours the player watches the end from the lagoon and lets the claim lie; with 12 he
    /// is away from 17:30 to 5:30; with 40 * 24 = 960 he returns after forty days. All three must
    /// pay the same sum.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(12)]
    [InlineData(40 * 24)]
    public void WhatThePlayerHasEarnedAndNotUsedIsPaidOnceAlsoWhenTheHuntHasGone(int hoursAway)
    {
        using var player = Play(FogDay.OnDay(22, hour: 17.5).With(Oil, 40).With(Key, 1));
        player.EnterLagoon();
        Open(player, Chest(player, 1));
        Open(player, Chest(player, 4));
        player.WaitForServer();
        var coins = CoinsAfterwards(player);

        if (hoursAway == 0)
        {
            player.Wait(minutes: 40);
            player.In(UIView.TreasureHuntExpired).Press("btnConfirm");
            // Seven more hours after the end the unclaimed rewards are no longer waiting for a
            // press but come as a present.
            player.Wait(hours: 7);
        }
        else
        {
            player.QuitAndStartAgain(after: TimeSpan.FromHours(hoursAway));
        }
        player.WaitForServer();
        Assert.Equal(player.Says("HUNT_1"), player.In(UIView.PushItem).TextOf("lblTitle"));
        player.Picture("hunt-leftovers");
        player.TakePresents();
        Assert.Equal(coins, player.Amount(Material.Coin));

        // A second start must bring no present, or the rewards would be paid twice.
        player.KillAndStartAgain();
        player.WaitForServer();
        Assert.False(player.Sees(UIView.PushItem));
    }

    [Fact]
    public void OilFromAChestThatWasLeftOpenIsPaidInCoinsOnceTheHuntIsOver()
    {
        using var player = Play(FogDay.OnDay(22, hour: 17.5));
        player.EnterLagoon();
        // Pressed directly rather than through Open, which would also collect: the window has to
        // stay open.
        Approach(player, Chest(player, 1)).Press("btnOpen");
        player.Wait(seconds: 8);
        // Oil beyond the starting 18 is what gets paid: with 25 in the tank, 7 would be turned
        // into coins and 18 would stay.
        var spare = player.Amount(Oil) - OilAtTheStart;
        var coins = player.Amount(Material.Coin) + Worth(Oil, spare);
        // Without any spare oil the sums at the end would agree even if nothing were paid.
        Assert.True(spare > 0);

        player.QuitAndStartAgain(after: TimeSpan.FromHours(12));
        player.WaitForServer();
        player.Picture("hunt-chest-left");
        player.TakePresents();

        Assert.Equal((coins, OilAtTheStart), (player.Amount(Material.Coin), player.Amount(Oil)));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AChestThatIsClosedBeforeTheServerHasFilledItPaysAsSoonAsItHas(bool animated)
    {
        using var player = Play(FogDay.WithFeature("animated_chest", animated));
        player.EnterLagoon();
        player.WaitForServer();
        var dialog = Approach(player, Chest(player, 1));
        // No answer may be outstanding here, or the delay would hit that one instead of the answer
        // for the chest.
        player.WaitForServer();
        // Taken after the ship has arrived, so that the oil spent on the way does not count as a
        // loss.
        var before = Stock();
        player.DelayNextAnswer(seconds: 20);
        dialog.Press("btnOpen");
        // At 11 seconds the answer, held back for 20, is still missing, so closing the window pays
        // nothing. After 15 more, 26 in all, it has come.
        player.Wait(seconds: 11);
        player.Picture("hunt-chest-waits");
        player.Escape();
        Assert.Equal((before, false), (Stock(), player.Sees(animated ? UIView.AnimatedChest : UIView.ChestRewardOpened)));

        player.Wait(seconds: 15);
        var after = Stock();
        Assert.True(after > before);
        player.QuitAndStartAgain();
        player.WaitForServer();
        player.CloseWindows();
        // The restart must neither lose the reward nor give it again.
        Assert.Equal(after, Stock());

        // Adds up the amounts of materials 1 to 60, oil and keys among them, so that a reward of
        // any of these kinds shows.
        double Stock() => Enumerable.Range(1, 60).Sum(player.Amount);
    }

    [Fact]
    public void AChestSaysWhatItLacksAndLeadsThere()
    {
        using var player = Play(FogDay.With(Oil, 100));
        player.EnterLagoon();
        // Both are fixed before the ship moves, since Chest measures from where the ship lies now.
        var (locked, treasure) = (Chest(player, 2), Chest(player, 3));
        var dialog = Approach(player, locked);
        player.Picture("hunt-chest-locked");
        Assert.Equal("0/1", dialog.Row("lstItems", 0).TextOf("lblAmount"));
        dialog.Press("btnOpen");
        // Lacking the item, the button leads to the shop and leaves the chest closed.
        Assert.Equal((true, true), (player.Sees(UIView.TreasureHuntShop), TileAt(locked).IsChest));
        player.Escape();

        foreach (var (chestset, picture) in ((int, string)[])[(1, "plain"), (4, "island"), (5, "blast")])
        {
            Approach(player, Chest(player, chestset));
            player.Picture("hunt-chest-" + picture);
            player.Escape();
        }
        // This set leads to the quest window instead, because here the quests are what is lacking.
        Approach(player, treasure).Press("btnOpen");
        Assert.True(player.Sees(UIView.TreasureHuntProgress));
        player.Escape();

        // A visible chest out of the ship's reach: it can be looked at, but its window has no
        // button to open it.
        var far = Board.First(tile => TileAt(tile) is { IsChest: true, HasFog: false, ChestsetProps.ChestsetDefId: 1 } && !Hunt.IsInTravelDistance(tile.X, tile.Y));
        player.TapTile(far.X, far.Y);
        player.Picture("hunt-chest-far");
        Assert.False(dialog.Sees("btnOpen"));
        dialog.Press("btnOk");
    }

    [Fact]
    public void OnlyAPressOnTheWaterWithItsOwnReleaseIsATap()
    {
        using var player = Play(FogDay);
        player.EnterLagoon();
        var (ship, oil) = (Hunt.LastShipPosition, player.Amount(Oil));
        var next = Board.First(tile => Hunt.IsInTravelDistance(tile.X, tile.Y) && Hunt.CanNavigateToTileAt(tile.X, tile.Y));
        // The drag both begins and ends over water; it moves the view and must not sail.
        player.Drag(player.LagoonTile(next.X, next.Y), right: 18, down: 2);
        player.Wait(seconds: 2);
        var place = player.LagoonTile(next.X, next.Y).Place;

        player.Press("btnTreasureHuntProgressInfo");
        // Pressed while the window covers the tile and released after it has gone. The release
        // falls on the water, but the press did not.
        player.PickUp(player.At(place.X, place.Y));
        player.Escape();
        player.Wait(seconds: 1);
        player.LetGo();

        Assert.Equal((ship, oil), (Hunt.LastShipPosition, player.Amount(Oil)));
    }

    [Fact]
    public void AClickMeansTheTileThatLayThereWhenItBegan()
    {
        using var player = Play(FogDay);
        player.EnterLagoon();
        // Takes the first reachable water tile in board order, whichever side of the ship it lies
        // on.
        var next = Board.First(tile => Hunt.IsInTravelDistance(tile.X, tile.Y) && Hunt.CanNavigateToTileAt(tile.X, tile.Y));
        player.TapOn(player.LagoonTile(next.X, next.Y));
        player.WaitFor(() => Hunt.LastShipPosition == next);
        var back = Board.First(tile => tile != next && Hunt.IsInTravelDistance(tile.X, tile.Y) && Hunt.CanNavigateToTileAt(tile.X, tile.Y));

        // The button goes down while the view still follows the ship and is released once it
        // rests. By then another tile lies under the pointer, yet the one from the beginning
        // counts.
        player.PickUp(player.LagoonTile(back.X, back.Y));
        player.WaitFor(() => player.Lagoon.IsAtRest);
        player.LetGo();

        Assert.Equal(back, Hunt.LastShipPosition);
    }

    [Fact]
    public void TheHuntOpensAtOnceForAPlayerWhoReachesItsLevel()
    {
        using var player = Play(City.AtLevel(7).OnDay(19));
        Assert.False(player.Sees("btnTreasureHunt"));
        // Gives the experience that level 7 asks for, which lifts the player to the level at which
        // the hunt opens.
        GameContext.PlayerModel.UpdateXp(GameContext.Definitions.GetDefinition<LevelupDefinition>(ObjectType.LevelUp, 7)!.Xp);
        player.WaitFor(() => player.Sees(UIView.LevelUp));
        // Waits before each look, because a further window may appear some seconds after the last
        // one was closed.
        for (player.Wait(seconds: 5); player.Views.Any(shown => shown.Layer.IsModal); player.Wait(seconds: 5))
            player.Escape();
        player.EnterLagoon();
        Slot(player, 1).Press("btnFree");
        player.CheckSaving();

        Assert.True(player.Amount(Oil) > 10);
    }

    /// <summary>With those for what the quests have earned, and for all supplies beyond the oil that the first map begins with.</summary>
    private static double CoinsAfterwards(GamePlayer player) => player.Amount(Material.Coin)
        + GameContext.TreasureHuntQuests.Untaken.Single(static reward => reward.DefId == Material.Coin).Amount
        + Worth(Oil, player.Amount(Oil) - OilAtTheStart) + Worth(Key, player.Amount(Key));

    /// <summary>The coins that are paid for supplies when the hunt is over.</summary>
    private static double Worth(int supply, double amount) =>
        GameContext.Definitions.GetDefinition<TileMapDefinition>(ObjectType.Tilemap, 1)!.PaidAfterwards(supply, amount, GameContext.PlayerFigures).Amount;

    /// <summary>
    /// Plays as one who cannot see through the clouds: to the nearest chest that he can pay for, else to the nearest cloud, until
    /// the quests are done. Answers their window.
    /// </summary>
    private static ViewOnScreen Explore(GamePlayer player, bool buysOil = false)
    {
        // Ends through the return alone, once a claimed quest window no longer carries EMBARK_OFF.
        // Each round takes one step or opens one chest and then looks at the board afresh.
        while (true)
        {
            player.WaitForServer();
            if (player.Sees("grpAlertTreasureHuntProgressInfo"))
            {
                var window = ClaimQuests(player);
                if (!window.States.Contains("EMBARK_OFF"))
                    return window;
                player.Escape();
            }
            // Below 3 units the tank is filled first: from the free slot, then from slot 2 if
            // allowed, else by waiting a little longer than the 4 hours of the free slot. Slot has
            // opened the shop in each case, so it is closed again in each case.
            while (Hunt.FuelAmount < 3)
            {
                if (Slot(player, 1).Sees("btnFree"))
                    Slot(player, 1).Press("btnFree");
                else if (buysOil && Slot(player, 2).Sees("btnBuy"))
                    Slot(player, 2).Press("btnBuy");
                else
                    player.Wait(hours: 4.01);
                player.Escape();
            }
            // A cloud counts two steps more than it is away: a chest 4 steps off beats a cloud at
            // 3 (3 + 2 = 5), but not a cloud at 1 (1 + 2 = 3). A chest under fog is weighed like a
            // cloud, so nothing hidden is given away. Tiles without a way are dropped, and if none
            // is left MinBy throws and the story fails.
            var (goal, way) = Board.Where(tile => TileAt(tile).HasFog || CanPay(tile))
                .Select(tile => (Tile: tile, Way: player.WayBeside(tile.X, tile.Y)))
                .Where(found => found.Way is not null)
                .MinBy(found => found.Way!.Count + (TileAt(found.Tile).HasFog ? 2 : 0));
            // Sails just the first step, because the move may uncover something nearer. An empty
            // way means that the ship already lies beside its goal.
            if (way is [var step, ..])
                player.SailTo(step.X, step.Y);
            else
                Open(player, goal);
        }

        // A chest without requirements passes, as All is true for an empty list. The props are
        // read after IsChest, since other tiles may have none.
        bool CanPay(IsoPoint tile) => TileAt(tile).IsChest && TileAt(tile).ChestsetProps!.OpenRequirements.All(needed => player.Amount(needed.MaterialId) >= needed.Amount);
    }
}
