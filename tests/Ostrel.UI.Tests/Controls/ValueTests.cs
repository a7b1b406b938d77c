/*
 * Checks the controls that turn a value, a size or a text into something drawn: progress bar,
 * slider, images and label. Some tests read the position and size of the inner picture directly.
 * Others read the quads of the last drawn frame through Spans, and for that the control has to be
 * on the stage and a frame has to run after the last change.
 */
namespace Ostrel.UI.Tests;

public sealed class ValueTests : UiTest
{
    /// <summary>
    /// Half of the range fills half of the 200 by 20 bar along its axis. Reversed moves the fill by
    /// the empty half, 100 across or 10 down, so that it grows from the other end.
    /// </summary>
    [Theory]
    [InlineData("horizontal", false, 0, 0, 100, 20)]
    [InlineData("horizontal", true, 100, 0, 100, 20)]
    [InlineData("vertical", false, 0, 0, 200, 10)]
    [InlineData("vertical", true, 0, 10, 200, 10)]
    public void ABarFillsFromItsEnd(string orientation, bool reversed, double x, double y, double width, double height)
    {
        var bar = new ProgressBar(Factory) { FillSkin = Texture("box20"), Width = 200, Value = 50, Orientation = orientation, Reversed = reversed };
        var fill = bar.FillSkinImage!;
        Assert.Equal((x, y, width, height), (fill.X, fill.Y, fill.Width, fill.Height));

        bar.Value = 0.1;
        // 0.1 of 100 would be 0.2 of a unit across or 0.02 down; so thin a fill is hidden instead
        // of drawn.
        Assert.False(fill.Visible);
        // An empty range has no share to compute and shows a full bar.
        bar.Max = bar.Min;
        Assert.Equal((200, 20, true), (fill.Width, fill.Height, fill.Visible));
    }

    [Fact]
    public void ABarGlidesOnFromWhereItBegan()
    {
        var bar = new ProgressBar(Factory) { FillSkin = Texture("box20"), Width = 100 };
        Stage.AddChild(bar);
        var (changes, shown) = (0, new List<double>());
        bar.OnValueChanged.Add(() => changes++);
        bar.OnValueAnimated.Add(shown.Add);

        bar.AnimateValue(60, 600);
        After(300);
        // The value changes at once and only the drawing glides: half of 600 ms gives half of 60.
        Assert.Equal((60, 30), (bar.Value, bar.FillSkinImage!.Width));
        bar.AnimateValue(150, 400);
        After(200);
        // The target 150 is clamped to 100. The new glide counts from the 0 where the first one
        // began, not from the 30 on show: half way is 50, where 30 as the start would give 65.
        Assert.Equal(50, shown[^1]);
        After(500);
        After(100);
        // Glides are told through OnValueAnimated only, so OnValueChanged has not fired yet.
        Assert.Equal((100, 100, 0), (bar.Value, shown[^1], changes));

        bar.AnimateValue(20, 500);
        // Setting the value ends the glide: the bar shows 10 at once, and this counts as the one
        // change.
        bar.Value = 10;
        After(100);
        Assert.Equal((10, 1), (bar.FillSkinImage.Width, changes));

        void After(double milliseconds)
        {
            Frame(milliseconds);
            Frame(0);
        }
    }

    [Fact]
    public void ASliderSplitsItsTrackAtTheThumb()
    {
        var slider = new Slider(Factory) { Width = 200, Height = 20, Max = 10, Thumb = Texture("box20"), MinTrack = Texture("box20"), MaxTrack = Texture("box20") };
        Stage.AddChild(slider);
        slider.Value = 5;
        Frame();
        // In drawing order: the track after the thumb, the track before it, the thumb. The thumb
        // is 18 wide and has 182 units to move in, so the middle value puts it at 91 and the
        // tracks meet at its centre, 100.
        Assert.Equal([(100, 200), (0, 100), (91, 109)], Spans());

        slider.SlideOffset = 10;
        slider.Value = 20;
        Frame();
        // 20 is clamped to the maximum of 10; the thumb stands at the end of its way plus the
        // offset, 182 + 10.
        Assert.Equal((10, (192, 210)), (slider.Value, Spans()[2]));

        (slider.Min, slider.Max) = (1, 250);
        Press(60, 10);
        // A press on the track changes nothing yet. The release decides, and by its own place: 80
        // of 200 is 40 percent of the way from 1 to 250, about 101.
        Assert.Equal(10, slider.Value);
        Release(80, 10);
        Assert.Equal(101, slider.Value);

        slider.MinThumbSize = 40;
        // With a thumb of 40 the way is 160, and the value 101 puts the thumb at about 74 to 114,
        // offset included. 95 lies on it and 60 beside it, so a press and release at 95 is no
        // click on the track.
        Press(95, 10);
        Release(95, 10);
        Assert.Equal(101, slider.Value);
        Press(60, 10);
        // A press that is lost instead of released must not set the value.
        LosePress();
        Assert.Equal(101, slider.Value);
        Press(95, 10);
        Move(97, 10);
        // Two units of the 160 are worth 2 * 249 / 160, about 3 steps.
        Assert.Equal(104, slider.Value);
        Move(400, 10);
        Assert.Equal(250, slider.Value);
        Release(400, 10);
        // After the release a move without the button down no longer drags.
        Move(10, 10, down: false);
        Assert.Equal(250, slider.Value);

        slider.Enabled = false;
        Press(195, 10);
        Move(10, 10);
        Release(10, 10);
        Assert.Equal(250, slider.Value);

        Assert.Throws<UIError>(() => slider.Orientation = "round");
        Assert.Equal(Axis.Horizontal, slider.Orientation);
    }

    /// <summary>
    /// The picture is 100 by 50 and keeps its proportions. In bounds of 50 by 200 it shrinks to 50
    /// by 25 and is centred at (200 - 25) / 2 = 87.5. It grows only with ScaleUp or MinHeight. A
    /// minimum height of 150 makes it 300 wide in bounds of 50, so it starts at (50 - 300) / 2 =
    /// -125.
    /// </summary>
    public static TheoryData<BoundsImageCase> Fits => new()
    {
        new BoundsImageCase(50, 200, 0, 87.5, 50, 25),
        new BoundsImageCase(300, 300, 100, 125, 100, 50),
        new BoundsImageCase(300, 300, 0, 75, 300, 150) { ScaleUp = true },
        new BoundsImageCase(300, 300, 200, 125, 100, 50) { PivotX = 1 },
        new BoundsImageCase(50, 200, -125, 25, 300, 150) { MinHeight = 150 },
    };

    [Theory]
    [MemberData(nameof(Fits))]
    public void APictureFitsIntoItsBounds(BoundsImageCase expected)
    {
        var image = new BoundsImage(Factory)
        {
            Skin = Texture("box100x50"),
            Width = expected.Width,
            Height = expected.Height,
            ScaleUp = expected.ScaleUp,
            PivotX = expected.PivotX,
            MinHeight = expected.MinHeight,
        };
        var picture = image.Container.GetChildAt(0)!;
        Assert.Equal((expected.X, expected.Y, expected.DrawnWidth, expected.DrawnHeight), (picture.X, picture.Y, picture.Width, picture.Height));
        // Only a minimum height can push the picture out of its bounds, and only then is it
        // clipped.
        Assert.Equal(expected.MinHeight > 0, image.Container.ClipContent);
    }

    /// <summary>
    /// Bounds from 100 to 200, doubled about their middle, reach from 50 to 250. With ScaleUp the
    /// picture fills them; without it, it stays 100 wide on the screen and the pivot decides at
    /// which end it lies.
    /// </summary>
    [Theory]
    [InlineData(true, 0.5, 50, 250)]
    [InlineData(false, 0, 50, 150)]
    [InlineData(false, 1, 150, 250)]
    public void AScaledPictureStaysInItsBounds(bool scaleUp, double pivot, float left, float right)
    {
        var image = new BoundsImage(Factory) { Skin = Texture("box100x50"), Width = 100, Height = 50, X = 100, ScaleUp = scaleUp, PivotX = pivot };
        Stage.AddChild(image);
        (image.ScaleX, image.ScaleY) = (2, 2);
        Frame();
        Assert.Equal((left, right), Spans()[0]);
    }

    [Fact]
    public void OneOfSeveralPicturesIsShown()
    {
        var image = new MultiTextureImage(Factory) { Textures = [Texture("box20"), Texture("box100x50")] };
        Assert.Equal(20, image.Width);
        image.TextureIndex = 1;
        Assert.Equal(100, image.Width);
        // An index past the end keeps the picture shown so far, while -1 takes it away.
        image.TextureIndex = 2;
        Assert.Equal(100, image.Width);
        image.TextureIndex = -1;
        Assert.Equal((0, null), (image.Width, image.Skin));

        image.ScaleUp = false;
        (image.Width, image.Height, image.Skin) = (40, 40, Texture("box100x50"));
        var picture = image.Container.GetChildAt(0)!;
        // Scaled down to the width of 40 the picture is 20 high, which leaves 10 above it.
        Assert.Equal((0, 10, 40, 20), (picture.X, picture.Y, picture.Width, picture.Height));
    }

    [Fact]
    public void APatternIsRepeatedAndCutAtTheEdge()
    {
        Stage.AddChild(new TiledImage(Factory) { Skin = Texture("box20"), Width = 50 });
        Frame();
        Assert.Equal([(0, 20), (20, 40), (40, 50)], Spans());
    }

    [Fact]
    public void ALabelIsAsLargeAsItsTextOrWrapsAtItsWidth()
    {
        var label = Framework.CreateLabel();
        label.Text = "see @us@https://harbour.example@ now";
        // The marks are stripped from the text. Without a format there is no font to measure with,
        // hence the width of 0.
        Assert.Equal(("seehttps://harbour.example now", 0), (label.Text, label.TextWidth));

        label.Text = "abc def";
        label.TextFormat = new UITextFormat { Font = "Test", Size = 32 };
        // The font of 16 doubled, half a unit less between the letters, and the margins.
        Assert.Equal((7 * 19.5 + 2, 46), (label.Width, label.Height));

        label.WordWrap = true;
        label.Width = 80;
        // At 80 wide the text breaks into two lines, and the second adds 40 to the height.
        Assert.Equal((80, 86), (label.Width, label.Height));

        label.TextFormat = new UITextFormat { Font = "unheard of" };
        // An unknown font does not throw: the text is kept but measures 0.
        Assert.Equal((0, "abc def"), (label.TextWidth, label.Text));
    }

    [Fact]
    public void ATextHasTheColourOfItsFormatUntilItGetsItsOwn()
    {
        var label = Framework.CreateLabel();
        label.Text = "a";
        label.TextFormat = new UITextFormat { Font = "Test", Color = 0xFF0000 };
        Stage.AddChild(label);
        var colours = new List<uint>();
        // -1 gives up the label's own colour and returns to that of the format.
        foreach (var colour in (ReadOnlySpan<int>)[-1, 0x00FF00, -1])
        {
            label.TextColor = colour;
            Frame();
            colours.Add(Device.Frame.Vertices[0].Rgba);
        }
        // Vertices hold red in the lowest byte and alpha in the highest, so the red 0xFF0000 reads
        // 0xFF0000FF here.
        Assert.Equal([0xFF0000FF, 0xFF00FF00, 0xFF0000FF], colours);
    }

    /// <summary>
    /// Left and right edges of the quads in drawing order. A quad has four vertices, and its first
    /// and third are opposite corners.
    /// </summary>
    private (float Left, float Right)[] Spans()
    {
        var spans = new (float, float)[Device.Frame.QuadCount];
        for (var i = 0; i < spans.Length; i++)
            spans[i] = (Device.Frame.Vertices[i * 4].X, Device.Frame.Vertices[(i * 4) + 2].X);
        return spans;
    }

    public sealed record BoundsImageCase(double Width, double Height, double X, double Y, double DrawnWidth, double DrawnHeight)
    {
        public bool ScaleUp { get; init; }

        public double PivotX { get; init; } = 0.5;

        public double MinHeight { get; init; }
    }
}
