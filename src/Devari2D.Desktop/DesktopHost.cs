using System.Globalization;
using SDL;
using static SDL.SDL3;

namespace Devari2D.Desktop;

/// <summary>The engine in a window of the system.</summary>
public sealed class DesktopHost : IDisposable
{
    private readonly SdlWindow _window;
    private readonly GlGraphicsDevice _graphics;
    private readonly SdlAudio _audio;

    public DesktopHost(WindowOptions options)
    {
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        CultureInfo.DefaultThreadCurrentUICulture = CultureInfo.CurrentUICulture = CultureInfo.InvariantCulture;
        var engine = Engine.Instance;
        SynchronizationContext.SetSynchronizationContext(engine.MainThread);
        _window = new SdlWindow(options);
        _graphics = new GlGraphicsDevice(_window);
        _audio = new SdlAudio();
        engine.Initialise(_window, _graphics, _audio);
        Loop = new FrameLoop(engine);
    }

    /// <summary>The player's language and country. Needs no window.</summary>
    public static string Locale => SdlWindow.SystemLocale;

    public FrameLoop Loop { get; }

    /// <summary>Tells the player why there will be no game. Needs no window.</summary>
    public static unsafe void ShowMessage(string title, string text) =>
        SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, text, null);

    /// <summary>Writes the frame last drawn as a PNG file.</summary>
    public void SaveScreenshot(string path) => Screenshot.Save(_graphics, _window.PixelSize, path);

    public void Dispose()
    {
        _audio.Dispose();
        _graphics.Dispose();
        _window.Dispose();
        SDL_Quit();
    }
}
