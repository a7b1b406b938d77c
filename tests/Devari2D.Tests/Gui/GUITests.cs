/*
 * Drives a small tree of elements with raw pointer events and checks what the elements hear and
 * where they are drawn. Add hangs an element into the tree and makes it log its mouse events in
 * _events; Send passes input in pixels, and Frame lets the engine act on it, so assertions follow
 * a Frame. Elements are placed in units of two pixels, which is why expected quads and pointer
 * positions are twice the element positions. The constructor sets up tree, click guard and log
 * anew for each test, as xUnit makes an instance per test.
 */
namespace Devari2D.Tests;

public sealed class GUITests : EngineTest
{
    private readonly GUI _gui;
    private readonly List<string> _events = [];

    public GUITests()
    {
        _gui = Open();
        // In pixels. The tests of slipping and dragging choose their distances around this 15.
        Engine.ClickGuard.Tolerance = 15;
        Frame();
    }

    [Fact]
    public void AScrollerGetsThePressOfItsButton()
    {
        var scroller = Add(_gui.Root, "scroller", 0, 0, 100, 100);
        // A button is often a group without a size that holds a picture.
        var button = Add(scroller, "button", 10, 10, 0, 0);
        var picture = Add(button, "picture", 5, 5, 20, 20);
        (picture.MouseEnabled, picture.Skin) = (false, new GUITextureSkin("dot", MakeTexture("dot", 10, 10)));

        // Pixel 40 is unit 20, inside the picture at 15 to 35. The picture takes no mouse itself,
        // so the press goes to the button although that has no size, and from there up to the
        // scroller.
        Click(40, 40);

        Assert.Equal(
            ["over button", "over scroller", "down button", "down scroller", "up button", "up scroller", "click button", "click scroller"],
            _events);
    }

    [Fact]
    public void WhoFailsAtAPointerEventKeepsItFromNobody()
    {
        Add(_gui.Root, "button", 0, 0, 100, 100);
        Engine.Context.OnMouse.Add(_ => throw new InvalidOperationException("No listener."));

        Click(50, 50);

        Assert.Contains("click button", _events);
        // One failure for the press and one for the release; neither keeps the event from the
        // button.
        Assert.Equal(2, Errors.Count);
        Errors.Clear();
    }

    [Fact]
    public void AFailingSkinLeavesTheRestOfTheWindow()
    {
        _gui.Root.Skin = new FailingSkin();
        var picture = Add(_gui.Root, "picture", 5, 5, 20, 20);
        picture.Skin = new GUITextureSkin("dot", MakeTexture("dot", 10, 10));

        Frame();
        Frame();

        // The picture stands at 5 units and is 20 wide, hence 10 to 50 pixels. The mask and shift
        // that the failing skin left behind have not reached it. Two frames failed in the same
        // way, but one error was reported.
        Assert.Equal((10, 10, 50, 50), Quad(0));
        Assert.Single(Errors);
        Errors.Clear();
    }

    [Fact]
    public void WhatAppearsBetweenPressAndReleaseStopsTheClick()
    {
        var button = Add(_gui.Root, "button", 0, 0, 100, 100);
        Send(InputKind.PointerDown, 50, 50);
        Frame();
        // The overlay covers the button before the release, so press and release meet different
        // elements and neither gets a click.
        Add(_gui.Root, "overlay", 0, 0, 100, 100);
        Send(InputKind.PointerUp, 50, 50);
        Frame();

        Assert.DoesNotContain("click button", _events);
        Assert.DoesNotContain("click overlay", _events);

        // One out for the one over, although the pointer never moved again.
        Assert.Equal(1, _events.Count(text => text == "out button"));
        Assert.False(button.IsDisposed);
    }

    [Theory]
    [InlineData(14, true)]
    [InlineData(15, false)]
    public void AHandMaySlipALittleDuringAClick(double pixels, bool isClick)
    {
        Add(_gui.Root, "ground", 0, 0, 300, 300);
        Add(_gui.Root, "button", 0, 0, 50, 50);
        // Pixel 98 is unit 49, just inside the button. A slip of 14 ends at unit 56 over the
        // ground, yet the click still belongs to the button; a slip of 15 reaches the tolerance
        // and gives no click to either.
        Send(InputKind.PointerDown, 98, 50);
        Send(InputKind.PointerMove, 98 + pixels, 50);
        Send(InputKind.PointerUp, 98 + pixels, 50);
        Frame();

        Assert.Equal(isClick ? ["click button"] : [], _events.FindAll(static text => text.StartsWith("click", StringComparison.Ordinal)));
    }

    [Theory]
    [InlineData(false, 11)] // as on the arrow of a list
    [InlineData(true, 2)] // at once and after half a second, however many came between
    public void WhoeverClicksOnAndOnIsHeardOnceInHalfASecondWhereHisClicksChangeSomething(bool changes, int heard)
    {
        var clicks = 0;
        Add(_gui.Root, "button", 0, 0, 100, 100).OnMouseClick.Add(_ =>
        {
            clicks++;
            // Spend is what makes the guard swallow the clicks that follow. Without it all eleven
            // are heard, however close together.
            if (changes)
                Engine.ClickGuard.Spend();
        });

        // The long frames add up to 640 ms between the first and the last click, so half a second
        // passes once and a second click gets through.
        for (var click = 0; click <= 10; click++, Frame(64))
            Click(50 + click, 50);

        Assert.Equal(heard, clicks);
    }

    [Theory]
    [InlineData(false, "click beside")]
    [InlineData(true)]
    public void WhatHasJustComeTakesNoClickThatWasMeantForWhatWasThere(bool cameByItself, params string[] heardAtOnce)
    {
        Add(_gui.Root, "beside", 60, 0, 50, 50);
        Add(_gui.Root, "button", 0, 0, 50, 50).OnMouseClick.Add(_ => OpenWindow());
        // A window opened by a click blocks just the clicks on itself, so the element beside it is
        // still heard. One that came by itself holds back clicks elsewhere too.
        if (cameByItself)
            OpenWindow();
        else
            Click(50, 50);
        // Drops the click that opened the window, so that the log holds only what is heard
        // afterwards.
        _events.Clear();

        Click(50, 50);
        // The player has seen nothing new during a long frame.
        Frame(2000);
        Click(50, 50);
        Click(170, 50);
        Assert.Equal(heardAtOnce, _events.Where(text => text.StartsWith("click", StringComparison.Ordinal)));

        // One frame of 2000 ms did not end the wait, but four of 100 ms do. The guard therefore
        // does not go by elapsed time alone.
        for (var frame = 0; frame < 4; frame++)
            Frame(100);
        Assert.Equal("window", Hit(25, 25));

        void OpenWindow()
        {
            Add(_gui.Root, "window", 0, 0, 50, 50);
            Engine.ClickGuard.Change();
        }
    }

    [Fact]
    public void ADragIsHeardHoweverSoonItBegins()
    {
        Add(_gui.Root, "list", 0, 0, 200, 200);
        Engine.ClickGuard.Change();

        Send(InputKind.PointerDown, 50, 50);
        // Ten pixels are within the tolerance, so this may still become a click and the press is
        // held back. The move to 70 makes it 20 pixels, and the press is then delivered late but
        // before its release.
        Send(InputKind.PointerMove, 60, 50);
        Frame();
        Assert.DoesNotContain("down list", _events);
        Send(InputKind.PointerMove, 70, 50);
        // Pixel 300 is unit 150, still inside the list of 200, so the list also hears the release.
        Send(InputKind.PointerUp, 300, 50);
        Frame();

        Assert.Equal(["over list", "down list", "up list"], _events.Take(3));
    }

    [Fact]
    public void MasksDisabledAndHiddenElementsLetThePointerThrough()
    {
        Add(_gui.Root, "ground", 0, 0, 300, 300);
        var page = Add(_gui.Root, "page", 0, 0, 50, 50);
        page.UseMask = true;
        Add(page, "long row", 0, 0, 200, 20);
        Add(_gui.Root, "picture", 100, 0, 50, 50).MouseEnabled = false;
        Add(_gui.Root, "hidden", 150, 0, 50, 50).Visible = false;
        var locked = Add(_gui.Root, "locked", 200, 0, 50, 50);
        locked.MouseChildren = false;
        Add(locked, "child", 0, 0, 50, 50);

        Assert.Equal("long row", Hit(20, 10));
        // The long row reaches to 200, but the mask of its page ends at 50, and what is cut off
        // takes no pointer.
        Assert.Equal("ground", Hit(60, 10));
        Assert.Equal("ground", Hit(110, 10));
        Assert.Equal("ground", Hit(160, 10));
        // With MouseChildren off the parent is hit in place of its child.
        Assert.Equal("locked", Hit(210, 10));
    }

    [Fact]
    public void HiddenOrRemovedElementsGetTheirOut()
    {
        var button = Add(_gui.Root, "button", 0, 0, 100, 100);
        Send(InputKind.PointerMove, 50, 50);
        Frame();
        button.Visible = false;
        // The pointer does not move again, so the out comes from the frame itself. The second
        // frame shows that it is not repeated.
        Frame();
        Frame();

        Assert.Equal(["over button", "out button"], _events);
    }

    [Fact]
    public void MasksMeetAlphaGoesDownAndTintStays()
    {
        var texture = MakeTexture("dot", 10, 10);
        var page = Add(_gui.Root, "page", 10, 10, 100, 100);
        (page.UseMask, page.Alpha, page.Red) = (true, 0.5, 0);
        var inner = Add(page, "inner", 80, 0, 100, 50);
        inner.UseMask = true;
        var picture = Add(inner, "picture", 0, 0, 100, 100);
        picture.Skin = new GUITextureSkin("", texture);

        Frame();

        // The page covers pixels 20 to 220, and the inner mask begins at unit 10 + 80, pixel 180.
        // What they share is 40 wide, and the inner height of 50 units gives 100.
        Assert.Equal(new(180, 20, 40, 100), Device.Frame.Commands[0].State.Clip);
        // The page's alpha of 0.5 reaches the picture two levels below, while its red of 0 does
        // not: red is 0x80 like the other colours.
        Assert.Equal(0x80808080u, Device.Frame.Vertices[0].Rgba);
        Assert.Equal((90, 10), (picture.WorldLeft, picture.WorldTop));
    }

    [Fact]
    public void ASharedSkinOutlivesOneOfItsElements()
    {
        var skin = new GUITextureSkin("", MakeTexture("dot", 10, 10));
        var first = Add(_gui.Root, "first", 0, 0, 0, 0);
        var second = Add(_gui.Root, "second", 50, 0, 0, 0);
        first.Skin = skin;
        second.Skin = skin;
        ((GUITextureSkin)first.Skin!).ScaleX = 3;

        // The scale set through the first element widens it to 30 and leaves the second at 10,
        // although both were given the same skin.
        Assert.Equal((30, 10), (first.Width, second.Width));
        first.Dispose();
        // Disposing twice must do no harm, neither to the element nor to the skin that the second
        // one still draws with.
        first.Dispose();
        Frame();

        Assert.Equal((100, 0, 120, 20), Quad(0));
        Assert.Equal(1, Device.Frame.QuadCount);
    }

    [Theory]
    [InlineData(60, 0, 20, 50, 60)] // the caps of 20 and 10 keep their size
    [InlineData(15, 0, 10, 10, 15)] // and share what there is
    public void CapsKeepTheirSize(double width, float first, float second, float third, float end)
    {
        var skin = new GUITextureSkin("", MakeTexture("bar", 40, 10)) { SliceLeft = 20, SliceRight = 30 };
        Engine.Context.BeginFrame();

        skin.Render(0, 0, width, 10, 1, 1, 1, 1);

        var lefts = Enumerable.Range(0, Device.Frame.QuadCount).Select(index => Quad(index).Left).ToList();
        // Equal second and third values mark a case without a middle piece. At a width of 15 the
        // caps of 20 and 10 shrink in proportion to 10 and 5, which leaves nothing between them.
        if (second == third)
            Assert.Equal([first, second], lefts);
        else
            Assert.Equal([first, second, third], lefts);
        Assert.Equal(end, Quad(Device.Frame.QuadCount - 1).Right);
    }

    private GUI Open()
    {
        var gui = GNode.CreateWithComponent<GUI>();
        gui.Node.MouseEnabled = true;
        var camera = GNode.CreateWithComponent<GCameraController>();
        camera.SetViewport(400, 300);
        gui.Node.AddChild(camera.Node);
        Engine.Root.AddChild(gui.Node);
        return gui;
    }

    private GUIElement Add(GUIElement parent, string name, double x, double y, double width, double height)
    {
        var element = new GUIElement { AnchorX = x, AnchorY = y, PreferredWidth = width, PreferredHeight = height };
        element.OnMouseOver.Add(_ => _events.Add("over " + name));
        element.OnMouseOut.Add(_ => _events.Add("out " + name));
        element.OnMouseDown.Add(_ => _events.Add("down " + name));
        element.OnMouseUp.Add(_ => _events.Add("up " + name));
        element.OnMouseClick.Add(_ => _events.Add("click " + name));
        parent.AddChild(element);
        return element;
    }

    /// <summary>
    /// Press and release arrive within one frame and at the same place, in pixels.
    /// </summary>
    private void Click(double x, double y)
    {
        Send(InputKind.PointerDown, x, y);
        Send(InputKind.PointerUp, x, y);
        Frame();
    }

    // In units, of which each is two pixels.
    private string Hit(double x, double y)
    {
        _events.Clear();
        Click(x * 2, y * 2);
        return _events.First(text => text.StartsWith("click", StringComparison.Ordinal))["click ".Length..];
    }

    /// <summary>
    /// Spoils mask and offset before it throws, so that a renderer that does not restore them after
    /// a failure is noticed in what is drawn next.
    /// </summary>
    private sealed class FailingSkin() : GUISkin("failing")
    {
        public override void Render(
            double left, double top, double right, double bottom, double red, double green, double blue, double alpha)
        {
            Engine.Instance.Context.MaskRectangle = new GRectangle(0, 0, 1, 1);
            Engine.Instance.Context.Shift(100, 100);
            throw new InvalidOperationException("No picture.");
        }
    }
}
