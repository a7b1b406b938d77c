/*
 * Kills a separately started game process at a random moment while it saves, then reopens its data
 * folder with a test server and checks that the last level it printed as saved is still there. The
 * rounds run in parallel, and the round number seeds the delay, so a round draws the same delay on
 * a later run.
 */
using System.Diagnostics;

namespace Ostrel.Server.Tests;

public sealed class KilledServerTests
{
    /// <summary>A few for every run of the tests; OSTREL_KILLS=100 for a thorough one.</summary>
    private static readonly int Kills = int.TryParse(Environment.GetEnvironmentVariable("OSTREL_KILLS"), out var kills) ? kills : 8;

    [Fact]
    public Task WhatWasAcknowledgedOutlivesTheServer() =>
        Parallel.ForAsync(0, Kills, async (round, _) => await KillOnce(new Random(round)));

    private static async Task KillOnce(Random random)
    {
        using var remains = new TestServer();
        remains.Running.Dispose();
        using var game = Process.Start(new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, "SavingGame.dll"), remains.DataFolder, TestServer.Signature])
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
        })!;
        var client = new GameClient((await game.StandardOutput.ReadLineAsync())!, "a-device-of-this-test");
        await client.Login();
        game.StandardInput.WriteLine(client.SessionId);
        // Reading begins before the wait, so a full output pipe cannot hold the process up.
        var saved = ReadSaved(game.StandardOutput);
        await Task.Delay(random.Next(5, 150));
        game.Kill();
        await game.WaitForExitAsync();

        var level = await saved;
        remains.Restart();
        var state = await remains.NewClient().Login();
        // The kill can fall between storing a level and printing it, so one more than the last
        // printed number is allowed. Less would mean an acknowledged save was lost.
        Assert.InRange((int)state["level"]!, level, level + 1);
        Assert.DoesNotContain("damaged", remains.LogText, StringComparison.Ordinal);
    }

    private static async Task<int> ReadSaved(StreamReader output)
    {
        // Stands when the process is killed before it prints a number.
        var last = 1;
        while (await output.ReadLineAsync() is { Length: > 0 } line)
            last = int.Parse(line);
        return last;
    }
}
