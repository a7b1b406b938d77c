/*
 * Run and Play work in two processes: Run starts the program and names this class, and the startup
 * hook then calls Play inside it. Play reports memory on standard output after each stage, and Run
 * passes each line on. The last line carries the verdict, so Play must print nothing after it.
 */
using System.Diagnostics;
using Ostrel.Game.Scenes;

namespace Ostrel.Tests;

/// <summary>A walk through harbour, sea and lagoon of the real program that opens all there is, and some new starts in it: what memory does its process take?</summary>
public static class Tour
{
    private const int Restarts = 5;

    private static long Peak
    {
        get
        {
            // A Process object keeps the figures it has once read, so each call takes a new one.
            // The peak covers the whole life of the process and never falls; the shift turns bytes
            // into megabytes.
            using var process = Process.GetCurrentProcess();
            return process.PeakWorkingSet64 >> 20;
        }
    }

    /// <returns>Whether it has stayed below the limit.</returns>
    public static bool Run(City city, TextWriter report)
    {
        using var folder = DataFolder.With(city.WithEveryBerthTaken());
        using var program = new ProgramProcess(folder, nameof(Tour));
        var last = "";
        while (program.ReadLine() is { } line)
            report.WriteLine(last = line);
        // Comes before the parsing, so that a crash is reported with its own error and not as a
        // malformed number.
        program.CheckEnd();
        return int.Parse(last.Split(' ')[0]) < LongPlay.MostMegabytes;
    }

    internal static void Play(GamePlayer player)
    {
        player.WaitFor(() => player.CanPress("btnPlay"));
        Report("first page");
        player.PressPlay();
        player.Wait(seconds: 5);
        Report("arrival");
        Report($"harbour and {player.OpenEverything(GameContext.ModelsController.GoToCity).Count} views");
        Report($"sea and {player.OpenEverything(GameContext.ModelsController.GoToMapNoShip).Count} views");
        if (GameContext.TreasureHuntScreen is not null)
        {
            GameContext.ModelsController.GoToTreasureHunt();
            player.Wait(seconds: 5);
            Report("lagoon");
        }
        for (var restart = 1; restart <= Restarts; restart++)
        {
            Game.Game.Instance!.Logout();
            // Waits until the old city's screen is gone, so that Play is pressed for the new
            // start.
            player.WaitFor(static () => BaseScreen.CurrentScreen is null);
            player.PressPlay();
            player.Wait(seconds: 3);
            Report($"after logout {restart}");
        }
        // Must begin with the bare number and a space, because Run parses the first word.
        Console.WriteLine($"{Peak} MB at most, of {LongPlay.MostMegabytes} that are allowed");
    }

    private static void Report(string place) =>
        Console.WriteLine($"{place}: {Environment.WorkingSet >> 20} MB, {Peak} at most so far; the runtime keeps {GC.GetGCMemoryInfo().TotalCommittedBytes >> 20} for objects");
}
