/*
 * Draws with the real OpenGL device into a hidden window and reads the pixels back. Each test
 * begins with Open, which finds a driver that works, or skips the test, and then starts the engine
 * on that window and device. DrawSquare puts one shared mesh into the frame of whatever device
 * _device holds at that moment, which lets a test swap devices. Dispose takes everything down in
 * the reverse order.
 */
using System.Drawing;
using System.Numerics;
using Devari2D.Desktop;
using SDL;

namespace Devari2D.Tests;

/// <summary>What no recording shows: the pixels that OpenGL makes of masks, filters, depth and the three passes of models.</summary>
[Collection(nameof(EngineTest))]
public sealed class PictureTests : IDisposable
{
    private const int Size = 60;
    private SdlWindow? _window;
    private GlGraphicsDevice _device = null!;
    private IMesh? _square;

    public void Dispose()
    {
        // Textures go while the device still exists, and the device before its window. Both may be
        // null, as Open can skip the test before it has made them.
        GTextureManager.DisposeAll();
        Engine.Reset();
        _device?.Dispose();
        _window?.Dispose();
    }

    /// <summary>
    /// The last square begins at 0.4. With one pixel a unit that is left of the pixel's middle, so
    /// a single sample gives 255 and several give about half. With two pixels a unit the edge lies
    /// at 0.8 of the first pixel, right of its middle, which gives 0.
    /// </summary>
    [Theory]
    [InlineData(0, 255, 1)]
    [InlineData(null, 128, 1)]
    [InlineData(null, 0, 2)]
    public void MasksFiltersAndPassesDrawWhatTheyShould(int? samples, int halfCovered, int fineness)
    {
        var size = fineness == 1 ? new Size(Size, Size) : new Size(Size, 1080) * fineness;
        Open(samples, size: size);
        var context = Engine.Instance.Context;
        var red = GTextureManager.CreateTexture("red", new GNativeImage(1, 1, [255, 0, 0, 255]));
        var white = GTextureManager.CreateTexture("white", new GNativeImage(1, 1, [255, 255, 255, 255]));
        context.BeginFrame();

        // Draw takes the centre of a picture, so this one covers 0 to 10; DrawSquare below takes
        // the left upper corner.
        context.Draw(red, 5, 5, 10, 10, alpha: 0.5);
        context.Draw(red, 15, 5, 10, 10, filter: new GDesaturateFilter());
        // The picture covers 20 to 30 and the mask 20 to 25, so 22 is red and 27 stays black.
        context.MaskRectangle = new GRectangle(20, 0, 5, 10);
        context.Draw(red, 25, 5, 10, 10);
        context.MaskRectangle = null;

        // An unseen surface hides what lies deeper, until the depth is cleared.
        DrawSquare(white, 0, 20, 0.2f, ModelPass.DepthOnly);
        // The smaller depth is nearer: 0.2 was written here, so nothing of this square at 0.6 is
        // seen.
        DrawSquare(white, 0, 20, 0.6f, ModelPass.Normal);
        DrawSquare(white, 10, 20, 0.6f, ModelPass.Normal);
        _device.Frame.ClearDepth();
        DrawSquare(white, 20, 20, 0.6f, ModelPass.Normal);
        // Seen in a mirror, the other faces are the outside.
        DrawSquare(white, 30, 20, 0.6f, ModelPass.Reflection);
        // The negative width turns the corners the other way round and puts the square at 40 to
        // 50. The one before it keeps its usual order and is not drawn in this pass.
        DrawSquare(white, 50, 20, 0.6f, ModelPass.Reflection, width: -10);
        DrawSquare(white, 50, 20, 0.6f, ModelPass.DepthOnly);
        // Lies over the square that has just written its depth, and is seen all the same: pictures
        // are not tested against the depth of models.
        context.Draw(red, 55, 25, 10, 10);
        DrawSquare(white, 0.4f, 40, 0.6f, ModelPass.Normal);
        _device.Present();

        var pixels = new byte[size.Width * size.Height * 4];
        _device.ReadPixels(pixels);
        (int X, int Y, int Red, int Green)[] expected =
        [
            (5, 5, 128, 0), (15, 5, 76, 76), (22, 5, 255, 0), (27, 5, 0, 0),
            (5, 25, 0, 0), (15, 25, 255, 255), (25, 25, 255, 255),
            (35, 25, 0, 0), (45, 25, 255, 255), (55, 25, 255, 0),
            (0, 45, halfCovered, halfCovered), (5, 45, 255, 255),
        ];
        foreach (var (x, y, wantedRed, wantedGreen) in expected)
        {
            // Places are in units, and size.Width is in pixels already. For (5, 25) at fineness 2
            // this is (25 * 120 + 5) * 2, which is row 50, column 10.
            var pixel = pixels.AsSpan((y * size.Width + x) * fineness * 4, 4);
            Assert.True(
                Math.Abs(pixel[0] - wantedRed) <= 1 && Math.Abs(pixel[1] - wantedGreen) <= 1,
                $"({x}, {y}) is {pixel[0]}, {pixel[1]}, not {wantedRed}, {wantedGreen}");
        }
    }

    [Fact]
    public void WhateverModelsDoAFrameLooksAsIfItWereTheFirst()
    {
        Open(samples: null);
        var white = GTextureManager.CreateTexture("white", new GNativeImage(1, 1, [255, 255, 255, 255]));
        (float Water, (float X, float Tint)[] Models)[] frames =
        [
            (0.45f, [(5, 1), (30, 0.5f)]), (0.2f, [(5, 1), (30, 0.5f)]), (0.2f, [(5, 1), (33.5f, 0.5f)]), (0.2f, [(5, 1), (33.5f, 0.8f)]),
            (0.2f, [(5, 1), (8, 0.8f)]), (0.2f, [(5, 1), (8, 0.8f), (40, 1)]), (0.2f, [(5, 1), (8, 0.8f)]), (0.2f, [(20, 1)]), (0.2f, []),
            (0.2f, [(20, 1), (25, 0.3f)]),
        ];
        var usual = _device;

        foreach (var (water, models) in frames)
        {
            // The usual device has to draw first: it makes the shared square, which the fresh
            // device then draws too and which must outlive it.
            var seen = Draw(water, models);
            // A new device has no earlier frame to remember, so its picture is the right one.
            using (_device = new GlGraphicsDevice(_window!))
                Assert.Equal(Draw(water, models), seen);
            _device = usual;
        }

        byte[] Draw(float water, (float X, float Tint)[] models)
        {
            _device.Frame.Begin(0);
            // The water covers rows 12 to 22 and the models rows 5 to 15, so only their lowest 3
            // rows can be hidden. At 0.45 it hides the model at 5 (depth 0.55) but not the one at
            // 30 (depth 0.3).
            DrawSquare(white, 0, 12, water, ModelPass.DepthOnly, width: Size);
            foreach (var (x, tint) in models)
                DrawSquare(white, x, 5, 0.6f - x / 100, ModelPass.Normal, tint: tint);
            var pixels = new byte[Size * Size * 4];
            _device.ReadPixels(pixels);
            return pixels;
        }
    }

    [Fact]
    public void WhatIsLetGoWhileNobodyLooksTakesNoMemory()
    {
        const int Side = 2048, Pictures = 30, MostMegabytes = 200;
        // The engine asks a minimised window, while the textures are made in the real one.
        Open(samples: 0, new HeadlessWindow(Size, Size) { IsMinimized = true });
        var loop = new FrameLoop(Engine.Instance);
        // One array of 16 MB serves for all pictures. Kept, the 30 textures would come to 480 MB,
        // well above the limit.
        var pixels = new byte[Side * Side * 4];
        var before = Environment.WorkingSet;

        for (var picture = 0; picture < Pictures; picture++)
        {
            _device.CreateTexture(Side, Side, pixels).Dispose();
            // Runs a frame after each picture, as a game goes on doing while it is minimised.
            loop.Frame(16);
        }

        // Shifting by 20 turns bytes into megabytes.
        var grown = (Environment.WorkingSet - before) >> 20;
        Assert.True(grown < MostMegabytes, $"{Pictures} pictures left {grown} MB behind.");
    }

    private static SdlWindow? TryOpen(string driver, int? samples, Size size)
    {
        SDL3.SDL_SetHint(SDL3.SDL_HINT_VIDEO_DRIVER, driver);
        try
        {
            return new SdlWindow(new WindowOptions("Test", size, samples, Hidden: true));
        }
        catch (DisplayException)
        {
            // Null lets the caller try another driver.
            return null;
        }
    }

    /// <param name="samples">Of the window that is drawn in.</param>
    /// <param name="seen">The window that the engine asks; null for the same.</param>
    private void Open(int? samples, IWindow? seen = null, Size? size = null)
    {
        var pixels = size ?? new Size(Size, Size);
        // Without a display at first; that way needs a library which not every machine has.
        _window = TryOpen("offscreen", samples, pixels) ?? TryOpen("", samples, pixels);
        Assert.SkipWhen(_window is null, "No OpenGL here.");
        _device = new GlGraphicsDevice(_window);
        // The engine is static, so what an earlier test left has to go before it is initialised
        // again.
        Engine.Reset();
        Engine.Instance.Initialise(seen ?? _window, _device);
    }

    /// <summary>
    /// The identity camera leaves positions in the units of the window. Full ambient light keeps
    /// the colour of the texture, so that only the tint and the pass change it.
    /// </summary>
    private void DrawSquare(GTexture texture, float x, float y, float depth, ModelPass pass, float width = 10, float tint = 1) =>
        _device.Frame.Model(_square ??= MakeSquare(), new ModelState
        {
            Texture = texture.Page,
            World = Matrix4x4.CreateScale(width, 10, 1) * Matrix4x4.CreateTranslation(x, y, depth),
            Camera = Matrix4x4.Identity,
            Ambient = Vector4.One,
            Tint = new Vector4(tint),
            LightDirection = Vector3.UnitZ,
            Pass = pass,
        });

    private IMesh MakeSquare()
    {
        // Both triangles share the corners 0 and 2 and run the same way round, so that they face
        // the same side.
        Vertex3D[] corners = [Corner(0, 0), Corner(0, 1), Corner(1, 1), Corner(1, 0)];
        return _device.CreateMesh(corners, [0, 1, 2, 0, 2, 3]);

        static Vertex3D Corner(float left, float top) => new() { Position = new Vector3(left, top, 0), Normal = Vector3.UnitZ };
    }
}
