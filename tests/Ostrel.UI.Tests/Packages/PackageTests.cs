/*
 * Exercises the loading of a package and what its entries become: textures, skins and views. The
 * base class has loaded a working package before each test, so a test either asks that one for
 * resources or starts a second load with other files and checks which handler ran and what is
 * still usable. Positions are read through Quad from the vertices the device recorded, so a
 * changed control needs a call of Frame before it is compared.
 */
using System.Text;
using Devari2D;

namespace Ostrel.UI.Tests;

public sealed class PackageTests : UiTest
{
    [Fact]
    public void ThePartsOfAnAtlasAreTexturesOfTheirUntrimmedSize()
    {
        Assert.Equal((100, 50), (Texture("box100x50").Width, Texture("box100x50").Height));
        // The atlas packs 30 x 40 pixels of a 50 x 50 frame with frameX -10 and frameY -5. The
        // frame gives the size; the offsets put the quad at (10, 5) to (40, 45).
        var trimmed = Texture("trimmed");
        Assert.Equal((50, 50), (trimmed.Width, trimmed.Height));

        var image = Framework.CreateImage();
        image.Skin = trimmed;
        Stage.AddChild(image);
        Frame();
        // What is left of the picture stands where it stood before.
        Assert.Equal((10, 5, 40, 45), Quad());

        // Twice the width of the frame doubles only the horizontal values: 10 to 40 becomes 20 to
        // 80.
        image.Width = 100;
        Frame();
        Assert.Equal((20, 5, 80, 45), Quad());

        // The width was set by hand and stays 100; the height was not, and follows the cut-out.
        image.CutOut = new Position { PercentX = false, PercentY = false, X = 15, Y = 5, Width = 10, Height = 20 };
        Assert.Equal((100, 20), (image.Width, image.Height));
    }

    [Fact]
    public void ASkinKeepsItsEdgesAndNeverShrinksThem()
    {
        var group = Add(Stage, 300, 50);
        // The insets 10 and 20 are the left and right edges, and the zeros leave no rows above or
        // below, hence three quads. At a width of 300 the right edge starts at 280.
        group.Skin = (UITexture?)Factory.ResourceFactory!.GetResource("@Scale9Texture('box100x50',10,0,20,0)");
        Frame();
        Assert.Equal(3, Device.Frame.QuadCount);
        Assert.Equal((0, 0, 10, 50), Quad());
        Assert.Equal((280, 0, 300, 50), Quad(2));
    }

    public static TheoryData<string, byte[], string> Damage => new()
    {
        { "texture/broken.png", [1, 2, 3], "UI Texture loading failed: Failed to load texture texture/broken.png" },
        { "style/a.txt", Encoding.UTF8.GetBytes("styles\n     id a\n"), "Failed to read ZIP: 0 Malformed layout: an attribute without a node above it." },
        { "metadata/config.xml", "<config>"u8.ToArray(), "Failed to read ZIP: " },
    };

    [Theory]
    [MemberData(nameof(Damage))]
    public void AFailedLoadIsReportedOnceAndLeavesThePackageInUse(string file, byte[] content, string message)
    {
        var package = Factory.UIPackage;
        var files = Package();
        files[file] = content;
        var events = new List<string>();
        // Both handlers write to one list, so a success or a second failure would also break
        // Assert.Single below.
        Factory.InitHandlers(_ => events.Add("success"), error => events.Add(error.Message));

        Factory.Initialize(Zip(files), null, Framework);
        for (var i = 0; i < LongestLoad && events.Count == 0; i++)
        {
            Frame(0);
            Thread.Sleep(1);
        }
        // Gives a late second report the chance to arrive before the events are counted.
        Frame(count: 3);

        Assert.StartsWith(message, Assert.Single(events), StringComparison.Ordinal);
        Assert.Same(package, Factory.UIPackage);
        Assert.NotNull(Generate("Image\n skin @Texture('box20')"));
    }

    [Fact]
    public void ErrorsOfWhoeverWaitedAreNotErrorsOfThePackage()
    {
        var failures = 0;
        // Without pictures to decode, the load ends inside Initialize, so the handler's exception
        // comes out of that call.
        Factory.InitHandlers(_ => throw new InvalidOperationException("mine"), _ => failures++);
        var files = new Dictionary<string, byte[]> { ["metadata/config.xml"] = Package()["metadata/config.xml"] };

        var error = Assert.Throws<InvalidOperationException>(() => Factory.Initialize(Zip(files), null, Framework));

        Assert.Equal(("mine", 0), (error.Message, failures));
    }

    [Fact]
    public void NothingStaysOfADisposedInterface()
    {
        Factory.ResourceFactory!.GetResource("@Quad(0xFF00FF00)");
        Stage.Dispose();

        // The base class repeats both disposals after the test, so they must bear a second call.
        Factory.Destroy();

        Assert.Equal(0, Device.LiveTextures);
    }

    private (float Left, float Top, float Right, float Bottom) Quad(int index = 0)
    {
        // Four vertices make a quad; corner 0 is the upper left and corner 2 the lower right.
        // Quad(2) starts at vertex 8.
        var corners = Device.Frame.Vertices.Slice(index * 4, 4);
        return (corners[0].X, corners[0].Y, corners[2].X, corners[2].Y);
    }

    [Fact]
    public void AnObjectOfAWrongTypeIsRefusedWithItsLine()
    {
        var error = Assert.Throws<UIError>(() => Generate("Group\n  Group\n    layout\n     class Position"));
        Assert.Equal(3, error.Line);
    }
}
