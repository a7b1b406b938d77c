/*
 * Talks to the X server over a connection of its own, next to the one SDL has. The constructor
 * grabs the left button on the root window, so each press stops there until Tap lets it through to
 * the window below. Point has to put the pointer over that window before the first Tap.
 */
using System.Runtime.InteropServices;

namespace Devari2D.Tests;

/// <summary>A mouse, and a desktop that holds each press until it has looked at it.</summary>
internal sealed partial class X11Desktop : IDisposable
{
    /// <summary>
    /// Values from X's own headers. Hold freezes the pointer at a press, Pass leaves the keyboard
    /// running, and Replay sends the held press on as if there had been no grab.
    /// </summary>
    private const int LeftButton = 1, AnyModifier = 1 << 15, ButtonPressMask = 4, Hold = 0, Pass = 1, Replay = 2;

    /// <summary>
    /// A null name makes Xlib take the display from the DISPLAY variable.
    /// </summary>
    private readonly nint _display = XOpenDisplay(0);

    public X11Desktop() => _ = XGrabButton(_display, LeftButton, AnyModifier, XDefaultRootWindow(_display), 0, ButtonPressMask, Hold, Pass, 0, 0);

    public void Point(int x, int y)
    {
        // Screen -1 is the one the pointer is on.
        _ = XTestFakeMotionEvent(_display, -1, x, y, 0);
        // Waits until the server has handled the request; the 0 keeps events that are queued.
        _ = XSync(_display, 0);
    }

    /// <summary>The finger is up again before the desktop has looked.</summary>
    public void Tap()
    {
        _ = XTestFakeButtonEvent(_display, LeftButton, 1, 0);
        _ = XTestFakeButtonEvent(_display, LeftButton, 0, 0);
        // Both events must have reached the server before the replay, or there would be no held
        // press to let go.
        _ = XSync(_display, 0);
        _ = XAllowEvents(_display, Replay, 0);
        // The replay is done before a next tap can begin.
        _ = XSync(_display, 0);
    }

    /// <summary>
    /// Closing the connection also ends the grab.
    /// </summary>
    public void Dispose() => _ = XCloseDisplay(_display);

    [LibraryImport("libX11.so.6")]
    private static partial nint XOpenDisplay(nint name);

    [LibraryImport("libX11.so.6")]
    private static partial int XCloseDisplay(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial nuint XDefaultRootWindow(nint display);

    /// <summary>
    /// Windows, cursors and times are unsigned long in Xlib, which on 64-bit Linux is as wide as
    /// nuint.
    /// </summary>
    [LibraryImport("libX11.so.6")]
    private static partial int XGrabButton(
        nint display, uint button, uint modifiers, nuint window, int ownerEvents, uint mask, int pointerMode, int keyboardMode, nuint confineTo, nuint cursor);

    [LibraryImport("libX11.so.6")]
    private static partial int XAllowEvents(nint display, int mode, nuint time);

    [LibraryImport("libX11.so.6")]
    private static partial int XSync(nint display, int discard);

    [LibraryImport("libXtst.so.6")]
    private static partial int XTestFakeMotionEvent(nint display, int screen, int x, int y, nuint delay);

    [LibraryImport("libXtst.so.6")]
    private static partial int XTestFakeButtonEvent(nint display, uint button, int isPress, nuint delay);
}
