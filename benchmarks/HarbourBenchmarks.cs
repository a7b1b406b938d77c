using System.Diagnostics;
using System.Drawing;
using Devari2D;
using Devari2D.Desktop;
using Ostrel.Gallery;

namespace Ostrel.Benchmarks;

/// <summary>The city while the player pans over it, against the bare device that draws the same pictures.</summary>
internal static class HarbourBenchmarks
{
    private const int Frames = 20;
    private const int Rounds = 10;

    public static void Run()
    {
        var engine = Engine.Instance;
        using var window = new SdlWindow(new WindowOptions("Benchmark", new Size(1280, 720), Hidden: true));
        using var device = new ReplayDevice(new GlGraphicsDevice(window));
        engine.Initialise(window, device);
        SynchronizationContext.SetSynchronizationContext(engine.MainThread);
        var city = PackedHarbour.Open(zoom: 1);

        void Pan()
        {
            for (var frame = 0; frame < Frames; frame++)
            {
                city.Drag(frame % 2 == 0 ? 1 : -1, 0);
                engine.Update(16);
                engine.Render();
            }
        }

        void DrawBare()
        {
            for (var frame = 0; frame < Frames; frame++)
                device.Replay();
        }

        Pan();
        var before = GC.GetAllocatedBytesForCurrentThread();
        Pan();
        Figure.Report("harbour: bytes in a frame of panning", (double)(GC.GetAllocatedBytesForCurrentThread() - before) / Frames, 0);

        device.Record(engine.Render);
        var (ours, bare) = (double.MaxValue, double.MaxValue);
        for (var round = 0; round < Rounds; round++)
        {
            ours = Math.Min(ours, Measure(Pan));
            bare = Math.Min(bare, Measure(DrawBare));
        }
        Figure.Report($"harbour: ms of a frame with {device.QuadCount} pictures, limit twice the bare device", ours, 2 * bare);
    }

    private static double Measure(Action frames)
    {
        var start = Stopwatch.GetTimestamp();
        frames();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds / Frames;
    }
}
