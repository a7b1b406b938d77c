/*
 * Checks that windows follow the game while they are open: ships, captains, sailors and the
 * subscription change behind them, and the window has to show the new state, act on the right ship
 * or close. The stories use the helpers of TavernStory to set sailors, find rows and send ships,
 * and change models or run commands directly between two presses. Waits give the open window time
 * to notice. Where something is paid for, the gems show what was really bought.
 */
namespace Ostrel.Tests;

/// <summary>The world goes on behind an open window, list or question.</summary>
public sealed class WorldGoesOnStories : TavernStory
{
    private const int Kettle = 16, Teaspoon = 1, AtticHatch = 1335, WoodpeckerIsle = 261;

    private static VesselsModel Vessels => GameContext.VesselsModel;

    /// <summary>
    /// The lent ship takes part like any other: she sails, unloads, gets a captain, and keeps both
    /// her id and him when the player levels up and restarts the game.
    /// </summary>
    [Fact]
    public void TheLentShipIsStillTheOneThatThePlayerUnloadsMansAndChooses()
    {
        using var player = Play(City.AtLevel(12).WithCaptain(Agatha));
        new SubscriptionActivateCommand(1, 1).Execute();
        var lent = Vessels.GetSubscriptionShip()!;
        var captain = GameContext.CaptainsNewModel.GetCaptain(Agatha)!;
        player.Visit(ObjectType.Upgradeable, WoodpeckerIsle, lent);
        SendFromList(player.In(UIView.UpgradeableSendShip2), lent);
        player.Escape();
        WaitForDeliveries(player);

        GameContext.UI.Show(UIView.TavernChooseShip, UILayerType.Window, captain);
        var ships = player.In(UIView.TavernChooseShip);
        for (var click = 0; click < 2; click++)
        {
            RowOf(ships, lent).Press("btnAction");
            player.Wait(seconds: 1);
        }
        // Ship and captain each store the other, so both sides of the link are checked.
        Assert.Equal((captain, lent.ObjectId), (lent.CaptainNew, captain.ShipId));

        player.GoToMap(lent);
        // Her hold grows with the player's level; the old value is kept to compare after level 13
        // and the restart.
        var hold = lent.Capacity;
        GameContext.PlayerModel.UpdateXp(GameContext.PlayerModel.XpNext);
        GameContext.PlayerModel.UpdateToLevel(13);
        PassLevelUps(player);
        player.KillAndStartAgain();

        var after = Vessels.GetSubscriptionShip()!;
        Assert.Equal((lent.ObjectId, Agatha), (after.ObjectId, after.CaptainNew?.DefId));
        Assert.True(after.Capacity > hold);
    }

    [Fact]
    public void ACaptainOnDutyLeadsToHisShipAlsoWhenSheIsHomeWithHerCargo()
    {
        using var player = Play(City.AtLevel(12).WithoutShips().WithShip(Kettle).WithCaptain(Agatha));
        var ship = FreeShip;
        new AssignCaptainNewCommand(Captain(Agatha), ship).Execute();
        new UpgradeableSendShipCommand(ship, (UpgradeableModel)player.PlaceOf(ObjectType.Upgradeable, WoodpeckerIsle), 20, 1).Execute();
        WaitForDeliveries(player);
        // Moves the camera away first. Otherwise it might already stand at the ship, and the check
        // below would pass without the button having done anything.
        GameContext.CityScreen!.LookAt(0, 0);

        CardOf(OpenTavern(player), Agatha).Press("btnAction");
        player.Wait(seconds: 2);
        player.Picture("captain-on-duty");

        Assert.False(player.Sees(UIView.TavernNew));
        Assert.Equal(ship.IsoX, GameContext.CityScreen.CameraX, tolerance: 300);
    }

    [Fact]
    public void TheLentShipTakesTheTavernThatIsOpenForHerAlongWhenTheClubEnds()
    {
        using var player = Play(City.AtLevel(12).WithCaptain(Agatha));
        new SubscriptionActivateCommand(1, 1).Execute();
        var lent = Vessels.GetSubscriptionShip()!;
        // Stops five seconds before the subscription ends, leaving just enough time to open the
        // tavern for her; the six seconds that follow then pass the end while that window is open.
        player.Wait(seconds: GameContext.Subscription.EndTime - GameContext.SynchronizedTime.Timestamp - 5);
        // The long wait brings presents and windows, which have to go before the tavern is opened.
        player.TakePresents();
        player.CloseWindows();
        Game.Windows.TavernWindows.Open(lent);

        player.Wait(seconds: 6);
        player.Picture("lent-ship-gone");

        // The tavern must close with its ship, as it would otherwise offer to man one that is no
        // longer in the fleet, and a text tells the player why.
        Assert.Equal((false, false), (player.Sees(UIView.TavernNew), Vessels.Ships.Contains(lent)));
        Assert.Contains(player.Says("SHIP_TAKEN_HOME"), player.Texts);
    }

    /// <summary>
    /// The question about sailors belongs to the ship whose row was pressed, while its price
    /// follows the number missing at the moment of buying.
    /// </summary>
    [Fact]
    public void WhoeverBuysSailorsForAShipSendsThatShipForThePriceOfTheMoment()
    {
        using var player = Play(City.AtLevel(28).WithOpen(ObjectType.Outpost, AtticHatch).WithoutShips().WithShip(Kettle).WithShip(Teaspoon).With(Material.Gem, 100));
        var (large, small) = (FreeShip, ShipsInService.MinBy(static ship => ship.Sailors)!);
        player.Visit(ObjectType.Outpost, AtticHatch);
        var (window, question) = (player.In(UIView.OutpostSendShip2), player.In(UIView.BuySailors2));
        // One sailor too few even for the small ship, so the large one lacks more and her question
        // opens with a higher price.
        SetSailors(small.Sailors - 1);
        player.Wait(seconds: 0.2);
        RowOf(window, large).Press("btnAction");
        var price = question.TextOf("lblAmount");

        // Now the large ship lacks just one sailor. The price falls to one gem, which leaves 99 of
        // 100, and the small ship, who could sail by now, must stay at home.
        SetSailors(large.Sailors - 1);
        player.Wait(seconds: 0.2);
        player.Picture("sailors-by-now");
        Assert.NotEqual(price, question.TextOf("lblAmount"));
        question.Press("btnBuy");
        player.PayGems();

        Assert.Equal((true, false, 99), (ShipActions.IsUnderWay(large), ShipActions.IsUnderWay(small), player.Amount(Material.Gem)));
    }

    /// <summary>
    /// Sailors return while the question is open. With two places left it must offer two; with none
    /// left it closes together with the window behind it, says so, and takes no gems.
    /// </summary>
    [Fact]
    public void AQuestionAboutGemsNamesWhatTheyBuyNowAndGoesWithAWordWhenThatIsNothing()
    {
        using var player = Play(City.AtLevel(12).With(Material.Gem, 100).WithSailors(0));
        player.In(UIView.MainHud).Press("btnSailor");
        player.Press("btnBuy");
        var question = player.In(GameContext.PlayerModel.GemPaymentConfirmID);
        SetSailors((int)GameContext.SailorsModel.SailorsCapacity - 2);
        // A little over a second is needed, as the question does not change in the same instant as
        // the stock.
        player.Wait(seconds: 1.1);
        player.Picture("gems-by-now");
        Assert.Equal(player.Says("GEMS_SAILORS", 2), question.TextOf("lblWhat"));

        SetSailors((int)GameContext.SailorsModel.SailorsCapacity);
        player.Wait(seconds: 1.1);
        player.Picture("gems-for-nothing");

        Assert.Equal((false, false, 100), (question.IsOpen, player.Sees(UIView.BuyMoreSailors), player.Amount(Material.Gem)));
        Assert.Contains(player.Says("GEMS_NOTHING_LEFT"), player.Texts);
    }

    /// <summary>
    /// Keeps one fleet panel open through a captain's training, a ship being followed and recalled,
    /// and another going to the depot.
    /// </summary>
    [Fact]
    public void TheFleetsPanelKnowsWhoIsTrainedFollowedOrInTheDepot()
    {
        using var player = Play(City.AtLevel(14).WithEveryBerthTaken().WithCaptain(Agatha, shipId: 1));
        RaiseNearestIsle();
        player.Visit(ObjectType.Upgradeable, WoodpeckerIsle);
        var window = player.In(UIView.UpgradeableSendShip2);
        // Two ships are sent to the same isle, the first to be followed and recalled, the second
        // to prove that her row outlasts the changes.
        var (followed, other) = (SendFromList(window), SendFromList(window));
        // The captain of a ship at sea cannot be changed, so the button gives a hint and does not
        // open the tavern.
        RowOf(window, followed).Press("btnCaptain");
        Assert.Equal((false, player.Says("ADM130")), (player.Sees(UIView.TavernNew), player.In(UIView.TextHint).TextOf("lblText")));
        player.Escape();
        player.In(UIView.MainHud).Press("btnFleet");
        player.Wait(seconds: 1);
        var panel = player.In(GameContext.PlayerModel.FleetID);

        var captain = GameContext.CaptainsNewModel.GetCaptain(Agatha)!;
        var bonus = RowOf(panel, Vessels.GetShip(captain.ShipId)!).TextOf("lblBonus");
        GameContext.MaterialModel.AddMaterialPlayer(CaptainActions.XpMaterial, captain.XpCost);
        new LevelupCaptainCommand(captain).Execute();
        Assert.NotEqual(bonus, RowOf(panel, Vessels.GetShip(captain.ShipId)!).TextOf("lblBonus"));

        // Starts at -1 so that a missing event is told apart from one with no ships. Following
        // gives 1, and recalling the followed ship must send the event again with 0.
        var focused = -1;
        Vessels.AddEventListener(VesselsModelEvent.ShipFocused, e => focused = e.Ships.Count);
        RowOf(panel, followed).Press("btnFocus");
        Assert.Equal(1, focused);
        ShipActions.Recall(followed);
        Assert.Equal(0, focused);

        var idle = FreeShip;
        // The ship is marked as the one to send next. Going to the depot has to clear that mark
        // too, or a later sending could pick a ship that is not in service.
        Vessels.SetSendShipData(idle);
        new SendShipToDepotCommand(idle).Execute();
        player.Wait(seconds: 0.2);
        Assert.Null(Vessels.GetSendShipData());
        Assert.DoesNotContain(idle, panel.Items("lstShips"));
        Assert.Contains(other, panel.Items("lstShips"));
    }
}
