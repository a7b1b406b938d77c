/*
 * Plays visits to the social contractors on the sea map: meeting a wish, waiting for the next one,
 * and sending ships from the older and the newer window. The tests act through the player that
 * Play returns and read the models from the static GameContext, so Play has to come first. Three
 * of the tests then call AnswerTheBottle, which finishes the second contract so that a new wish
 * can follow once the neighbour's is met too. Time passes only as far as a test asks through its
 * waits.
 */
using Ostrel.Game.Windows;

namespace Ostrel.Tests;

public sealed class SocialContractorStories : SendingStory
{
    private const int Lighthouse = 10, Umbrella = 9;
    /// <summary>
    /// These three are told apart only among places of ObjectType.SocialContractor; other kinds of
    /// place use the same low numbers.
    /// </summary>
    private const int NextDoor = 1;
    private const int BottlePost = 2;
    private const int Letterbox = 3;

    /// <summary>
    /// The chain runs anew on each read, so a change made for one test, such as the small screen,
    /// does not reach the next.
    /// </summary>
    private static City Port => WithLargeShips(City.AtLevel(12).WithBuilding(Lighthouse, 1));

    [Fact]
    public void ANeighboursWindowMakesRoomForTheFleetAndStaysOnASmallScreen()
    {
        using var player = Play(InFlow(Port.OnScreen(1024, 768), older: true));
        AnswerTheBottle(player);
        player.Visit(ObjectType.SocialContractor, NextDoor);
        var window = player.In(UIView.SocialContractorSendShip);
        // No ship came along, so the disabled button leads to the fleet list. The second of
        // waiting lets the window move aside before its close button is checked for anything lying
        // over it.
        window.Press("btnSendDisabled");
        player.Wait(seconds: 1);
        player.Picture("neighbour-beside-fleet");
        Assert.Null(window.Control("btnClose").Obstacle);
    }

    /// <summary>
    /// Follows one neighbour through a whole round: loads sent, reward paid, countdown, next wish.
    /// The place object stays the same throughout, and only its contents change.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ANeighboursWishIsMetAndTheNextOneComesWhileThePlayerWaits(bool older)
    {
        using var player = Play(InFlow(Port, older));
        AnswerTheBottle(player);
        var place = (SocialContractorModel)player.Visit(ObjectType.SocialContractor, NextDoor);
        var window = player.In(older ? UIView.SocialContractorSendShip : UIView.SocialContractorSendShip2);
        // The stock is exactly the goal, so the amount must be 0 once enough is on the way. A ship
        // that loaded too much or too little would show there.
        SetStock(place.MaterialId, place.GoalProgress);
        Assert.Equal(place.Firstname, window.TextOf("lblName"));

        while (!place.IsFinalProgressOnTheWay())
        {
            // The newer window lists the ships and stays open between two of them. The older one
            // serves the single ship that came along, so each pass leaves, returns with a free
            // ship and sends her. The visit after that reopens the window for the next pass or for
            // the check of its state.
            if (!older)
            {
                SendFromList(window);
                continue;
            }
            player.Escape();
            player.Visit(ObjectType.SocialContractor, NextDoor, ship: FreeShip);
            window.Press("btnSend");
            player.Visit(ObjectType.SocialContractor, NextDoor);
        }
        Assert.Equal(("PROGRESS_ON_THE_WAY", 0), (window.State, player.Amount(place.MaterialId)));
        WaitForDeliveries(player);
        // Read before confirming, because afterwards the same place takes on the next wish with
        // its own id and reward.
        var (first, rewardId) = (place.ObjectId, place.RewardId);
        var paid = player.Amount(rewardId) + place.RewardAmount;
        window.Press("btnConfirm");
        Assert.Equal((false, paid), (window.IsOpen, player.Amount(rewardId)));

        player.WaitForServer();
        var sign = player.Sign(place);
        Assert.Equal((player.Says(place.NameLoc!), true), (sign.TextOf("lblText"), sign.Sees("lblTime")));
        player.Picture("between-wishes");
        player.Visit(ObjectType.SocialContractor, NextDoor);
        // The older flow counts down in the window it already has, the newer one in a window of
        // its own.
        Assert.NotNull((older ? window : player.In(UIView.SocialContractorRefreshing)).TextOf("lblTimeCountdown"));
        // RegenerateTime is a point in time, not a length. If it were 10000 and the clock stood at
        // 9400, the wait would be 600 + 30 = 630 seconds, the 30 leaving time for the new wish to
        // arrive.
        player.Wait(seconds: GameContext.SocialContracts.RegenerateTime - GameContext.SynchronizedTime.Timestamp + 30);
        Assert.NotEqual(first, place.ObjectId);
        // On a narrow screen the sign may lie under a corner button, where it hides.
        Assert.Equal(place.Firstname, player.Sign(place).Control("lblText").As<IHaveText>().Text);
        Assert.Equal(older ? "MISSING_SHIP" : "SELECTED_SHIP", window.State);
    }

    /// <summary>
    /// Impatient clicking on one spot must neither recall a ship nor spend a gem, while the cancel
    /// button must still recall her.
    /// </summary>
    [Fact]
    public void AClickTooManyOnSendCallsNoShipBackAndTakesNoGem()
    {
        using var player = Play(City.AtLevel(12).WithBuilding(Lighthouse, 1).WithoutShips().WithShip(Umbrella).WithShip(Umbrella).WithShip(Umbrella));
        AnswerTheBottle(player);
        var place = (SocialContractorModel)player.Visit(ObjectType.SocialContractor, NextDoor);
        SetStock(place.MaterialId, place.GoalProgress);
        // With the question switched off, a click that buys something would take the gems at once,
        // so the comparison below would notice it.
        GameContext.GameSettings.GemConfirmation = false;
        var gems = player.Amount(Material.Gem);
        var send = player.In(UIView.SocialContractorSendShip2).Row("lstShips", 0).Control("btnAction");
        // A fixed point on the screen, not the button itself: the taps go on landing there
        // whatever the row shows by then.
        var spot = player.At(send.Place.X, send.Place.Y);

        while (!place.IsFinalProgressOnTheWay())
        {
            player.TapOn(spot);
            player.Wait(seconds: 1);
        }
        for (var click = 0; click < 4; click++)
        {
            player.TapOn(spot);
            player.Wait(seconds: 1);
        }
        player.Picture("list-click-too-many");
        Assert.Equal((gems, true), (player.Amount(Material.Gem), place.IsFinalProgressOnTheWay()));

        // Recalling one ship is enough to leave the goal uncovered again, as the stock was just
        // the goal.
        player.TapOn(player.In(UIView.SocialContractorSendShip2).Row("lstShips", 0).Control("btnCancel"));
        player.Picture("list-recalled");
        Assert.False(place.IsFinalProgressOnTheWay());
    }

    [Fact]
    public void ACountdownThatRunsOutWithoutANewWishStaysAtZeroUntilOneComes()
    {
        using var player = Play(Port);
        AnswerTheBottle(player);
        player.Finish(player.PlaceOf(ObjectType.SocialContractor, NextDoor));
        player.WaitForServer();
        player.Visit(ObjectType.SocialContractor, NextDoor);
        // Stops three seconds before the next contract is due, so the line can be cut while the
        // countdown is still running.
        player.Wait(seconds: GameContext.SocialContracts.NextSocialContract - GameContext.SynchronizedTime.Timestamp - 3);

        player.CutTheLine();
        // Three of the six seconds use up the countdown; the other three go beyond the grace.
        player.Wait(seconds: MapModel.RegenerateGrace + 6);
        // Comparing the controller object shows that the window stayed open. One closed and opened
        // again would look the same but have another controller.
        var waiting = player.In(UIView.SocialContractorRefreshing).Controller;
        player.Wait(seconds: 3);
        Assert.Same(waiting, player.In(UIView.SocialContractorRefreshing).Controller);

        player.MendTheLine();
        player.WaitFor(() => player.Sees(UIView.SocialContractorSendShip2), seconds: 120);
    }

    /// <summary>
    /// The new place stays hidden until the lighthouse is upgraded, and its countdown runs apart
    /// from the one at the bottle post.
    /// </summary>
    [Fact]
    public void ALevelOfTheLighthouseBringsANeighbourToAPlaceOfHisOwn()
    {
        using var player = Play(Port);
        var contracts = GameContext.SocialContracts;
        player.WaitFor(() => contracts.CountUnconfirmed() == 2);
        var letterbox = contracts.GetContractors().Single(static place => place.DefId == Letterbox);
        Assert.True(letterbox.IsHidden);

        GameContext.BuildablesModel.UpgradeBuilding(GameContext.BuildablesModel.GetBuildingByType(BuildingType.Lighthouse)!);
        player.WaitFor(() => contracts.CountUnconfirmed() == 3, seconds: 400);
        player.Finish(letterbox);
        player.WaitForServer();
        // The hour lies between the two finishes, so the signs must differ by it: 04:0x at the
        // bottle post, 03:0x at the letterbox.
        player.Wait(hours: 1);
        player.GoToMap();
        var bottle = player.PlaceOf(ObjectType.SocialContractor, BottlePost);
        player.Finish(bottle);
        player.WaitForServer();
        Assert.StartsWith("04:0", player.Sign(bottle).TextOf("lblTime"), StringComparison.Ordinal);
        player.LookAt(letterbox, near: true);
        player.Wait(seconds: 1);
        player.Picture("neighbour-each-his-time");

        // An hour of his four has gone by, also now that another one was helped.
        Assert.StartsWith("03:04", player.Sign(letterbox).TextOf("lblTime"), StringComparison.Ordinal);
        player.QuitAndStartAgain();
        player.GoToMap();
        // The place is looked up again after the restart, because the earlier variable belongs to
        // the game that was quit.
        player.LookAt(player.PlaceOf(ObjectType.SocialContractor, Letterbox), near: true);
        player.Wait(seconds: 1);
        Assert.StartsWith("03:04", player.Sign(player.PlaceOf(ObjectType.SocialContractor, Letterbox)).TextOf("lblTime"), StringComparison.Ordinal);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheBottlePostListsTheShipsAndItsLargeTwinServesTheOneThatWasChosen(bool inItsTwin)
    {
        using var player = Play(Port);
        player.WaitFor(() => GameContext.SocialContracts.CountUnconfirmed() == 2);
        var bottle = (SocialContractorModel)player.PlaceOf(ObjectType.SocialContractor, BottlePost);
        SetStock(bottle.MaterialId, bottle.GoalProgress);

        player.Visit(ObjectType.SocialContractor, BottlePost, inItsTwin ? FreeShip : null);
        player.Picture("bottle-post");
        if (inItsTwin)
        {
            // The twin does not open by a visit here, so the window that did is hidden and the
            // twin is shown with the same place. The ship chosen for the visit is the one it has
            // to serve.
            GameContext.UI.Hide(UIView.SocialContractorSendShip2);
            GameContext.UI.Show(UIView.CmSocialContractorSendShip, UILayerType.Window, bottle);
            player.Wait(seconds: 1);
            player.In(UIView.CmSocialContractorSendShip).Press("btnSend");
        }
        else
        {
            SendFromList(player.In(UIView.SocialContractorSendShip2));
        }

        Assert.True(bottle.ProgressOnTheWay > 0);
    }

    /// <summary>New wishes come only when both are met.</summary>
    private static void AnswerTheBottle(GamePlayer player)
    {
        // Both contracts must have arrived before one can be finished. The neighbour's is left
        // open for the test.
        player.WaitFor(() => GameContext.SocialContracts.CountUnconfirmed() == 2);
        player.Finish(player.PlaceOf(ObjectType.SocialContractor, BottlePost));
        player.WaitForServer();
    }
}
