/*
 * Follows the chest of a wreck or a treasure from the sending of a ship to the stock after a
 * restart. The helpers send the ship, wait until it lies at the quay and tap its cargo or collect
 * it in the tavern; the stories then check the chest's window and the stock. The rule behind them
 * is that a chest pays once and in full, whatever is clicked, closed or cut off meanwhile. Two
 * more stories cover the same kind of reward for achievements and the timing of the opening
 * animation.
 */
using Ostrel.Game.Windows;

namespace Ostrel.Tests;

/// <summary>The chests that ships bring home from wrecks and treasures.</summary>
public sealed class ChestStories : Story
{
    private const int TheX = 1, OutpostOfTheX = 1337;

    /// <summary>
    /// The harbour is cleared and given a single ship, which the helpers take as Ships[0]. The
    /// outpost is done and its treasure waits, so a ship can be sent there at once.
    /// </summary>
    private static City Harbour => City.AtLevel(24).WithoutShips().WithShip(5)
        .WithDone(ObjectType.Outpost, OutpostOfTheX).WithRow("treasure", new { def_id = TheX, sailors = 1 });

    [Theory]
    [InlineData(true, false)]
    [InlineData(false, false)]
    [InlineData(true, true)]
    [InlineData(false, true)]
    [InlineData(true, true, true)]
    [InlineData(false, true, true)]
    public void AChestPaysOnceAsItComesOnTheScreen(bool animated, bool isTreasure, bool inTheTavern = false)
    {
        // The captain is needed by the cases in the tavern, where the row of a hired captain is
        // pressed.
        using var player = Play(Harbour.WithCaptain(TavernStory.Pippa).WithFeature("animated_chest", animated));
        var (ship, place) = isTreasure ? SendToATreasure(player) : SendToAWreck(player);
        var window = player.In(animated ? UIView.AnimatedChest : isTreasure ? UIView.ShiptreasureCargo : UIView.ShipwreckCargo);
        // Must be read before the chest pays. StockWith adds the chest's content so many times to
        // the present stock: with 500 coins and 40 in the chest, a factor of 1 gives 540. After
        // the payment it is called with 0, which returns the bare stock to compare with this.
        var expected = StockWith(player, place, 1);

        if (inTheTavern)
            CollectInTheTavern(player, ship);
        else
            TapCargo(player, ship);
        if (animated)
        {
            // A hand that goes on clicking does not close what it has not seen.
            var button = ((AnimatedChest)window.Controller).BtnCollect;
            // The button's corner is in the units of the stage, while the pointer works in those
            // of the screen, hence the product with DeviceScale. Half the width and height are
            // added first to hit the middle.
            var (corner, scale) = (button.LocalToGlobal(default), GameContext.UIFramework.DeviceScale);
            // The button is there but transparent until the contents have come out. Clicks on its
            // place in that time must not close the window.
            while (button.Alpha == 0)
                player.TapOn(player.At((corner.X + button.Width / 2) * scale, (corner.Y + button.Height / 2) * scale));
            Assert.True(window.IsOpen);
        }
        player.Wait(seconds: 3);
        player.Picture($"chest-{animated}-{isTreasure}-{inTheTavern}");
        // Assert.Subset takes the larger set first: each amount in the chest has to be among the
        // texts of the window, which may show others too.
        Assert.Subset(window.Texts.ToHashSet(), place.ChestRewardProvider.Rewards!.Select(reward => Utils.FormatNumber(reward.Amount)).ToHashSet());
        var card = window.Control("imgItem").Place;
        player.Hover(player.At(card.X, card.Y));
        Assert.Contains(player.TextOf("mainText"), place.ChestRewardProvider.Rewards!.Select(RewardName.Of));
        // The chest has paid before anybody presses collect. The same check after the press shows
        // that closing the window does not pay a second time.
        Assert.Equal(expected, StockWith(player, place, 0));
        window.Press("btnCollect");

        Assert.Equal(expected, StockWith(player, place, 0));
        Assert.Equal((null, false), (ship.Cargo, window.IsOpen));
        player.Wait(seconds: 2);
        // A restart must neither lose the payment nor bring the cargo back to be paid again.
        player.KillAndStartAgain();
        Assert.Equal(expected, StockWith(player, place, 0));
        Assert.Empty(GameContext.VesselsModel.GetShipCargo());
    }

    [Theory]
    [InlineData(false, false)]
    [InlineData(false, true)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void ATreasureThatIsLiftedBeforeTheServerHasFilledItPaysOnce(bool unloadsEmpty, bool isKilled)
    {
        const int GemsInside = 10;
        using var player = Play(City.AtLevel(24).WithOpen(ObjectType.Outpost, OutpostOfTheX).With(Material.Gem, 0));
        player.WaitForServer();
        player.CutTheLine();
        // With the line cut, outpost and treasure are set up on this side only, so the ship comes
        // home with a chest whose contents the server has not sent.
        GameContext.OutpostsModel.GetOutpost(OutpostOfTheX)!.Done = true;
        GameContext.OutpostsModel.AddShiptreasures([TheX]);
        var (ship, treasure) = (GameContext.VesselsModel.Ships[0], GameContext.OutpostsModel.GetShiptreasure(TheX)!);
        new SendShiptreasureCommand(ship, treasure, 1).Execute();
        new SpeedupShipCommand(ship, 0).Execute();
        // Unloading happens once in each case: here, while the chest is still empty, or further
        // down, after the line is mended and perhaps the game was killed.
        if (unloadsEmpty)
            Unload();
        player.Wait(seconds: 1);

        player.MendTheLine();
        if (isKilled)
            player.KillAndStartAgain();
        player.WaitForServer();
        player.CloseWindows();
        if (!unloadsEmpty)
            Unload();
        // One more start, so that the gems are counted from what was kept and not from what the
        // running game added up.
        player.QuitAndStartAgain();
        player.WaitForServer();
        player.CloseWindows();

        Assert.Equal(GemsInside, player.Amount(Material.Gem));

        void Unload()
        {
            // The ship is looked up again by its id, because the model held from before a kill
            // belongs to the game that ended.
            ShipUiUtil.HandleShipCargo(GameContext.VesselsModel.GetShip(ship.ObjectId)!.Cargo!);
            player.CloseWindows();
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AVideoDoublesWhatIsShownAndWhatIsPaid(bool animated)
    {
        using var player = Play(Harbour.AsTester().WithFeature("animated_chest", animated));
        var (ship, place) = SendToATreasure(player);
        var window = player.In(animated ? UIView.AnimatedChest : UIView.ShiptreasureCargo);
        var expected = StockWith(player, place, 2);
        TapCargo(player, ship);
        player.Wait(seconds: 3);

        // Waiting first for the button to be gone makes the second wait catch its arrival.
        player.WaitFor(() => !window.Sees("btnReward"));
        player.WaitFor(() => window.Sees("btnReward"));
        player.Picture($"video-{animated}");
        // The second tap checks that one video cannot double the chest twice: the stock expected
        // above holds the contents two times, not four.
        player.TapOn(window.Control("btnReward"), times: 2);
        player.Wait(seconds: 25);

        Assert.Subset(window.Texts.ToHashSet(), place.ChestRewardProvider.Rewards!.Select(reward => Utils.FormatNumber(2 * reward.Amount)).ToHashSet());
        Assert.False(window.Sees("btnReward"));
        player.Escape();
        Assert.Equal(expected, StockWith(player, place, 0));
    }

    [Fact]
    public void AnAchievementsRewardCountsUpAfterItsVideoAndIsPaidInFullAtAnyMoment()
    {
        using var player = Play(City.AtLevel(8).AsTester().With(Material.Coin, 0).WithAchievement(1, total: 200));
        var achievement = GameContext.Achievements.GetAchievements().Single(found => found.DefId == 1);
        // The amount depends on the player's figures, so it is asked from the last reward and not
        // written down here.
        var coins = achievement.Rewards[^1].GetAmount(GameContext.EventsModel.PlayerStartLevel, GameContext.PlayerFigures);
        using var video = new VideoRewardWrapper(VideoRewardPlacement.Achievement);
        var window = player.In(UIView.VideoRewardCollect);

        GameContext.UI.Show(UIView.VideoRewardCollect, UILayerType.Window2, new VideoRewardCollectData(achievement, video.Multiplier));
        player.Wait(seconds: 1);
        player.Picture("achievement");
        // After one second the number is about halfway on its climb from the single to the double
        // reward. For 1000 coins it must lie between 1400 and 1600.
        Assert.InRange(double.Parse(window.TextOf("lblReward")!), 1.4 * coins, 1.6 * coins);
        player.Escape();
        // Escape leaves the window open, for the button can still be pressed. However far the
        // number had climbed, the full double is paid: 2000 for those 1000 coins.
        window.Press("btnCollect");

        Assert.Equal((2 * coins, false), (player.Amount(Material.Coin), window.IsOpen));
    }

    [Theory]
    [InlineData("opening_2", 2.6)]
    [InlineData(null, 5)]
    public void TheContentsComeOutOneByOneAlsoOfAChestThatWillNotOpen(string? skeleton, double finishedAfter)
    {
        using var player = Play(City.AtLevel(20));
        var captain = GameContext.Definitions.GetAll<CaptainDefinition>(ObjectType.Captain).First().DefId;
        var provider = new ChestRewardProvider();
        provider.SetSpine(skeleton, "6_REWARDS");
        var chest = AnimatedChest.Open()!;
        chest.SetData(provider);
        player.Wait(seconds: 5);
        // Without rewards the chest has to keep waiting, even after five seconds.
        Assert.Equal("LOADING", player.In(UIView.AnimatedChest).State);
        player.Picture("loading");

        provider.SetRewards(
        [
            new AnimatedReward(ObjectType.Material, Material.Coin, 12_500), new AnimatedReward(ObjectType.Sailor, 0, 30),
            new AnimatedReward(ObjectType.Xp, 0, 400), new AnimatedReward(ObjectType.Captain, captain, 1),
            new AnimatedReward(ObjectType.Ship, 5, 1), new AnimatedReward(ObjectType.Material, Material.Gem, 5),
        ]);
        // Plays up to half a second before the end in steps of a sixtieth. For 2.6 seconds that is
        // about 126 frames, or 2.1 seconds; the 0.6 seconds that follow then lead just past the
        // end.
        for (var frame = 0; frame < (finishedAfter - 0.5) * 60; frame++)
        {
            player.Frame(1000 / 60.0);
            if (frame % 20 == 0 && skeleton is not null)
                player.Picture($"opening-{frame / 20}");
        }
        // Escape before the end must neither close the chest nor skip to its contents. The same
        // key closes it once the animation is over.
        player.Escape();
        Assert.True(chest is { Started: true, AnimFinished: false });

        player.Wait(seconds: 0.6);
        Assert.True(chest.AnimFinished);
        player.Wait(seconds: 3);
        player.Picture($"opened-{skeleton}");
        player.Escape();
        Assert.False(chest.Started);
    }

    /// <summary>
    /// Takes the first ship and the first wreck on the map. A wreck need not be there at the start,
    /// so up to 400 seconds are allowed for one to appear.
    /// </summary>
    internal static (ShipModel Ship, SalvageModel Place) SendToAWreck(GamePlayer player)
    {
        player.WaitFor(() => GameContext.MapModel.GetLocations(ObjectType.Shipwreck).Count > 0, seconds: 400);
        var (ship, wreck) = (GameContext.VesselsModel.Ships[0], (ShipwreckModel)GameContext.MapModel.GetLocations(ObjectType.Shipwreck)[0]);
        new SendShipWreckCommand(ship, wreck, 1).Execute();
        return (ship, wreck);
    }

    private static (ShipModel Ship, SalvageModel Place) SendToATreasure(GamePlayer player)
    {
        var (ship, treasure) = (GameContext.VesselsModel.Ships[0], GameContext.OutpostsModel.GetShiptreasure(TheX)!);
        // The contents must be known before this returns, because the callers work out the
        // expected stock from them straight away.
        player.WaitFor(() => treasure.ChestRewardProvider.Rewards is not null);
        new SendShiptreasureCommand(ship, treasure, 1).Execute();
        return (ship, treasure);
    }

    private static void TapCargo(GamePlayer player, ShipModel ship)
    {
        AwaitAtTheQuay(player, ship);
        // Three taps instead of one: the extra ones must not make the cargo pay again.
        player.TapOn(player.Thing(ship.Cargo!), times: 3);
    }

    private static void CollectInTheTavern(GamePlayer player, ShipModel ship)
    {
        AwaitAtTheQuay(player, ship);
        player.Press("btnCaptains");
        player.In(UIView.TavernNew).Row<CaptainNewModel>("lstCaptains", static captain => captain.IsHired).Press("btnAction");
        player.In(UIView.TavernChooseShip).Row<ShipModel>("lstShips", row => row == ship).Press("btnAction");
    }

    private static void AwaitAtTheQuay(GamePlayer player, ShipModel ship)
    {
        // The travel time alone is not relied on; the ship's state has to say that it is at the
        // docks before anybody reaches for the cargo.
        player.Wait(seconds: ship.TravelTime);
        player.WaitFor(() => ship.State == ShipState.AtDocks);
        player.Wait(seconds: 2);
    }

    /// <summary>The stock of each material in the chest, with so many times the chest added.</summary>
    private static List<double> StockWith(GamePlayer player, SalvageModel place, double times) =>
    [
        .. place.ChestRewardProvider.Rewards!.Where(reward => reward.ObjectType == ObjectType.Material).GroupBy(reward => reward.DefId)
            .Select(material => player.Amount(material.Key) + times * material.Sum(reward => reward.Amount)),
    ];
}
