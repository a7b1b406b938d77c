using System.Drawing;
using Devari2D;
using Devari2D.Desktop;
using Ostrel.Gallery;

namespace Ostrel.Benchmarks;

/// <summary>The city while the player pans over it, against the bare device that draws the same pictures.</summary>
internal static class HarbourBenchmarks
{
    public static void Run()
    {
        var engine = Engine.Instance;
        using var window = new SdlWindow(new WindowOptions("Benchmark", new Size(1280, 720), Hidden: true));
        using var device = new ReplayDevice(new GlGraphicsDevice(window));
        engine.Initialise(window, device);
        SynchronizationContext.SetSynchronizationContext(engine.MainThread);
        var city = PackedHarbour.Open(zoom: 1);

        var way = 1;
        Figure.Report("harbour: bytes in a frame of panning", Figure.Bytes(Pan), 0);
        device.Record(engine.Render);
        var (ours, bare) = Figure.FastestOfTwo(Pan, device.Replay);
        Figure.Report($"harbour: ms of a frame with {device.QuadCount} pictures, limit twice the bare device", ours / 1e6, 2 * bare / 1e6);

        void Pan()
        {
            way = -way;
            city.Drag(way, 0);
            engine.Update(16);
            engine.Render();
        }
    }
}
