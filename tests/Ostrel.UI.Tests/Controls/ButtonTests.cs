/*
 * Builds buttons from small view texts, then clicks, holds and resizes them through the simulated
 * pointer and frames. The tests look at size and inner layout, at looks that change with the
 * state, and at the order in which signals arrive. Toggle groups and buttons that repeat while
 * held follow at the end. Tests that use press animations call AddAnimations before Show, so that
 * the ids in the view have something to refer to.
 */
using Devari2D;

namespace Ostrel.UI.Tests;

public sealed class ButtonTests : UiTest
{
    [Fact]
    public void AButtonIsAsLargeAsItsLargestPartUntilItGetsASize()
    {
        var view = Show("""
            Button
             id btn
             skin @Texture('box100x50')
             textFormat @TextFormat('Test',16,0xFFFFFF)
            """);
        var button = Get<Button>(view, "btn");
        Assert.Equal((100, 50), (button.Width, button.Height));

        button.Text = "a text that is wider";
        // The button's new size is only checked after a few frames have passed.
        Frame(count: 3);
        Assert.True(button.Width > 150);

        button.Text = "a";
        Frame(count: 3);
        // The text is now narrower than the skin, so the skin's 100 is again the largest part.
        Assert.Equal(100, button.Width);

        button.Width = 120;
        button.Text = "a text that is wider";
        Frame(count: 3);
        // A width set by hand ends the measuring, so even the wide text leaves it at 120.
        Assert.Equal(120, button.Width);
    }

    [Fact]
    public void IconAndLabelStandInTheMiddleInTheirOrder()
    {
        var view = Show("""
            Button
             id btn
             width 200
             height 60
             gap 10
             textFormat @TextFormat('Test',16,0xFFFFFF)
             text abcd
             icon @Texture('box20')
            """);
        var button = Get<Button>(view, "btn");
        var (icon, label) = (button.IconControl!, button.LabelControl!);
        var content = icon.Width + 10 + label.Width;
        // What the icon, the gap and the label leave of the 200 is halved to either side. The
        // tolerance of 1 leaves room for rounding.
        Assert.Equal((200 - content) / 2, icon.LocalToGlobal(default).X, 1.0);
        // The label starts after the 20 wide icon and the gap of 10.
        Assert.Equal(icon.X + 30, label.X, 1.0);

        button.LabelFirst = true;
        Frame(count: 3);
        Assert.True(label.X < icon.X);

        button.Orientation = "vertical";
        Frame(count: 3);
        // LabelFirst is still set, so in a column the icon stands below the label, at least the
        // gap of 10 away.
        Assert.True(icon.Y >= label.Y + label.Height + 10);
    }

    [Fact]
    public void OnlyAnEnabledButtonIsClicked()
    {
        var button = Get<Button>(
            Show("""
                Button
                 id btn
                 skin @Texture('box100x50')
                 alpha 1
                 disabled.alpha 0.5
                 mouseOver.alpha 0.8
                """),
            "btn");
        var clicks = 0;
        button.OnTriggered.Add(() => clicks++);

        Click(50, 25);
        // The pointer still rests on the button after the click, hence the mouseOver alpha of 0.8.
        Assert.Equal((1, 0.8), (clicks, button.Alpha));

        button.Enabled = false;
        Click(50, 25);
        // The pointer has not moved, so the disabled look wins over the mouseOver one, and the
        // click is not counted.
        Assert.Equal((1, 0.5), (clicks, button.Alpha));

        button.Enabled = true;
        Move(300, 300, down: false);
        // A press that is let go outside the button is no click, and the button returns to its
        // plain alpha of 1.
        Press(50, 25);
        Release(300, 300);
        Assert.Equal((1, 1), (clicks, button.Alpha));
    }

    [Fact]
    public void AnimationsHoldBackPressAndReleaseButNotTheClick()
    {
        AddAnimations();
        var button = Get<Button>(
            Show("""
                Button
                 id btn
                 skin @Texture('box100x50')
                 animationDown down
                 animationUp up
                """),
            "btn");
        var events = new List<string>();
        button.OnMouseDown.Add(() => events.Add("down"));
        button.OnMouseUp.Add(() => events.Add("up"));
        button.OnTriggered.Add(() => events.Add("click"));

        Click(50, 25);
        // The click is told at once, while down and up wait for their animations. Code that needs
        // the press before the click can't count on that order here.
        Assert.Equal(["click"], events);
        Frame(60, count: 10);
        Assert.Equal(["click", "down", "up"], events);
    }

    [Fact]
    public void APressedButtonShrinksWithItsTextAndIsStillClickedAtItsEdge()
    {
        AddAnimations();
        var button = Get<Button>(
            Show("""
                Button
                 id btn
                 skin @Texture('box100x50')
                 textFormat @TextFormat('Test',16,0xFFFFFF)
                 text abc
                 animationDown down
                 animationUp up
                """),
            "btn");
        var (clicks, resizes) = (0, 0);
        button.OnTriggered.Add(() => clicks++);
        button.OnResized.Add(_ => resizes++);
        var atRest = Device.Frame.Vertices.ToArray();
        // Four corners for the skin and four for each of the three letters make 16.
        Assert.Equal(16, atRest.Length);

        // Near the right edge on purpose: once pressed, the button reaches only to 95, but a
        // release at 99 must still count.
        Press(99, 25);
        Frame(60, count: 3);
        var pressed = Device.Frame.Vertices.ToArray();
        // Each corner moves towards the middle at 50 by a tenth, so 0 becomes 5 and 100 becomes
        // 95. The letters shrink along with the skin.
        Assert.Equal(atRest.Select(static corner => 50 + ((corner.X - 50) * 0.9)), pressed.Select(static corner => (double)corner.X), Near);

        Release(99, 25);
        // The shrinking is only a matter of drawing, so no resize is told.
        Assert.Equal((1, 0), (clicks, resizes));

        static bool Near(double expected, double actual) => Math.Abs(expected - actual) < 0.01;
    }

    [Fact]
    public void AGroupKeepsOneToggleSelected()
    {
        var view = Show("""
            Group
              ToggleButton
               id first
               skin @Texture('box20')
               selected.skin @Texture('box100x50')
              ToggleButton
               id second
               x 200
               skin @Texture('box20')
            """);
        var (first, second) = (Get<ToggleButton>(view, "first"), Get<ToggleButton>(view, "second"));
        var group = new ToggleGroup();
        group.AddToggle(first);
        group.AddToggle(second);
        var changes = new List<int>();
        group.OnSelectedIndexChanged.Add(changes.Add);

        Click(10, 10);
        Assert.True(first.Selected);
        Assert.Equal(Texture("box100x50"), first.Skin);

        Click(10, 10);
        // Clicking the selected toggle again does not switch it off, and the list of changes below
        // gains no entry for it.
        Assert.True(first.Selected);

        Click(210, 10);
        Assert.Equal((false, true), (first.Selected, second.Selected));
        Assert.Equal(Texture("box20"), first.Skin);

        group.Index = 5;
        group.Index = -1;
        Assert.False(second.Selected);
        // There is no toggle at index 5, so 5 is never told. The two assignments together tell
        // only the -1 that clears the selection.
        Assert.Equal([0, 1, -1], changes);
    }

    [Fact]
    public void AHeldButtonFollowsItsSchedule()
    {
        // The times add up: the first trigger comes at 0, the second 500 ms later, and then one
        // every 100 ms, at 600, 700 and so on.
        var button = Get<HoldDownButton>(
            Show("""
                HoldDownButton
                 id btn
                 skin @Texture('box100x50')
                  triggerTimes
                   class Array
                    TriggerTime
                     ms 0
                    TriggerTime
                     ms 500
                    TriggerTime
                     ms 100
                     repeat true
                """),
            "btn");
        var triggers = 0;
        button.OnTriggered.Add(() => triggers++);

        Press(50, 25);
        Assert.Equal(1, triggers);
        After(450);
        Assert.Equal(1, triggers);
        After(50);
        Assert.Equal(2, triggers);
        // A slow frame is made up for one by one.
        After(250);
        // By 750 ms the triggers for 600 and 700 are both due, but a frame gives only one, so the
        // other waits for the next frame.
        Assert.Equal(3, triggers);
        After(0);
        Assert.Equal(4, triggers);

        Release(50, 25);
        After(1000);
        // Letting go ends the schedule, so a further second adds nothing.
        Assert.Equal(4, triggers);

        // Frame listeners run before the clock goes on.
        void After(double milliseconds)
        {
            Frame(milliseconds);
            // The empty frame is the one in which listeners see the time just added.
            Frame(0);
        }
    }

    /// <summary>
    /// Defines the two animations that the views name in animationDown and animationUp: one narrows
    /// the button to 0.9, the other brings it back to 1.
    /// </summary>
    private void AddAnimations() => Factory.UIPackage!.AddAnimation("animation/test.xml", """
        <animations>
          <animation id="down"><tweenSequence><tweenStep><tweenFloat property="scaleX" to="0.9" duration="0.1"/></tweenStep></tweenSequence></animation>
          <animation id="up"><tweenSequence><tweenStep><tweenFloat property="scaleX" to="1" duration="0.1"/></tweenStep></tweenSequence></animation>
        </animations>
        """u8.ToArray());
}
