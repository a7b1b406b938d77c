using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Devari2D.Desktop;

/// <summary>
/// The X library ends the whole program at the first request that the screen refuses, as it does when a driver is broken. With
/// this it only writes a line, and whoever asked sees that he got nothing.
/// </summary>
internal static unsafe partial class X11Errors
{
    private static readonly Logger Log = Logger.Of(typeof(X11Errors));

    public static void Survive() => _ = SetHandler(&OnError);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int OnError(nint display, Event* error)
    {
        Log.Warn("The screen refused request {0}.{1} with error {2}.", error->Request, error->PartOfRequest, error->Code);
        return 0;
    }

    [LibraryImport("libX11.so.6", EntryPoint = "XSetErrorHandler")]
    private static partial nint SetHandler(delegate* unmanaged[Cdecl]<nint, Event*, int> handler);

    private readonly record struct Event(
        int Type, nint Display, nuint Resource, nuint Serial, byte Code, byte Request, byte PartOfRequest);
}
