/*
 * Measures the wait from the start of the process to the first page, and from pressing Play to the
 * harbour. Run plays against a local server on a temporary folder, goes through Play once untimed,
 * logs out and times the second visit. RunGrown leaves the measuring of a level 35 city to
 * ColdStart.
 */
using System.Diagnostics;
using System.Drawing;
using Ostrel.Game.PreGame;
using Ostrel.Game.Scenes;
using Ostrel.Server;
using Ostrel.Tests;

namespace Ostrel.Benchmarks;

/// <summary>How long a player waits: for the first page, and for his harbour when he has been there before.</summary>
internal static class StartBenchmark
{
    public static void Run()
    {
        var folder = Directory.CreateTempSubdirectory("ostrel-benchmark-").FullName;
        // In the order of the program.
        GFileSystem.Initialise(GFileSystem.InstalledContent, folder);
        OuterUI.Prepare();
        using (var server = StandInServer.Start(new ServerOptions
        {
            DataFolder = Path.Combine(folder, "server"),
            ContentFolder = Path.Combine(GFileSystem.InstalledContent, "content-server"),
        }))
        using (var player = new GamePlayer(folder, server.Address, server.SignatureText, display: Display.Shown(new Size(1280, 720), hasSound: false)))
        {
            player.WaitFor(static () => PreloaderScreen.Instance is not null);
            using var process = Process.GetCurrentProcess();
            // Counted from the start of the process, so the runtime's own start is included. The
            // figure holds only if nothing else ran before it, which the separate process of each
            // group ensures.
            Figure.Report("start: ms until the first page", (DateTime.Now - process.StartTime).TotalMilliseconds, 1000);

            // This first visit is not timed; it makes the next one that of a player who has been
            // there before.
            player.Press("btnPlay");
            player.WaitFor(static () => BaseScreen.CurrentScreen is not null);
            player.Game.Logout();
            // The old screen must be gone before the clock starts, or the wait after the second
            // press would end at once on it.
            player.WaitFor(() => BaseScreen.CurrentScreen is null && player.Sees("btnPlay"));
            var pressed = Stopwatch.GetTimestamp();
            player.Press("btnPlay");
            player.WaitFor(static () => BaseScreen.CurrentScreen is not null);
            Figure.Report("start: ms from Play to the harbour", Stopwatch.GetElapsedTime(pressed).TotalMilliseconds, 4000);
        }
        Directory.Delete(folder, recursive: true);
    }

    public static void RunGrown() =>
        Figure.Report("start: ms from Play to a city of level 35, in the real program", ColdStart.Measure(City.AtLevel(35), starts: 5), 1500);
}
