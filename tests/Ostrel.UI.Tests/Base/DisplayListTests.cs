/*
 * Checks how controls made by FlashFramework appear in the native display list: the order of
 * parts, their scale, position, mask and filters. The tests build controls through _flash, change
 * them, and compare the native parts that Native or NativePart hands out. The last tests cover the
 * hit zone, which turns raw mouse handlers into signals, and a package loaded with this framework.
 */
namespace Ostrel.UI.Tests;

public sealed class DisplayListTests : UiTest
{
    private readonly FlashFramework _flash;

    public DisplayListTests() => _flash = new FlashFramework();

    /// <summary>
    /// Each read wraps a new 30 by 30 bitmap, and the sizes expected below follow from that 30.
    /// </summary>
    private UITexture Picture => _flash.TextureFrom(new BitmapData(30, 30));

    [Fact]
    public void TheRootTakesTheScaleAndWindowsLandAboveTheTooltips()
    {
        var (root, tooltips, window) = (new DisplayContainer(), _flash.InitTooltipLayer(), _flash.CreateGroup());
        _flash.DeviceScale = 2;
        _flash.Root = root;
        // Index 99 is far beyond the one child there is, and the window simply goes last, which is
        // on top.
        _flash.AddChildAt(window, 99);
        Assert.Equal([tooltips.NativePart, window.NativePart], root.Children);
        Assert.Equal((2, true), (root.ScaleX, root.MouseEnabled));
        _flash.PackageConfig = Factory.Framework.PackageConfig;
        // A scale of -1 takes back the fixed 2 and lets the framework choose, which gives 1 here.
        _flash.DeviceScale = -1;
        _flash.StopInteraction();
        Assert.Equal((1, false), (root.ScaleY, root.MouseChildren));
    }

    [Fact]
    public void AGroupKeepsItsSkinBelowItsChildrenAndItsMaskAbove()
    {
        var (group, first, second) = (_flash.CreateGroup(), _flash.CreateGroup(), _flash.CreateGroup());
        var root = Native(group);
        (group.X, group.Y, group.Width, group.ClipContent, group.Filters, group.Skin) = (2.5, -2.5, 80, true, [new FakeFilter()], Picture);
        // Index 0 counts only the group's own children. In the native list the skin comes first,
        // so this child stands at 1.
        group.AddChildAt(first, 0);
        // Halves round upwards, 2.5 to 3 and -2.5 to -2. The mask stays 0 wide while the height is
        // unset, although the width is already 80.
        Assert.Equal((3, -2, 0), (root.X, root.Y, root.Mask!.Width));
        Assert.Equal([first.NativePart, root.Mask], root.Children.Skip(1));
        Assert.Equal((null, group.Filters), (root.Filters, root.Children[0].Filters));
        group.Height = 40;
        Assert.Equal((80, 80), (root.Mask.Width, ((DisplayContainer)root.Children[0]).Children.Single().Width));

        group.Skin = _flash.Scale3From(Picture, 10, 10, horizontal: true);
        group.AddChildAt(second, 0);
        // With a three-part skin there is no separate skin part in the list any more, so the
        // filters sit on the root instead.
        Assert.Equal([second.NativePart, first.NativePart, root.Mask], root.Children);
        Assert.Same(group.Filters, root.Filters);
    }

    [Fact]
    public void APictureKeepsItsPartWhileTheKindOfItsTextureStays()
    {
        var image = _flash.CreateImage();
        (image.Skin, image.Rotation) = (Picture, 30);
        // With a plain picture the outer part has one child and stays unrotated; with a nine-part
        // texture it has none and carries the 30 degrees itself.
        Assert.Equal((1, 0), (Native(image).NumChildren, Native(image).Rotation));
        image.Skin = _flash.Scale9From(Picture, new UIRectangle(5, 5, 5, 5));
        Assert.Equal((0, 30), (Native(image).NumChildren, Native(image).Rotation));
        image.Skin = _flash.Scale3From(Picture, 10, 10, horizontal: true);
        var parts = Native(image).Children.ToArray();
        image.Skin = _flash.Scale3From(Picture, 5, 5, horizontal: false);
        // Going from one three-part texture to another reuses the same parts, even though the
        // direction changes. They now start at 0, 5 and 30 - 5 = 25.
        Assert.Equal(parts, Native(image).Children);
        Assert.Equal([0, 5, 25], parts.Select(static part => part.Y));
    }

    /// <summary>
    /// The end is 10 + middle in each row, so the last part starts just where the middle stops, as
    /// in 10 + 16.7 = 26.7. At width 20.5 the spare half unit is dropped and the middle is 0.
    /// </summary>
    [Theory]
    [InlineData(1, 21, 1, 11)]
    [InlineData(1, 20.5, 0, 10)]
    [InlineData(1, 35.6, 15.6, 25.6)]
    [InlineData(1.5, 35.2, 16.7, 26.7)]
    public void TheMiddleOfThreeClosesTheGapBetweenPixels(double scale, double width, double middle, double end)
    {
        var sprite = new DisplayContainer();
        _ = new Scale3Image(sprite, scale) { Texture = _flash.Scale3From(Picture, 10, 10, horizontal: true), Width = width };
        Assert.Equal(middle, sprite.Children[1].Width, 6);
        Assert.Equal(end, sprite.Children[2].X, 6);
    }

    [Fact]
    public void AZoneTellsEachChangeOnceAndNothingWhilePaused()
    {
        var (group, told) = (_flash.CreateGroup(), new List<string>());
        var zone = new FlashHitZone(group, _flash);
        zone.OnMouseOver.Add(() => told.Add("over"));
        zone.OnMouseOut.Add(() => told.Add("out"));
        zone.OnTriggered.Add(() => told.Add("click"));
        foreach (var paused in (bool[])[false, true])
        {
            zone.Paused = paused;
            // The first out comes before any over and the second over repeats the first, so
            // neither is told. The paused round adds nothing.
            foreach (var handler in (Action[])[zone.OnFlashMouseOut, zone.OnFlashMouseOver, zone.OnFlashMouseOver, zone.OnFlashMouseClick, zone.OnFlashMouseOut])
                handler();
        }
        Assert.Equal(["over", "click", "out"], told);
        Assert.True(Native(group).MouseEnabled);
    }

    [Fact]
    public void APackageGivesItsViewsAndOnlyThePicturesThatStandAlone()
    {
        var files = Package();
        files["texture/alone.png"] = files["texture/page.png"];
        files["model/page.txt"] = """
            view
              Group
               skin @Quad(0xFF000000)
                Image
                 id picture
                 skin @Texture('alone')
                RichLabel
                 id rich
                 htmlText <b>hello</b>
            """u8.ToArray();
        var factory = new UIFactory();
        Load(files, factory, _flash);
        var view = factory.GenerateView("page");
        Assert.Equal((256, 4), (Get<FlashImage>(view, "picture").Width, Get<RichLabel>(view, "rich").Width));
        Assert.Equal((null, null), (factory.GetTexture("page"), factory.GetTexture("box20")));
        // This is the test base's Factory, not the local one loaded with _flash, and a label made
        // with it has no FlLabel.
        Assert.Null(new RichLabel(Factory).FlLabel);
    }

    private static DisplayContainer Native(IBaseControl control) => (DisplayContainer)control.NativePart;
}
