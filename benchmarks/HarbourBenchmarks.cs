using System.Drawing;
using System.Numerics;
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
        using var device = new GlGraphicsDevice(window);
        engine.Initialise(window, device);
        SynchronizationContext.SetSynchronizationContext(engine.MainThread);
        var city = PackedHarbour.Open(zoom: 1);

        var way = 1;
        Figure.Report("harbour: bytes in a frame of panning", Figure.Bytes(Pan), 0);
        var pictures = device.Frame.QuadCount;
        var (ours, bare) = Figure.FastestOfTwo(Pan, Repeat(device));
        Figure.Report($"harbour: ms of a frame with {pictures} pictures, limit twice the bare device", ours / 1e6, 2 * bare / 1e6);

        void Pan()
        {
            way = -way;
            city.Drag(way, 0);
            engine.Update(16);
            engine.Render();
        }
    }

    /// <summary>Draws the pictures of the last frame again, one by one, without the game that placed them.</summary>
    private static Action Repeat(GlGraphicsDevice device)
    {
        var frame = device.Frame;
        var vertices = frame.Vertices.ToArray();
        var draws = new List<(DrawCommand Command, Vector4[] Values, ITexture? Second)>();
        foreach (ref readonly var command in frame.Commands)
        {
            var parameters = command.State.Effect is null ? default : frame.ParametersOf(command.State.Values);
            draws.Add((command, frame.ValuesOf(parameters).ToArray(), parameters.Second));
        }
        return () =>
        {
            frame.Begin(0);
            foreach (var (command, values, second) in draws)
            {
                var state = command.State;
                if (state.Effect is not null)
                    state.Values = frame.Parameters(values, second);
                for (var quad = command.First; quad < command.First + command.Count; quad++)
                    vertices.AsSpan(quad * 4, 4).CopyTo(frame.Quads(state, 1));
            }
            device.Present();
        };
    }
}
