/*
 * Opens the board of a city of level 30, then reports the bytes of a quiet frame and the median
 * time of adding wood to the stock.
 */
using Ostrel.Tests;

namespace Ostrel.Benchmarks;

/// <summary>The open notice board, on a device that draws nothing.</summary>
internal static class BoardBenchmarks
{
    private const double FrameInMs = 1000.0 / 60;

    public static void Run()
    {
        using var player = GamePlayer.Play(City.AtLevel(30));
        new OpenBoardContractsCommand().Execute();
        player.Wait(seconds: 2);
        Figure.Report("board: bytes in a quiet frame", WindowBenchmarks.BytesInAQuietFrame(player), 0);
        // Of 21 sorted times, index 10 is the median, so a few slow calls do not count.
        var redraw = Enumerable.Range(0, 21).Select(static _ => Figure.Time(static () => GameContext.MaterialModel.AddMaterialPlayer(Material.Wood, 1))).Order().ElementAt(10);
        Figure.Report("board: ms to follow a change of the stock", redraw, FrameInMs);
    }
}
