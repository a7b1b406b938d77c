using System.Diagnostics;
using System.Drawing;
using Devari2D.Desktop;

namespace Ostrel.Benchmarks;

/// <summary>From the start of the process to the first frame in a window.</summary>
internal static class WindowBenchmark
{
    public static void Run()
    {
        using var host = new DesktopHost(new WindowOptions("Benchmark", new Size(1280, 720)));
        host.Loop.Frame(0);
        using var process = Process.GetCurrentProcess();
        Figure.Report("window: ms from the start to the first frame", (DateTime.Now - process.StartTime).TotalMilliseconds, 1000);
        Figure.Report("window: managed MB", GC.GetTotalMemory(false) / 1e6, 30);
    }
}
