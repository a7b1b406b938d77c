using System.Drawing;
using Devari2D.Desktop;

namespace Ostrel.Tests;

/// <summary>The window in which a story plays: one that only records, a hidden one for pictures, or one for a person.</summary>
public sealed class Display : IDisposable
{
    private readonly bool _hasSound;
    private SdlAudio? _audio;

    private Display(IWindow window, IGraphicsDevice graphics, bool hasSound = false)
    {
        Window = new ScriptedWindow(window);
        Graphics = graphics;
        _hasSound = hasSound;
    }

    /// <summary>Where stories leave their pictures; null when none are wanted.</summary>
    public static string? PictureFolder { get; } = Environment.GetEnvironmentVariable("OSTREL_PICTURES") is { Length: > 0 } folder ? folder : null;

    public static Size UsualSize { get; } = Environment.GetEnvironmentVariable("OSTREL_SIZE")?.Split('x') is [var width, var height]
        ? new Size(int.Parse(width), int.Parse(height))
        : new Size(1280, 720);

    public IGraphicsDevice Graphics { get; }

    internal ScriptedWindow Window { get; }

    internal bool CanDraw => Graphics is not RecordingDevice;

    public static Display Headless(Size size) => new(new HeadlessWindow(size.Width, size.Height), new RecordingDevice());

    /// <summary>Draws a frame only when its pixels are asked for.</summary>
    public static Display Hidden(Size size, int? samples = 4)
    {
        var window = new SdlWindow(new WindowOptions("Ostrel", size, samples, Hidden: true));
        return new Display(window, new LazyDevice(new GlGraphicsDevice(window)));
    }

    public static Display Shown(Size size, bool hasSound = true)
    {
        var window = new SdlWindow(new WindowOptions("Ostrel", size));
        return new Display(window, new GlGraphicsDevice(window), hasSound);
    }

    public void Dispose()
    {
        _audio?.Dispose();
        Graphics.Dispose();
        Window.Dispose();
    }

    internal static Display ForStories(Size size) => PictureFolder is null ? Headless(size) : Hidden(size, samples: null);

    /// <summary>For the engine that has just been made; null for none.</summary>
    internal IAudio? OpenAudio()
    {
        _audio?.Dispose();
        return _audio = _hasSound ? new SdlAudio() : null;
    }

    internal void Save(string path) => Screenshot.Save(Graphics, Window.PixelSize, path);
}
