/*
 * Checks the main display against the models behind it: figures, buttons, badges, layout and the
 * lighthouse that follows an incoming ship. A story usually starts a player, takes the display
 * with player.In(UIView.MainHud), changes a model or presses a button, lets game time pass and
 * then reads labels, states or places. The waits belong to the checks, because amounts count up
 * gradually and the camera moves over time.
 */
using Ostrel.Game.Windows;

namespace Ostrel.Tests;

public sealed class MainDisplayStories : Story
{
    /// <summary>
    /// The proportions decide the layout: 1280 by 720 is about 1.78 and 2560 by 1080 about 2.37,
    /// both wide, while 1024 by 768 is 1.33 and narrow. Levels 1 and 35 stand for a display with
    /// few buttons and one with many.
    /// </summary>
    [Theory]
    [InlineData(1, 1280, 720, "WIDE")]
    [InlineData(35, 1280, 720, "WIDE")]
    [InlineData(1, 1024, 768, "NARROW")]
    [InlineData(35, 1024, 768, "NARROW")]
    [InlineData(35, 2560, 1080, "WIDE")]
    public void ItShowsThePlayersFiguresAndOnlyTheButtonsOfWhatHeHas(int level, int width, int height, string layout)
    {
        // The experience grows with the square of the level: 20 at level 1, 24500 at level 35.
        using var player = Play(City.AtLevel(level).With(Material.Fish, 8450).WithXp(level * level * 20).OnScreen(width, height));
        var hud = player.In(UIView.MainHud);
        player.Wait(seconds: 4);
        player.Picture($"hud-{level}-{width}");

        Assert.Equal((UIText.Of(level), "8 450"), (hud.TextOf("lblLevel"), hud.TextOf("lblFish")));
        // The bar may differ from the true value by up to 30 percent of what the next level needs.
        Assert.Equal(player.Xp, hud.Control("pbXP").As<ProgressBar>().Value, tolerance: GameContext.PlayerModel.XpNext * 0.3);
        Assert.Contains(layout, hud.States);
        // A click on them must not reach the building that lies underneath.
        Assert.All(["lblLevel", "pbXP", "lblFish", "btnGemCounter", "btnSettings"],
            id => Assert.True(GameContext.UI.HitTest(hud.Control(id).Place.X, hud.Control(id).Place.Y), id));
        Assert.Equal((level > 1, level > 1), (hud.Sees("btnShip"), hud.Sees("btnCaptains")));
        // This button appears only for a player set up with AsTester, as in the story about the
        // buttons and their windows.
        Assert.False(hud.Sees("btnTest"));
        // Hints and bubbles would lie over a button that stands elsewhere.
        Assert.All(hud.Controller.View.ComponentsMap!.Values.OfType<Button>().Where(static button => button.IsShown()), button =>
        {
            // The middle is converted from the button's own coordinates to those of the screen, in
            // which FreeArea is tested.
            var middle = button.LocalToGlobal(new GPoint(button.Width / 2, button.Height / 2));
            Assert.False(GameContext.UI.FreeArea.Contains(middle.X, middle.Y), button.Id);
        });
    }

    [Fact]
    public void AmountsCountToTheirNewValueAndLargeOnesAreShort()
    {
        using var player = Play(City.AtLevel(8).With(Material.Coin, 98000));
        var hud = player.In(UIView.MainHud);
        player.Wait(seconds: 2);

        GameContext.MaterialModel.AddMaterialPlayer(Material.Coin, 1000);
        player.Wait(seconds: 0.5);
        // Half a second in, the label must be strictly between 98000 and 99000, which proves that
        // it counts instead of jumping. The spaces that group the digits have to go before
        // parsing.
        Assert.InRange(int.Parse(hud.TextOf("lblCoin")!.Replace(" ", "")), 98001, 98999);

        // The count that is still running must not write over it.
        GameContext.MaterialModel.AddMaterialPlayer(Material.Coin, 21000);
        player.Wait(seconds: 2);
        // 98000 + 1000 + 21000 makes 120000, which is shortened here, while the tooltip below
        // gives it in full.
        Assert.Equal("120 K", hud.TextOf("lblCoin"));
        player.Hover(hud.Control("grpCoinAmount"));
        player.Wait(seconds: 1);
        player.Picture("hud-tooltip");
        Assert.Equal("Coins: 120 000", hud.Controller.View.Find<IView>("tooltipCoin")!.Find<Label>("lblAmount")!.Text);
        player.Hover(hud.Control("grpFishAmount"));
        player.Wait(seconds: 1);
        player.Picture("hud-tooltip-fish");

        // Back at 90000 the label must return to the long form.
        GameContext.MaterialModel.AddMaterialPlayer(Material.Coin, -30000);
        player.Wait(seconds: 2);
        Assert.Equal("90 000", hud.TextOf("lblCoin"));
    }

    [Fact]
    public void WhatIsTakenInAWindowCountsAtOnceButWhatAWindowBringsWaitsForItsEnd()
    {
        using var player = Play(City.AtLevel(8).With(Material.Coin, 1000));
        var hud = player.In(UIView.MainHud);
        hud.Press("btnSettings");
        // The pointer stays down until LetGo, so both gains below arrive in the middle of a drag
        // with the settings open.
        player.PickUp(player.At(640, 200));
        // Two rounds, since the second gain must be counted as promptly as the first: 1000 + 250 +
        // 250.
        foreach (var counted in (string[])["1 250", "1 500"])
        {
            GameContext.MaterialModel.AddMaterialPlayer(Material.Coin, 250);
            player.Wait(seconds: 2);
            Assert.Equal(counted, hud.TextOf("lblCoin"));
        }
        player.LetGo();

        // Level windows wait behind an open window, so the settings must be closed before the
        // level is gained.
        player.In(UIView.GameSettings).Press("btnClose");
        player.Wait(seconds: 2);
        GameContext.PlayerModel.UpdateXp(GameContext.PlayerModel.XpNext);
        player.WaitFor(() => player.Sees(UIView.LevelUp));
        player.Wait(seconds: 2);
        var brought = player.Amount(Material.Coin);
        // The model already holds the reward while the label still shows the 1500 from before.
        // Only closing the level window lets the label catch up.
        Assert.True(brought > 1500);
        Assert.Equal("1 500", hud.TextOf("lblCoin"));
        player.In(UIView.LevelUp).Press("btnClose");
        player.Wait(seconds: 3);
        Assert.Equal(Utils.FormatNumber(brought), hud.TextOf("lblCoin"));
    }

    [Fact]
    public void EveryButtonLeadsToItsWindowAndAwayFromTheShip()
    {
        // Two of the buttons depend on this setup: btnSailor needs free beds and btnTest a tester.
        using var player = Play(City.AtLevel(20).WithSailors(0).AsTester());
        var hud = player.In(UIView.MainHud);
        // The feature switch decides which of the two taverns the captains' button opens, so the
        // expectation follows it.
        var tavern = GameContext.Features.IsEnabled(Feature.NewCaptains) ? UIView.TavernNew : UIView.Tavern;
        var ship = GameContext.VesselsModel.Ships.First(static ship => ship.State == ShipState.AtDocks);
        foreach (var (button, view) in (ReadOnlySpan<(string, UIView)>)
        [
            ("btnBuilding", UIView.ShopBuildings), ("btnShip", ShipShopID.ShopShips), ("btnCaptains", tavern),
            ("btnAchievements", UIView.AchievementsMenu), ("btnFriends", UIView.FriendsList),
            ("btnSettings", UIView.GameSettings), ("btnNews", UIView.NewsWindow), ("btnGems", UIView.ProductPurchase),
            ("btnSailor", UIView.BuyMoreSailors), ("btnTest", UIView.TesterSettings),
        ])
        {
            // The ship's menu is opened anew in each round, because the press has to do two
            // things: open its own window and close this menu.
            player.TapOn(player.Ship(ship.ObjectId));
            player.Wait(seconds: 1);
            Assert.True(player.Sees(UIView.ShipContextMenu), button);
            hud.Press(button);
            Assert.True(player.Sees(view) && !player.Sees(UIView.ShipContextMenu), button);
            // Clears the window away so that the ship can be tapped again in the next round.
            GameContext.UI.HideAll(view);
            player.Wait(seconds: 1);
        }
        // The fleet button belongs to the map, so it is checked apart from the loop, before and
        // after the change.
        Assert.False(hud.Sees("btnFleet"));
        player.GoToMap();
        hud.Press("btnFleet");
        Assert.True(player.Sees(GameContext.PlayerModel.FleetID));
    }

    [Fact]
    public void ItMakesRoomForBuilders()
    {
        using var player = Play(City.AtLevel(8));
        var hud = player.In(UIView.MainHud);
        // Both menus hide the building button, but only BuildingMenu brings the cancel button in
        // its place.
        foreach (var (menu, canCancel) in (ReadOnlySpan<(UIView, bool)>)[(UIView.BuildingMenu, true), (UIView.DecorationShop, false)])
        {
            // The events go straight to the UI, so the display is tested on its reaction to the
            // layer and not on how the menu is reached.
            GameContext.UI.DispatchEvent(new UIServiceEvent(UIServiceEvent.ShowView, menu, UILayerType.BuildingMenuLayer, null));
            Assert.Equal((false, canCancel), (hud.Sees("btnBuilding"), hud.Sees("btnCancel")));
            GameContext.UI.DispatchEvent(new UIServiceEvent(UIServiceEvent.HideView, menu, UILayerType.BuildingMenuLayer, null));
            Assert.Equal((true, false), (hud.Sees("btnBuilding"), hud.Sees("btnCancel")));
        }
    }

    [Fact]
    public void AwayFromTheCityTheBackKeyLeadsHomeAndBadgesFollowTheirButtons()
    {
        using var player = Play(City.AtLevel(8));
        var hud = player.In(UIView.MainHud);
        GameContext.NotificationModel.CreateNotification(GameContext.ContractorsModel.GetContractors().First(static c => !c.IsHidden), force: true);
        player.Wait(seconds: 1);
        Assert.True(hud.Sees("grpAlertShipwreck"));

        // Going to the map twice without a pause must count as once: a single Escape further down
        // has to lead back to the city.
        MainHUDControl.Current!.GoToMap();
        MainHUDControl.Current.GoToMap();
        player.Wait(seconds: 1);
        player.Picture("hud-map");
        // The badge disappears along with the building button although its notification still
        // exists, and comes back with the city.
        Assert.Equal((true, false, false), (hud.Sees("btnHome"), hud.Sees("btnBuilding"), hud.Sees("grpAlertShipwreck")));

        player.Escape();
        Assert.Equal(("CITY", true), (hud.State, hud.Sees("grpAlertShipwreck")));
    }

    /// <summary>
    /// Zooming leaves the camera with the ship. Moving it by key, drag or glide ends the following,
    /// and so does pressing another button.
    /// </summary>
    [Theory]
    [InlineData("nothing", true)]
    [InlineData("the wheel", true)]
    [InlineData("an arrow key", false)]
    [InlineData("a drag", false)]
    [InlineData("a button", false)]
    [InlineData("a glide", false)]
    public void TheLighthouseLeadsToAShipThatComesInAndStaysWithHerUntilThePlayerLooksElsewhere(string meanwhile, bool stays)
    {
        using var player = Play(City.AtLevel(8));
        var hud = player.In(UIView.MainHud);
        var ship = GameContext.VesselsModel.Ships.First(static ship => ship.State == ShipState.AtDocks);
        Assert.False(hud.Sees("btnLighthouse"));

        var woods = GameContext.MapModel.GetLocations(ObjectType.Upgradeable).OfType<UpgradeableModel>().First(static source => !source.IsHidden);
        // The lighthouse is needed only when a ship comes in, so one is sent out first. The wait
        // then skips all but the last ten seconds of her travel time.
        new UpgradeableSendShipCommand(ship, woods, ship.Capacity, 1).Execute();
        player.Wait(seconds: ship.TravelTime - 10);
        player.WaitFor(() => ship.State == ShipState.ToDocks);
        player.Wait(seconds: 4);
        player.Picture("hud-lighthouse");
        var city = GameContext.CityScreen!;
        // Moves the camera away, so that being near the ship afterwards can only come from the
        // lighthouse.
        city.SetCameraToPosition(0, 0, 1);
        // A double click leads to her as well.
        player.TapOn(hud.Control("btnLighthouse"), times: 2);
        player.Wait(seconds: 1);
        // She is still sailing and the camera follows her, hence a wider limit here than the 50 at
        // the end.
        Assert.InRange(Distance(), 0, 100);

        // The case "nothing" matches no branch and leaves the camera undisturbed.
        switch (meanwhile)
        {
            case "the wheel":
                player.Wheel(player.At(300, 500), 5);
                break;
            case "an arrow key":
                player.SendKey(GKeyCode.Right, down: true);
                player.Wait(seconds: 0.3);
                player.SendKey(GKeyCode.Right, down: false);
                break;
            case "a drag":
                player.Drag(player.At(900, 500), right: -300, down: 0);
                break;
            case "a button":
                player.Press("btnSettings");
                player.Escape();
                break;
            case "a glide":
                city.SetCameraOnDocks();
                break;
        }
        player.Wait(seconds: 1);
        // Taken a second after the interruption, so that a drag or glide has come to rest before
        // the position is remembered.
        var left = (city.CameraX, city.CameraY);
        player.WaitFor(() => ship.State == ShipState.AtDocks);

        // Either the camera ends beside the ship and has moved since, or it is away from her and
        // exactly where the player left it. Checking both rules out a camera that is near her by
        // chance.
        Assert.Equal((stays, !stays), (Distance() < 50, left == (city.CameraX, city.CameraY)));
        Assert.False(hud.Sees("btnLighthouse"));

        // Reads ship and camera anew at each call, as both move.
        double Distance() => double.Hypot(ship.IsoX - city.CameraX, ship.IsoY - city.CameraY);
    }

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(1024, 768)]
    public void WhatHarbourAndSeaBothHaveStandsInTheSamePlace(int width, int height)
    {
        using var player = Play(City.AtLevel(30).OnDay(19).OnScreen(width, height));
        var hud = player.In(UIView.MainHud);
        // The places are read now, while the harbour is still shown. ToDictionary runs at once, so
        // the change to the map cannot alter them.
        var inHarbour = hud.Controller.View!.ComponentsMap!
            .Where(control => control.Value is Button && hud.Sees(control.Key)).ToDictionary(static button => button.Key, button => hud.Control(button.Key).Place);

        player.GoToMap();

        var both = inHarbour.Keys.Where(hud.Sees).ToList();
        // Without a button known to be in both, the check below would pass on an empty list.
        Assert.Contains("btnFriends", both);
        Assert.All(both, id => Assert.Equal(inHarbour[id], hud.Control(id).Place));
    }

    [Fact]
    public void OfShipsThatWaitOutsideTheLighthouseSaysWhy()
    {
        const int Teaspoon = 1, Ships = 16;
        // Adds the 16 ships one after the other to a city that has none. They are more than the
        // berths hold, so the lighthouse button is there without any ship being sent out.
        using var player = Play(Enumerable.Repeat(Teaspoon, Ships).Aggregate(City.AtLevel(30).WithoutShips(), static (city, ship) => city.WithShip(ship)).WithEveryShipInService());

        player.In(UIView.MainHud).Press("btnLighthouse");

        player.Picture("hud-lighthouse-waiting");
        Assert.Equal(player.Says(TextHint.NoFreeBerth), player.In(UIView.TextHint).TextOf("lblText"));
    }
}
