using System.Globalization;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Devari2D.Desktop;

/// <summary>The engine in a window of the system.</summary>
public sealed class DesktopHost : IDisposable
{
    private readonly SdlWindow _window;
    private readonly GlGraphicsDevice _graphics;
    private readonly SdlAudio _audio;
    private readonly PosixSignalRegistration[] _signals;
    private int _signalsReceived;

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
        _signals = Array.ConvertAll(
            [PosixSignal.SIGINT, PosixSignal.SIGTERM, PosixSignal.SIGHUP], signal => PosixSignalRegistration.Create(signal, OnAskedToEnd));
    }

    /// <summary>The player's language and country. Needs no window.</summary>
    public static string Locale => SdlWindow.SystemLocale;

    public FrameLoop Loop { get; }

    /// <summary>Where the window is now, for the next start.</summary>
    public WindowPlace Place => _window.Place;

    /// <summary>Tells the player why there will be no game. Needs no window.</summary>
    public static unsafe void ShowMessage(string title, string text) =>
        SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, text, null);

    /// <summary>True when the player takes the first of the two answers. Needs no window.</summary>
    public static unsafe bool Ask(string title, string text, string yes, string no)
    {
        const int Yes = 1;
        var texts = Array.ConvertAll([title, text, yes, no], Marshal.StringToCoTaskMemUTF8);
        SDL_MessageBoxButtonData* buttons = stackalloc SDL_MessageBoxButtonData[]
        {
            new() { buttonID = Yes, text = (byte*)texts[2], flags = SDL_MessageBoxButtonFlags.SDL_MESSAGEBOX_BUTTON_RETURNKEY_DEFAULT },
            new() { text = (byte*)texts[3] },
        };
        var box = new SDL_MessageBoxData
        {
            flags = SDL_MessageBoxFlags.SDL_MESSAGEBOX_WARNING,
            title = (byte*)texts[0],
            message = (byte*)texts[1],
            numbuttons = 2,
            buttons = buttons,
        };
        int answer;
        var isYes = SDL_ShowMessageBox(&box, &answer) && answer == Yes;
        Array.ForEach(texts, Marshal.FreeCoTaskMem);
        return isYes;
    }

    /// <summary>What the game has let go returns to the system, at the price of a long frame.</summary>
    public static void GiveBackMemory()
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        NativeHeap.GiveBack();
    }

    /// <summary>Writes the frame last drawn as a PNG file.</summary>
    public void SaveScreenshot(string path) => Screenshot.Save(_graphics, _window.PixelSize, path);

    public void Dispose()
    {
        // The last sounds fade out when the window has gone already.
        _graphics.Dispose();
        _window.Dispose();
        _audio.Dispose();
        SDL_Quit();
        foreach (var signal in _signals)
            signal.Dispose();
    }

    /// <summary>Ends as if the player had closed the window. Whoever asks a second time does not want to wait for that.</summary>
    private void OnAskedToEnd(PosixSignalContext signal)
    {
        signal.Cancel = Interlocked.Increment(ref _signalsReceived) == 1;
        Engine.Instance.MainThread.Post(_window.Close);
    }
}
