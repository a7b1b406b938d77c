/*
 * Times the opening of the tavern, then checks that quiet frames of its two pages allocate
 * nothing.
 */
using Ostrel.Game.Windows;
using Ostrel.Tests;

namespace Ostrel.Benchmarks;

/// <summary>The tavern with all its captains, on a device that draws nothing.</summary>
internal static class TavernBenchmarks
{
    private const double FrameInMs = 1000.0 / 60;

    public static void Run()
    {
        using var player = GamePlayer.Play(City.AtLevel(35));
        player.WaitForServer();
        Figure.Report("tavern: ms until it is open", ShipShopBenchmarks.TimeToOpen(player, UIView.TavernNew, static () => TavernWindows.Open()), FrameInMs);
        // TimeToOpen leaves the tavern open on its captains, so these are measured before the
        // button changes the page; each wait lets the movement of opening settle.
        player.Wait(seconds: 2);
        Figure.Report("tavern: bytes in a quiet frame of the captains", WindowBenchmarks.BytesInAQuietFrame(player), 0);
        player.Press("btnGacha");
        player.Wait(seconds: 2);
        Figure.Report("tavern: bytes in a quiet frame of the slots", WindowBenchmarks.BytesInAQuietFrame(player), 0);
    }
}
