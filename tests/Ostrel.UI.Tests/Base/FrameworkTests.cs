/*
 * Drives the framework through its window with resizes, pointer moves and clicks, and checks what
 * reaches the controls. Input arrives in window pixels and is divided by DeviceScale, while drawn
 * corners are multiplied by it. The other tests cover hit testing, the life of a tooltip, and
 * input faked through a control's Interaction.
 */
using System.Drawing;
using Devari2D;

namespace Ostrel.UI.Tests;

public sealed class FrameworkTests : UiTest
{
    [Fact]
    public void OneUnitCoversAsManyPixelsAsTheHeightAllows()
    {
        var box = new Button(Factory) { X = 300, Y = 100, Skin = Texture("box100x50") };
        Stage.AddChild(box);
        var places = new List<(double, double)>();
        Framework.OnMouseClick.Add((x, y) => places.Add((x, y)));
        var clicks = 0;
        box.OnTriggered.Add(() => clicks++);

        Resize(1200, 900);
        Assert.Equal(1.5, Framework.DeviceScale);
        // At scale 1.5 the pixel (525, 180) is the unit (350, 120), which lies inside the box from
        // (300, 100) to (400, 150).
        Click(525, 180);
        Assert.Equal([(350, 120)], places);
        var corners = Device.Frame.Vertices;
        // The box's corners in pixels: 300 * 1.5 = 450 and 100 * 1.5 = 150, up to 400 * 1.5 = 600
        // and 150 * 1.5 = 225.
        Assert.Equal((450f, 150f, 600f, 225f), (corners[0].X, corners[0].Y, corners[2].X, corners[2].Y));

        // Minimised: the scale waits for the window's return.
        Resize(0, 0);
        Assert.Equal(1.5, Framework.DeviceScale);

        Resize(800, 900);
        // The height is still 900, so the narrower width alone brings the scale down from 1.5.
        Assert.Equal(1, Framework.DeviceScale);

        Resize(1200, 900);
        Framework.MaxDeviceScale = 1.25;
        Assert.Equal(1.25, Framework.DeviceScale);
        // A scale set by hand replaces the computed one, so pixels equal units and the click at
        // (350, 120) hits the box again. Setting -1 returns to the computed scale, still capped at
        // 1.25.
        Framework.DeviceScale = 1;
        Frame();
        Click(350, 120);
        Assert.Equal((1, 2), (Framework.DeviceScale, clicks));
        Framework.DeviceScale = -1;
        Assert.Equal(1.25, Framework.DeviceScale);
    }

    [Fact]
    public void AGroupIsHitWhereItOrAChildOfItIsSeen()
    {
        var group = Add(Stage, 200, 200);
        var child = Add(group, 50, 50);
        child.Skin = Texture("box20");
        Assert.True(Framework.HitTest(group, 49, 49));
        // The group has no skin, so only its child's area from 0 up to, but not including, 50 is
        // hit.
        Assert.False(Framework.HitTest(group, 50, 50));

        // What sticks out is seen, and hit, all the same.
        child.X = 180;
        // The child now spans 180 to 230 and sticks out of the 200 wide group. Clipping cuts it
        // off at 200.
        Assert.True(Framework.HitTest(group, 229, 25));
        group.ClipContent = true;
        Assert.False(Framework.HitTest(group, 229, 25));
        group.ClipContent = false;

        child.Blocking = true;
        Assert.Equal(child.NativePart, Framework.Root!.ElementAt(185, 25));
        child.Alpha = 0;
        Assert.Equal((false, null), (Framework.HitTest(group, 185, 25), Framework.Root.ElementAt(185, 25)));

        group.Skin = Texture("box20");
        // A skin makes the group itself seen, so it is hit over its full size and not just where
        // the child is.
        Assert.True(Framework.HitTest(group, 199, 199));
        group.Visible = false;
        Assert.False(Framework.HitTest(group, 100, 100));
    }

    [Fact]
    public void ATooltipWaitsForItsDelayAndFollowsItsOwner()
    {
        var button = new Button(Factory) { X = 300, Y = 200, Skin = Texture("box100x50") };
        Stage.AddChild(button);
        var tip = Framework.CreateGroup();
        (tip.Width, tip.Height) = (40, 20);
        (button.Tooltip, button.TooltipDelay, button.TooltipPosition) = (tip, 500, "bottom");

        Move(350, 220, down: false);
        Frame(300);
        Move(10, 10, down: false);
        // The pointer left after 300 of the 500 ms, and leaving cancels the wait, so no later
        // frame shows the tooltip.
        Frame(500, count: 2);
        Assert.False(button.TooltipShown);

        Move(350, 220, down: false);
        Frame(500, count: 2);
        // Centred under the button: 300 + (100 - 40) / 2 = 330 across, and 200 + 50 = 250 down.
        Assert.Equal((true, 330, 250), (button.TooltipShown, tip.X, tip.Y));
        button.X = 310;
        Assert.Equal(340, tip.X);

        button.ShowTooltip(persistent: true);
        Move(10, 10, down: false);
        Assert.True(button.TooltipShown);
        button.HideTooltip();
        Assert.False(button.TooltipShown);

        // One that was shown for good stays where it is when its owner gives it up.
        button.ShowTooltip(persistent: true);
        button.Tooltip = null;
        button.X = 300;
        // A tooltip still tied to the button would have gone back to 330.
        Assert.Equal((340, Framework.TooltipLayer), (tip.X, tip.Parent));
    }

    [Fact]
    public void ScriptedInputWorksLikeAFinger()
    {
        var button = new Button(Factory) { Skin = Texture("box100x50") };
        Stage.AddChild(button);
        var events = new List<string>();
        button.OnMouseOver.Add(() => events.Add("over"));
        button.OnMouseOut.Add(() => events.Add("out"));
        button.OnMouseDown.Add(() => events.Add("down"));
        button.OnMouseUp.Add(() => events.Add("up"));
        button.OnTriggered.Add(() => events.Add("click"));

        button.Interaction.FakeDown();
        button.Interaction.FakeUp();
        button.Interaction.FakeTriggered();
        // One faked press also gives the over before it, and one faked release the out after it.
        Assert.Equal(["over", "down", "up", "out", "click"], events);

        events.Clear();
        button.Interaction.FakeDown();
        button.Enabled = false;
        button.Interaction.FakeTriggered();
        // No FakeUp is sent, yet disabling the held button ends the press, with out before up, and
        // no click follows.
        Assert.Equal(["over", "down", "out", "up"], events);
    }

    /// <summary>
    /// The event changes the window, and the frame after it lets the framework take the new size in
    /// before anything is checked.
    /// </summary>
    private void Resize(int width, int height)
    {
        Window.Send(new InputEvent(InputKind.Resize, X: width, Y: height));
        Frame();
        Assert.Equal(new Size(width, height), Window.PixelSize);
    }
}
