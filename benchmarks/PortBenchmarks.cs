using System.Buffers;
using System.Text.Json;
using Ostrel.Game.App;
using Ostrel.Tests;

namespace Ostrel.Benchmarks;

/// <summary>A city of level 35 while a festival runs: what it takes to read it, to write it down, and to leave it alone.</summary>
internal static class PortBenchmarks
{
    public static void Run()
    {
        using var player = GamePlayer.Play(City.AtLevel(35).OnDay(16));
        // Until the first tasks are answered and the visitors have moored.
        player.Wait(seconds: 300);
        player.WaitForServer();
        MeasureSaving();
        MeasureIdling(player);
        MeasureFilling(player);
    }

    private static void MeasureSaving()
    {
        var writer = new PlayerStateWriter();
        using var document = JsonDocument.Parse(writer.Write().ToArray());
        var text = new ArrayBufferWriter<byte>();
        using var copy = new Utf8JsonWriter(text);
        var (ours, bare) = Figure.FastestOfTwo(() => writer.Write(), Copy, calls: 50, rounds: 1000);
        Figure.Report("port: ms to write the city down", ours / 1e6, 2);
        Figure.Report("port: writing the city / copying its document", ours / bare, 3);
        Figure.Report("port: bytes to write the city down", Figure.Bytes(() => writer.Write()), 0);

        void Copy()
        {
            text.ResetWrittenCount();
            copy.Reset();
            document.WriteTo(copy);
            copy.Flush();
        }
    }

    /// <summary>The median, since now and then a sailor is born or a barrel sinks.</summary>
    private static void MeasureIdling(GamePlayer player)
    {
        var seconds = new long[61];
        for (var i = 0; i < seconds.Length; i++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            for (var frame = 0; frame < 10; frame++)
                player.Frame(100);
            seconds[i] = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        Array.Sort(seconds);
        Figure.Report("port: bytes in a second in which nothing happens", seconds[seconds.Length / 2], 0);
    }

    /// <summary>Last, since every round leaves the running game with other models than its windows know.</summary>
    private static void MeasureFilling(GamePlayer player)
    {
        player.QuitAndStartAgain();
        var login = GameContext.LoginData.Data;
        var best = double.MaxValue;
        for (var round = 0; round < 3000; round++)
        {
            // As a session does when it ends: else the models of all earlier rounds would listen, and the sounds of their ships pile up.
            GameContext.SynchronizedTime.Stop();
            ContextEventDispatcher.RemoveAll();
            GameContext.SoundService.Dispose();
            player.Frame(1);
            best = Math.Min(best, Figure.Time(() => ModelsInitStep.Build(login)));
        }
        Figure.Report("port: ms to make the models from the login", best, 2);
    }
}
