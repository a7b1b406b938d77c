/*
 * Taps barrels, boats, cargo, ships and buildings in the harbour and checks that each tap has its
 * effect once and on the right thing. Most stories let game time pass until something can be
 * tapped, tap it through the player, often in a flurry, and compare amounts and open views with
 * the models. Two of them listen to SharedDispatcher.InteractableClicked instead, to learn which
 * objects the game took as tapped. Where the way there is not the subject, commands and screen
 * methods are called directly.
 */
using Ostrel.Game.Windows;

namespace Ostrel.Tests;

/// <summary>Taps on what floats in the harbour.</summary>
public sealed class HarbourTapStories : Story
{
    private const int PebbleIsle = 263;

    /// <summary>As fast as the frames come.</summary>
    private const int Flurry = 6;

    private static VesselsModel Fleet => GameContext.VesselsModel;

    [Fact]
    public void ABarrelPaysOnceAndItsGainRisesAndGoes()
    {
        using var player = Play(City.AtLevel(6));
        var barrel = player.Barrel(ObjectType.Barrel);
        player.Wait(seconds: BarrelModel.AppearTime);
        var before = Wealth(player);

        player.TapOn(barrel, Flurry);

        // What a barrel holds is not known beforehand, so the amount is read from the view's own
        // data. Single also shows that six taps brought up one gain and not six.
        var gain = Assert.IsType<OneResourceChangeData>(Assert.Single(GameContext.UI.AllControllersFor(UIView.CollectResourceAndXp)).Data);
        Assert.Equal(before + gain.Amount, Wealth(player));
        Assert.Equal(["+" + Utils.FormatNumber(gain.Amount)], player.In(UIView.CollectResourceAndXp).Texts);
        player.Wait(seconds: CollectResourceAndXp.RiseTime);
        Assert.False(player.Sees(UIView.CollectResourceAndXp));
    }

    [Fact]
    public void TheBubblesOfTheSpecialBarrelsDoWhatTheirBarrelsDo()
    {
        // The barrel of a film comes at the beginning of every fourth hour.
        using var player = Play(City.AtLevel(6).AsTester().OnDay(12, hour: 8));
        player.WaitFor(() => player.Sees(UIView.VideoRewardBarrel) && player.Sees(UIView.OfferwallBarrel), seconds: 120);
        player.Hover(player.Barrel(ObjectType.VideoRewardBarrel));
        player.Wait(seconds: BarrelModel.AppearTime);
        player.Picture("barrels");
        var before = Wealth(player);

        player.TapOn(player.In(UIView.VideoRewardBarrel).Control("btnVideo"), Flurry);
        // The first tap of the flurry must take the bubble away at once; the reward is checked
        // only after its hint has come.
        Assert.False(player.Sees(UIView.VideoRewardBarrel));
        player.WaitFor(() => player.Sees(UIView.TextHint));
        Assert.Equal(player.Says(TextHint.VideoRewardBarrelWatched), player.In(UIView.TextHint).TextOf("lblText"));
        Assert.Equal(before + ((OneResourceChangeData)player.In(UIView.CollectResourceAndXp).Controller.Data!).Amount, Wealth(player));

        // The later taps of the flurry may have met a ship behind the bubble, and opened its menu.
        player.TapOn(player.OpenWater());
        player.Hover(player.Barrel(ObjectType.OfferwallBarrel));
        player.In(UIView.OfferwallBarrel).Press("btnOfferwall");
        Assert.Equal(1, GameContext.UI.CountViews(UIView.ProductPurchase));
    }

    [Theory]
    [InlineData("catch")]
    [InlineData("boat")]
    [InlineData("snore")]
    public void TheCatchIsTakenOnceAndTheBoatGoesOutAgain(string tapped)
    {
        using var player = Play(City.AtLevel(3).With(Material.Fish, 0));
        var boat = Fleet.GetBoats()[0];
        // The time for the way out, all turns at sea and the way home: 3 turns of 10 with a way of
        // 5 would make 3 × 10 + 2 × 5 = 40. Only then is there a catch to ask for.
        player.Wait(seconds: boat.TurnsCount * boat.TurnTime + 2 * BoatModel.OneWayTime);
        var fish = Fleet.GetBoatCargoByObjectId(boat.ObjectId)!;
        player.Hover(player.Thing(fish));
        Assert.Equal([$"{fish.ToCollect} / {fish.ToCollect}"], player.In(UIView.TooltipBoatCargo).Texts);
        player.Picture("catch");

        player.TapOn(tapped == "snore" ? player.In(UIView.BoatIdleInfo, boat).Control("btnZZZ") : player.Thing(tapped == "boat" ? boat : fish), Flurry);

        // The story began without fish, so the amount equals the catch only if it was paid exactly
        // once. The boat must be on its way again as well.
        Assert.Equal((fish.ToCollect, false), (player.Amount(Material.Fish), boat.IsIdle));
        Assert.False(player.In(UIView.BoatIdleInfo, boat).IsOpen || player.Sees(UIView.TooltipBoatCargo) || player.Sees(UIView.TextHint));
        // Now the boat is away, and a tap on it brings one of several sayings. Any of them will
        // do.
        player.Wait(seconds: BoatModel.OneWayTime);
        player.TapOn(player.Thing(boat));
        Assert.Contains(player.In(UIView.TextHint).TextOf("lblText"), TextHint.FrustratedFisherman.Select(code => player.Says(code)));
    }

    [Fact]
    public void ABoatThatComesHomeUnderTheRestingPointerSaysThatItIsIdle()
    {
        using var player = Play(City.AtLevel(3));
        var boat = Fleet.GetBoats()[0];
        // The pointer is put on the boat before it is idle and does not move again. The tooltip
        // must therefore come from the change in the boat, and the snore only when the pointer
        // leaves.
        player.Hover(player.Thing(boat));
        player.WaitFor(() => boat.IsIdle);

        player.Picture("boat-under-pointer");
        Assert.True(player.In(UIView.TooltipBoatCargo, boat).IsOpen);
        player.Hover(player.OpenWater());
        Assert.True(player.In(UIView.BoatIdleInfo, boat).IsOpen);
    }

    [Fact]
    public void ATapOnASnoreWakesTheFishermanAndNotWhatLiesBehindIt()
    {
        using var player = Play(City.AtLevel(3));
        var boat = Fleet.GetBoats()[0];
        player.Wait(seconds: boat.TurnsCount * boat.TurnTime + 2 * BoatModel.OneWayTime);
        var fish = Fleet.GetBoatCargoByObjectId(boat.ObjectId)!;
        List<object> tapped = [];
        GameContext.SharedDispatcher.InteractableClicked.Add(tapped.Add);

        player.TapOn(player.In(UIView.BoatIdleInfo, boat).Control("btnZZZ"));

        // The order counts: first the boat, then its catch. Anything behind the snore that took
        // the tap too would be a third entry.
        Assert.Equal([boat, fish], tapped);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ACargoIsUnloadedOnceByItsCrateOrByItsShip(bool onShip)
    {
        using var player = Play(City.AtLevel(8).With(Material.Stone, 0));
        var quarry = (UpgradeableModel)GameContext.MapModel.GetLocation(PebbleIsle, ObjectType.Upgradeable)!;
        var ship = Fleet.Ships[0];
        new UpgradeableSendShipCommand(ship, quarry, ship.Capacity, quarry.Sailors).Execute();
        // Load and xp are noted while the cargo is still aboard. xp is already the sum expected
        // after unloading, and stone began at 0, so a second payment would break either figure.
        var (load, xp) = (ship.Cargo!.MaterialAmount, GameContext.PlayerModel.Xp + ship.Cargo.ToChangeData().TotalXp);
        GameContext.Control.City!.HandleUp(ship);
        string[] wordings = ["", "_2", "_3"];
        Assert.Contains(player.In(UIView.TextHint).TextOf("lblText"), wordings.Select(wording => player.Says(TextHint.ShipSailingAway + wording)));
        player.Wait(seconds: ship.TravelTime);
        player.WaitFor(() => ship.State == ShipState.AtDocks);
        player.Wait(seconds: 2);

        // The crate gets the whole flurry and must pay once. The ship gets a single tap, which has
        // to unload her and open her menu as well.
        player.TapOn(onShip ? player.Ship(ship.ObjectId) : player.Thing(ship.Cargo!), onShip ? 1 : Flurry);

        player.Picture("unloaded");
        Assert.Equal((load, xp), (player.Amount(Material.Stone), GameContext.PlayerModel.Xp));
        Assert.True(!onShip || player.In(UIView.ShipContextMenu, ship).IsOpen);
        player.WaitForServer();
        player.CheckSaving();
    }

    [Fact]
    public void ADragIsNoTapAndNeitherIsAPressOnOneThingAndAReleaseOnAnother()
    {
        using var player = Play(City.AtLevel(8));
        List<object> tapped = [];
        GameContext.SharedDispatcher.InteractableClicked.Add(tapped.Add);
        player.Drag(player.In(UIView.BoatIdleInfo).Control("btnZZZ"), right: 60, down: 20);
        player.Wheel(player.Building("townhall"), 3);
        player.Wait(seconds: 1);

        // The scene moves with the pointer, so the release is on the same building.
        player.Drag(player.Building("townhall"), right: 60, down: 20);
        // With the camera locked the scene no longer follows the pointer, so this release really
        // does fall on another building than the press.
        GameContext.CityScreen!.CameraLock = true;
        player.Drag(player.Building("townhall"), onto: player.Building("sawmill"));
        GameContext.CityScreen.CameraLock = false;
        Assert.Empty(tapped);

        // A plain tap is reported, so the empty list above was not due to a listener that hears
        // nothing.
        player.TapOn(player.Building("townhall"));
        Assert.Equal([player.BuildingModel("townhall")], tapped);
    }

    [Fact]
    public void ABuildingThatIsLetGoOverAButtonDoesNotStickToThePointer()
    {
        using var player = Play(City.AtLevel(8));
        var (city, house) = (CityScreenUIControl.Current!, player.BuildingModel("house"));
        var home = (house.TileX, house.TileY);
        city.StartBuildingPlacement(house);

        player.Drag(player.Thing(house), onto: player.Control("btnSettings"));
        var dropped = (house.TileX, house.TileY);
        // Moves the pointer away after the release. A house that still hung on it would leave the
        // tile noted in dropped.
        player.Hover(player.OpenWater());

        Assert.NotEqual(home, dropped);
        Assert.Equal((dropped, false), ((house.TileX, house.TileY), GameContext.CityScreen!.CameraLock));
        // Leaving for the map with the placement unconfirmed gives it up: the house stands on its
        // old tile again and the city is no longer building.
        GameContext.ModelsController.GoToMapNoShip();
        Assert.Equal((home, false), ((house.TileX, house.TileY), city.IsBuilding));
    }

    [Fact]
    public void OneMenuIsOpenAtATimeAndOpenWaterClosesIt()
    {
        using var player = Play(City.AtLevel(8));
        var city = CityScreenUIControl.Current!;
        var (first, second) = (Fleet.Ships[0], Fleet.Ships[1]);

        player.TapOn(player.Ship(first.ObjectId));
        // Her menu is already open, so asking for it again gives null and no second one. The tap
        // on the other ship then has to replace it.
        Assert.Null(city.ShowContextMenu(first));
        city.HandleUp(second);
        Assert.Equal([second], player.Views.Where(shown => shown.Id.IsCoveringScreen).Select(shown => shown.Target));

        player.Wait(seconds: 1);
        player.TapOn(player.OpenWater());
        Assert.False(player.Sees(UIView.ShipContextMenu));
    }

    /// <summary>
    /// A row is the menu's rectangle and the way the camera must go, in screen units. The fourth
    /// menu ends at 1800 and 1000; moving by 30 and 70 leaves 150 free to the right and below. The
    /// last is too tall for that at both ends: its top comes to 30, while its lower edge keeps the
    /// 150.
    /// </summary>
    [Theory]
    [InlineData(500, 300, 200, 100, 0, 0)]
    [InlineData(100, 300, 200, 100, -50, 0)]
    [InlineData(100, -81, 1700, 100, 30, -185)]
    [InlineData(1600, 900, 200, 100, 30, 70)]
    [InlineData(500, -20, 200, 900, 0, -50)]
    public void TheCameraBringsAMenuClearOfTheEdgesAndFirstOfAllItsButtons(double x, double y, double width, double height, double right, double down)
    {
        using var player = Play(City.AtLevel(1).OnScreen(1920, 1080));
        var scene = GameContext.CityScreen!;
        scene.SetCameraToPosition(1900, 1000, 1.25);

        CityScreenUIControl.Current!.TweenCameraToShowContextMenu(new UIRectangle(x, y, width, height));
        player.Wait(seconds: 0.5);

        // The camera counts in units of the scene, so a way on the screen is divided by the zoom:
        // -50 at 1.25 is -40, which makes 1860.
        Assert.Equal((1900 + right / 1.25, 1000 + down / 1.25), (Math.Round(scene.CameraX), Math.Round(scene.CameraY)));
    }

    [Fact]
    public void EveryShipInPortHasHerButtonsOnTheScreen()
    {
        using var player = Play(City.AtLevel(40).WithEveryBerthTaken());
        foreach (var ship in Fleet.Ships.Where(static ship => ship is { State: ShipState.AtDocks, IsSubscription: false }))
        {
            player.TapOn(player.Ship(ship.ObjectId));
            player.Wait(seconds: 1);
            Assert.True(player.In(UIView.ShipContextMenu).CanPress("btnSail"));
            // Each menu is closed and the view given a second to settle, so that the next ship is
            // tapped with nothing over her.
            player.Escape();
            player.Wait(seconds: 1);
        }
    }

    /// <summary>
    /// Adds up all materials and the xp, so that a gain can be checked without knowing its kind:
    /// 500 before and a gain of 20 must give 520. It suits a change of one kind only, as a loss and
    /// an equal gain would cancel out.
    /// </summary>
    private static double Wealth(GamePlayer player) =>
        GameContext.Definitions.GetAll<Definition>(ObjectType.Material).Sum(material => player.Amount(material.DefId)) + GameContext.PlayerModel.Xp;
}
