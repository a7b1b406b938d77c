/*
 * Drives a scroller 300 units wide over content 1300 wide, with pointer, wheel and frame time
 * simulated by the test. The constructor builds the scroller and its content and writes four of
 * its signals into one list of events, so tests can check their order as well as their number.
 * Dragging is off until a test turns it on, and so is the wheel, which answers to either
 * MouseWheelEnabled or DragEnabled. ScrollPosition is the place clamped to the content;
 * WildScrollPosition also shows a pull beyond an end.
 */
using Devari2D;

namespace Ostrel.UI.Tests;

public sealed class ScrollerTests : UiTest
{
    private readonly Scroller _scroller;
    private readonly UIGroup _content;
    /// <summary>
    /// Names of the signals in the order they came; tests clear it when only what follows matters.
    /// </summary>
    private readonly List<string> _events = [];

    public ScrollerTests()
    {
        _scroller = new Scroller(Factory) { Width = 300, Height = 100, DragTolerance = 15, ScrollStep = 80, MouseWheelSteps = 1 };
        _scroller.OnScrollStarted.Add(() => _events.Add("started"));
        _scroller.OnScrollEnded.Add(() => _events.Add("ended"));
        _scroller.OnPageChanged.Add(() => _events.Add("page"));
        _scroller.OnScrollPositionChanged.Add(() => _events.Add("position"));
        Stage.AddChild(_scroller);
        _content = Add(_scroller, 1300, 100);
        Frame();
    }

    [Fact]
    public void ThePositionStaysInsideTheContent()
    {
        _scroller.PageWidth = 300;
        // The content is 1300 wide and the scroller 300, which leaves 1000 to scroll.
        Assert.Equal(1000, _scroller.MaxScrollPosition);

        _scroller.ScrollPosition = 2000;
        // 2000 is clamped to 1000. With pages of 300 that is 3.33 pages, and the begun page
        // counts, hence page 4. The page is announced before the position.
        Assert.Equal((1000, 4, -1000), (_scroller.ScrollPosition, _scroller.Page, _content.LocalToGlobal(default).X));
        Assert.Equal(["page", "position"], _events);

        _content.Width = 700;
        // Narrower content lowers the limit to 700 - 300 = 400 and pulls the position back with
        // it.
        Assert.Equal((400, 400), (_scroller.MaxScrollPosition, _scroller.ScrollPosition));

        _scroller.MaxScrollPosition = 100;
        Assert.Equal(100, _scroller.ScrollPosition);
        // A limit set by hand overrides the measured one; -1 goes back to measuring, which gives
        // 400 again.
        _scroller.MaxScrollPosition = -1;
        Assert.Equal(400, _scroller.MaxScrollPosition);

        _scroller.WildScrollPosition = -40;
        // The content is really drawn 40 units to the right, but ScrollPosition reports the
        // clamped 0.
        Assert.Equal((0, 40), (_scroller.ScrollPosition, _content.LocalToGlobal(default).X));

        Assert.Throws<UIError>(() => _scroller.ScrollMode = "wild");
        Assert.Equal(Scroller.FluentMode, _scroller.ScrollMode);
    }

    [Fact]
    public void AScrollBarLeavesTheContentWhereItIsDrawn()
    {
        var slider = new ScrollerSlider(Factory) { Width = 300, Height = 20, Thumb = Texture("box20"), ControlScroller = _scroller };
        // One place has a fraction and one lies before the start. A slider that wrote its own
        // rounded or clamped value back would move the content away from them.
        foreach (var place in (ReadOnlySpan<double>)[10.5, -8])
        {
            _scroller.WildScrollPosition = place;
            Assert.Equal(-place, _content.LocalToGlobal(default).X);
        }
        slider.Value = 200;
        Assert.Equal(200, _scroller.ScrollPosition);
    }

    [Fact]
    public void TheWheelTurnsStepsOrPages()
    {
        _scroller.MouseWheelEnabled = true;
        Wheel(-3);
        Frame();
        // A notch glides over several frames, so after one frame the scroller is still short of
        // the 80 it is heading for.
        Assert.InRange(_scroller.ScrollPosition, 1, 79);
        Wheel(-1);
        Frame(count: 20);
        // A delta of -3 counts as one step like -1. The second notch adds to the target of the
        // running glide, not to the place reached: 80 + 80 = 160.
        Assert.Equal(160, _scroller.ScrollPosition);
        Wheel(1);
        Frame(count: 20);
        Assert.Equal(80, _scroller.ScrollPosition);

        _scroller.ScrollPosition = 0;

        _scroller.ScrollMode = Scroller.PageMode;
        _scroller.PageWidth = 300;
        Wheel(-1);
        Wheel(-1);
        // In page mode each notch turns a whole page without waiting for a frame: 2 * 300.
        Assert.Equal(600, _scroller.ScrollPosition);
    }

    [Fact]
    public void ANotchStartsWhereTheContentIsAndCodeEndsItsGlide()
    {
        _scroller.DragEnabled = true;
        Wheel(1);
        // The first notch pushes against the start. Moving by code to 390 must discard whatever
        // target that notch left, so the next one ends at 390 + 80 = 470.
        _scroller.WildScrollPosition = 390;
        Wheel(-1);
        Frame(count: 20);
        Assert.Equal(390 + _scroller.ScrollStep, _scroller.ScrollPosition);

        Wheel(-1);
        // Setting the position cancels the glide just begun. With dragging off again the wheel
        // does nothing either, so the scroller stays at 0.
        _scroller.ScrollPosition = 0;
        Frame(count: 20);
        _scroller.DragEnabled = false;
        Wheel(-1);
        Frame(count: 20);
        Assert.Equal(0, _scroller.WildScrollPosition);
        Assert.DoesNotContain("ended", _events);
    }

    [Fact]
    public void OnAGridANotchEndsAtARowAlsoDuringAGlide()
    {
        (_scroller.DragEnabled, _scroller.SnapPosition, _scroller.ScrollStep) = (true, 100, 100);
        _scroller.DragControl.ScrollTo(300, duration: 200);
        Frame(50);
        Wheel(-1);
        // Wherever the glide has got to, the notch has to land on a multiple of 100. No frame is
        // run in between, so the position is checked right after the notch.
        Assert.Equal(0, _scroller.ScrollPosition % 100);
    }

    [Fact]
    public void OfTwoScrollersTheInnerOneTurns()
    {
        var inner = new Scroller(Factory) { Width = 200, Height = 100, MouseWheelEnabled = true, ScrollStep = 80 };
        _content.AddChild(inner);
        var text = Add(inner, 1000, 100);
        _scroller.MouseWheelEnabled = true;
        Frame();

        Wheel(-1);
        Frame(count: 20);
        // Both scrollers lie under the pointer and both take the wheel, but only the inner one may
        // move.
        Assert.Equal((80, 0), (inner.ScrollPosition, _scroller.ScrollPosition));

        // Text 100 wide fits into the inner scroller's 200. Its position falls back to 0, and with
        // nothing left to turn there the wheel goes to the outer one.
        text.Width = 100;
        Wheel(-1);
        Frame(count: 20);
        Assert.Equal((0, 80), (inner.ScrollPosition, _scroller.ScrollPosition));
    }

    [Fact]
    public void ADragBeginsPastTheToleranceAndFollowsTheFinger()
    {
        _scroller.DragEnabled = true;
        Press(200, 50);
        // These moves cover at most 10 units, less than the tolerance of 15.
        foreach (var x in (ReadOnlySpan<int>)[200, 195, 190])
            Move(x, 50);
        Assert.Equal(0, _scroller.ScrollPosition);

        Move(185, 50);
        // Reaching the tolerance exactly is enough, and the content then catches up by all 15
        // units instead of starting from zero.
        Assert.Equal(15, _scroller.ScrollPosition);
        Move(182, 50);
        Assert.Equal(18, _scroller.ScrollPosition);
    }

    [Fact]
    public void AButtonUnderADragIsNotClicked()
    {
        var button = new Button(Factory) { Width = 300, Height = 100 };
        var clicks = 0;
        button.OnTriggered.Add(() => clicks++);
        _content.AddChild(button);
        button.Skin = Texture("box100x50");
        _scroller.DragEnabled = true;

        Drag(200, 100, 10);
        Assert.Equal(0, clicks);
        // Lets the fling run out, so that the reset below is not overtaken by a glide.
        Frame(3000, count: 3);

        _scroller.ScrollPosition = 0;
        Click(200, 50);
        Assert.Equal(1, clicks);
    }

    /// <summary>
    /// Columns are fast deceleration, way in units and duration in milliseconds. In both rows the
    /// way is about a quarter of the duration; the fast one goes about a fifth as far.
    /// </summary>
    public static TheoryData<bool, double, double> Flings => new() { { false, 489.5, 1954 }, { true, 97.5, 389 } };

    // A finger that leaves with one unit a millisecond.
    [Theory]
    [MemberData(nameof(Flings))]
    public void AFlingGlidesAsFarAsItsSpeedAllows(bool fast, double way, double duration)
    {
        _scroller.DragValues = new DragValues { DecelerationFast = fast };
        _scroller.DragEnabled = true;
        _scroller.ScrollPosition = 100;
        // The drag covers 100 units from 100, and the longer fling adds 489.5. That stays below
        // the limit of 1000, so no end cuts the glide short.
        Drag(280, 180, 10);
        var released = _scroller.ScrollPosition;
        _events.Clear();

        // The motion ends a little early, where an eased value can no longer be told from its end.
        Frame(duration * 0.8);
        Frame(0);
        Assert.DoesNotContain("ended", _events);
        Frame(duration * 0.2);
        Frame(0);

        Assert.Equal("ended", _events[^1]);
        // The last argument is a tolerance of one unit, not a number of decimals.
        Assert.Equal(released + way, _scroller.WildScrollPosition, 1.0);
    }

    [Fact]
    public void PulledBeyondAnEndTheContentResistsAndComesBack()
    {
        _scroller.DragEnabled = true;
        Press(100, 50);
        // Repeats the place of the press, so the distance is counted from 100 whichever of the two
        // events the scroller starts from.
        Move(100, 50);
        Move(130, 50);
        // Beyond the start the content follows at 0.33 of the finger's way: 30 * 0.33 = 9.9.
        Assert.Equal(-9.9, _scroller.WildScrollPosition, 6);

        Release(130, 50);
        Frame(100);
        Frame(0);
        // The way back takes more than 100 ms and is over by 200 ms, when the position is exactly
        // 0.
        Assert.InRange(_scroller.WildScrollPosition, -9.9, -0.01);
        Frame(100);
        Frame(0);
        Assert.Equal(0, _scroller.WildScrollPosition);
        // The release and the return leave two ends for one start. No position is announced, as
        // the clamped position stays 0 throughout.
        Assert.Equal(["started", "ended", "ended"], _events);

        _scroller.ScrollPosition = 1000;
        Press(130, 50);
        Move(130, 50);
        Move(100, 50);
        // The two ends do not answer alike: the same 30 units give 4.95 here, half of what they
        // give at the start.
        Assert.Equal(1004.95, _scroller.WildScrollPosition, 6);
        Release(100, 50);
        Frame(300);

        _scroller.Elastic = false;
        _scroller.ScrollPosition = 0;
        Press(100, 50);
        Move(100, 50);
        Move(130, 50);
        Assert.Equal(0, _scroller.WildScrollPosition);
    }

    /// <summary>
    /// Exactly half way between two rows goes to the lower one; only past the half does the tap
    /// settle on the next.
    /// </summary>
    [Theory]
    [InlineData(149, 100)]
    [InlineData(150, 100)]
    [InlineData(151, 200)]
    public void ATapSettlesOnTheGrid(int from, int to)
    {
        _scroller.SnapPosition = 100;
        _scroller.DragEnabled = true;
        _scroller.ScrollPosition = from;

        Click(50, 50);
        Frame(200);
        Frame(0);

        Assert.Equal(to, _scroller.WildScrollPosition);
    }

    [Fact]
    public void WhatFitsIsNotPulledAndAPressThatMovesNothingEndsToo()
    {
        (_scroller.DragEnabled, _scroller.SnapPosition) = (true, 100);
        Click(50, 50);
        Assert.Equal(["started", "ended"], _events);

        // Content as wide as the scroller leaves nothing to scroll, so even an elastic scroller
        // does not give way. Start and end are still announced as a pair.
        _content.Width = 300;
        Press(100, 50);
        Move(100, 50);
        Move(150, 50);
        Assert.Equal(0, _scroller.WildScrollPosition);
        Release(150, 50);
        Assert.Equal(["started", "ended", "started", "ended"], _events);
    }

    [Fact]
    public void AScrollerThatEndsDuringAPressLeavesNothingBehind()
    {
        _scroller.DragEnabled = true;
        Press(100, 50);
        Move(100, 50);
        Move(150, 50);
        _events.Clear();

        _scroller.Dispose();
        Move(200, 50);
        Release(200, 50);
        // Gives a glide or return left over from the broken drag the time to show itself through
        // an event.
        Frame(100, count: 5);

        Assert.Empty(_events);
    }

    [Fact]
    public void ALongTextScrollsInItsPlace()
    {
        var text = new ScrollText(Factory)
        {
            TextFormat = new UITextFormat { Font = "Test", Size = 16 },
            WordWrap = true,
            Width = 100,
            Height = 50,
            Text = "one two three four five six seven eight",
        };
        Stage.AddChild(text);
        // The limit is the text height less the visible 50, plus 2, rounded to the nearest whole
        // unit.
        Assert.Equal((int)Math.Floor(text.TextHeight - 50 + 2 + 0.5), text.MaxScrollPosition);
        Assert.True(text.MaxScrollPosition > 20);

        text.ScrollPosition = 20;
        text.Text = "one";
        Assert.Equal((0, 0), (text.MaxScrollPosition, text.ScrollPosition));
        // Here the limit comes from the text alone, so unlike on a plain scroller it cannot be
        // set.
        Assert.Throws<UIError>(() => text.MaxScrollPosition = 5);
    }

    private void Wheel(int delta) => Send(InputKind.Wheel, 100, 50, delta: delta);

    /// <summary>Moves by the same distance every 10 ms and lets go at that speed.</summary>
    private void Drag(int from, int to, int step)
    {
        Window.Send(new InputEvent(InputKind.PointerDown, X: from, Y: 50));
        // Works only towards smaller x. From 280 to 180 by 10 it sends ten moves with 10 ms after
        // each, then the last move and the release without time between them, which leaves a speed
        // of 1 unit per ms.
        for (var x = from; x > to; x -= step)
        {
            Window.Send(new InputEvent(InputKind.PointerMove, X: x, Y: 50));
            Frame(10);
        }
        Window.Send(new InputEvent(InputKind.PointerMove, X: to, Y: 50));
        Window.Send(new InputEvent(InputKind.PointerUp, X: to, Y: 50));
        Frame(0);
    }
}
