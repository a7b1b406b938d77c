using System.Drawing;
using Ostrel.Tests;

namespace Ostrel.Benchmarks;

/// <summary>The treasure hunt from farthest away and under full cloud, which is when it draws the most.</summary>
internal static class LagoonBenchmarks
{
    private static readonly Size Screen = new(1920, 1080);

    public static void Run()
    {
        using var player = GamePlayer.Play(City.AtLevel(12).OnDay(19).OnScreen(Screen.Width, Screen.Height), Display.Shown(Screen, hasSound: false));
        player.EnterLagoon();
        player.SailTo(11, 10);
        player.Lagoon.SetCameraToPosition(1050, 550, player.Lagoon.MinScale);
        player.Lagoon.Lock();
        player.Wait(seconds: 5);
        Figure.Report($"lagoon: ms of a frame under full cloud, {player.Graphics.Frame.QuadCount} quads", Figure.Fastest(() => player.Frame(), calls: 10, rounds: 200) / 1e6, 2);
        // In some frames a countdown changes or the game saves; the middle one of many is free of that.
        Figure.Report("lagoon: bytes in a frame", Enumerable.Range(0, 301).Select(_ => BytesOfFrame()).Order().ElementAt(150), 0);

        long BytesOfFrame()
        {
            var before = player.BytesInFrames;
            player.Frame();
            return player.BytesInFrames - before;
        }
    }
}
