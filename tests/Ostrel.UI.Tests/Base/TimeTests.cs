/*
 * Steps the framework's clock frame by frame and checks what runs off it: timeouts, intervals,
 * next-frame calls, tweens and colour changes. Nothing happens between frames, so each check
 * follows a Frame call that carries the time forward.
 */
namespace Ostrel.UI.Tests;

public sealed class TimeTests : UiTest
{
    [Fact]
    public void TimeoutsAndIntervalsFollowTheFrames()
    {
        var time = Framework.UITime;
        var log = new List<string>();
        var start = time.ElapsedTimeInMs;
        time.SetTimeout(() => log.Add("once"), 100);
        time.SetInterval(() => log.Add("again"), 100);
        time.NextFrame(() =>
        {
            log.Add("next");
            // Asked for during a frame, this waits for the following one, which is why "after" is
            // missing at first.
            time.NextFrame(() => log.Add("after"));
        });
        var cleared = time.SetTimeout(() => log.Add("never"), 50);
        time.ClearTimeout(cleared);

        Frame(40);
        Assert.Equal(["next"], log);
        Frame(40, count: 2);
        Assert.Equal(["next", "after", "once", "again"], log);
        // What it was late by is dropped.
        Frame(70);
        Assert.Equal(4, log.Count);
        Frame(70);
        Assert.Equal("again", log[^1]);
        // Three frames of 40 and two of 70 make 260.
        Assert.Equal(start + 260, time.ElapsedTimeInMs);
    }

    [Fact]
    public void ATweenEndsExactlyAtItsTarget()
    {
        var group = Add(Stage, 10, 10);
        var stops = 0;
        var tween = new UITween(Framework) { Target = group, Property = "alpha" };
        tween.OnStop.Add(() => stops++);

        tween.Start(0, 1000, null);
        // Ignored, because the tween is already running. A quarter of the first run takes alpha
        // from 1 to 0.75.
        tween.Start(5, 10, null);
        Frame(250);
        // An empty frame lets the tween see the time the last one added.
        Frame(0);
        Assert.Equal(0.75, group.Alpha);
        tween.Stop();
        tween.Stop();
        Assert.Equal((1, false), (stops, tween.Running));

        tween.Start(0, 1000, UITween.DefaultUITween);
        Frame(901);
        Frame(0);
        Assert.Equal((0, 2), (group.Alpha, stops));

        tween.Start(0.5, 0, null);
        // A duration of 0 sets the target at once and tells no stop.
        Assert.Equal((0.5, 2), (group.Alpha, stops));
    }

    [Fact]
    public void ColoursAreReadMixedAndTweened()
    {
        Assert.Equal((0xFF8000, 1), (ColorUtils.ParseColorHex("#FF8000"), ColorUtils.ParseAlpha("#FF8000")));
        Assert.Equal(128 / 255.0, ColorUtils.ParseAlpha("0x80FF8000"));
        // Each channel is multiplied and divided by 255: 0x80 * 0x80 gives 0x40, 0x80 * 0 gives 0,
        // and 0xFF * 0x40 gives 0x40.
        Assert.Equal(0x400040, ColorUtils.BlendColors(0x8080FF, 0x800040));

        var group = Add(Stage, 10, 10);
        ColorUtils.TweenColor(group, 0xFF0000, 1, 0);
        Frame(500);
        Assert.InRange(group.Color, 0xFF0101, 0xFFFEFE);
        Frame(600);
        Assert.Equal(0xFF0000, group.Color);
    }
}
