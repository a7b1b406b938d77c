/*
 * Sails, drags and zooms the sea map and checks what is drawn, what takes a click and where the
 * camera stands. Two kinds of coordinates meet here: stage pixels for the pointer and the signs,
 * and the sea's own IsoX and IsoY for places, ships and camera, with GetIsoPosition leading from
 * the first to the second. Ships are launched by the private Send, which runs the command without
 * a window and returns the id, path and travel time that the later checks need. Ship views are
 * fetched again by id after time has passed or the game was restarted.
 */
using System.Text.Json.Nodes;
using Ostrel.Game.Scenes;
using Ostrel.Game.Windows;

namespace Ostrel.Tests;

/// <summary>The sea itself: its camera, its ships and its clouds.</summary>
public sealed class SeaStories : Story
{
    private const int Woodpecker = 261, PennyCay = 262, Mountain = 264, Toolbox = 265, Watchtower = 1333;

    /// <summary>
    /// Read anew at each use, so that after a restart it gives the present screen. A story has to
    /// go to the map before using it.
    /// </summary>
    private static MapScreen Map => GameContext.MapScreen!;

    [Fact]
    public void TheSeaOpensAtTheHomePortAndThenWhereThePlayerLeftIt()
    {
        using var player = Play(City.AtLevel(20).OnScreen(1920, 1080).OnDay(14, hour: 23.9)
            .Edit(static city => city["owned"]!["settings"] = new JsonObject { ["mapScale"] = 1000 }));
        player.GoToMap();
        Assert.Equal((1125, 1225), (Map.CameraX, Map.CameraY));
        // Besides the opening size, one smaller and one larger window are tried; the name must be
        // readable in all three.
        foreach (var (width, height) in ((int, int)[])[(1920, 1080), (1024, 768), (3840, 2160)])
        {
            player.Resize(width, height);
            player.Picture($"sea-{width}");
            var (place, sign) = (player.PlaceOf(ObjectType.Upgradeable, Woodpecker), player.Sign(player.PlaceOf(ObjectType.Upgradeable, Woodpecker)));
            Assert.True(sign.Sees("lblText"));
            // The sign's place is turned from pixels into sea coordinates, so the limit of 150
            // means the same distance at all three sizes.
            var (x, y) = Map.GetIsoPosition(sign.Place.X, sign.Place.Y);
            Assert.InRange(double.Hypot(x - place.IsoX, y - place.IsoY), 0, 150);
        }

        player.Resize(1920, 1080);
        player.Wheel(player.At(960, 540), -5);
        player.Drag(player.At(300, 500), right: 500, down: 100);
        // Lets the movement after the wheel and the drag die down, or the noted position would not
        // be the final one.
        player.Wait(seconds: 2);
        var left = (Map.CameraX, Map.CameraY, Map.CameraZoom);
        // A festival begins, and a ship looks for a place.
        player.Wait(minutes: 10);
        player.Press("btnHome");
        player.GoToMap(OwnShips[0]);
        player.Wait(seconds: 2);
        Assert.Equal(left, (Map.CameraX, Map.CameraY, Map.CameraZoom));

        player.QuitAndStartAgain();
        player.GoToMap();
        player.Wait(seconds: 2);
        // A restart forgets the position and opens at the home port again, but the chosen zoom is
        // kept.
        Assert.Equal((1125, 1225), (Map.CameraX, Map.CameraY));
        Assert.Equal(left.CameraZoom, Map.CameraZoom, tolerance: 0.001);
    }

    /// <summary>
    /// The window reaches its new size in forty steps. On the way to 1920 by 1080, step 20 makes it
    /// 1600 by 900. The product is taken before the division by 40, so whole numbers still end
    /// exactly on the target.
    /// </summary>
    [Theory]
    [InlineData(-20, 1920, 1080)]
    [InlineData(-20, 3840, 2160)]
    [InlineData(-1, 1024, 576)]
    public void AChosenZoomStaysInAWindowOfAnotherSize(int notches, int width, int height)
    {
        using var player = Play(City.AtLevel(12).OnScreen(1280, 720));
        player.GoToMap();
        player.Wheel(player.At(640, 360), notches);
        player.Wait(seconds: 2);
        // Noted before the resizing. It must hold afterwards unless the new window's MinScale is
        // larger, and then that limit counts, also after the restart below.
        var chosen = Map.CameraZoom;
        // Dragged by its corner.
        for (var step = 1; step <= 40; step++)
            player.Resize(1280 + (width - 1280) * step / 40, 720 + (height - 720) * step / 40);
        player.Wait(seconds: 1);
        Assert.Equal(Math.Max(chosen, Map.MinScale), Map.CameraZoom, tolerance: 0.03);

        player.KillAndStartAgain();
        player.GoToMap();
        Assert.Equal(Math.Max(chosen, Map.MinScale), Map.CameraZoom, tolerance: 0.03);
    }

    [Fact]
    public void AWindowWiderThanTheSeaLeavesNoCityWithoutNames()
    {
        using var player = Play(City.AtLevel(20).OnScreen(3440, 1440).Edit(static city => city["owned"]!["settings"] = new JsonObject { ["mapScale"] = 1075 }));
        player.GoToMap();
        player.Picture("sea-wide");
        Assert.True(player.Sign(player.PlaceOf(ObjectType.Upgradeable, Woodpecker)).Sees("lblText"));
    }

    /// <summary>
    /// The scale is saved in thousandths, so 1100 is shown as 1.1. Values out of range are brought
    /// back into it: 5000 becomes 1.8, and 1 becomes 0.82 in this window.
    /// </summary>
    [Theory]
    [InlineData(1, 1100, 1.1)]
    [InlineData(10, 5000, 1.8)]
    [InlineData(20, 1, 0.8 + 0.02)]
    [InlineData(35, 1, 0.8 + 0.02)]
    public void NobodyGetsLostInTheCloudsAtAnyZoom(int level, int saved, double shown)
    {
        using var player = Play(City.AtLevel(level).OnScreen(1920, 1080).Edit(city => city["owned"]!["settings"] = new JsonObject { ["mapScale"] = saved }));
        player.GoToMap();
        // Both the camera and the settings must hold the corrected zoom, and the comparison is
        // exact, without a tolerance.
        Assert.Equal((shown, shown, 1125, 1225), (Map.CameraZoom, GameContext.GameSettings.MapScale, Map.CameraX, Map.CameraY));
        player.Picture($"sea{level}");

        // Eight drags in a row push the camera against the edge on that side. Each is centred on
        // the window: for 700 to the right it runs from x 610 to 1310, so the pointer stays
        // inside.
        foreach (var (right, down) in ((int, int)[])[(700, 400), (-700, 400), (-700, -400), (700, -400), (700, 0), (0, -400)])
        {
            for (var drag = 0; drag < 8; drag++)
                player.Drag(player.At(960 - right / 2, 540 - down / 2), right, down);
            player.Wait(seconds: 2);
            player.Picture($"corner{level}_{right}_{down}");
            // The stage's two opposite corners in sea coordinates frame what is visible, and at
            // least one island has to lie within.
            var (from, to) = (Map.GetIsoPosition(0, 0), Map.GetIsoPosition(Map.StageWidth, Map.StageHeight));
            Assert.Contains(player.Isles, place => place.IsoX > from.X && place.IsoX < to.X && place.IsoY > from.Y && place.IsoY < to.Y);
        }
    }

    [Fact]
    public void AShipIsWhereTheClockSaysAlsoAfterARestart()
    {
        using var player = Play(City.AtLevel(14));
        player.GoToMap();
        // The travel time covers the way out and back, which is why half of it marks the arrival
        // below.
        var (id, path, time) = Send(player, PennyCay, GameContext.VesselsModel.Ships[0]);
        Map.SetCameraToPosition(1750, 1250, 0);

        for (var eighth = 1; eighth <= 7; eighth++)
        {
            player.Wait(seconds: time / 8.0);
            // Restarting before the checks of this round lets rounds 6 and 7 look at a ship
            // restored from the save. The new map screen needs its camera set again.
            if (eighth == 6)
            {
                player.KillAndStartAgain();
                player.GoToMap();
                Map.SetCameraToPosition(1750, 1250, 0);
            }
            player.Frame();
            var ship = Map.GetShip(id)!;
            // Runs from 0 at departure through 1 at the destination to 2 at home. After six
            // eighths it is about 1.5, and 1 - |1 - 1.5| puts the ship at 0.5 of the path, halfway
            // back.
            var share = (GameContext.SynchronizedTime.TimestampInMs / 1000 - ship.Model.SentTimestamp) / (time / 2.0);
            Assert.Equal(share < 1 ? ShipMapState.ToDestination : ShipMapState.ToCity, ship.State);
            Assert.Equal(path.FromCityX.Calculate(1 - Math.Abs(1 - share)), ship.IsoX, tolerance: 1);
            // The place lies to the right, which is a heading of 90 degrees.
            Assert.Equal(share < 1, ship.RotationZ is > 0 and < 180);
            player.Picture($"voyage{eighth}");
        }
        // Long after the return the map must have let go of the ship's view.
        player.Wait(hours: 24);
        Assert.Null(Map.GetShip(id));
    }

    [Fact]
    public void ShipsThatLeaveOneAfterAnotherSailSideBySideAndEachTakesItsClicks()
    {
        using var player = Play(City.AtLevel(35));
        player.GoToMap();
        var time = 0;
        // The second ship sails to another place, so the convoy mixes two routes. The time kept
        // for the quarters is that of the last ship sent.
        foreach (var (index, ship) in OwnShips.Index())
        {
            time = Send(player, index == 1 ? Toolbox : PennyCay, ship).Time;
            player.Wait(seconds: 1);
        }
        for (var quarter = 1; quarter <= 3; quarter++)
        {
            player.Wait(seconds: time / 4.0);
            var views = OwnShips.ConvertAll(static ship => Map.GetShip(ship.ObjectId)!);
            // The ships have to be on the screen before Under can find them.
            Map.SetCameraToPosition(views[0].IsoX, views[0].IsoY, 0);
            player.Picture($"convoy{quarter}");
            foreach (var view in views)
            {
                Assert.Same(view, player.Under(view.IsoX, view.IsoY));
                // The gap downwards counts double: two ships 13 apart in IsoY alone are 26 apart
                // here and just pass. A ship is not measured against itself.
                Assert.All(views, other => Assert.True(other == view || double.Hypot(other.IsoX - view.IsoX, 2 * (other.IsoY - view.IsoY)) > 25));
            }
        }
    }

    [Fact]
    public void OnlyTheShipInFocusIsLargeAndTheCameraLooksForIt()
    {
        using var player = Play(City.AtLevel(14));
        player.GoToMap();
        var vessels = GameContext.VesselsModel;
        // The tuple is evaluated from left to right, so the first ship leaves before the second.
        // The third stays in the harbour.
        var (first, second, atHome) = (Send(player, Mountain, vessels.Ships[0]).Id, Send(player, PennyCay, vessels.Ships[1]).Id, vessels.Ships[2].ObjectId);
        player.Wait(seconds: 5);
        Map.SetCameraToPosition(0, 300, 0);

        // A ship at home is not on the sea, so giving her the focus must not set the camera
        // moving.
        vessels.SetFocusOnShip(atHome);
        Assert.False(Map.IsTweening());
        vessels.SetFocusOnShip(first);
        player.Wait(seconds: 0.6);
        // The focus changes 0.6 seconds after the first ship got it, so her enlargement has to be
        // undone as well as the second one's begun.
        vessels.SetFocusOnShip(second);
        player.Wait(seconds: 2);

        Assert.Equal((1.5, 3), (Map.GetShip(first)!.Scale, Map.GetShip(second)!.Scale));
        // The camera stands near the first ship's IsoX even though the second has the focus by
        // now.
        Assert.Equal(Map.GetShip(first)!.IsoX, Map.CameraX, tolerance: 60);
        Assert.Equal((false, true), (player.PlaceOf(ObjectType.Upgradeable, Mountain).DrawPath, player.PlaceOf(ObjectType.Upgradeable, PennyCay).DrawPath));
        player.Picture("focus");
    }

    [Fact]
    public void TheCloudsOfAnOutpostLiftForGoodEvenUnderThePointer()
    {
        using var player = Play(City.AtLevel(2).WithOpen(ObjectType.Outpost, Watchtower));
        player.GoToMap();
        var outpost = (OutpostModel)player.PlaceOf(ObjectType.Outpost, Watchtower);
        player.LookAt(outpost);
        player.Picture("fog0");
        // The pointer rests on the sign's button while the clouds lift, so the sign must close
        // even when it is hovered.
        player.Hover(player.Sign(outpost).Control("btnInteraction"));
        // Round the island that a ship is to find the sea is open.
        Assert.Null(player.Under(2200, 1280));
        // 300 further to the right the fog still answers; the same point is asked again once the
        // outpost is finished.
        Assert.IsType<FogModel>(player.Under(2500, 1280));

        player.Finish(outpost);
        // Three steps of 0.35 seconds give the clouds a little over a second to disappear.
        for (var step = 1; step <= 3; step++)
        {
            player.Wait(seconds: 0.35);
            player.Picture($"fog{step}");
        }

        Assert.False(player.Sign(outpost).IsOpen);
        Assert.Null(player.Under(2500, 1280));
        // This island is revealed by the outpost, so it needs both an open sign and its own click.
        var appeared = player.PlaceOf(ObjectType.Upgradeable, PennyCay);
        Assert.True(player.Sign(appeared).IsOpen);
        Assert.Same(appeared, player.Under(appeared));
    }

    [Theory]
    [InlineData("outpost", 1338, Festival.GullCount, false)]
    [InlineData("contractor", 698, Festival.OpeningDay, true)]
    public void AnEventTakesItsIslandsAndSignsAlongWhenItEnds(string kind, int defId, int festival, bool isDone)
    {
        using var player = Play(City.AtLevel(8).OnLastDayOf(festival, hour: 23));
        player.GoToMap();
        var place = GameContext.MapModel.GetMapLocation(kind, defId)!;
        // Finishes as many stages as it takes to be done. Where isDone is false, an open place is
        // left as it is, so both states are tried at the event's end.
        while (place.Done != isDone)
            player.Finish(place);
        Assert.Same(place, player.Under(place));

        player.Wait(hours: 3);

        Assert.False(player.Sign(place).IsOpen);
        // Something else may lie at that point afterwards, so the check is that it is not the
        // place, rather than that it is null.
        Assert.NotSame(place, player.Under(place));
    }

    [Theory]
    [InlineData("contractor", 652)]
    [InlineData("outpost", 1333)]
    public void AnIslandThatWantsNothingMoreStaysOnTheMapWithoutASign(string kind, int defId)
    {
        using var player = Play(City.AtLevel(8));
        player.GoToMap();
        var place = GameContext.MapModel.GetMapLocation(kind, defId)!;

        // Done and drawn are separate from having a sign: the island remains, and a tap on it
        // gives its name and its completed text on two lines.
        Assert.Equal((true, true, false), (place.Done, LocationKind.IsDrawn(place), player.Sign(place).IsOpen));
        player.TapOn(player.PlaceOnMap(place));
        player.Picture($"sea-answer-{defId}");
        Assert.Equal($"{player.Says(place.NameLoc!)}\n{player.Says(place.CompletedLoc!)}", player.In(UIView.TextHint).TextOf("lblText"));
    }

    [Fact]
    public void FogThatNobodyClearsAnyMorePromisesNothing()
    {
        using var player = Play(City.AtLevel(41));
        player.GoToMap();
        var fog = GameContext.OutpostsModel.GetFog().Find(static square => square.Key == "1_9")!;

        player.TapOn(player.InScene("fog", fog.IsoX, fog.IsoY));

        player.Picture("sea-answer-last-fog");
        // The answer has two wordings, and either is accepted.
        string[] answers = [player.Says("SEA_FOG_END"), player.Says("SEA_FOG_END_2")];
        Assert.Contains(player.In(UIView.TextHint).TextOf("lblText"), answers);
    }

    [Fact]
    public void CloudsIsletsAndShipsAnswerAClickToo()
    {
        using var player = Play(City.AtLevel(14));
        player.GoToMap();
        var ship = GameContext.VesselsModel.Ships[0];
        Send(player, PennyCay, ship);
        var view = Map.GetShip(ship.ObjectId)!;
        // Her sails stand before the harbour that she leaves.
        Assert.Same(view, player.Under(view.IsoX, view.IsoY - 30));
        // Gives the ship time to move off before the sea around her is clicked.
        player.Wait(seconds: 20);

        // An answer may come in up to three wordings: SEA_FOG, SEA_FOG_2 or SEA_FOG_3.
        string[] wordings = ["", "_2", "_3"];
        // The ship's position is read when the array is built and she sails on, so she is tapped
        // first, before the waiting for the other answers.
        foreach (var (x, y, answer) in ((double, double, string)[])[(view.IsoX, view.IsoY, ship.NameLoc!), (1140, 1620, "SEA_ISLET"), (1152, 1920, "SEA_FOG")])
        {
            player.TapOn(player.InScene(answer, x, y));
            player.Picture($"sea-answer-{x:0}");
            var said = player.In(UIView.TextHint).TextOf("lblText")!;
            Assert.Contains(wordings, wording => said.StartsWith(player.Says(answer + wording), StringComparison.Ordinal));
        }
    }

    [Fact]
    public void APlaceStillTakesTapsWhenItsPictureAndAllCloudsAreMissing()
    {
        using var player = Play(City.AtLevel(6));
        // The expected messages are named before the textures go, since they can appear as soon as
        // the map misses them.
        player.Tolerate("Missing texture woodpecker_isle");
        player.Tolerate("has no cloud");
        Devari2D.GTextureManager.GetTexture("mapGround1Default_woodpecker_isle")!.Dispose();
        Devari2D.GTextureManager.GetTexture("mapFog1_cloud_1")!.Dispose();
        // The textures are already disposed here, so the map has to cope without them when the
        // theme changes.
        Map.SwapTheme();

        player.Visit(ObjectType.Upgradeable, 261);

        Assert.True(player.Sees(UIView.UpgradeableSendShip2));
    }

    [Fact]
    public void AShipWithoutItsModelStillComesHome()
    {
        using var player = Play(City.AtLevel(14).Tolerating("lost_at_sea"));
        var ship = GameContext.VesselsModel.Ships[0];
        // Set before the map is opened, so that the map meets the unknown model name when it first
        // draws this ship.
        typeof(ShipDefinition).GetProperty(nameof(ShipDefinition.ModelNameMap))!.SetValue(ship.Definition, "lost_at_sea");
        player.GoToMap();
        var (_, _, time) = Send(player, PennyCay, ship);

        // The thirty steps add up to one and a half travel times plus a minute, enough for the
        // whole voyage. For a time of 600 that is 30 times 32, or 960 seconds.
        for (var step = 0; step < 30; step++)
            player.Wait(seconds: time / 20.0 + 2);

        Assert.Equal(ShipState.AtDocks, ship.State);
    }

    /// <summary>
    /// Fills the hold completely. The path and travel time are read after Execute, since they
    /// belong to the voyage that the command starts; callers wait by that time in seconds.
    /// </summary>
    private static (int Id, MapLocationPath Path, int Time) Send(GamePlayer player, int source, ShipModel ship)
    {
        new UpgradeableSendShipCommand(ship, (UpgradeableModel)player.PlaceOf(ObjectType.Upgradeable, source), ship.Capacity, 0).Execute();
        return (ship.ObjectId, ship.GetPath()!, ship.TravelTime);
    }
}
