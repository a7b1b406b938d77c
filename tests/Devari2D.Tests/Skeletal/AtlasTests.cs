/*
 * Builds small figures from atlas and skeleton texts, draws them and compares the corners of the
 * resulting quad with places worked out by hand. Figure makes a spine with one region on a blank
 * page, and Draw renders it at (100, 100) into the device's frame and returns four vertices. The
 * caller owns the spine and disposes it.
 */
namespace Devari2D.Tests;

public sealed class AtlasTests : EngineTest
{
    /// <summary>Of a picture of 40 x 40 around (100, 100), 10 x 20 are left that lay 4 from its left and 2 from its lower edge.</summary>
    [Theory]
    [InlineData("false", 0, 84, 98, 94, 118)]
    [InlineData("true", 0, 84, 98, 94, 118)]
    [InlineData("false", 90, 98, 106, 118, 116)]
    public void ATrimmedPictureIsDrawnWhereItLayInTheWholeOne(string turnedOnPage, int rotation, int left, int top, int right, int bottom)
    {
        using var spine = Figure($"rotate: {turnedOnPage}\n xy: 0, 0\n size: 10, 20\n orig: 40, 40\n offset: 4, 2", $$"""
            { "bones": [{ "name": "root" }], "slots": [{ "name": "a", "bone": "root", "attachment": "a" }],
              "skins": { "default": { "a": { "a": { "rotation": {{rotation}} } } } } }
            """);
        var corners = Draw(spine);
        // The order of the corners changes with the rotation, so the box is taken from their
        // extremes.
        float[] box = [corners.Min(static c => c.X), corners.Min(static c => c.Y), corners.Max(static c => c.X), corners.Max(static c => c.Y)];
        // Unrotated, the whole picture spans 80 to 120: left is 80 + 4 = 84, bottom 120 - 2 = 118.
        // Turning by 90 degrees maps that box around (100, 100) to 98..118 by 106..116. How the
        // region lies on its page must make no difference.
        Assert.Equal([left, top, right, bottom], box.Select(static edge => (int)Math.Round(edge)));
    }

    [Fact]
    public void AFigureThatIsDrawnBeforeItsFirstUpdateStandsAsItsAnimationBegins()
    {
        using var spine = Figure("rotate: false\n xy: 0, 0\n size: 10, 10\n orig: 10, 10\n offset: 0, 0", """
            { "bones": [{ "name": "root" }], "slots": [{ "name": "a", "bone": "root", "attachment": "a" }],
              "skins": { "default": { "a": { "a": {} } } },
              "animations": { "aside": { "bones": { "root": { "translate": [{ "time": 0, "x": 50 }, { "time": 1, "x": 50 }] } } } } }
            """);
        spine.SetAnimation(0, "aside", loop: true);
        // The resting picture begins at 100 - 5 = 95; the first key moves the root by 50. A result
        // of 95 would mean that the resting pose was drawn.
        Assert.Equal(145, Draw(spine).Min(static corner => corner.X), 0.01);
    }

    private static GSpine Figure(string picture, string skeleton)
    {
        var spine = new GSpine(
            $"page.png\nsize: 64,64\na\n {picture}\n", GTextureManager.CreateTexture("page", new GNativeImage(64, 64, new byte[64 * 64 * 4])));
        spine.AddSkeleton("s", skeleton);
        spine.SetActiveSkeleton("s");
        return spine;
    }

    /// <summary>The corners of its one picture, with the figure at (100, 100).</summary>
    private Vertex2D[] Draw(GSpine spine)
    {
        Engine.Context.BeginFrame();
        spine.Render(Engine.Context, 100, 100, 1, 1, 1);
        // One quad has four vertices; if the figure drew none, the range would throw here.
        return Device.Frame.Vertices.ToArray()[..4];
    }
}
