/*
 * Checks where taps, drags and long presses on the sea map lead, and that they do nothing where
 * they should not. The tests move the camera to bring a place under a chosen point of the screen,
 * act through the player and then ask which windows are seen. Positions come in two systems,
 * screen points and map points, and GetIsoPosition turns the first into the second. The Windows
 * table gives the expected view for each kind of place in both ship flows.
 */
using Ostrel.Game.Scenes;

namespace Ostrel.Tests;

/// <summary>What a tap on the sea map leads to.</summary>
public sealed class TapStories : Story
{
    private const int Woodpecker = 261, Pebble = 263, Lighthouse = 10, HarvestCart = 4, CellarDoor = 1337;

    /// <summary>
    /// The names are compared exactly with the view's ModelName, so uneven spellings such as "_2"
    /// or a small "t" in "shiptreasure" matter. OlderIsModal picks the layer expected in the older
    /// flow. The newer names lack their "mini_fleet/" prefix, which the test adds.
    /// </summary>
    private static readonly (ObjectType Kind, string Older, bool OlderIsModal, string Newer)[] Windows =
    [
        (ObjectType.Contractor, "contractorSendShip", true, "contractorSendShip2"),
        (ObjectType.Crossroad, "crossroad", true, "crossroad"),
        (ObjectType.Dealer, "dealerSendShip2", true, "dealerSendShip2"),
        (ObjectType.EndlessContractor, "endlessContractorSendShip_2", true, "endlessContractorSendShip2"),
        (ObjectType.GlobalContractor, "globalContractorSendShip", true, "globalContractorSendShip2"),
        (ObjectType.Marketplace, "marketplace", true, "marketplaceSendShip2"),
        (ObjectType.Supplier, "supplierSendShip", true, "supplierSendShip2"),
        (ObjectType.Outpost, "outpostSendShip", false, "outpostSendShip2"),
        (ObjectType.Refresheable, "refresheableSendShip", false, "refresheableSendShip2"),
        (ObjectType.Shiptreasure, "shipTreasureSendShip", false, "shiptreasureSendShip2"),
        (ObjectType.Shipwreck, "shipwreckSendShip", false, "shipwreckSendShip2"),
        (ObjectType.Upgradeable, "upgradeableSendShip", false, "upgradeableSendShip2"),
        (ObjectType.SocialContractor, "socialContractorSendShip", false, "socialContractorSendShip2"),
    ];

    /// <summary>
    /// The hint needs a low level and no voyages: 15 still shows it and 16 does not, and at level
    /// 12 ten voyages are enough to drop it.
    /// </summary>
    [Theory]
    [InlineData(1, 0, true)]
    [InlineData(15, 0, true)]
    [InlineData(16, 0, false)]
    [InlineData(12, 10, false)]
    public void TheHomeIslandLeadsBackToTheHarbourAndABeginnerIsToldToPickAnother(int level, int voyages, bool withHint)
    {
        // The id of the achievement, not to be confused with the parameter voyages, which is how
        // far it has come.
        const int Voyages = 3;
        using var player = Play(City.AtLevel(level).WithAchievement(Voyages, voyages));

        player.GoToMap();
        Assert.Equal(withHint, player.Sees(UIView.SelectDestinationHint));
        // Visiting any other place puts the hint away, and it must not return after the window is
        // closed.
        player.Visit(ObjectType.Upgradeable, Woodpecker);
        player.Escape();
        Assert.False(player.Sees(UIView.SelectDestinationHint));
        player.Visit(ObjectType.Hometown);

        Assert.IsType<CityScreen>(BaseScreen.CurrentScreen);
        Assert.False(player.Sees(UIView.SelectDestinationHint) || player.Sees(UIView.HometownMapInfo));
    }

    [Fact]
    public void ADoubleClickThatClosesAWindowDoesNotOpenTheIslandUnderIt()
    {
        using var player = Play(City.AtLevel(12));
        player.Visit(ObjectType.Upgradeable, Woodpecker);
        var close = player.In(UIView.UpgradeableSendShip2).Control("btnClose");
        var (map, under) = ((MapScreen)BaseScreen.CurrentScreen!, player.PlaceOf(ObjectType.Upgradeable, Pebble));
        var point = map.GetIsoPosition(close.Place.X, close.Place.Y);
        // Shifts the map until Pebble lies just under the close button, so that the second tap of
        // the double click would hit it.
        map.SetCameraToPosition(map.CameraX + under.IsoX - point.X, map.CameraY + under.IsoY - point.Y, 0);
        player.Wait(seconds: 1);

        player.TapOn(close, times: 2);

        Assert.False(player.Sees(UIView.UpgradeableSendShip2));
    }

    [Fact]
    public void AClickFindsWhatIsSeen()
    {
        using var player = Play(City.AtLevel(12));
        // Coming to the map with a ship opens her card, whose cross is tested first.
        player.GoToMap(GameContext.VesselsModel.Ships[0]);
        var (map, wood) = (GameContext.MapScreen!, player.PlaceOf(ObjectType.Upgradeable, Woodpecker));

        // The cross sticks out of its card, over an island.
        var cross = player.In(UIView.SendShipInfo).Control("btnClose");
        Bring(wood.IsoX, wood.IsoY, under: cross.Place);
        player.TapOn(cross);
        Assert.Equal((false, false), (player.Sees(UIView.SendShipInfo), player.Sees(UIView.UpgradeableSendShip2)));

        // A pin that has faded behind a button of the display reaches out above it.
        var (sign, button) = (player.Sign(wood).Control("btnInteraction"), player.Control("btnFleet").Place);
        var pin = map.GetIsoPosition(sign.Place.X, sign.Place.Y);
        // The pin goes 30 above the button and the tap 60 above it: past the button, but still on
        // the part of the faded pin that sticks out.
        Bring(pin.X, pin.Y, under: new GPoint(button.X, button.Y - 30));
        player.TapOn(player.At(button.X, button.Y - 60));
        Assert.False(player.Sees(UIView.UpgradeableSendShip2));

        player.LookAt(wood, near: true);
        player.Wait(seconds: 1);
        // The counterpart to the two cases above: text and beaches that are plainly seen must open
        // the island. Each window is closed again, so the next spot is not covered.
        foreach (var spot in (Spot[])[player.Sign(wood).Control("lblText"), player.InScene("the beach", 1540, 1500), player.InScene("the other beach", 1305, 1490)])
        {
            player.TapOn(spot);
            Assert.True(player.Sees(UIView.UpgradeableSendShip2), spot.ToString());
            player.Escape();
            player.Wait(seconds: 1);
        }

        // Moves the camera by the distance between the wanted map point and the one now under the
        // given screen point. If x is 1200 and the point shows 1000, the camera moves by 200. The
        // wait lets the view settle before the next tap.
        void Bring(double x, double y, GPoint under)
        {
            var point = map.GetIsoPosition(under.X, under.Y);
            map.SetCameraToPosition(map.CameraX + x - point.X, map.CameraY + y - point.Y, 0);
            player.Wait(seconds: 1);
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void EveryKindOfPlaceOpensItsWindowByItsIslandAndByItsSign(bool newFlow)
    {
        // Level, lighthouse, outpost and day are chosen so that each kind in the Windows table can
        // be found on the map.
        using var player = Play(City.AtLevel(22).WithBuilding(Lighthouse, 1).WithOpen(ObjectType.Outpost, CellarDoor).OnDay(4).WithFeature("new_shipflow", newFlow));
        player.Finish(GameContext.OutpostsModel.GetOutpost(CellarDoor)!);
        // A shipwreck is not there from the start, so the test waits for one before it walks
        // through the table.
        player.WaitFor(() => GameContext.MapModel.GetLocations(ObjectType.Shipwreck).Count > 0, seconds: 400);
        player.GoToMap();

        foreach (var (kind, older, olderIsModal, newer) in Windows)
        {
            var place = player.PlaceOf(kind);
            var expected = newFlow ? ("mini_fleet/" + newer, UILayerType.MiniFleet) : (older, olderIsModal ? UILayerType.Window : UILayerType.LastWorldLayer);
            player.LookAt(place);
            // Island and sign are tapped in turn and must open the same window. It is hidden after
            // each tap, or it would lie over the next spot.
            foreach (var spot in (Spot[])[player.PlaceOnMap(place), player.Sign(place).Control("btnInteraction")])
            {
                player.TapOn(spot);
                var window = player.Views.First();
                Assert.Equal(expected, (window.Id.ModelName, window.Layer.LayerType));
                GameContext.UI.Hide(window.Id);
            }
        }
    }

    [Fact]
    public void ADragIsNoTapAndClosesTheWindowBesideAPlace()
    {
        using var player = Play(City.AtLevel(6).WithFeature("new_shipflow", false));
        player.GoToMap();

        // The drag begins on the island itself, where a mere press and release would have opened
        // it.
        player.Drag(player.PlaceOnMap(ObjectType.Upgradeable, Woodpecker), right: -80, down: -40);
        Assert.False(player.Sees(UIView.UpgradeableSendShip));

        player.Visit(ObjectType.Upgradeable, Pebble);
        Assert.True(player.Sees(UIView.UpgradeableSendShip));
        player.Drag(player.At(4, GameContext.NativeStage.StageHeight / 2), right: 40, down: 0);
        Assert.False(player.Sees(UIView.UpgradeableSendShip));

        player.Visit(ObjectType.Upgradeable, Pebble);
        // Both places share one view, so this one check shows that Pebble's window has closed and
        // that Woodpecker's has not opened in its stead.
        player.Drag(player.Sign(player.PlaceOf(ObjectType.Upgradeable, Woodpecker)).Control("btnInteraction"), right: 40, down: 0);
        Assert.False(player.Sees(UIView.UpgradeableSendShip));
    }

    [Fact]
    public void APressThatOutlastsTheMapOpensNothingOverTheCity()
    {
        using var player = Play(City.AtLevel(6));
        player.GoToMap();

        // The press begins on the map, Escape leads back to the city, and only then is it
        // released. The release must not count as a tap on the island.
        player.PickUp(player.PlaceOnMap(ObjectType.Upgradeable, Woodpecker));
        player.Escape();
        player.LetGo();

        Assert.IsType<CityScreen>(BaseScreen.CurrentScreen);
        Assert.False(player.Sees(UIView.UpgradeableSendShip2));
    }

    [Fact]
    public void ALockedPlaceOnlySaysSoUntilItsHourHasCome()
    {
        using var player = Play(City.AtLevel(12).OnDay(15, hour: 1));

        var dealer = player.Visit(ObjectType.Dealer, HarvestCart);
        // Case is ignored because the hint may write the text in other capitals than the
        // dictionary.
        Assert.Contains(player.Says("SPTL071"), player.In(UIView.TextHint).Texts, StringComparer.InvariantCultureIgnoreCase);
        Assert.False(player.Sees(UIView.DealerSendShip2));

        // UnlockTime is a point in time, so the wait is what remains of it, with two seconds to
        // spare.
        player.Wait(seconds: dealer.UnlockTime - GameContext.SynchronizedTime.Timestamp + 2);
        player.Visit(ObjectType.Dealer, HarvestCart);
        Assert.True(player.Sees(UIView.DealerSendShip2));
    }

    [Fact]
    public void TheEditorsPlaceFollowsThePointerAndGoesAtATap()
    {
        using var player = Play(City.AtLevel(20).AsTester());
        player.GoToMap();
        var map = GameContext.MapScreen!;

        map.StartLocationPlacement();
        var place = player.PlaceOf(ObjectType.MapEditorLocation);
        player.TapOn(player.InScene("open water", 1100, 1560));
        // The tap has set the place down, so moving the pointer away afterwards must not take it
        // along. The ranges below allow 2 either way for rounding between screen and map.
        player.Hover(player.At(300, 300));
        Assert.InRange(place.IsoX, 1098, 1102);
        Assert.InRange(place.IsoY, 1558, 1562);

        // With this setting on, a tap removes the place instead of opening its information.
        GameContext.GameSettings.LocationRemove = true;
        player.TapOn(player.PlaceOnMap(place));
        Assert.False(player.Sees(UIView.MapEditorLocationMapInfo));
        Assert.IsNotType<MapEditorLocationModel>(player.Under(place));
    }
}
