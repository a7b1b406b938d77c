using System.Runtime.InteropServices;

namespace Devari2D.Desktop;

/// <summary>The heap of Linux's C library, in which a driver without a graphics card keeps all textures.</summary>
internal static partial class NativeHeap
{
    private const int TrimThreshold = -1;
    private const int MapThreshold = -3;
    private const int Megabyte = 1 << 20;

    /// <summary>
    /// Left to itself it puts even the largest between its small blocks, where they leave holes that the next ones do not fit:
    /// 45 MB more with every new start of the game. What a frame needs stays in the heap, or it would be mapped anew each time.
    /// </summary>
    public static void KeepLargeBlocksApart()
    {
        if (!OperatingSystem.IsLinux())
            return;
        _ = SetOption(MapThreshold, 2 * Megabyte);
        _ = SetOption(TrimThreshold, 64 * Megabyte);
    }

    /// <summary>Pages without a block in use go back to the system. It takes some 20 ms.</summary>
    public static void GiveBack()
    {
        if (OperatingSystem.IsLinux())
            _ = Trim(0);
    }

    [LibraryImport("libc", EntryPoint = "malloc_trim")]
    private static partial int Trim(nuint kept);

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int value);
}
