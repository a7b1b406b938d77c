/*
 * Plays whole games through a simulated pointer and keyboard and checks that slipped clicks,
 * drags, double clicks, a lost pointer, Escape and held arrow keys end as they should. A story
 * builds a city with Play, drives the player it gets back, and then compares what that player sees
 * with the state in BaseScreen.CurrentScreen and GameContext. CurrentScreen is another object
 * after the way to the map, so a story that goes there reads it afterwards. ShownAfter and Find
 * serve one theory together: Find leads a new game to the thing to be tapped, and ShownAfter taps
 * it and lists what is shown.
 */
using Ostrel.Game.Scenes;
using Ostrel.Game.Windows;

namespace Ostrel.Tests;

/// <summary>Whatever a hand does with mouse and keys, the game takes it as it was meant.</summary>
public sealed class ClumsyHandStories : ShipStory
{
    private const int Woodpecker = 261;

    /// <summary>
    /// A row is a slip, written as right and down: 14 straight to the right, or 10 to the left and
    /// 14 down, which is about 17 in all. The same slip has to pass for a click on a building, a
    /// ship, a button and a place on the map.
    /// </summary>
    [Theory]
    [InlineData(14, 0)]
    [InlineData(-10, 14)]
    public void AClickMaySlip(double right, double down)
    {
        using var player = Play(City.AtLevel(8).OnScreen(1280, 720));
        var slip = new GPoint(right, down);

        player.TapOn(player.Building("sawmill"), slip: slip);
        Assert.True(player.Sees(UIView.BuildingMenu));
        player.Escape();
        player.TapOn(player.Ship(), slip: slip);
        Assert.True(player.Sees(UIView.ShipContextMenu));
        // Aims 95 % of the way across the button, so that a slip to the right can end beyond its
        // edge. The next step needs the map, so it also shows that this click counted.
        player.TapOn(player.Control("btnMap").Near(0.95, 0.5), slip: slip);
        player.TapOn(player.PlaceOnMap(ObjectType.Upgradeable, Woodpecker), slip: slip);
        Assert.True(player.Sees(UIView.UpgradeableSendShip2));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ADragThatBeginsOnASignMovesTheSceneAndPressesNothing(bool isAtSea)
    {
        using var player = Play(City.AtLevel(6));
        if (isAtSea)
            player.GoToMap();
        var sign = isAtSea
            ? player.Sign(player.PlaceOf(ObjectType.Upgradeable, Woodpecker)).Control("btnInteraction")
            : player.In(UIView.DecorationRenovationInfo).Control("btnRenovate");
        var window = isAtSea ? UIView.UpgradeableSendShip2 : UIView.DecorationRenovation;
        // The place is kept from before the drag. sign.Place is asked again afterwards, and the
        // difference is how far the sign went with the scene.
        var (scene, place) = (BaseScreen.CurrentScreen!, sign.Place);

        player.Drag(sign, right: 150, down: 60);
        player.Wait(seconds: 1);
        // Less than 2 off in each direction will do: a way of 151.5 and 59 passes, one of 152 does
        // not. The second of waiting comes first, so a scene that slid on after the release would
        // be caught here too.
        Assert.Equal((150.0, 60.0), (sign.Place.X - place.X, sign.Place.Y - place.Y), (way, moved) =>
            Math.Abs(way.Item1 - moved.Item1) < 2 && Math.Abs(way.Item2 - moved.Item2) < 2);
        Assert.False(player.Sees(window));
        var zoom = scene.CameraZoom;
        // The pointer is over the sign while the wheel turns. A sign that kept the wheel to itself
        // would leave CameraZoom as it was.
        player.Wheel(sign, 2);
        player.Wait(seconds: 1);
        Assert.True(scene.CameraZoom > zoom);

        // Shows that the sign can be pressed at all. Without this, the missing window after the
        // drag would prove nothing, as a dead sign would pass as well.
        player.TapOn(sign, slip: new GPoint(3, -2));
        Assert.True(player.Sees(window));
    }

    /// <summary>
    /// There is no row for a sign in the city, because onSign is only looked at when isAtSea is
    /// true.
    /// </summary>
    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void AClickCountsWhileTheViewGlides(bool isAtSea, bool onSign)
    {
        using var player = Play(City.AtLevel(6));
        if (isAtSea)
            player.GoToMap();
        var place = player.PlaceOf(ObjectType.Upgradeable, Woodpecker);
        var target = !isAtSea ? player.Building("sawmill") : onSign ? player.Sign(place).Control("btnInteraction") : player.PlaceOnMap(place);
        target.BringIntoView();
        var scene = BaseScreen.CurrentScreen!;

        scene.GlideTo(scene.CameraX + 300, scene.CameraY, seconds: 1);
        player.Frame(400);
        // The aim is fixed as a point of the screen in the middle of the glide. The view moves on
        // under the resting pointer, so the target is no longer quite there at the release, and
        // the click must still be the target's.
        var (x, aim) = (scene.CameraX, target.Place);
        player.PickUp(player.At(aim.X, aim.Y));
        player.Frame(80);
        player.LetGo();

        // Guards the story itself: the view must have moved by more than 20 between press and
        // release, or the click would have been one on a scene at rest.
        Assert.True(scene.CameraX > x + 20);
        Assert.True(player.Sees(isAtSea ? UIView.UpgradeableSendShip2 : UIView.BuildingMenu));
    }

    [Theory]
    [InlineData("a yes to a price")]
    [InlineData("goods over their workshop")]
    [InlineData("goods over a bakery")]
    [InlineData("a building")]
    [InlineData("an island")]
    [InlineData("a building in hand")]
    [InlineData("the town")]
    public void WhatAPlayerHoldsWhenAnotherProgramTakesHimStaysWhereItIsAndIsNotClicked(string held)
    {
        const int Sawmill = 3, Bakery = 16, Wheat = 42, Salt = 43;
        using var player = Play(City.AtLevel(14).WithBuilding(Sawmill, 2).WithBuilding(Bakery, 1)
            .With(Material.Gem, 100).With(Material.Fish, 500).With(Wheat, 100).With(Salt, 100));
        switch (held)
        {
            case "a yes to a price":
                // A yes takes the gems out of the model. If the press on btnOk were counted as a
                // click, Everything would show fewer gems afterwards.
                GemPurchase.Ask("A story", "story", static () => 10, static gems => GameContext.MaterialModel.AddMaterialPlayer(Material.Gem, -gems));
                player.PickUp(player.In(GameContext.PlayerModel.GemPaymentConfirmID).Control("btnOk"));
                break;
            case "goods over their workshop":
                PickUpIn(Sawmill, () => player.Control("btnInputMaterial"), player.Building(Sawmill));
                break;
            case "goods over a bakery":
                PickUpIn(Bakery, () => player.Control("btnProduce"), player.Building(Bakery));
                break;
            case "a building":
                player.PickUp(player.Building(Sawmill));
                break;
            case "an island":
                player.GoToMap();
                player.PickUp(player.PlaceOnMap(ObjectType.Upgradeable, Woodpecker));
                break;
            case "a building in hand":
                PickUpIn(Sawmill, () => player.Building(Sawmill), player.At(700, 400));
                break;
            // The town itself is dragged, from (600, 300) to (700, 400), and stays in the hand.
            default:
                player.PickUp(player.At(600, 300));
                player.CarryTo(player.At(700, 400));
                break;
        }
        // Taken with the button still down and after the carrying. What must stay is therefore the
        // place to which a thing has been dragged, not the one it came from.
        var before = Everything();

        player.TurnAway();
        // The pointer goes on to a point where nothing was put down. A drag that was still alive
        // would follow it there and change the camera or the sawmill's place.
        player.Hover(player.At(800, 450));
        player.Wait(seconds: 1);

        Assert.Equal(before, Everything());

        // The thing to pick up comes as a function, because its control may only exist once the
        // tap has opened the building's menu. It is asked for after the two seconds of waiting.
        void PickUpIn(int building, Func<Spot> what, Spot onto)
        {
            player.TapOn(player.Building(building));
            player.Wait(seconds: 2);
            player.PickUp(what());
            player.CarryTo(onto);
        }

        // Puts all that a stray click or drag could change here into one string: amounts, camera,
        // the sawmill's place and the ids of the open views. One comparison then also catches a
        // window that opened or closed.
        string Everything()
        {
            var (scene, sawmill) = (BaseScreen.CurrentScreen!, player.BuildingModel(Sawmill));
            return string.Join(' ', player.Amount(Material.Gem), player.Amount(Material.Fish), player.Amount(Wheat), scene.CameraX, scene.CameraY, sawmill.IsoX, sawmill.IsoY)
                + string.Concat(player.Views.Select(static shown => " " + shown.Id));
        }
    }

    [Fact]
    public void ADoubleClickBuysOneShip()
    {
        using var player = Play(Rich(level: 12));
        var shop = OpenShop(player);
        var price = ((ShipDTO)shop.Items("lstShopShips")[WetSock - 1]!).MaterialPrice[0].Amount;

        player.TapOn(Offer(shop, WetSock).Control("btnBuy"), times: 2);

        // Plenty less one price is left. Had both clicks bought, two prices would be gone and
        // there would be a ship more.
        Assert.Equal((2, Plenty - (double)price), (OwnShips.Count, player.Amount(Material.Coin)));
    }

    [Theory]
    [InlineData(100)]
    [InlineData(450)]
    public void ADoubleClickLeadsToTheSeaAndNotBackAgain(double pause)
    {
        using var player = Play(City.AtLevel(8));

        // The second click comes after a short or a long pause, so it may fall on the city or on a
        // screen that has already changed. Either way the game must end on the map.
        player.TapOn(player.Control("btnMap"), times: 2, pause: pause);

        Assert.IsType<MapScreen>(BaseScreen.CurrentScreen);
    }

    [Fact]
    public void FastClicksOnArrowsAndMinusAllCountAndASwitchTurnsOnce()
    {
        using var player = Play(Rich(level: 12));
        var list = OpenShop(player).Control("lstShopShips").As<ListControl>();
        var page = list.Page;
        player.TapOn(player.Control("btnPrev"), times: 2, pause: 100);
        // Both clicks must turn a page, so the shop has to open with at least two pages before the
        // current one.
        Assert.Equal(page - 2, list.Page);
        player.Escape();

        player.Press("btnSettings");
        var volume = GameContext.GameSettings.MusicVolume;
        player.Press("btnMinusMusic");
        // One press measures the step, so its size need not be known here. If the volume falls
        // from 100 to 90, the step is 10, and three fast clicks more must bring it to 60.
        var step = volume - GameContext.GameSettings.MusicVolume;
        player.TapOn(player.Control("btnMinusMusic"), times: 3, pause: 100);
        Assert.Equal(volume - (4 * step), GameContext.GameSettings.MusicVolume);

        // The switch is the opposite case to the arrows: if the second click counted as well, the
        // list would be shut again.
        player.TapOn(player.Control("btnLanguage"), times: 2, pause: 100);
        Assert.True(player.Sees("lstLanguages"));
    }

    /// <summary>
    /// Each name is played twice in a new game, once with one click and once with two, and both
    /// must leave the same lists behind.
    /// </summary>
    [Theory]
    [InlineData("a ship's depot")]
    [InlineData("the way to the ships")]
    [InlineData("another product")]
    [InlineData("the board's chest")]
    [InlineData("a building's details")]
    [InlineData("the order of the ships")]
    [InlineData("the way back")]
    public void ADoubleClickComesToTheSameAsAClick(string on) => Assert.Equal(ShownAfter(on, clicks: 1), ShownAfter(on, clicks: 2));

    [Fact]
    public void ADoubleClickOnAShipThatIsChosenDoesNotSendIt()
    {
        using var player = Play(City.AtLevel(8));
        player.Visit(ObjectType.Upgradeable, Woodpecker);
        var window = player.In(UIView.UpgradeableSendShip2);
        var ship = window.Items("lstShips").Cast<ShipModel>().ElementAt(1);

        player.TapOn(window.Row("lstShips", 1).Control("btnSelect"), times: 2);

        // The row is found by its ship and not by its number, so the check does not depend on the
        // order of the list. The ship must neither have sailed nor have lost its choice through
        // the second click.
        Assert.Equal((ShipState.AtDocks, MiniFleetRenderer.Selected), (ship.State, window.Row<ShipModel>("lstShips", row => row == ship).States[0]));
    }

    [Fact]
    public void EscapeDoesNotCloseWhatHasOnlyJustComeByItself()
    {
        using var player = Play(City.AtLevel(8));

        GameContext.UI.ShowView(UIView.PaymentDisabled, UILayerType.Alert);
        // The key is sent in the same moment as the view comes, before the player could have seen
        // it. The later Escape does close the view, which shows that only the timing held off the
        // first.
        player.SendKey(GKeyCode.Escape, down: true);
        player.SendKey(GKeyCode.Escape, down: false);
        player.Wait(seconds: 0.2);
        Assert.True(player.Sees(UIView.PaymentDisabled));

        player.Escape();
        Assert.False(player.Sees(UIView.PaymentDisabled));
    }

    [Fact]
    public void EscapeClosesOneThingAtATimeAndNothingInTheFreeHarbour()
    {
        using var player = Play(City.AtLevel(12));
        player.TapOn(player.Ship());
        Assert.True(player.Sees(UIView.ShipContextMenu));
        player.Escape();
        Assert.False(player.Sees(UIView.ShipContextMenu));

        player.GoToMap();
        player.TapOn(player.InScene("an islet", 1140, 1620));
        Assert.True(player.Sees(UIView.TextHint));
        player.Escape();
        Assert.False(player.Sees(UIView.TextHint));
        player.Press("btnFleet");
        player.Escape();
        // One Escape closes the fleet and must stop there. The screen is still the map, and only
        // the next Escape leads to the city.
        Assert.False(player.CanPress("lstShips"));
        Assert.IsType<MapScreen>(BaseScreen.CurrentScreen);
        player.Escape();
        Assert.IsType<CityScreen>(BaseScreen.CurrentScreen);

        // ToList is needed: the query would otherwise run only inside the Assert, after the
        // Escape, and the views would be compared with themselves.
        var views = player.Views.Select(static shown => shown.Id).ToList();
        player.Escape();
        Assert.Equal(views, player.Views.Select(static shown => shown.Id));
    }

    [Theory]
    [InlineData("city")]
    [InlineData("sea")]
    [InlineData("lagoon")]
    public void HeldArrowKeysMoveTheViewAsFarAsAHandCould(string where)
    {
        using var player = Play(City.AtLevel(12).OnDay(19));
        if (where == "sea")
            player.GoToMap();
        else if (where == "lagoon")
            player.EnterLagoon();
        var scene = BaseScreen.CurrentScreen!;
        // Starts from the middle, so that there is room to move both to the right and down.
        scene.SetCameraToPosition(scene.Width / 2, scene.Height / 2, 0);
        var (x, y) = (scene.CameraX, scene.CameraY);

        player.SendKey(GKeyCode.Right, down: true);
        player.SendKey(GKeyCode.Down, down: true);
        player.Wait(seconds: 0.2);
        // Down is let go after a moment while Right stays held for twenty seconds more, long
        // enough to reach the end of the scene.
        player.SendKey(GKeyCode.Down, down: false);
        player.Wait(seconds: 20);
        var edge = scene.CameraX;
        Assert.True(edge > x && scene.CameraY > y);
        // Pulling the scene to the left would take the camera further to the right. That it stays
        // at edge shows that the keys had already gone as far as a drag can.
        player.Drag(player.At(900, 500), right: -400, down: 0);
        Assert.Equal(edge, scene.CameraX);
        player.SendKey(GKeyCode.Right, down: false);

        // A window that opens under a held key ends it, and gets the next ones.
        player.SendKey(GKeyCode.Left, down: true);
        player.Wait(seconds: 0.1);
        player.Press("btnSettings");
        player.Wait(seconds: 1);
        // Read when the window has been open for a second. No release of Left is ever sent, so a
        // hold that outlived the window's opening would show as a changed CameraX at the end.
        x = scene.CameraX;
        player.PressKey(GKeyCode.Left);
        player.Escape();
        player.Wait(seconds: 1);
        Assert.Equal(x, scene.CameraX);
    }

    private static List<string> ShownAfter(string on, int clicks)
    {
        // The older way to send ships, in a narrow window, where their list comes under the pointer.
        using var player = Play(City.AtLevel(14).WithEveryBerthTaken().OnScreen(1024, 768).WithFeature("new_shipflow", false));
        player.TapOn(Find(player, on), times: clicks, pause: 400);
        player.Wait(seconds: 2);
        // The number of ships in service comes first, followed by the current states of each view
        // that is shown, apart from the main hud. Many controls share a view, so Distinct lets
        // each one speak once.
        return
        [
            $"{ShipsInService.Count} ships",
            .. player.Views.Where(static shown => shown.Id != UIView.MainHud).SelectMany(static shown => ControlTree.Below(Found.RootOf(shown.View), shownOnly: true))
                .Select(static found => found.View).Distinct().SelectMany(static view => view?.CurrentStates ?? []),
        ];
    }

    /// <summary>
    /// Walks to the thing and returns it untapped, because the tap is what the caller wants to
    /// vary. The steps depend on each other: each control is found in what the step before has
    /// opened.
    /// </summary>
    private static Spot Find(GamePlayer player, string what)
    {
        switch (what)
        {
            case "a ship's depot":
                player.GoToMap();
                player.Press("btnFleet");
                return player.In(UIView.FleetOverview2).Row("lstShips", 1).Control("btnDepot");
            case "the way to the ships":
                player.Visit(ObjectType.Upgradeable, Woodpecker);
                return player.Control("btnSendDisabled");
            case "another product":
                player.TapOn(player.Building("sawmill"));
                player.Wait(seconds: 1);
                return player.Control("scrProducts").Near(0.5, 0.7);
            case "the board's chest":
                player.Press("btnBoardContracts");
                return player.In(UIView.BoardContracts).Control("nvChest").Control("btnTooltip");
            case "a building's details":
                player.Press("btnBuilding");
                return player.In(UIView.ShopBuildings).Row("lstShopBuildings", 2).Control("btnDetails");
            case "the order of the ships":
                return OpenShop(player, "btnMyShips").Control("btnCapacity");
            // Takes "the way back" and also any name without a case of its own, so a new row in
            // the theory needs its case here.
            default:
                foreach (var button in (string[])["btnSettings", "btnDeleteAccount", "btnContinue", "btnThree", "btnContinue"])
                    player.Press(button);
                return player.Control("btnBack");
        }
    }
}
