/*
 * Checks the building blocks that windows share: lifetime handling, countdowns, rows, stars, token
 * bars and signs on the map. Two small classes at the end use these helpers the way a real window
 * or row does, and report what reaches them through a list or a signal. Time moves only through
 * PassSeconds, so a countdown can be followed second by second.
 */
using Ostrel.Game.Windows;

namespace Ostrel.Game.Tests;

public sealed class SharedPieceTests : HeadlessUi
{
    private const string OneLabel = """
        Group
         width 200
         height 40
          Label
           id lblTime
           style textBody
        """;

    /// <summary>
    /// The window starts a timer, a ticker, a tween and a countdown when it gets its data. After
    /// closing, the only entry may be its own disposal. New data must not start anything again, and
    /// 200 seconds would be enough for either countdown to report its end.
    /// </summary>
    [Fact]
    public void WhatAWindowBeginsEndsWithIt()
    {
        var view = AddView("clockWindow", OneLabel).Map<ClockWindow>();
        var window = (ClockWindow)Show(view, UILayerType.Window, Time.Timestamp + 100);
        PassSeconds(1);
        // Distinct, because the ticker and the tween report many times within the second.
        Assert.Equal(["tick", "trigger", "tween"], window.Calls.Distinct().Order());

        window.Calls.Clear();
        window.Close();
        window.SetData(Time.Timestamp + 5);
        PassSeconds(200);
        Assert.Equal(["disposed"], window.Calls);
    }

    /// <summary>
    /// The window expects an int. A string must not throw but leave it without data and log an
    /// error.
    /// </summary>
    [Fact]
    public void DataOfAnotherTypeIsAnError()
    {
        var window = (ClockWindow)Show(AddView("clockWindow", OneLabel).Map<ClockWindow>(), UILayerType.Window, "noon");

        Assert.False(window.HasData);
        Assert.Contains(Logged, static entry => entry.Level == LogLevel.Error);
    }

    /// <summary>
    /// Texts are written only when they change: 3661 seconds read 1h 1m for two seconds and then 1h
    /// 0m. From 48 hours up only days are shown, with the one in progress counted, so 172803 gives
    /// 3 d until the clock goes on at 47:59:59. An end that has already passed writes 0s and does
    /// not report that it is over.
    /// </summary>
    [Theory]
    [InlineData(CountdownStyle.Units, 3, "3s|2s|1s|0s|over")]
    [InlineData(CountdownStyle.Units, 3661, "1h 1m|1h 0m")]
    [InlineData(CountdownStyle.Units, 90001, "1d 1h|1d 0h")]
    [InlineData(CountdownStyle.Clock, 2, "00:00:02|00:00:01|00:00:00|over")]
    [InlineData(CountdownStyle.Clock, 172803, "3 d|47:59:59|47:59:58")]
    [InlineData(CountdownStyle.Units, 172801, "3 d|1d 23h")]
    [InlineData(CountdownStyle.Units, -5, "0s")]
    public void ACountdownWritesEachTextOnce(CountdownStyle style, int seconds, string expected)
    {
        List<string> written = [];
        using var countdown = new Countdown(time => written.Add(time.ToString()));
        countdown.Start(Time.Timestamp + seconds, () => written.Add("over"), style);

        // Twenty quarter seconds make five seconds, and several of them fall into each second,
        // which would show up a text written twice.
        for (var i = 0; i < 20; i++)
            PassSeconds(0.25);

        Assert.Equal(expected, string.Join('|', written));
    }

    [Fact]
    public void ARowLeavesTheTimeOfItsLastItemBehindAndAShortListStandsInTheMiddle()
    {
        AddView("clockRow", OneLabel);
        using var list = new ListControl(GameContext.UIFactory)
        {
            Width = 600,
            Height = 40,
            ModelRenderer = "clockRow",
            RendererPositions = [new Position { X = 0, Y = 0 }, new Position { X = 200, Y = 0 }, new Position { X = 400, Y = 0 }],
            CenterItems = true,
            ControlSignal = new UISignal1<object?>(),
        };
        List<object?> over = [];
        list.ControlSignal.Add(over.Add);
        var now = Time.Timestamp;

        // Three items fill the three positions. The single item that follows takes the middle one,
        // at 200.
        list.Show<ClockRow>([now + 2, now + 3, now + 4]);
        Assert.Equal(0, list.RendererPool[0].View.X);
        list.Show<ClockRow>([now + 5]);
        Assert.Equal(200, list.RendererPool[0].View.X);
        for (var i = 0; i < 6; i++)
            PassSeconds(1);

        // The ends at 2, 3 and 4 seconds belonged to items no longer shown, so only the new item
        // may report. Six seconds are enough for all of them.
        Assert.Equal([now + 5], over);
    }

    [Fact]
    public void StarsAreMadeHiddenAndKeepTheirSizeWhenDrawnAgain()
    {
        using var view = GameContext.UIFactory.GenerateView("shipUpgradeMenu_2");
        var group = view.Find<Group>("grpStars")!;
        var stars = new Stars(view, scale: 0.5);

        // Drawing five stars and then three shows that surplus stars are hidden and that the scale
        // is not applied a second time, which would halve the width of 20 again. The stars stand
        // 22 apart.
        stars.Show(1, 5);
        stars.Show(2, 3).Fill(1, StarsFil.GreenStar);

        var shown = Images(group).Where(static star => star.Visible).ToArray();
        Assert.Equal([StarsFil.YellowStar, StarsFil.YellowStar, StarsFil.GreenStar], shown.Select(static star => star.TextureIndex));
        Assert.Equal([(20, -23), (20, -1), (20, 21)], shown.Select(static star => (star.Width, star.LayoutData!.Horizontal)));
    }

    [Fact]
    public void TokensShowWhatIsDoneNextAndPossibleAndPulseOnAStep()
    {
        using var view = GameContext.UIFactory.GenerateView("shipTokenUpgradeMenu");
        var group = view.Find<Group>("grpTax")!;
        var bar = new TokenProgressBarFill(group, 5);
        // The group holds its tokens in reverse order, so they are turned round to count from the
        // first.
        var tokens = Images(group).Reverse().ToArray();

        // With 2 done and 4 possible the tokens read done, done, next, possible and out of reach.
        // The first update only draws. The step to 3 makes the token just gained, index 2, pulse.
        bar.Update(2, 4);
        PassSeconds(0.2);
        Assert.Equal([0, 0, 1, 3, 2], tokens.Select(static token => token.TextureIndex));
        Assert.DoesNotContain(tokens, static token => token.AnimationData.ScaleX > 1);
        bar.Update(3, 4);
        PassSeconds(0.2);
        Assert.Equal(2, Array.FindIndex(tokens, static token => token.AnimationData.ScaleX > 1));
    }

    /// <summary>
    /// Size follows the zoom relative to 2, the largest of the scene: 1.5 gives 150 of 200. It does
    /// not fall below 60, although 0.5 alone would give 50. The words are still shown at 1.5 and
    /// gone at 1.2.
    /// </summary>
    [Theory]
    [InlineData(2, 200, 24)]
    [InlineData(1.5, 150, 18)]
    [InlineData(1.2, 120, null)]
    [InlineData(0.5, 60, null)]
    public void ASignShrinksWithTheMapAndLosesItsWords(double zoom, double width, int? letters)
    {
        var map = new FakeScreen();
        var window = UI.ShowView(AddView("sign", OneLabel.Replace("Group\n", "Group\n id grpSign\n")).Map<BaseViewController>(), UILayerType.MainHud)!;
        var trait = window.AddTrait(new ScaleWithMap(map));
        // The window is already open when the trait joins, so the test itself has it look up its
        // components and read the camera.
        trait.GetComponents();
        trait.UpdateCamera();

        // A first zoom makes sure that the next is reckoned from the original size and not from
        // one already scaled.
        map.LookAt(0, 0, 1.9);
        map.LookAt(0, 0, zoom);

        var label = Get<Label>(window, "lblTime");
        Assert.Equal((width, letters), (Get<Group>(window, "grpSign").Width, label.Visible ? label.TextFormat!.Size : null));
    }

    /// <summary>
    /// Works only for groups that hold nothing but images, since any other child fails the cast.
    /// </summary>
    private static IEnumerable<MultiTextureImage> Images(Group group) =>
        Enumerable.Range(0, group.NumChildren).Select(index => (MultiTextureImage)group.GetChildAt(index)!);

    private sealed class ClockWindow : Window<int>, IDisposable
    {
        [Component] private Label lblTime = null!;

        public List<string> Calls { get; } = [];

        public void Dispose() => Calls.Add("disposed");

        protected override void Begin(int endTime)
        {
            // Handing itself over as something it owns lets the window record in Calls when its
            // belongings are disposed of.
            Own(this);
            MapTrigger(() => Calls.Add("trigger"), 1, repeat: true);
            MapTicker(_ => Calls.Add("tick"));
            MapTween(GTween.Create(this)).Prop<ClockWindow>(static _ => 0, static (window, _) => window.Calls.Add("tween"), 1, 500);
            CountdownOf(lblTime).Start(endTime, () => Calls.Add("over"));
        }
    }

    private sealed class ClockRow : Row<int>
    {
        [Component] private Label lblTime = null!;

        /// <summary>
        /// Draw runs again when the row is reused. It starts the countdown of the same label anew,
        /// so the end of the former item is not told.
        /// </summary>
        protected override void Draw(int endTime) => CountdownOf(lblTime).Start(endTime, () => Tell(endTime));
    }
}
