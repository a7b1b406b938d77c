/*
 * Starts the game as a process of its own on a data folder whose server is already running inside
 * the test, and expects exit code 1 and a message on the error stream. The server is disposed
 * before the folder is deleted.
 */
using System.Diagnostics;
using Ostrel.Server;

namespace Ostrel.Tests;

public sealed class SecondGameTests
{
    [Fact]
    public async Task ASecondGameOnTheSameFolderSaysSoAndEnds()
    {
        var folder = Directory.CreateTempSubdirectory("ostrel-twice-").FullName;
        using (StandInServer.Start(new ServerOptions { DataFolder = Path.Combine(folder, "server") }))
        {
            // Without a display the message box gives up at once; the text is on the error stream too.
            var start = new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, "Ostrel.dll"), "--data", folder, "--seconds", "1"])
            {
                RedirectStandardError = true,
                Environment = { ["DISPLAY"] = "", ["SDL_VIDEO_DRIVER"] = "dummy" },
            };
            using var second = Process.Start(start)!;
            // Read to the end before waiting for the exit: a process that fills a pipe nobody
            // reads would never come to its end.
            var said = await second.StandardError.ReadToEndAsync(TestContext.Current.CancellationToken);
            await second.WaitForExitAsync(TestContext.Current.CancellationToken);
            Assert.Equal(1, second.ExitCode);
            Assert.Contains("already running", said, StringComparison.Ordinal);
        }
        Directory.Delete(folder, recursive: true);
    }
}
