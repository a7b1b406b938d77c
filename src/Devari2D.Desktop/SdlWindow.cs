using System.Drawing;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Devari2D.Desktop;

/// <summary>The system's window with its OpenGL context, through SDL.</summary>
public sealed unsafe class SdlWindow : IWindow
{
    private const int UsualSamples = 4;

    /// <summary>No limit, in the words of every system.</summary>
    private const float WidestAspect = 100;

    /// <summary>The part of a screen that the first window may take, so that its frame has room as well.</summary>
    private const float MostOfScreen = 0.9f;

    private const SDL_WindowFlags FillsScreen = SDL_WindowFlags.SDL_WINDOW_FULLSCREEN | SDL_WindowFlags.SDL_WINDOW_MAXIMIZED;

    private readonly SDL_Window* _window;
    private readonly SDL_GLContextState* _context;
    private readonly Queue<InputEvent> _pending = new();
    private Rectangle _bounds;
    private SDL_Keycode _ownKey;
    private bool _buttonDown;
    private double _framesPerSecond;
    private bool _isOpen = true;
    private bool _disposed;

    public SdlWindow(WindowOptions options)
    {
        // A game that waits for its player lets the screen go dark, and the click that brings it to the front is a click.
        SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1"u8);
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1"u8);
        // Else some desktops drop all their effects as long as the game is open.
        SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0"u8);
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
            throw new DisplayException(DisplayFault.NoScreen, SDL_GetError());
        if (SDL_GetCurrentVideoDriver() == "x11")
        {
            X11Errors.Survive();
            X11Presses.CountOnce();
        }
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 24);
        var samples = options.Samples ?? (DrawsInSoftware() ? 0 : UsualSamples);
        if (!Open(options, samples, out _window, out _context)
            && (samples == 0 || !Open(options, 0, out _window, out _context)))
        {
            var isMissing = OperatingSystem.IsLinux() && !NativeLibrary.TryLoad("libGL.so.1", out _);
            throw new DisplayException(isMissing ? DisplayFault.NoOpenGL : DisplayFault.Driver, SDL_GetError());
        }
        int samplesThere;
        LacksSmoothEdges = options.Samples != 0
            && !(SDL_GL_GetAttribute(SDL_GLAttr.SDL_GL_MULTISAMPLESAMPLES, &samplesThere) && samplesThere > 0);
        SDL_SetWindowMinimumSize(_window, options.Smallest.Width, options.Smallest.Height);
        SDL_SetWindowAspectRatio(_window, options.NarrowestAspect, WidestAspect);
        if (options.Icon is { } icon)
            SetIcon(icon);
        if (!options.Hidden)
            Show(options);
        PixelSize = ReadPixelSize();
    }

    public Size PixelSize { get; private set; }

    public float PixelsPerPoint => SDL_GetWindowPixelDensity(_window);

    public float Dpi => SDL_GetWindowDisplayScale(_window) is > 0 and var scale ? scale * 96 : 96;

    public bool IsMinimized => (SDL_GetWindowFlags(_window) & SDL_WindowFlags.SDL_WINDOW_MINIMIZED) != 0;

    public bool IsInSight =>
        _isOpen && (SDL_GetWindowFlags(_window) & (SDL_WindowFlags.SDL_WINDOW_MINIMIZED | SDL_WindowFlags.SDL_WINDOW_OCCLUDED)) == 0;

    public bool IsFullScreen
    {
        get => (SDL_GetWindowFlags(_window) & SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) != 0;
        set
        {
            // Some systems take their time, and may refuse.
            SDL_SetWindowFullscreen(_window, value);
            SDL_SyncWindow(_window);
        }
    }

    /// <summary>Where the window is now, for the next start.</summary>
    public WindowPlace Place
    {
        get
        {
            var flags = SDL_GetWindowFlags(_window);
            return new WindowPlace(_bounds.X, _bounds.Y, _bounds.Width, _bounds.Height)
            {
                Maximized = (flags & SDL_WindowFlags.SDL_WINDOW_MAXIMIZED) != 0,
                FullScreen = IsFullScreen,
            };
        }
    }

    public string Locale => SystemLocale;

    public string Clipboard
    {
        get => SDL_GetClipboardText() ?? "";
        set => SDL_SetClipboardText(value);
    }

    public bool Poll(out InputEvent input)
    {
        while (_pending.Count == 0)
        {
            SDL_Event next;
            if (!SDL_PollEvent(&next))
            {
                input = default;
                return false;
            }
            Translate(next);
        }
        input = _pending.Dequeue();
        return true;
    }

    public void StartTextInput() => SDL_StartTextInput(_window);

    public void StopTextInput() => SDL_StopTextInput(_window);

    public void Close() => _pending.Enqueue(new InputEvent(InputKind.Quit));

    // A frame stays for a whole number of the screen's pictures: 120 or 144 a second show each one twice for a rate of 60. Anything
    // else would stutter.
    public bool Pace(double framesPerSecond)
    {
        const double Tolerance = 0.05;
        _framesPerSecond = framesPerSecond;
        var mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(_window));
        var pictures = mode == null ? 1 : Math.Max(1, (int)(mode->refresh_rate / framesPerSecond + Tolerance));
        int interval;
        return SDL_GL_SetSwapInterval(pictures) && SDL_GL_GetSwapInterval(&interval) && interval != 0;
    }

    public Task<bool> Open(Uri address) => Browser.Open(address);

    public void SwapBuffers() => SDL_GL_SwapWindow(_window);

    public void Dispose()
    {
        if (_disposed)
            return;
        _disposed = true;
        SDL_GL_DestroyContext(_context);
        SDL_DestroyWindow(_window);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
    }

    /// <summary>Smooth edges are wanted, but the window has one sample a pixel.</summary>
    internal bool LacksSmoothEdges { get; }

    internal static string SystemLocale
    {
        get
        {
            using var locales = SDL_GetPreferredLocales();
            if (locales is not { Count: > 0 })
                return "";
            var language = Marshal.PtrToStringUTF8((nint)locales[0].language);
            return locales[0].country == null ? language! : $"{language}-{Marshal.PtrToStringUTF8((nint)locales[0].country)}";
        }
    }

    internal static nint GetGlFunction(string name) => SDL_GL_GetProcAddress(name);

    /// <summary>A driver tells its name only to a window, and a window's samples are fixed when it opens: so a hidden one asks.</summary>
    private static bool DrawsInSoftware()
    {
        if (!Open(new WindowOptions("", new Size(1, 1), Hidden: true), 0, out var window, out var context))
            return false;
        var getString = (delegate* unmanaged<uint, nint>)GetGlFunction("glGetString");
        var driver = Marshal.PtrToStringUTF8(getString((uint)Silk.NET.OpenGL.StringName.Renderer)) ?? "";
        SDL_GL_DestroyContext(context);
        SDL_DestroyWindow(window);
        return GraphicsDriver.IsSoftware(driver);
    }

    private static bool Open(WindowOptions options, int samples, out SDL_Window* window, out SDL_GLContextState* context)
    {
        context = null;
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_MULTISAMPLEBUFFERS, samples > 0 ? 1 : 0);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_MULTISAMPLESAMPLES, samples);
        var flags = SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_RESIZABLE
            | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY | SDL_WindowFlags.SDL_WINDOW_HIDDEN;
        window = SDL_CreateWindow(options.Title, options.Size.Width, options.Size.Height, flags);
        if (window == null)
            return false;
        context = SDL_GL_CreateContext(window);
        if (context != null)
            return true;
        SDL_DestroyWindow(window);
        return false;
    }

    /// <summary>Where the player left it; the first time as large for the eye as on a screen of the usual fineness.</summary>
    private void Show(WindowOptions options)
    {
        if (options.Place is { } place)
        {
            _bounds = new Rectangle(place.X, place.Y, place.Width, place.Height);
            var handle = new SDL_Point { x = place.X + place.Width / 2, y = place.Y };
            var screen = RoomOn(SDL_GetDisplayForPoint(&handle));
            Resize(options, place.Width, place.Height, screen);
            // The screen that it stood on may be gone. And Wayland tells no place but 0, 0, where others would hide the title bar.
            if (screen.Contains(handle.x, handle.y) && place.Y > screen.Y)
                SDL_SetWindowPosition(_window, place.X, place.Y);
            if (place.Maximized)
                SDL_MaximizeWindow(_window);
            if (place.FullScreen)
                SDL_SetWindowFullscreen(_window, true);
        }
        else
        {
            var (width, height) = (options.Size.Width, options.Size.Height);
            var display = SDL_GetDisplayForWindow(_window);
            var screen = RoomOn(display);
            var scale = Math.Max(1, Math.Min(
                SDL_GetDisplayContentScale(display),
                MostOfScreen * Math.Min((float)screen.Width / width, (float)screen.Height / height)));
            Resize(options, (int)(width * scale), (int)(height * scale), screen);
            FollowBounds();
        }
        SDL_ShowWindow(_window);
    }

    /// <summary>Makes the window no larger than the screen.</summary>
    private void Resize(WindowOptions options, int width, int height, Rectangle screen)
    {
        SDL_SetWindowSize(_window, Math.Min(width, screen.Width), Math.Min(height, screen.Height));
        // It was placed for the size with which it was made. Otherwise the desktop knows best on which screen, and where, it belongs.
        if (options.Size.Width > screen.Width || options.Size.Height > screen.Height)
            SDL_SetWindowPosition(_window, (int)SDL_WINDOWPOS_CENTERED, (int)SDL_WINDOWPOS_CENTERED);
    }

    /// <summary>What panels and docks leave of a screen.</summary>
    private static Rectangle RoomOn(SDL_DisplayID display)
    {
        SDL_Rect bounds;
        return SDL_GetDisplayUsableBounds(display, &bounds) ? new Rectangle(bounds.x, bounds.y, bounds.w, bounds.h) : default;
    }

    private void SetIcon(byte[] png)
    {
        fixed (byte* first = png)
        {
            var picture = SDL_LoadPNG_IO(SDL_IOFromConstMem((nint)first, (nuint)png.Length), true);
            // Not every system lets a program choose; the window is as good without.
            SDL_SetWindowIcon(_window, picture);
            SDL_DestroySurface(picture);
        }
    }

    private Size ReadPixelSize()
    {
        int width, height;
        SDL_GetWindowSizeInPixels(_window, &width, &height);
        return new Size(width, height);
    }

    private void Translate(in SDL_Event next)
    {
        switch (next.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT:
            case SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED:
                _pending.Enqueue(new InputEvent(InputKind.Quit));
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED:
                PixelSize = ReadPixelSize();
                _pending.Enqueue(new InputEvent(InputKind.Resize));
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MOVED:
            case SDL_EventType.SDL_EVENT_WINDOW_RESIZED:
                FollowBounds();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_DISPLAY_CHANGED or SDL_EventType.SDL_EVENT_DISPLAY_CURRENT_MODE_CHANGED when _framesPerSecond > 0:
                // A frame that lasts two pictures of a fast screen would last twice as long on a usual one.
                Pace(_framesPerSecond);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED:
            case SDL_EventType.SDL_EVENT_WINDOW_HIDDEN:
                SetOpen(false);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED:
            case SDL_EventType.SDL_EVENT_WINDOW_SHOWN:
                SetOpen(!IsMinimized);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST when _buttonDown:
                // The release may never come, or be meant for another window: no drag must hang on it, and it is no click.
                _buttonDown = false;
                _pending.Enqueue(new InputEvent(InputKind.PressLost));
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MOUSE_LEAVE when !_buttonDown:
                // Nothing stays lit under a pointer that has left.
                _pending.Enqueue(new InputEvent(InputKind.PointerMove, X: -1, Y: -1));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                Pointer(InputKind.PointerMove, next.motion.x, next.motion.y, next.motion.which, _buttonDown);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when next.button.Button == SDLButton.SDL_BUTTON_LEFT:
                _buttonDown = true;
                Pointer(InputKind.PointerDown, next.button.x, next.button.y, next.button.which, true);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when next.button.Button == SDLButton.SDL_BUTTON_LEFT && _buttonDown:
                _buttonDown = false;
                Pointer(InputKind.PointerUp, next.button.x, next.button.y, next.button.which, false);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                // A system that scrolls the other way round has turned it already, as its owner wants it.
                _pending.Enqueue(new InputEvent(
                    InputKind.Wheel, X: next.wheel.mouse_x * this.StagePixelsPerPoint, Y: next.wheel.mouse_y * this.StagePixelsPerPoint, Delta: next.wheel.y));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN:
                Finger(InputKind.PointerDown, next.tfinger);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_MOTION:
                Finger(InputKind.PointerMove, next.tfinger);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_UP:
            case SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                Finger(InputKind.PointerUp, next.tfinger);
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN when IsForWholeScreen(next.key):
                _ownKey = next.key.key;
                if (!next.key.repeat)
                    IsFullScreen = !IsFullScreen;
                break;
            case SDL_EventType.SDL_EVENT_KEY_UP when next.key.key == _ownKey:
                _ownKey = default;
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN:
            case SDL_EventType.SDL_EVENT_KEY_UP:
                if (SdlKeys.Code(next.key.key) is not 0 and var code)
                {
                    _pending.Enqueue(new InputEvent(
                        InputKind.Key, Key: code, Modifiers: SdlKeys.Modifiers(next.key.mod), Down: next.key.down));
                }
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                _pending.Enqueue(new InputEvent(InputKind.Text, Text: Marshal.PtrToStringUTF8((nint)next.text.text)));
                break;
        }
    }

    private static bool IsForWholeScreen(in SDL_KeyboardEvent key) => key.key == SDL_Keycode.SDLK_F11
        || (key.key is SDL_Keycode.SDLK_RETURN or SDL_Keycode.SDLK_KP_ENTER && (key.mod & SDL_Keymod.SDL_KMOD_ALT) != 0);

    /// <summary>A window that fills the screen goes back to the bounds it had before, also after the next start.</summary>
    private void FollowBounds()
    {
        if ((SDL_GetWindowFlags(_window) & (FillsScreen | SDL_WindowFlags.SDL_WINDOW_MINIMIZED)) != 0)
            return;
        int x, y, width, height;
        SDL_GetWindowPosition(_window, &x, &y);
        SDL_GetWindowSize(_window, &width, &height);
        _bounds = new Rectangle(x, y, width, height);
    }

    private void SetOpen(bool open)
    {
        if (_isOpen == open)
            return;
        _isOpen = open;
        _pending.Enqueue(new InputEvent(InputKind.Focus, Down: open));
    }

    private void Pointer(InputKind kind, float x, float y, SDL_MouseID mouse, bool down) =>
        _pending.Enqueue(new InputEvent(
            kind, 0, x * this.StagePixelsPerPoint, y * this.StagePixelsPerPoint, Down: down, FromTouch: mouse == SDL_TOUCH_MOUSEID));

    private void Finger(InputKind kind, in SDL_TouchFingerEvent finger) =>
        _pending.Enqueue(new InputEvent(kind, (long)finger.fingerID, finger.x * this.StageSize.Width, finger.y * this.StageSize.Height));
}
