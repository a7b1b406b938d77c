/*
 * Checks the step from a texture to the vertices of a frame, and the step from picture bytes to
 * stored alpha. The drawing tests make textures, run their calls through the local Draw, which
 * begins a frame on the shared context, and then read quads, vertices and commands back from the
 * device. The picture tests need no frame and use GNativeImage directly or through a texture.
 */
namespace Devari2D.Tests;

public sealed class DrawingTests : EngineTest
{
    [Fact]
    public void TrimmedAndWholePictureCoverTheSamePixels()
    {
        // At a scale of 0.5 the 40 x 20 pixels cover 20 x 10 units, so the whole picture centred
        // on 100, 100 spans 90 to 110 and 95 to 105.
        var page = MakeTexture("page", 100, 100, scaleFactor: 0.5);
        // The same 40 x 20 picture: once whole, once without 4 empty columns on the left and 2 rows above.
        var whole = GTextureManager.CreateSubTexture("whole", page, new GRectangle(0, 0, 40, 20));
        var trimmed = GTextureManager.CreateSubTexture(
            "trimmed", page, new GRectangle(50, 50, 36, 18), new GRectangle(-4, -2, 40, 20));
        var frame = trimmed.GetFrame()!.Value;
        (trimmed.PivotX, trimmed.PivotY) = (frame.X, frame.Y);

        // A texture is drawn around its middle and moved against its pivot. The trimmed one is 18
        // units wide and drawn at 99, which gives a left edge of 90, and the 2 empty units of its
        // frame move that to 92.
        Draw(context =>
        {
            context.Draw(whole, 100, 100);
            // From the untrimmed top-left corner plus half of what is stored.
            context.Draw(trimmed, 90 + trimmed.Width / 2, 95 + trimmed.Height / 2);
        });

        Assert.Equal((90, 95, 110, 105), Quad(0));
        Assert.Equal((92, 96, 110, 105), Quad(1));
    }

    [Fact]
    public void SharedTextureKeepsWhatItHadAtEachCall()
    {
        var texture = MakeTexture("sea", 64, 64);

        Draw(context =>
        {
            texture.U = 0.25;
            context.Draw(texture, 100, 100);
            (texture.U, texture.PivotX) = (-0.5, -32);
            context.Draw(texture, 100, 100);
        });

        // A quad has four vertices, so index 4 is the first one of the second quad. U and the
        // pivot end up in the vertices, which is why changing them between two calls still leaves
        // one command.
        Assert.Equal((0.25f, -0.5f), (Device.Frame.Vertices[0].U, Device.Frame.Vertices[4].U));
        Assert.Equal((68, 100), (Quad(0).Left, Quad(1).Left));
        Assert.Equal(1, Device.Frame.Commands.Length);
    }

    [Fact]
    public void WhatLiesOutsideStageOrMaskIsNotDrawn()
    {
        var texture = MakeTexture("dot", 10, 10);

        Draw(context =>
        {
            context.Draw(texture, -20, 100);
            context.Draw(texture, 400, 700);
            context.Draw(null, 100, 100);
            context.MaskRectangle = new GRectangle(100, 100, 50, 50);
            context.Draw(texture, 90, 120);
            context.Draw(texture, 120, 120);
            context.MaskRectangle = new GRectangle(100, 100, 0, 50);
            context.Draw(texture, 100, 120);
        });

        // Of the six calls only the one at 120, 120 remains. The one at 90 spans 85 to 95 and ends
        // before the mask begins at 100, and a mask without width lets nothing through.
        Assert.Equal(1, Device.Frame.QuadCount);
        Assert.Equal(new(100, 100, 50, 50), Device.Frame.Commands[0].State.Clip);
    }

    [Fact]
    public void ColoursAreMultipliedByTheirAlphaAndLimited()
    {
        var texture = MakeTexture("dot", 10, 10);

        Draw(context => context.Draw(texture, 50, 50, red: 2, green: 0.5, blue: -1, alpha: 0.5));

        // Red is the lowest byte and alpha the highest. Red 2 counts as 1 and becomes 0x80 at half
        // alpha, green gives 0.5 * 0.5 = 0.25 or 0x40, and blue -1 becomes 0.
        Assert.Equal(0x80004080u, Device.Frame.Vertices[0].Rgba);
    }

    [Fact]
    public void BadPicturesAreRefusedWithTheirNameAndAlphaIsReadPerPixel()
    {
        byte[] png = Convert.FromBase64String(
            "iVBORw0KGgoAAAANSUhEUgAAAAIAAAABCAYAAAD0In+KAAAAD0lEQVR4nGNgYGD4z8DwHwAEAQH/cgRHZwAAAABJRU5ErkJggg==");
        // Byte 16 of a PNG is the highest byte of its width, so 0x7F there claims a huge picture.
        // Twelve zeros after the signature mean that the header is not the first chunk, and 45
        // bytes end soon after the 33 of signature and header.
        foreach (var (file, fault) in new[]
        {
            (Array.Empty<byte>(), "neither PNG nor JPEG"),
            ("GIF89a"u8.ToArray(), "neither PNG nor JPEG"),
            (Patch(png, 16, 0x7F), "at most 8192"),
            ([.. png[..8], .. new byte[12], .. Patch(png, 16, 0x7F)[8..]], "neither PNG nor JPEG"),
            (png[..45], "damaged"),
        })
        {
            var error = Assert.Throws<InvalidDataException>(() => GNativeImage.Decode(file, "avatar_7"));
            Assert.StartsWith("avatar_7", error.Message, StringComparison.Ordinal);
            Assert.Contains(fault, error.Message, StringComparison.Ordinal);
        }

        var pixels = new byte[] { 255, 0, 0, 10, 0, 255, 0, 200 };
        var texture = GTextureManager.CreateTexture("two", new GNativeImage(2, 1, pixels));
        // Coordinates beyond the picture still give a pixel: -3 reads the first, and 1 reads the
        // last instead of wrapping round to the first.
        Assert.Equal((10, 200), (texture.GetAlphaAtUV(-3, 0), texture.GetAlphaAtUV(1, 1)));
        Assert.Throws<InvalidOperationException>(() => MakeTexture("two", 1, 1));
    }

    [Fact]
    public void EveryPixelOfAPageKeepsItsAlpha()
    {
        // Empty, solid and soft stretches, and rows that begin as the last one ended.
        byte[][] rows = [[0, 0, 0, 0], [0, 9, 9, 255], [255, 255, 255, 255], [255, 0, 255, 0], [7, 7, 7, 8]];
        var image = new GNativeImage(4, rows.Length, [.. rows.SelectMany(static row => row).SelectMany(static alpha => new byte[] { 50, 60, 70, alpha })]);

        var read = rows.Select((row, y) => row.Select((_, x) => image.GetAlpha(x, y)));

        Assert.Equal(rows, read);
    }

    [Fact]
    public void APageThatIsEmptyOrSolidCostsHardlyAnyMemory()
    {
        const int Side = 1000;
        // The pixels are made before the first reading of the counter, so only what the image
        // itself allocates is measured. The limit is 40,000 bytes, while one byte of alpha per
        // pixel would already take 1,000,000.
        var pixels = new byte[Side * Side * 4];
        pixels.AsSpan(pixels.Length / 2).Fill(255);
        var before = GC.GetAllocatedBytesForCurrentThread();

        var image = new GNativeImage(Side, Side, pixels);

        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 1, pixels.Length / 100);
        Assert.Equal((0, 255), (image.GetAlpha(0, 0), image.GetAlpha(0, Side - 1)));
    }

    /// <summary>
    /// Works on a copy, because the same file is patched and cut again for the other cases.
    /// </summary>
    private static byte[] Patch(byte[] file, int at, byte value)
    {
        var copy = (byte[])file.Clone();
        copy[at] = value;
        return copy;
    }

    private void Draw(Action<GContext> draw)
    {
        Engine.Context.BeginFrame();
        draw(Engine.Context);
    }
}
