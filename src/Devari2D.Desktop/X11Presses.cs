using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;

namespace Devari2D.Desktop;

/// <summary>
/// The X server reports each press twice: for the mouse or touchpad itself, and for the pointer that all of them move. SDL takes the
/// second for the same press as long as the button is down. But a desktop may hold the pointer's back until it has raised the window,
/// and a quick finger is up again by then: one tap would be two. The pointer's alone are enough.
/// </summary>
internal static unsafe class X11Presses
{
    private const int GenericEvent = 35, ButtonPress = 4, ButtonRelease = 5, RightButton = 3;

    public static void CountOnce() => SDL3.SDL_SetX11EventHook(&IsWanted, 0);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool IsWanted(nint unused, nint happened)
    {
        var input = (Event*)happened;
        if (input->Type != GenericEvent || input->Kind is not (ButtonPress or ButtonRelease))
            return true;
        // The higher buttons are the wheel, and that SDL hears from the mouse itself.
        var press = (Press*)input->Data;
        return press->Device != press->Source || press->Button > RightButton;
    }

    private readonly record struct Event(
        int Type, nuint Serial, int IsSent, nint Display, int Extension, int Kind, uint Cookie, nint Data);

    private readonly record struct Press(
        int Type, nuint Serial, int IsSent, nint Display, int Extension, int Kind, nuint Time, int Device, int Source, int Button);
}
