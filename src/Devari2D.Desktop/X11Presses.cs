using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;

namespace Devari2D.Desktop;

/// <summary>
/// The X server reports a press twice: for the mouse, touchpad or pen itself, and for the pointer that all of them move. SDL takes the
/// second for the same press as long as the button is down. But a desktop may hold it back until it has raised the window, and a quick
/// finger is up again by then: one tap would be two.
/// </summary>
internal static unsafe class X11Presses
{
    private const int GenericEvent = 35, ButtonPress = 4, ButtonRelease = 5;

    private static nuint _heardUntil;

    public static void CountOnce() => SDL3.SDL_SetX11EventHook(&IsNew, 0);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool IsNew(nint unused, nint happened)
    {
        var input = (Event*)happened;
        if (input->Type != GenericEvent || input->Kind is not (ButtonPress or ButtonRelease))
            return true;
        var press = (Press*)input->Data;
        if (press->Device != press->Source)
            return press->Time > _heardUntil;
        // Without the focus SDL hears only the pointer.
        if (SDL3.SDL_GetMouseFocus() != null && SDL3.SDL_GetKeyboardFocus() != null)
            _heardUntil = press->Time;
        return true;
    }

    private readonly record struct Event(
        int Type, nuint Serial, int IsSent, nint Display, int Extension, int Kind, uint Cookie, nint Data);

    private readonly record struct Press(
        int Type, nuint Serial, int IsSent, nint Display, int Extension, int Kind, nuint Time, int Device, int Source);
}
