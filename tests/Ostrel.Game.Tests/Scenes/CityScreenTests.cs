/*
 * Checks the camera of CityScreen, meaning dragging, flinging, zooming, gliding and its limits,
 * and what the city draws and hears. The city is opened with OpenCity from the base class, then
 * moved by mouse signals on the stage or by direct calls. Time advances only through the frames a
 * test runs, so movements that take time need a loop of Frame before their result can be read.
 */
using Ostrel.Game.Scenes;

namespace Ostrel.Game.Tests;

public sealed class CityScreenTests : CityTest
{
    [Theory]
    [InlineData(30)]
    [InlineData(60)]
    [InlineData(144)]
    public void AFlungCityRunsOutAtTheSamePlaceAtAnyRate(double rate)
    {
        var city = OpenCity();
        var start = (city.CameraX, city.CameraY);

        // 1,200 pixels a second.
        Stage.OnMouseDown.Dispatch(900, 500);
        // A quarter of a second of dragging: 15 steps of 20 pixels at 60 frames a second, 36 steps
        // at 144. At 30 it is 7 steps, ending at 620, so the distance dragged differs and is
        // subtracted below.
        for (var frame = 1; frame <= rate / 4; frame++)
        {
            Frame(rate);
            Stage.OnMouseMove.Dispatch((int)Math.Round(900 - frame * 1200 / rate), 500, true);
        }
        var dragged = city.CameraX - start.CameraX;
        Stage.OnMouseUp.Dispatch(600, 500);
        // Two seconds are enough for the fling to fade out at any of these rates.
        for (var frame = 0; frame < rate * 2; frame++)
            Frame(rate);

        // 20 pixels in a sixtieth of a second that lose a tenth each: 20 * (0.9 + 0.81 + ...) = 180, less the end of the row.
        Assert.InRange(city.CameraX - start.CameraX - dragged, 172, 181);
        Assert.Equal(start.CameraY, city.CameraY);
    }

    [Fact]
    public void AHandThatRestsBeforeItLetsGoFlingsNothing()
    {
        var city = OpenCity();
        Stage.OnMouseDown.Dispatch(900, 500);
        Stage.OnMouseMove.Dispatch(700, 500, true);
        // Half a second without movement has to wipe out the speed of the jump from 900 to 700.
        for (var frame = 0; frame < 30; frame++)
            Frame();
        var rested = city.CameraX;
        Stage.OnMouseUp.Dispatch(700, 500);
        for (var frame = 0; frame < 30; frame++)
            Frame();
        Assert.Equal(rested, city.CameraX);
    }

    /// <summary>
    /// The limit is the farthest the zoom can go and the band is where it comes to rest, slightly
    /// inside: 0.82 for 0.8 and 1.7 for 1.8.
    /// </summary>
    [Theory]
    [InlineData(-1, 0.8, 0.82)]
    [InlineData(1, 1.8, 1.7)]
    public void TheWheelGlidesToTheEdgeOfTheBandAndTwoFingersComeBackIntoIt(int direction, double limit, double band)
    {
        // Where the world is large enough for the lowest zoom.
        Resize(1280, 720);
        var city = OpenCity();
        var reached = new List<bool>();
        city.OnMaxZoomReached.Add(reached.Add);
        city.OnMinZoomReached.Add(reached.Add);

        for (var notch = 0; notch < 20; notch++)
            Stage.OnMouseWheel.Dispatch(200, 100, direction);
        for (var frame = 0; frame < 60; frame++)
        {
            var before = city.CameraZoom;
            Frame();
            // Multiplying by the direction makes a step positive both ways. A negative result
            // would be a swing back, and one above 0.2 a jump instead of a glide.
            Assert.InRange((city.CameraZoom - before) * direction, 0, 0.2);
        }
        Assert.InRange(city.CameraZoom, band - 0.001, band + 0.001);
        // The wheel stops at the band and so never reports that a limit was reached; only the
        // pinch below does.
        Assert.DoesNotContain(true, reached);

        // A factor of 10 or 0.1 goes far beyond the limit. The zoom is held exactly there at
        // first, then returns to the band during the next second.
        city.Zoom(Math.Pow(10, direction), 0, 200, 100);
        Assert.Equal(limit, city.CameraZoom, 6);
        Assert.Contains(true, reached);
        for (var frame = 0; frame < 60; frame++)
            Frame();
        Assert.InRange(city.CameraZoom, band - 0.021, band + 0.021);
        // The zoom at rest is also what the settings keep.
        Assert.Equal(GameContext.GameSettings.CityScale, city.CameraZoom);
    }

    [Fact]
    public void ThePointUnderThePointerStaysAndTheViewNeverLeavesTheWorld()
    {
        var city = OpenCity();
        city.SetCameraToPosition(2000, 1000, 1.2);
        var before = city.GetIsoPosition(500, 300);
        city.Zoom(1.1, 0, 500, 300);
        var after = city.GetIsoPosition(500, 300);
        Assert.Equal(before.X, after.X, 6);
        Assert.Equal(before.Y, after.Y, 6);

        // Far more than the world measures, so the camera has to stop at the left and the lower
        // edge.
        city.Drag(-100000, 100000);
        Assert.Equal(0, city.GetIsoPosition(0, 0).X, 6);
        Assert.Equal(WorldHeight, city.GetIsoPosition(0, Stage.StageHeight).Y, 6);

        // A window wider than the world at the lowest zoom: the world is enlarged to fill it.
        Resize(6000, 1080);
        city.OnResize();
        // 6000 / 4000 = 1.5, the zoom at which the world just fills the width.
        Assert.Equal(1.5, city.CameraZoom, 6);
        Assert.Equal(0, city.GetIsoPosition(0, 0).X, 6);
        Assert.Equal(WorldWidth, city.GetIsoPosition(6000, 0).X, 6);

        // Even where that takes more than the highest zoom.
        Resize(8000, 1080);
        city.OnResize();
        Assert.Equal(WorldWidth, city.GetIsoPosition(8000, 0).X, 6);
    }

    [Fact]
    public void ASmallWindowSeesTheCityFromFartherAway()
    {
        Resize(1280, 720);
        var city = OpenCity();
        Assert.Equal((0.8, 1.8), (city.MinScale, city.MaxScale));
        // Both limits are multiplied by the device scale, 0.8 * 0.5 = 0.4 and 1.8 * 0.5 = 0.9,
        // once OnResize has been called.
        GameContext.UIFramework.DeviceScale = 0.5;
        city.OnResize();
        Assert.Equal((0.4, 0.9), (city.MinScale, city.MaxScale));
    }

    [Fact]
    public void AGlideArrivesUnlessAHandOrTheLockStopsIt()
    {
        var city = OpenCity();
        var arrived = 0;
        city.TweenCameraToPosition(1500, 900, 1.5, 0.5, onComplete: () => arrived++);
        // The glide takes 0.5 seconds, 30 frames; ten more show that it stays there and reports
        // its arrival only once.
        for (var frame = 0; frame < 40; frame++)
            Frame();
        Assert.Equal((1500, 900, 1.5, 1, false), (city.CameraX, city.CameraY, city.CameraZoom, arrived, city.IsTweening()));

        city.TweenCameraToPosition(2000, 900, 0, 0.5, onComplete: () => arrived++);
        Frame();
        // The drag breaks the glide off after one frame, and a glide broken off does not report an
        // arrival. Under the lock neither a glide of zero seconds nor a drag moves the camera, so
        // it stays close to 1500.
        city.Drag(1, 0);
        city.CameraLock = true;
        city.TweenCameraToPosition(2500, 900, 0, 0, onComplete: () => arrived++);
        city.Drag(500, 0);
        for (var frame = 0; frame < 40; frame++)
            Frame();
        Assert.InRange(city.CameraX, 1500, 1600);
        Assert.Equal(1, arrived);
    }

    [Fact]
    public void OnlyATapOnOpenWaterIsHeard()
    {
        Content["sound/fx/waterClick.mp3"] = [];
        StartSession();
        var city = OpenCity();
        city.SetCameraToPosition(1000, 1000, 1);
        // The textures must have arrived before the requests are counted, or a late one would look
        // like a sound.
        RunUntil(() => GTextureManager.GetTexture("cloud") is not null);
        var requests = RequestCount;

        // The sound is fetched when it is first needed, so a new request means the tap was heard.
        // The volume is turned up first, so that silence cannot be the reason for an unchanged
        // count.
        GameContext.SoundService.SetVolume(1);
        city.TryWaterClick(900, 300);
        // The second tap lies outside the window, left of its edge.
        city.TryWaterClick(-1, 900);
        for (var frame = 0; frame < 20; frame++)
            RunFrame();
        Assert.Equal(requests, RequestCount);

        city.TryWaterClick(900, 900);
        RunUntil(() => RequestCount > requests);
    }

    [Fact]
    public void OnlyWhatTheCameraSeesIsDrawn()
    {
        var city = OpenCity();

        // On the left a tile of land, one of the sea with two patterns of foam on it, and the cloud over all.
        city.SetCameraToPosition(0, 1200, 1);
        // Textures arrive over several frames, so the count of five is awaited: one for land, one
        // for sea, two for foam and one for the cloud.
        RunUntil(() =>
        {
            Frame();
            return Graphics.Frame.QuadCount == 5;
        });

        // Farther up the sea is out of sight.
        city.SetCameraToPosition(0, 0, 1.8);
        Frame();
        // Land and cloud remain. Without clouds it is the land alone, and after Stop nothing is
        // drawn.
        Assert.Equal(2, Graphics.Frame.QuadCount);
        GameContext.GameSettings.Clouds = false;
        Frame();
        Assert.Equal(1, Graphics.Frame.QuadCount);
        city.Stop();
        Frame();
        Assert.Equal(0, Graphics.Frame.QuadCount);
    }
}
