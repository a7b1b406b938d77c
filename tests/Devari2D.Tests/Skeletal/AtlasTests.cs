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
        using var spine = new GSpine(
            $"page.png\nsize: 64,64\na\n rotate: {turnedOnPage}\n xy: 0, 0\n size: 10, 20\n orig: 40, 40\n offset: 4, 2\n",
            GTextureManager.CreateTexture("page", new GNativeImage(64, 64, new byte[64 * 64 * 4])));
        spine.AddSkeleton("s", $$"""
            { "bones": [{ "name": "root" }], "slots": [{ "name": "a", "bone": "root", "attachment": "a" }],
              "skins": { "default": { "a": { "a": { "rotation": {{rotation}} } } } } }
            """);
        spine.SetActiveSkeleton("s");
        Engine.Context.BeginFrame();
        spine.Render(Engine.Context, 100, 100, 1, 1, 1);
        var corners = Device.Frame.Vertices.ToArray()[..4];
        float[] box = [corners.Min(static c => c.X), corners.Min(static c => c.Y), corners.Max(static c => c.X), corners.Max(static c => c.Y)];
        Assert.Equal([left, top, right, bottom], box.Select(static edge => (int)Math.Round(edge)));
    }
}
