/*
 * Opens the menu of a ship in the city and follows where its buttons lead: the tavern, the sea map
 * and the subscription. The stories also change the ship from outside, by a command or from the
 * shipyard, and expect the open menu to keep up.
 */
using System.Text.Json.Nodes;
using Ostrel.Game.Scenes;

namespace Ostrel.Tests;

public sealed class ShipMenuStories : ShipStory
{
    [Fact]
    public void TheMenuShowsTheCaptainAndLeadsToTheTavernAndToSea()
    {
        using var player = Play(Rich().WithFeature("new_captains", false).WithRow("captain", new { inst_id = 1, def_id = 1, charges = 3 }));
        var (ship, captain) = (OwnShips[0], GameContext.CaptainsModel.GetCaptain(1)!);
        var menu = OpenMenu(player, ship);
        Assert.True(menu.Sees("btnAdd"));
        // Assigned by command while the menu is open, so the menu has to show the captain and his
        // charges without being opened again.
        new AssignCaptainCommand(captain, ship, isSwitch: false).Execute();
        player.Wait(seconds: 1);
        player.Picture("menu-captain");
        Assert.Equal(($"{captain.Charges}x", false), (menu.TextOf("lblProgress"), menu.Sees("btnAdd")));

        menu.Press("btnSwitch");
        Assert.Equal((false, true), (menu.IsOpen, player.Sees(UIView.Tavern)));
        GameContext.UI.HideAll(UIView.Tavern);
        OpenMenu(player, ship).Press("btnSail");

        Assert.IsType<MapScreen>(BaseScreen.CurrentScreen);
        // Sailing only chooses the ship: she is held as the one to be sent, and the player still
        // has to pick a place on the map.
        Assert.Equal((ship, false), (GameContext.VesselsModel.GetSendShipData()!.Ship, menu.IsOpen));
    }

    [Fact]
    public void TheShipOnShowOffersNothingButItsSubscription()
    {
        using var player = Play(Rich());
        var menu = OpenMenu(player, GameContext.VesselsModel.GetSubscriptionShip()!);
        player.Picture("menu-lent");
        // The negation covers the whole chain, so a single visible button out of the four fails
        // the check.
        Assert.False(menu.Sees("btnSail") || menu.Sees("btnDepot") || menu.Sees("btnUpgrade") || menu.Sees("btnAdd"));

        menu.Press("btnSubscribe");

        Assert.Equal((false, true), (menu.IsOpen, player.Sees(UIView.Subscription2)));
    }

    [Fact]
    public void TheMenuGoesWhenItsShipIsLaidUpInTheShipyard()
    {
        using var player = Play(Rich().WithShip(WetSock));
        var (ship, menu) = (OwnShips[1], OpenMenu(player, OwnShips[1]));
        Owned(OpenShop(player, "btnMyShips"), ship).Press("btnDetails");

        player.In(UIView.ShopMyShipDetail2).Press("btnToDocks");

        // She was laid up from another window, so the menu must close without a press of its own.
        Assert.False(menu.IsOpen);
    }
}
